/*
 * Answers the calls about goods, themes and market suppliers from data held in memory. The listing
 * answers take the same path: filter the items, sort a copy, then hand them to listing, which cuts
 * out the page and shapes its rows. Shaping is where prices are withheld, so an answer that
 * returns goods by another way has to go through pricesFor or squaresFor itself. The current
 * visitor comes with the context and may be absent; adding an interest needs a signed-in user
 * instead. What can't be found is either refused by a throw or gives an empty list, depending on
 * the call.
 */
import type { FourSquares, ItemQuery, ItemSearchQuery, productCalls, ThemeQuery } from '../../src/api/product';
import { page, paged, refuse } from '../api';
import type { Answers, Context } from '../api';
import type { Data } from '../data';
import type { Item } from '../data/goods';
import { DAY } from '../data/ids';
import { type Theme, themeStyles } from '../data/themes';
import { leaveFootprint } from '../footprints';

/**
 * The helpers below need no more of the context than the visitor, so a handler can pass its whole
 * context to them.
 */
type Viewer = Pick<Context, 'visitor'>;

/** Prices are for people who have signed in, except those of flash sales. */
const pricesFor = ({ visitor }: Viewer, { priceMode, showPrice, finalPrice }: Item) => ({
  showPrice: visitor ? showPrice : null,
  finalPrice: visitor || priceMode === 7 ? finalPrice : null,
});

/** Somebody who may not see prices gets the tiers without theirs. */
const tiersFor = ({ visitor }: Viewer, { priceList }: Item) =>
  visitor ? priceList : priceList.map((tier) => ({ ...tier, priceValue: 0 }));

/** An offer as lists show it. */
function listingRow(
  item: Item,
  viewer: Viewer,
  { collections }: Data,
  { collectFlag }: Pick<ItemQuery, 'collectFlag'>,
) {
  // Taking wear out here keeps it from the answer. In the object below the order counts: pricesFor
  // has to come after the row, or the item's own prices would overwrite the withheld ones.
  const { wear, ...row } = item;
  // Without a visitor the comparison is with undefined, so a collection that has a userId doesn't
  // match and isCollection becomes 0. Without collectFlag the field is left out altogether.
  const { visitor } = viewer;
  return {
    ...row,
    ...pricesFor(viewer, item),
    ...(collectFlag && {
      isCollection: Number(
        collections.some(({ userId, beColId }) => userId === visitor?.userId && beColId === item.itemId),
      ),
    }),
  };
}

/** Whether a class code lies in another one: codes end in zeros where they leave the finer levels open. */
const inClass = (item: Item, code: unknown) =>
  !code || item.goodsClassCode.startsWith(String(code).replace(/(00)+$/, ''));

/**
 * The price that filters and orders go by, which is not the one shown: nothing is withheld here.
 * An item with priceMode 7 must have a finalPrice, since the exclamation mark only quiets the type
 * check.
 */
const priceOf = (item: Item) => (item.priceMode === 7 ? item.finalPrice! : item.showPrice);

/**
 * The itemType that matches insists on. The company's home answer splits its goods by it: spotItem
 * takes those that have it, newItem those that don't.
 */
const IN_STOCK = 2;

/** Filters by what any of the listings may send. */
function matches(item: Item, request: ItemQuery) {
  // A filter that is missing or empty lets every item pass, and both price limits are inclusive.
  // Of two names for one thing the first that is filled in wins: priceDown '' with priceLow '20'
  // gives 20. For classes, inClass cuts pairs of zeros from the end, so '010200' becomes '0102'
  // and fits '010203' but not '010300'.
  const { goodsClass, bigGoodsClass, priceDown, priceLow, priceUp, productStyle, searchTerm, productName } = request;
  // One term is looked for in four texts and has to be found in one of them. The comparison minds
  // upper and lower case.
  const term = String(searchTerm || productName || '');
  return (
    item.itemState === 6 &&
    item.itemType === IN_STOCK &&
    inClass(item, goodsClass) &&
    inClass(item, bigGoodsClass) &&
    priceOf(item) >= Number(priceDown || priceLow || 0) &&
    priceOf(item) <= Number(priceUp || Infinity) &&
    (!productStyle || item.productStyle === productStyle) &&
    (!term ||
      [item.productName, item.productCode, item.companyName, item.productStyle].some((text) => text.includes(term)))
  );
}

