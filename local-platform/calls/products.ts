/*
 * Answers a seller's calls about his own products, the offers made from them and his suppliers,
 * changing the data in memory where he adds or edits. A product is what the seller writes and an
 * item is the offer that is sold; productId links them, and sales figures are read from the item.
 * The lists of products and offers first demand an approved company, while reading or changing one
 * product demands the right to goods. Suppliers belong to the user himself and not to his company.
 * Records are changed in place, and the fields that say whose they are get written last.
 */
import type { Code } from '../../src/api/call';
import type { ProductRequest, sellerProductCalls } from '../../src/api/selling';
import type { supplierCalls } from '../../src/api/suppliers';
import { type Answers, page, paged, refuse } from '../api';
import type { Data } from '../data';
import type { GoodsClass, Item } from '../data/goods';
import { daysAgo, idOf } from '../data/ids';
import type { Product } from '../data/products';
import type { User } from '../data/users';
import { requireRight } from '../staff';

/** Only whoever belongs to an approved company has lists of his own. */
function requireCompany({ companies }: Data, { companyId }: User) {
  // Returns nothing and works by throwing, so it has to be called before a list is built. A
  // missing company and one in a state other than 5 are refused with different codes.
  const company = companies.find((row) => row.companyId === companyId);
  if (!company) throw refuse('gateway_listaccess_company_busi', '请完善企业信息');
  if (company.companyState !== 5) throw refuse('gateway_listaccess_companystate_busi', '企业未通过审核');
}

/** The names behind the values of a class, each below the one before. */
export function classNames(classes: GoodsClass[], values: string) {
  // Values are given from the top down, separated by commas. '1,12,123' looks for 1 in the top
  // classes, 12 among its children and 123 among those of 12, and gives { line: { group: [leaf] }
  // } with the three names.
  const [line, group, leaf] = values.split(',').reduce<GoodsClass[]>((path, value) => {
    // The search goes on in the children of the last class found, or in the top classes while the
    // path is empty. A value that isn't found there is passed over and the path stays as it was.
    const found = (path.at(-1)?.childList ?? classes).find((row) => row.value === value);
    return found ? [...path, found] : path;
  }, []);
  // Fewer than three levels found give an empty object, not a partial one.
  return line && group && leaf ? { [line.name]: { [group.name]: [leaf.name] } } : {};
}

/** 181 days stand for all that is longer. */
function isWithin(createDate: string, days: Code) {
  // Nothing, 0 or something that isn't a number means no limit. 30 keeps what is at most 30 days
  // old; 181 keeps what is older than 180 days. The dates are compared as text, so createDate must
  // be written in the form that daysAgo gives.
  const length = Number(days) || 0;
  if (!length) return true;
  return length > 180 ? createDate < daysAgo(180) : createDate >= daysAgo(length);
}

/** Without an order the latest come first. */
const bySales = <Row extends { productSales: number; createDate: string }>(rows: Row[], order?: string) =>
  rows.sort((one, other) =>
    order
      ? (one.productSales - other.productSales) * (order === 'DECREASE' ? -1 : 1)
      : other.createDate.localeCompare(one.createDate),
  );

/**
 * No choice lets everything pass. The number 0 counts as no choice, but the text '0' asks for code
 * 0, which offerRow gives as the productState of an offer without a product.
 */
const isChosen = (choice: Code | undefined, code: number) => !choice || Number(choice) === code;

/** What both lists tell of what was sold. */
const salesOf = ({ showPrice, realSales, firstPayAmount }: Item) => ({
  showPrice,
  productSales: realSales,
  firstPayAmount,
});

function offerRow(item: Item, { products, users }: Data) {
  // The createDate of the row is the item's itemDisplayStart, so a filter by time goes by when the
  // offer went on display. The phone is that of the company's first user.
  const { itemId, briefPath, productName, productCode, priceMode, itemState, finalPrice, passDate, productId } = item;
  return {
    ...{ itemId, briefPath, productName, productCode, priceMode, itemState, finalPrice },
    ...salesOf(item),
    createDate: item.itemDisplayStart,
    phone: users.find(({ companyId }) => companyId === item.companyId)?.phone,
    shelvesDate: passDate,
    productState: products.find((product) => product.productId === productId)?.productState ?? 0,
  };
}

/** What of a request is kept as it came. */
function stored(request: ProductRequest) {
  // The fields named before the rest are dropped and don't reach the record. The specification
  // arrives as a list and is kept as JSON text.
  const { productStandard, standards, standardsValue, vaguePath, specificationJson, companyType, ...product } = request;
  return { ...product, specificationJson: JSON.stringify(specificationJson) };
}

