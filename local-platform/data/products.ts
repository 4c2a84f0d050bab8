/*
 * Derives the seller's side of the demo goods from the items on offer: products, further offers,
 * suppliers and buyers. `createProducts` makes one product per item and adds five that have no
 * item behind them, while `createFurtherOffers` copies up to seven items of the same company into
 * the states other than 6, the one that makes a product count as on sale. Suppliers are repeated
 * for each user who may see them. Variety comes from the position in a list, so reordering the
 * input changes which records have gaps.
 */
import type { SellerProduct } from '../../src/api/selling';
import type { ProductSupplier } from '../../src/api/suppliers';
import type { SpecialBuyer } from '../../src/api/user';
import type { Company } from './companies';
import type { Item } from './goods';
import { daysAgo, idOf } from './ids';
import { people, type User } from './users';

/** A product as the platform stores it: its class by values, its supplier by code. Its offers are among the items. */
export interface Product extends Omit<SellerProduct, 'goodsClass' | 'productSupplier' | 'itemList'> {
  /**
   * The three class codes joined by commas, widest first: 110203 becomes "110000,110200,110203".
   */
  goodsClass: string;
  specificationJson: string;
  /**
   * Left out for every fourth product, beginning with the first, so that products without a
   * supplier occur as well.
   */
  supplierCode?: string;
  companyId?: string;
  userId: string;
  /** 0 void, 1 not yet on sale, 2 on sale, 3 taken off sale. */
  productState: number;
  createDate: string;
}

/** The values of all three levels, told by the third. */
const classPath = (code: string) => [`${code.slice(0, 2)}0000`, `${code.slice(0, 4)}00`, code].join(',');

/** Behind every offer stands a product. The studio has some more that nobody can buy. */
export function createProducts(items: Item[], users: User[]): Product[] {
  // The product manager has to be among the users, or this throws.
  const buyerId = users.find(({ phone }) => phone === people.productManager)!.userId;
  // The remainders spread filled and empty fields: index 3 has no `buyerId` and no
  // `supplierProductCode`, while index 1 has both, the code being "GY-1001". The purchase price is
  // 55% of the shown price as text with one decimal, so 100 gives "55.0".
  const products = items.map((item, index): Product => {
    const { productId, productName, productCode, productUnit, finePaths, briefPath, introducePath } = item;
    const { season, material, model, ageRange, productStyle, hotElement, supplierDisplay, specificationJson } = item;
    return {
      ...{ productId, productName, productCode, productUnit, finePaths, briefPath, introducePath },
      ...{ season, material, model, ageRange, productStyle, hotElement, supplierDisplay, specificationJson },
      itemWeight: item.itemWeight,
      goodsClass: classPath(item.goodsClassCode),
      supplierProductCode: index % 3 ? `GY-${1000 + index}` : '',
      purchasePrice: (item.showPrice * 0.55).toFixed(1),
      picGapFlag: index % 2,
      whiteBackgroundPic: index % 2 ? '' : briefPath,
      supplierCode: index % 4 ? item.supplierCode : undefined,
      buyerId: index % 4 === 3 ? undefined : buyerId,
      companyId: item.companyId,
      userId: users.find(({ companyId }) => companyId === item.companyId)!.userId,
      productState: item.itemState === 6 ? 2 : 3,
      createDate: item.itemDisplayStart,
    };
  });
  // The filter keeps references to the same objects, so the change to `own[0]` below also shows in
  // `products`.
  const own = products.filter(({ companyId }) => companyId === idOf(10, 2));
  // The film goes in front of the pictures, which makes it the first entry of `finePaths`;
  // `briefPath` still names a picture.
  own[0].finePaths = `media/goods-4.mp4,${own[0].finePaths}`;
  const further: [name: string, state: number, days: number][] = [
    ['新中式盘扣提花外套', 1, 0.1],
    ['重磅真丝印花衬衫（打样中）', 1, 2],
    ['手工钉珠宴会长裙，面料和颜色可以按客户要求定制', 1, 12],
    ['去年秋款灯芯绒半身裙', 0, 230],
    ['老款条纹针织背心', 3, 260],
  ];
  // Each further product borrows its remaining fields from one of the company's own, from the
  // third on, so the company needs seven items. The first takes those of `own[2]` and gets the
  // code "QH2700".
  return [
    ...products,
    ...further.map(([productName, productState, days], index) => ({
      ...own[index + 2],
      productId: idOf(31, 900 + index),
      productCode: `QH${2700 + index}`,
      productName,
      productState,
      createDate: daysAgo(days),
    })),
  ];
}