/**
 * What to compare, and whether the largest comes first. The function should return one type for
 * all items: numbers compare by size, but texts by character, where '10' comes before '9'.
 */
type Order = [value: (item: Item) => number | string, descending: boolean];

/**
 * Sorts a copy, so the array passed in keeps its order.
 */
const sorted = (items: Item[], [value, descending]: Order) =>
  [...items].sort((one, other) => {
    // Descending swaps the two sides instead of turning the result round. With 5 as one and 8 as
    // other, first is 8 and second 5, the result is 1, and 8 goes ahead. Equal values give 0
    // either way and keep the order they came in.
    const [first, second] = descending ? [value(other), value(one)] : [value(one), value(other)];
    return first < second ? -1 : Number(first > second);
  });

/**
 * Keyed by the first word of orderParam, as in 'scan_num desc'. A word that isn't here makes the
 * caller fall back on inOrder.
 */
const themeOrders: Record<string, Order[0]> = {
  scan_num: ({ scanNum }) => scanNum,
  item_display_start: ({ itemDisplayStart }) => itemDisplayStart,
  show_price: priceOf,
};

/**
 * Keyed by the request's field names. The order of the keys matters: inOrder takes the first one
 * that the request fills in, so moving a line changes which field wins when several are sent.
 */
const searchOrders: Record<string, Order[0]> = {
  scanNumOrder: ({ scanNum }) => scanNum,
  salesOrder: ({ scanNum }) => scanNum,
  realSalesOrder: ({ realSales }) => realSales,
  sevenDaySaleOrder: ({ sevenSales }) => sevenSales,
  itemModifyDateOrder: ({ itemDisplayStart }) => itemDisplayStart,
  displayStartDateOrder: ({ itemDisplayStart }) => itemDisplayStart,
  priceOrder: priceOf,
};

/** A theme as the lists of themes show it, with its first goods. */
const themeRow = (theme: Theme, { items }: Data, viewer: Viewer) => ({
  themeId: theme.themeId,
  themeName: theme.themeName,
  themeBanner: theme.themeBanner,
  themeState: theme.themeState ?? 5,
  itemJson: JSON.stringify(
    theme.itemIds.slice(0, 6).map((id) => {
      // The first six ids of a theme must belong to existing items, as the next line reads the
      // item without a check. The goods go out as JSON text, with showPrice null for somebody who
      // isn't signed in.
      const item = items.find(({ itemId }) => itemId === id)!;
      return { itemId: id, briefPath: item.briefPath, showPrice: pricesFor(viewer, item).showPrice };
    }),
  ),
});

const themeLink = ({ themeId, themeBanner }: Theme) => ({ themeId, themeBanner });

/** The squares of the home tab. The prices of their goods are hidden from visitors like all others. */
const squaresFor = ({ visitor }: Viewer, squares: FourSquares): FourSquares =>
  Object.fromEntries(
    Object.entries(squares).map(([name, square]) => [
      name,
      { ...square, homeItem: square.homeItem?.map((item) => ({ ...item, ...(!visitor && { showPrice: null }) })) },
    ]),
  );

/**
 * Serves two calls. Filters left out let every theme pass, and a styleType of '-1' counts as left
 * out. The class and style codes are compared as text, hence the String around those that may come
 * as numbers.
 */
function themeList(request: ThemeQuery, data: Data, context: Context) {
  const { styleType, secondStyle, classType, companyId, orderBy, specialFlag, themeName } = request;
  // Planned themes join in only when specialFlag is set. The filter makes a new array, which is
  // why the sort below may work in place without disturbing the stored themes.
  const themes = [...data.themes, ...(specialFlag ? data.plannedThemes : [])].filter(
    (theme) =>
      theme.themeName.includes(themeName ?? '') &&
      (!styleType || styleType === '-1' || theme.styleType === String(styleType)) &&
      (!secondStyle || theme.secondStyle === secondStyle) &&
      (!classType || theme.classType === String(classType)) &&
      (!companyId || theme.companyId === companyId),
  );
  // The latest first, by comparing the dates as text. Any other orderBy leaves the stored order.
  if (orderBy === 'create_date desc') themes.sort((one, other) => other.createDate.localeCompare(one.createDate));
  // The page is cut before the rows are shaped, because themeRow searches the items anew for up to
  // six goods of each theme.
  const { rows, total } = paged(themes, request);
  return page(
    rows.map((theme) => themeRow(theme, data, context)),
    total,
  );
}

