import type { TruckGoods, TruckItem } from '../../../api/order';
import type { SpotItem } from '../../../api/product';
import type { PreparedItem } from '../goods/prepared-item';
import { orderedPieces } from './ordered-pieces';

/** What an order takes over from the offer as it stands. */
const carriedFields = (
  'ageRange aimedNumber briefPath city companyLogo endDate finalPrice finePaths firstPayAmount goodsClass ' +
  'installmentRate introducePath inventoryLimit inventoryList isActive isContract itemId itemStandard itemState itemType ' +
  'itemWeight minAmount modifyDate monopolyHold passDate priceConfirm priceList priceMode productCode productId ' +
  'productName productSales productStandard productState productStyle productSupplier productType province sales season ' +
  'selfRebate sellerPhone sendCycle shareRebate showPrice specificationJson startDate'
).split(' ');

/** Pieces of an offer as an item of the cart that was never in it: for orders that don't come from there. */
export function toTruckItem(
  offer: SpotItem | PreparedItem,
  rows: TruckGoods[],
  buyer: { userId: string; companyId: string },
): TruckItem {
  const carried = Object.fromEntries(carriedFields.map((field) => [field, offer[field as keyof SpotItem] ?? null]));
  const { truckGoodsList, ...sums } = orderedPieces(offer, rows);
  return {
    ...(carried as unknown as SpotItem),
    ...buyer,
    ...sums,
    truckGoodsList: truckGoodsList.map((row) => ({ goodsRowId: '', truckId: '', isChecked: true, ...row })),
    goodsCompanyId: offer.companyId ?? '',
    goodsCompanyName: offer.companyName ?? '',
    truckId: '',
    numberLow: 1,
    offShelves: false,
    isChecked: true,
  };
}