/** What the form refuses too, for those who get around it. */
function check({ productName, goodsClass, specificationJson }: ProductRequest) {
  // A name made of blanks counts as missing, and so does an empty specification. Callers run this
  // before they touch the stored products, so a refused request changes nothing.
  if (!productName?.trim() || !goodsClass || !specificationJson?.length) {
    throw refuse('product_param_empty_busi', '商品信息不完整');
  }
}

/**
 * The right is checked before the search, and a product of another company is refused just like
 * one that doesn't exist. The result is the stored record and not a copy: modifyproduct relies on
 * that to change it.
 */
function ownProduct({ products }: Data, user: User, productId: string | undefined): Product {
  requireRight(user, 'goods');
  const product = products.find((row) => row.productId === productId && row.companyId === user.companyId);
  if (!product) throw refuse('product_queryproduct_empty_busi', '商品不存在');
  return product;
}

export const sellerProductAnswers: Answers<typeof sellerProductCalls> = {
  'product/product/queryproductbyid': ({ productId }, data, { user }) => {
    // These three are taken out so that they don't go back as stored: the class returns as names,
    // the supplier as a whole record if the code is still known, and briefPath not at all.
    const { supplierCode, goodsClass, briefPath, ...product } = ownProduct(data, user, productId);
    const supplier = data.suppliers.find((row) => row.supplierCode === supplierCode);
    return {
      ...product,
      goodsClass: classNames(data.goodsClasses, goodsClass),
      ...(supplier && { productSupplier: supplier }),
      itemList: data.items
        .filter((item) => item.productId === productId)
        .map(({ itemId, itemState, priceMode, firstPayAmount, itemDisplayStart }) => ({
          ...{ itemId, itemState, priceMode, firstPayAmount },
          createDate: itemDisplayStart,
        })),
    };
  },
  'product/product/addproduct': (request, data, { user }) => {
    requireRight(user, 'goods');
    check(request);
    const { userId, companyId } = user;
    // The number follows from the length of the list: with 5 products it is 1005. Ids stay
    // distinct as long as no product is taken out of the list.
    const productId = idOf(31, 1000 + data.products.length);
    // The ids come after the stored request, so a productId or companyId that was sent along can't
    // replace them. The same goes for the state and the date.
    data.products.push({
      ...stored(request),
      ...{ productId, userId, companyId },
      productState: 1,
      createDate: daysAgo(0),
    });
    return { productId };
  },
  'product/product/modifyproduct': (request, data, { user }) => {
    const product = ownProduct(data, user, request.productId);
    check(request);
    // Remembered before the request is written over the record, and put back afterwards, so an
    // edit can't move the product to another user or company.
    const { productId, companyId, userId } = product;
    // What isn't sent is nobody's any more.
    Object.assign(product, { supplierCode: undefined, buyerId: undefined }, stored(request));
    Object.assign(product, { productId, companyId, userId });
    return { productId };
  },
  'product/product/queryproductlistbyself': (request, data, { user }) => {
    requireCompany(data, user);
    const { searchTerm = '', productState, timeInterval, salesOrder } = request;
    // A product passes if its name or its code contains the term. The default '' is contained in
    // any text, so without a term one of the two being there is enough.
    const rows = data.products
      .filter(
        ({ companyId, createDate, productName, productCode, ...product }) =>
          companyId === user.companyId &&
          isChosen(productState, product.productState) &&
          isWithin(createDate, timeInterval) &&
          [productName, productCode].some((text) => text?.includes(searchTerm)),
      )
      .map(({ productId, briefPath, productName, productState, createDate }) => {
        // The first offer made from the product supplies the figures. A product without one gets
        // no price and zero sales, and therefore counts as 0 when sorting by sales.
        const item = data.items.find((offer) => offer.productId === productId);
        const sales = item ? salesOf(item) : { showPrice: null, productSales: 0, firstPayAmount: 0 };
        return { productId, briefPath, productName, productState, createDate, ...sales };
      });
    // bySales sorts the very array it gets. These rows were just made by map, so the stored
    // products keep their order.
    return paged(bySales(rows, salesOrder), request);
  },
  'product/spottradeditem/queryitemlistbyself': (request, data, { user }) => {
    requireCompany(data, user);
    const own = data.items.filter(({ companyId }) => companyId === user.companyId);
    // With a productCode the request asks for the offers of exactly that code, and gets them
    // without filters, sorting or cutting into pages.
    if ('productCode' in request) {
      const { productCode } = request;
      return page(own.filter((item) => item.productCode === productCode).map((item) => offerRow(item, data)));
    }
    const { productState, itemState, priceMode, timeInterval, salesOrder } = request;
    // Rows are shaped before they are filtered because productState isn't on the item: offerRow
    // fetches it from the product.
    const rows = own
      .map((item) => offerRow(item, data))
      .filter(
        (row) =>
          isChosen(productState, row.productState) &&
          isChosen(itemState, row.itemState) &&
          isChosen(priceMode, row.priceMode) &&
          isWithin(row.createDate, timeInterval),
      );
    return paged(bySales(rows, salesOrder), request);
  },
  'product/product/queryproductanditembycondition': (request, data, { user }) => {
    requireCompany(data, user);
    // Only the day of createDate is compared, which keeps the last day in: '2024-05-31 14:00' as a
    // whole would sort after '2024-05-31' and be lost. Unless the price order is asked for, rows
    // go from the lowest sales up, with a missing offer counting as 0.
    const { buyerId, productState, createStartDate, createEndDate, orderBy } = request;
    const rows = data.products
      .filter(
        (product) =>
          product.buyerId === buyerId &&
          isChosen(productState, product.productState) &&
          product.createDate.slice(0, 10) >= createStartDate &&
          product.createDate.slice(0, 10) <= createEndDate,
      )
      .map(({ productId, briefPath, productName, productCode, purchasePrice }) => ({
        ...{ briefPath, productName, productCode, purchasePrice },
        itemFirstPayAmount: data.items.find((item) => item.productId === productId)?.realSales,
      }))
      .sort((one, other) =>
        orderBy === 'purchase_price asc'
          ? Number(one.purchasePrice) - Number(other.purchasePrice)
          : (one.itemFirstPayAmount ?? 0) - (other.itemFirstPayAmount ?? 0),
      );
    return paged(rows, request);
  },
};

