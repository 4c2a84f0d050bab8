import type { Code } from '../../../api/call';
import { PriceMode } from '../../../api/product';
import type {
  ItemRequest,
  ProductRequest,
  ResubmittedItem,
  SellerItem,
  SellerTier,
  StockRow,
} from '../../../api/selling';
import type { UserAccess } from '../../../api/user';
import { dialled } from '../../shared/input/filter-text';
import { pick } from '../../shared/pick';
import { readJson } from '../../shared/text/json';
import { ItemState } from '../codes';
import { computedProductStanard, deleteNoChildren, readStandards } from '../standards/spec-tree';
import { type CurrentItem, openTier } from './current-item';
import { sendCycleOf } from './send-cycle';

type Storable = Omit<SellerItem, 'itemId' | 'itemState'> & { itemId?: string };

/** What the platform stores of an offer as it was read. */
const stored = [
  'itemId',
  'productId',
  'productName',
  'productCode',
  'briefPath',
  'companyId',
  'companyName',
  'priceMode',
  'priceList',
  'minAmount',
  'showPrice',
  'finalPrice',
  'aimedNumber',
  'minAimedNumber',
  'endMode',
  'inventoryLimit',
  'showInventory',
  'reduceMethod',
  'inventoryList',
  'sendCycle',
  'startDate',
  'endDate',
  'displayStartDate',
  'displayEndDate',
  'cycleEndDate',
  'cycleLength',
  'province',
  'city',
  'sellerPhone',
  'thematicId',
  'selfRebate',
  'shareRebate',
  'partnerRebate',
  'superRebate',
  'isActive',
  'relateItemIdList',
] as const satisfies (keyof ItemRequest & keyof Storable)[];

function requestOf(item: Storable, itemState: 1 | 2, companyType: Code | undefined): ItemRequest {
  const standards = readStandards(item.specificationJson);
  return {
    ...pick(item, stored),
    specificationJson: standards ?? [],
    itemStandard: standards ? computedProductStanard(standards) : valuesOf(item.itemStandard),
    itemState,
    companyType,
    itemType: 2,
    installmentRate: '全款',
  };
}

/** Buyers order by these: an offer without the tree of its specs keeps them. */
const valuesOf = (itemStandard: SellerItem['itemStandard']): ItemRequest['itemStandard'] =>
  (typeof itemStandard === 'string' ? readJson<ItemRequest['itemStandard']>(itemStandard) : itemStandard) ?? {};

/** What a changed product hands on to its offer that is on sale, which goes back to review with it. */
export const resubmitted = (item: SellerItem, product: ProductRequest): ResubmittedItem => ({
  ...requestOf(item, ItemState.WAITING, product.companyType),
  ...pick(item, ['activeId', 'activeName']),
  ...pick(product, ['productName', 'productCode', 'supplierProductCode', 'purchasePrice', 'picGapFlag']),
  ...pick(product, ['supplierDisplay', 'productUnit', 'briefPath']),
  isContract: 2,
  instalmentValue: '',
});

/** What a seller has set. Each sale mode has fields that say nothing in the others: those are emptied. */
export function itemRequest(item: CurrentItem, itemState: 1 | 2, user: UserAccess): ItemRequest {
  const isSoldBy = (...modes: PriceMode[]) => modes.includes(Number(item.priceMode));
  const isTeamSale = isSoldBy(PriceMode.GROUP_KILL);
  const isFlashSale = isSoldBy(PriceMode.FLASH_SALE);
  const inCycles = isSoldBy(PriceMode.GROUP_ORDER) && item.isSetCycle === 1;
  const phone = dialled(String(item.sellerPhone));
  const offer: Storable = {
    ...item,
    specificationJson: deleteNoChildren(item.specificationJson),
    minAmount: isTeamSale || isFlashSale ? 1 : Number(item.minAmount),
    priceList: isTeamSale ? null : isFlashSale ? [openTier(1, item.finalPrice ?? '')] : item.priceList.filter(hasPrice),
    showPrice: isSoldBy(PriceMode.GROUP_ORDER, PriceMode.BATCH) ? null : orNull(item.showPrice),
    finalPrice: isFlashSale ? orNull(item.finalPrice) : null,
    aimedNumber: orNull(item.aimedNumber),
    minAimedNumber: orNull(item.minAimedNumber),
    endMode: isTeamSale ? item.endMode : null,
    inventoryList: item.inventoryLimit === 2 ? item.inventoryList.map(stockRow) : null,
    sendCycle: sendCycleOf(item),
    sellerPhone: /^1\d{10}$/.test(phone) ? phone : user.phone,
    startDate: withSeconds(item.startDate),
    endDate: withSeconds(item.endDate),
    displayStartDate: withSeconds(item.displayStartDate),
    displayEndDate: withSeconds(item.displayEndDate),
    cycleEndDate: inCycles ? withSeconds(item.cycleEndDate) : null,
    cycleLength: inCycles ? Number(item.cycleDays) * 24 : null,
    thematicId: item.thematicId ?? '',
    isActive: 2,
    relateItemIdList: [],
  };
  return requestOf(offer, itemState, user.companyType);
}

/** Nobody has entered anything there. */
const orNull = (typed: Code | null | undefined): Code | null => (typed === '' ? null : (typed ?? null));

/** An offer with a price for each spec has got an empty tier here, for the case that it is sold in another way. */
const hasPrice = ({ priceValue }: SellerTier): boolean => priceValue !== '';

const stockRow = ({ productStandard, inventoryAmount }: StockRow): StockRow => ({
  productStandard,
  inventoryAmount: Number(inventoryAmount) || 0,
});

/** What was picked ends with the minute. What nobody has touched stays as the platform has written it. */
const withSeconds = (date: string | null | undefined): string | null =>
  date && /^\S+ \d\d:\d\d$/.test(date) ? `${date}:00` : date || null;
