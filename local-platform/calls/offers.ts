/*
 * Lets sellers draft, submit, withdraw and take down their offers. A save checks the request,
 * finds or begins the offer and writes the converted terms onto the stored object; a submitted one
 * then waits for the review, whose callback puts it on sale. Control hangs on itemState: 1 is a
 * draft, 2 awaits review, 6 is on sale after it and 7 is taken down. Each change of an existing
 * offer goes through one lookup that tests right, company and state together.
 */
import type { ItemRequest, sellerItemCalls } from '../../src/api/selling';
import { type Answers, refuse } from '../api';
import type { Data } from '../data';
import type { Item, PriceTier } from '../data/goods';
import { daysAgo, idOf } from '../data/ids';
import type { User } from '../data/users';
import { tellCompany } from '../messages';
import { afterReview } from '../review';
import { requireRight } from '../staff';
import { classNames } from './products';

/**
 * Finds an offer of the user's company. Without states it is found in whatever state it is; with
 * some, it must be in one of them. An offer of another company gets the same refusal as one that
 * does not exist.
 */
function ownOffer({ items }: Data, user: User, itemId: string, ...states: number[]): Item {
  requireRight(user, 'goods');
  const item = items.find((row) => row.itemId === itemId && row.companyId === user.companyId);
  if (!item) throw refuse('product_item_notexist_busi', '价格配置不存在');
  if (states.length && !states.includes(item.itemState)) {
    throw refuse('product_item_state_busi', '当前状态不能进行此操作');
  }
  return item;
}

/** Nobody pays nothing, and no two tiers hold for the same quantity. */
function check({ priceMode, priceList, inventoryList, inventoryLimit, itemStandard }: ItemRequest) {
  // Tiers are checked for price modes 2 and 3 alone; there, an empty list is refused as well.
  const isPlain = [2, 3].includes(Number(priceMode));
  const tiers = priceList ?? [];
  // Bounds are inclusive, so 1 to 9 followed by 10 to 49 passes, but 1 to 10 followed by 10 to 49
  // fails, since 10 <= 10. The negated comparison also catches a price that is not a number, and
  // an empty text needs its own test because Number('') is 0.
  const isWrong = tiers.some(
    ({ numberLow, numberUp, priceValue }, index) =>
      !(Number(priceValue) >= 0) ||
      priceValue === '' ||
      Number(numberLow) >= Number(numberUp) ||
      (index > 0 && Number(numberLow) <= Number(tiers[index - 1].numberUp)),
  );
  // The standard must have at least one key whatever the price mode.
  if ((isPlain && (!tiers.length || isWrong)) || !Object.keys(itemStandard ?? {}).length) {
    throw refuse('product_param_empty_busi', '价格配置参数错误');
  }
  if (Number(inventoryLimit) === 2 && !inventoryList?.length) {
    throw refuse('product_inventory_empty_busi', '请填写库存');
  }
}

/**
 * Keeps "not given" apart from zero: '0' gives 0, while '' gives null. The ?? chain for showPrice
 * relies on this, as a price of 0 must not fall through to the tiers.
 */
const numberOrNull = (value: unknown) => (value === null || value === undefined || value === '' ? null : Number(value));