export const supplierAnswers: Answers<typeof supplierCalls> = {
  'product/productsuppliermanagement/selectproductsupplier': (request, data, { user }) => {
    requireCompany(data, user);
    // If both terms are sent, the name has to contain both; the default '' is contained in every
    // name.
    const { supplierName = '', searchTerm = '' } = request;
    return paged(
      data.suppliers.filter(
        (row) =>
          row.userId === user.userId &&
          row.supplierName.includes(supplierName) &&
          row.supplierName.includes(searchTerm),
      ),
      request,
    );
  },
  'product/productsuppliermanagement/addproductsupplier': (supplier, { suppliers }, { user }) => {
    const { userId, companyId: parentCompanyId } = user;
    // A code has to be unique among one user's suppliers, since updating and deleting find a
    // supplier by it. Two users may have the same code.
    if (suppliers.some((row) => row.userId === userId && row.supplierCode === supplier.supplierCode)) {
      throw refuse('product_supplier_exist_busi', '供应商编码已存在');
    }
    // New suppliers go to the front, so lists show them first. The owner's ids come after the
    // request and win over any that it brings.
    suppliers.unshift({ ...supplier, userId, parentCompanyId });
  },
  'product/productsuppliermanagement/updateproductsupplierbysupplierid': (request, { suppliers }, { user }) => {
    // The fields named before the rest either serve to find the supplier or are left unstored;
    // what remains in changes is written over the record.
    const { oldSupplierCode, oldUserId, oldParentCompanyId, supplierNum, supplierStatus, ...changes } = request;
    const supplier = suppliers.find((row) => row.userId === user.userId && row.supplierCode === oldSupplierCode);
    if (!supplier) throw refuse('product_supplier_notexist_busi', '供应商不存在');
    // Kept from the stored record and written last, so the supplier stays with its owner whatever
    // the request contains.
    const { userId, parentCompanyId } = supplier;
    Object.assign(supplier, changes, { userId, parentCompanyId });
  },
  'product/productsuppliermanagement/deleteproductsupplierbysupplierid': ({ supplierCode }, data, { user }) => {
    // A row stays if it has another user or another code, so an unknown code changes nothing and
    // isn't refused. The new list has to be set on data itself; assigning to a variable taken out
    // of it would leave the stored list as it was.
    data.suppliers = data.suppliers.filter((row) => row.userId !== user.userId || row.supplierCode !== supplierCode);
  },
};