/** What a company sells, the latest first. */
const itemsOf = ({ items }: Data, companyId: string) =>
  sorted(
    items.filter((item) => item.companyId === companyId && item.itemState === 6),
    [({ itemDisplayStart }) => itemDisplayStart, true],
  );

/**
 * The orders a company's shop offers, with their directions fixed: the latest and the best paid
 * first, but the cheapest and the quickest to send first. The request's sort must be one of these
 * keys, since sorted takes the pair apart without checking it.
 */
const companyOrders: Record<string, Order> = {
  shelves_date: [({ itemDisplayStart }) => itemDisplayStart, true],
  sales: [({ firstPayAmount }) => firstPayAmount, true],
  show_price: [priceOf, false],
  send_cycle: [({ sendCycle }) => sendCycle, false],
};

/**
 * Passes when there is no list, or when one of its comma-separated parts fits. With '0100,0200',
 * an item of class '020500' fails the first code and passes by the second.
 */
const among = (list: string | undefined, fits: (one: string) => boolean) => !list || list.split(',').some(fits);

function isSought(item: Item, query: ItemSearchQuery): boolean {
  // Company and itemState are left to itemsOf, which has to run first. The limits use ?? where
  // matches uses ||, so a priceUp of the number 0 is a real limit here, while there it means no
  // limit.
  const { goodsClass, ageRange, season, priceLow, priceUp, cycleLow, cycleUp, searchTerm, priceMode } = query;
  return (
    item.itemType === query.itemType &&
    (!priceMode || item.priceMode === Number(priceMode)) &&
    among(goodsClass, (code) => inClass(item, code)) &&
    among(ageRange, (range) => item.ageRange === range) &&
    (!season || item.season === Number(season)) &&
    priceOf(item) >= (priceLow ?? 0) &&
    priceOf(item) <= (priceUp ?? Infinity) &&
    item.sendCycle >= (cycleLow ?? 0) &&
    item.sendCycle <= (cycleUp ?? Infinity) &&
    item.productName.includes(searchTerm?.trim() ?? '')
  );
}

/**
 * The first field filled in decides: sales, then price, then cycle. 'DECREASE' puts the largest
 * first and any other value the smallest. With none of them the items keep the order they came in,
 * which from itemsOf is the latest first.
 */
function inCompanyOrder(items: Item[], { salesOrder, priceOrder, cycleOrder }: ItemSearchQuery): Item[] {
  if (salesOrder) return sorted(items, [({ firstPayAmount }) => firstPayAmount, salesOrder === 'DECREASE']);
  if (priceOrder) return sorted(items, [priceOf, priceOrder === 'DECREASE']);
  return cycleOrder ? sorted(items, [({ sendCycle }) => sendCycle, cycleOrder === 'DECREASE']) : items;
}