/** What a seller has sent, in the forms in which buyers get it. */
function termsOf(request: ItemRequest, number: number): Partial<Item> {
  const tiers = (request.priceList ?? []).map(({ numberLow, numberUp, priceValue }): PriceTier => ({
    numberLow: Number(numberLow),
    numberUp: Number(numberUp),
    priceValue: Number(priceValue),
  }));
  const { productName, productCode, itemState, province, city, startDate, endDate } = request;
  // Fields that were left out still appear here, as '', 0, null or undefined. Since save assigns
  // the whole object, they replace what the offer held before, so a seller can clear a date by
  // leaving it out.
  return {
    ...{ productName, productCode, itemState, priceList: tiers },
    ...{ province: province ?? '', city: city ?? '', startDate: startDate ?? '', endDate: endDate ?? '' },
    displayStartDate: request.displayStartDate ?? undefined,
    displayEndDate: request.displayEndDate ?? undefined,
    cycleEndDate: request.cycleEndDate,
    cycleLength: numberOrNull(request.cycleLength),
    priceMode: Number(request.priceMode),
    // Of tiers, the lowest.
    showPrice: numberOrNull(request.showPrice) ?? tiers.at(-1)?.priceValue ?? 0,
    finalPrice: numberOrNull(request.finalPrice),
    minAmount: Number(request.minAmount),
    aimedNumber: Number(request.aimedNumber) || 0,
    minAimedNumber: Number(request.minAimedNumber) || 0,
    endMode: Number(request.endMode) || 0,
    inventoryLimit: Number(request.inventoryLimit),
    showInventory: Number(request.showInventory),
    reduceMethod: Number(request.reduceMethod),
    sendCycle: Number(request.sendCycle),
    sellerPhone: request.sellerPhone ?? undefined,
    thematicId: request.thematicId ?? '',
    selfRebate: Number(request.selfRebate) || 0,
    shareRebate: Number(request.shareRebate) || 0,
    partnerRebate: Number(request.partnerRebate) || 0,
    superRebate: Number(request.superRebate) || 0,
    itemStandard: JSON.stringify(request.itemStandard),
    specificationJson: JSON.stringify(request.specificationJson),
    inventoryList: (request.inventoryList ?? []).map(({ productStandard, inventoryAmount }, row) => ({
      inventoryId: idOf(32, number * 100 + row),
      productStandard,
      inventoryAmount: Number(inventoryAmount),
      price: null,
    })),
  };
}

/** A new offer of a product, which looks like the goods that the product shows. */
function begin(data: Data, user: User, { productId, briefPath }: ItemRequest): Item {
  // A new offer does not pass through ownOffer, so the right is tested here.
  requireRight(user, 'goods');
  const { items, products, companies, goodsClasses } = data;
  const product = products.find((row) => row.productId === productId && row.companyId === user.companyId);
  const company = companies.find(({ companyId }) => companyId === user.companyId);
  if (!product || !company) throw refuse('product_queryproduct_empty_busi', '商品不存在');
  // Another offer of the same product is the model, or else the first offer there is. The list
  // must therefore hold at least one offer.
  const alike = items.find((item) => item.productId === productId) ?? items[0];
  const { productUnit, finePaths, introducePath, material, productStyle, hotElement, ageRange } = product;
  // The model is spread first so that everything after it wins; what is not named below stays
  // borrowed, unless termsOf replaces it. The new id counts on from the last offer: if that ends
  // in 0041, the next number is 42. The class code is the last part of the product's list, so
  // 'a,b,c' gives 'c'.
  return {
    ...alike,
    ...{ productId, productUnit: productUnit ?? '件', material: material ?? '', productStyle: productStyle ?? '' },
    ...{ hotElement: hotElement ?? '', ageRange: ageRange ?? '', finePaths: finePaths ?? '' },
    ...{ introducePath: introducePath ?? '', briefPath: briefPath || (product.briefPath ?? '') },
    itemId: idOf(30, Number(items.at(-1)!.itemId.slice(-4)) + 1),
    goodsClass: classNames(goodsClasses, product.goodsClass),
    goodsClassCode: product.goodsClass.split(',').at(-1)!,
    season: Number(product.season),
    model: Number(product.model),
    itemWeight: Number(product.itemWeight),
    supplierDisplay: Number(product.supplierDisplay),
    picGapFlag: Number(product.picGapFlag),
    ...{ companyId: company.companyId, companyName: company.companyName, companyLogo: company.companyLogo },
    ...{ firstPayAmount: 0, payAmount: 0, scanNum: 0, realSales: 0, sevenSales: 0, concernNum: 0 },
    ...{ extJson: '', isEnd: false, explosionItem: undefined, monopolyHold: undefined },
    itemDisplayStart: daysAgo(0),
    passDate: daysAgo(0),
  };
}