/** Offers that the studio has made for its first products beside the one that is on sale, in every other state. */
export const createFurtherOffers = (items: Item[]): Item[] =>
  items
    .filter(({ companyId }) => companyId === idOf(10, 2))
    .slice(0, 7)
    .map((item, index) => ({
      ...item,
      itemId: idOf(30, 900 + index),
      itemState: [1, 2, 3, 4, 5, 7, 8][index],
      priceMode: [3, 2, 6, 7, 3, 2, 3][index],
      firstPayAmount: index === 5 ? 260 : index === 6 ? -1 : 0,
      itemDisplayStart: daysAgo(index),
    }));

const markets = ['十三行', '沙河万佳', '广州白马', '杭州四季青', '杭州濮院', '深圳南油'];
/**
 * There is one stall more than there are markets, so the seventh starts again at the first market:
 * "素野十三行档口".
 */
const stalls = ['云裳', '七月', '布谷', '木槿', '叁叁', '南栀', '素野'];

/** From whom the people who look after products have their goods: companies of the platform, and others. */
export function createSuppliers(users: User[], companies: Company[]): ProductSupplier[] {
  // A company without a supplier code yields an empty list, which `flatMap` drops. It still counts
  // in `index`, so levels needn't follow one another without a gap.
  const platforms = companies.flatMap((company, index): ProductSupplier[] => {
    const { companyId, companyName, companyLogo, companyAbbreviation, supplierCode, supplierType } = company;
    if (!supplierCode) return [];
    // The first user found in the company lends his phone; without one it stays undefined.
    const phone = users.find((user) => user.companyId === companyId)?.phone;
    return [
      {
        ...{ companyId, companyName, companyLogo, supplierCode, supplierType },
        supplierName: companyAbbreviation,
        supplierLevel: 1 + (index % 5),
        contactPhone: phone,
        province: company.province,
        city: company.city,
        region: '',
        address: '人民路100号',
      },
    ];
  });
  // Stalls have no `companyId`, which tells them from companies of the platform. Bank details and
  // phone are filled for odd positions alone.
  const others = stalls.map((name, index): ProductSupplier => ({
    supplierCode: `DK${301 + index}`,
    supplierName: `${name}${markets[index % markets.length]}档口`,
    supplierType: index % 3 ? 2 : 3,
    supplierLevel: 1 + (index % 2),
    affiliationBazaar: index % 3 ? markets[index % markets.length] : '',
    contactPhone: index % 2 ? `1390000${1200 + index}` : '',
    paymentBank: index % 2 ? '中国工商银行广州站前支行' : '',
    paymentAccount: index % 2 ? `62220236020000${1100 + index}` : '',
    bankAccountName: index % 2 ? '李云' : '',
  }));
  // Splitting first makes "1007" match as a whole entry and not as part of a longer number. Each
  // user who has it gets his own copy of the full list, marked with his id and company.
  return users
    .filter(({ judgeId }) => judgeId.split(',').includes('1007'))
    .flatMap(({ userId, companyId }) =>
      [...platforms, ...others].map((supplier) => ({ ...supplier, userId, parentCompanyId: companyId })),
    );
}

/** The platform's own buyers, who look after products for sellers. */
export const createSpecialBuyers = (users: User[]): SpecialBuyer[] => [
  {
    userSpecialId: users.find(({ phone }) => phone === people.productManager)!.userId,
    userName: '钱多多',
    userLevel: 1,
    groupName: '女装一组',
  },
  { userSpecialId: idOf(20, 901), userName: '方小曼', userLevel: 2, groupName: '女装一组' },
  { userSpecialId: idOf(20, 902), userName: '欧阳思远', userLevel: 3, groupName: '女装一组' },
  { userSpecialId: idOf(20, 903), userName: '罗一', userLevel: 3, groupName: '童装组' },
  { userSpecialId: idOf(20, 904), userName: '梁宽', userLevel: 4, groupName: '' },
];