export const productAnswers: Answers<typeof productCalls> = {
  'product/spottradeditem/apphomeitems': (_, { home, themes, items }, context) => {
    // Both fields are taken out of the constants because they go elsewhere: classType to
    // otherStyle, and fourSquares back in after squaresFor has dealt with its prices.
    const { classType, fourSquares, ...appHomeConstant } = home;
    // If no theme has this id, the filter below finds nothing and the list is empty. The goods
    // come in the order of the stored items, not in that of the theme's ids.
    const promotion = themes.find(({ themeId }) => themeId === home.promotionThemeId);
    return {
      otherStyle: { classType },
      appHomeConstant: { ...appHomeConstant, fourSquares: squaresFor(context, fourSquares) },
      promotionThemeItemList: items
        .filter(({ itemId }) => promotion?.itemIds.includes(itemId))
        .slice(0, 9)
        .map((item) => ({
          itemId: item.itemId,
          briefPath: item.briefPath,
          priceMode: item.priceMode,
          ...pricesFor(context, item),
        })),
    };
  },

  'product/item/queryitemforhome': ({ companyId }, data, context) => {
    // Already the latest first, so cutting each group to 12 below keeps its newest.
    const items = itemsOf(data, companyId);
    // The empty request passed to listingRow means that these rows carry no isCollection.
    const rows = (fits: (item: Item) => boolean) =>
      items
        .filter(fits)
        .slice(0, 12)
        .map((item) => listingRow(item, context, data, {}));
    // The groups overlap: two go by itemType and four by priceMode, so an offer with priceMode 1
    // appears under monopolyItem and also under newItem or spotItem.
    return {
      newItem: rows(({ itemType }) => itemType !== IN_STOCK),
      monopolyItem: rows(({ priceMode }) => priceMode === 1),
      togetherItem: rows(({ priceMode }) => priceMode === 2),
      explosionItem: rows(({ priceMode }) => priceMode === 4),
      batchItem: rows(({ priceMode }) => priceMode === 3),
      spotItem: rows(({ itemType }) => itemType === IN_STOCK),
    };
  },
  'product/item/queryitembycompany': ({ companyId, sort, ...request }, data, context) =>
    listing(sorted(itemsOf(data, companyId), companyOrders[sort]), request, data, context),
  'product/item/itemsearch': (query, data, context) => {
    // The latest-first order of itemsOf survives the filter and serves as the default for
    // inCompanyOrder.
    const found = itemsOf(data, query.companyId).filter((item) => isSought(item, query));
    return listing(inCompanyOrder(found, query), { ...query }, data, context);
  },

  'product/itemtheme/showthemelist': themeList,
  'product/itemtheme/showthemelistbyclasstype': themeList,
  'product/itemtheme/showthemedetailsapp': ({ themeId }, { themes }) => {
    // Planned themes aren't searched, so the id of one is refused like an unknown id.
    const theme = themes.find((row) => row.themeId === themeId);
    if (!theme) throw refuse('product_theme_notexist_busi', '专题不存在');
    return theme;
  },

  'product/itemtheme/querymatchthemelist': (request, data, context) => {
    // Two questions share this call. With a themeId it lists the goods of that theme; otherwise it
    // lists the themes in the style of the given item. The presence of the key decides, not its
    // value.
    const { items, themes } = data;
    if ('themeId' in request) {
      const theme = themes.find(({ themeId }) => themeId === request.themeId);
      const found = items.filter(({ itemId }) => theme?.itemIds.includes(itemId));
      return listing(found, { ...request }, data, context);
    }
    // An item names its style while a theme holds the code, so the pairs of code and name in
    // themeStyles are searched by name to get the code.
    const style = items.find(({ itemId }) => itemId === request.itemId)?.productStyle;
    const code = themeStyles.find(([, name]) => name === style)?.[0];
    return paged(themes.filter(({ styleType }) => styleType === code).map(themeLink), request);
  },

  'product/itemtheme/queryitmelist': (request, data, context) => {
    // An unknown theme gives an empty list here, not a refusal.
    const theme = data.themes.find(({ themeId }) => themeId === request.themeId);
    const found = data.items.filter((item) => theme?.itemIds.includes(item.itemId) && matches(item, request));
    // 'show_price desc' splits into the key 'show_price' and the direction 'desc'. Without an
    // orderParam the key is '', which themeOrders doesn't have, so the "…Order" fields get their
    // turn.
    const [key, direction] = String(request.orderParam ?? '').split(' ');
    const items = themeOrders[key] ? sorted(found, [themeOrders[key], direction === 'desc']) : inOrder(found, request);
    return listing(items, request, data, context);
  },

  'product/spottradeditem/itemsearch': (request, data, context) => {
    // These filters come on top of those in matches. The codes of type and mode may arrive as text
    // and are turned into numbers to compare. A productCode must fit from its start, whereas a
    // search term may sit anywhere. With recentFlag, only what went on display within the last 14
    // days stays.
    const { supplierType, supplierCode, companyId, productCode, priceMode, inventoryLimit, recentFlag } = request;
    const found = data.items.filter(
      (item) =>
        matches(item, request) &&
        (!supplierType || item.supplierType === Number(supplierType)) &&
        (!supplierCode || item.supplierCode === supplierCode) &&
        (!companyId || item.companyId === companyId) &&
        (!productCode || item.productCode.startsWith(String(productCode))) &&
        (!priceMode || item.priceMode === Number(priceMode)) &&
        (!inventoryLimit || item.inventoryLimit === Number(inventoryLimit)) &&
        (!recentFlag || Date.parse(item.itemDisplayStart) > Date.now() - 14 * DAY),
    );
    return listing(inOrder(found, request), request, data, context);
  },

  'product/spottradeditem/showitembyid': ({ itemId }, data, context) => {
    const { items, users, companies, themes, interests, reminders } = data;
    // The item is looked up before the footprint is left, so an id that doesn't exist leaves none.
    const item = items.find((one) => one.itemId === itemId);
    if (!item) throw refuse('product_item_notexist_busi', '商品不存在');
    leaveFootprint(data, context.visitor, { itemId });
    // Seller and owner are found through the item's companyId, and the owner is the first user of
    // that company. His phone stands in when the item has no sellerPhone of its own.
    const seller = companies.find(({ companyId }) => companyId === item.companyId);
    const owner = users.find(({ companyId }) => companyId === item.companyId);
    const { wear, ...offer } = item;
    // Stored interests are added to the item's own count: a concernNum of 12 with 3 rows is shown
    // as 15.
    const wanted = interests.filter((row) => row.itemId === itemId).length;
    const isremind = reminders.some(
      ({ userId, targetId }) => userId === context.visitor?.userId && targetId === itemId,
    );
    // The offer must be spread first, since prices, tiers and extJson below replace its own with
    // what this visitor may see.
    return {
      ...offer,
      ...pricesFor(context, item),
      priceList: tiersFor(context, item),
      extJson: context.visitor ? item.extJson : '',
      concernNum: item.concernNum + wanted,
      isremind,
      themeList: themes.filter(({ itemIds }) => itemIds.includes(itemId)).map(themeLink),
      userId: owner?.userId,
      sellerPhone: item.sellerPhone ?? owner?.phone,
      companyName: seller?.companyName,
      companyScoreQuality: 4.9,
      companyScoreLogistics: 4.8,
      companyScoreService: 4.9,
    };
  },

  'product/concernproduct/adduserconcernproduct': ({ itemId }, { interests }, { user: { userId } }) => {
    // One row for a user and an item, however often he asks. The count in showitembyid relies on
    // this, as it adds up rows.
    if (!interests.some((row) => row.itemId === itemId && row.userId === userId)) interests.push({ userId, itemId });
  },

  'product/productsuppliermanagement/selectallsupplier': (request, { marketSuppliers, users }) => {
    // With a pageNum the answer is one page, without it the whole list. The phone is that of the
    // company's first user, and it is put on a copy, so the stored suppliers stay as they are.
    const { companyId, supplierCode, supplierName, supplierLevel, pageNum } = request;
    const rows = marketSuppliers
      .filter(
        (supplier) =>
          (!supplierCode || supplier.supplierCode === supplierCode) &&
          (!supplierName || supplier.supplierName.includes(supplierName)) &&
          (!supplierLevel || supplier.supplierLevel === String(supplierLevel)) &&
          (!companyId || supplier.companyId === companyId),
      )
      .map((supplier) => ({
        ...supplier,
        contactPhone: users.find((user) => user.companyId === supplier.companyId)?.phone,
      }));
    return pageNum ? paged(rows, request) : page(rows);
  },
};

/** The order that the request's "…Order" fields ask for; the shop's own order without any. */
function inOrder(items: Item[], request: ItemQuery) {
  // A field that is sent but empty doesn't count: scanNumOrder '' with priceOrder 'DECREASE' sorts
  // by price, the highest first.
  const key = Object.keys(searchOrders).find((name) => request[name]);
  return key ? sorted(items, [searchOrders[key], request[key] === 'DECREASE']) : items;
}

/**
 * The last step of the listings. Items must arrive filtered and sorted, for nothing after the cut
 * can change which of them are on the page. The request gives both the page wanted and the
 * collectFlag for the rows.
 */
function listing(items: Item[], request: ItemQuery, data: Data, context: Context) {
  const { rows, total } = paged(items, request);
  return page(
    rows.map((item) => listingRow(item, context, data, request)),
    total,
  );
}