function save(request: ItemRequest, data: Data, user: User): Item {
  // Checked before anything is looked up or stored, so that a refused request leaves no half-made
  // offer in the list.
  check(request);
  // Without an id this is a new offer. With one, an offer that awaits review or has been taken
  // down is refused, as 2 and 7 are not among the states below.
  const { itemId } = request;
  // An offer that is on sale comes back when its product has changed.
  const item = itemId ? ownOffer(data, user, itemId, 1, 4, 5, 6) : begin(data, user, request);
  if (!itemId) data.items.push(item);
  // The offer must be in the list by now, or indexOf would give -1. Its place, counted from 1,
  // numbers its inventory rows: the 12th offer has rows 1200, 1201 and so on. The result is the
  // stored object itself, which the review callback goes on using.
  return Object.assign(item, termsOf(request, data.items.indexOf(item) + 1));
}

function putOnSale(item: Item, data: Data) {
  const { themes, products } = data;
  // The seller may have revoked the check in the meantime, which sets the state back to 1; such an
  // offer must not go on sale.
  if (item.itemState !== 2) return;
  item.itemState = 6;
  tellCompany(
    item.companyId,
    {
      ...{ msgType: 2, title: '价格配置审核通过', content: `${item.productName}已上架`, picture: item.briefPath },
      ...{ page: 'ProductDetailComponent', query: { itemId: item.itemId } },
    },
    data,
  );
  // An offer can be reviewed more than once, so its id is added to a theme only if it is not there
  // yet.
  for (const { themeId, itemIds } of themes) {
    if (item.thematicId?.split(',').includes(themeId) && !itemIds.includes(item.itemId)) itemIds.push(item.itemId);
  }
  const product = products.find(({ productId }) => productId === item.productId);
  if (product) product.productState = 2;
}

export const sellerItemAnswers: Answers<typeof sellerItemCalls> = {
  'product/spottradeditem/queryitembyid': ({ itemId }, data, { user }) => {
    // The fixed values come before the offer's own keys and so yield to them. The closing date and
    // reason are added for state 4 alone.
    const { wear, itemStandard, ...item } = ownOffer(data, user, itemId);
    // Takes the first user of the company and relies on there being one.
    const { phone } = data.users.find(({ companyId }) => companyId === item.companyId)!;
    return {
      ...{ sellerPhone: phone, reduceMethod: 1, displayStartDate: item.startDate, displayEndDate: item.endDate },
      ...{ selfRebate: 2, shareRebate: 3, superRebate: 6 },
      ...item,
      ...(item.itemState === 4 && { closeDate: daysAgo(1), closeReason: '主图与商品规格不符，请修改后重新提交' }),
    };
  },
  'product/spottradeditem/savedraft': (request, data, { user }) => {
    // The state is set after the spread, so one sent by the client has no effect.
    save({ ...request, itemState: 1 }, data, user);
  },
  'product/spottradeditem/savecheck': (request, data, { user }) => {
    const item = save({ ...request, itemState: 2 }, data, user);
    afterReview(data, () => putOnSale(item, data));
  },
  'product/item/deldraftitem': ({ itemId }, data, { user }) => {
    // Drafts and offers in state 4 can be deleted; one awaiting review has to be revoked first.
    const item = ownOffer(data, user, itemId, 1, 4);
    data.items.splice(data.items.indexOf(item), 1);
  },
  'product/item/revokecheck': ({ itemId }, data, { user }) => {
    ownOffer(data, user, itemId, 2).itemState = 1;
  },
  'product/item/offshelves': ({ itemId }, data, { user }) => {
    // State 7 is not among those that save accepts, so saving does not bring the offer back.
    ownOffer(data, user, itemId, 5, 6).itemState = 7;
  },
  'commons/constant/getorderrelevantinformation': () => ({
    rewardSelf: { constantValue: '2' },
    rewardInvited: { constantValue: '3' },
    rewardPartner: { constantValue: '5' },
    rewardSuper: { constantValue: '6' },
  }),
};
