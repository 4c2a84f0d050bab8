import type { TruckGoods, TruckItem } from '../../../api/order';
import type { SpotItem } from '../../../api/product';
import type { PreparedItem } from '../goods/prepared-item';

/** What an order takes over from the offer as it stands. */
const carriedFields = (
  'ageRange aimedNumber briefPath city companyLogo endDate finePaths firstPayAmount goodsClass installmentRate ' +
  'introducePath inventoryLimit inventoryList isActive isContract itemId itemStandard itemState itemType itemWeight ' +
  'minAmount modifyDate monopolyHold passDate priceConfirm priceList priceMode productCode productId productName ' +
  'productSales productStandard productState productStyle productSupplier productType province sales season selfRebate ' +
  'sellerPhone sendCycle shareRebate showPrice specificationJson startDate'
).split(' ');

type Ordered = Required<Pick<TruckItem, 'price' | 'sumAmount' | 'sumPrice'>> & { truckGoodsList: TruckGoods[] };

/** An offer as an item of the cart that was never in it: for orders that don't come from there. */
export function toTruckItem(
  offer: SpotItem | PreparedItem,
  ordered: Ordered,
  buyer: { userId: string; companyId: string },
): TruckItem {
  const carried = Object.fromEntries(carriedFields.map((field) => [field, offer[field as keyof SpotItem] ?? null]));
  return {
    ...(carried as unknown as SpotItem),
    ...buyer,
    ...ordered,
    truckGoodsList: ordered.truckGoodsList.map((row) => ({ goodsRowId: '', truckId: '', isChecked: true, ...row })),
    goodsCompanyId: offer.companyId ?? '',
    goodsCompanyName: offer.companyName ?? '',
    truckId: '',
    numberLow: 1,
    offShelves: false,
    isChecked: true,
  };
}
