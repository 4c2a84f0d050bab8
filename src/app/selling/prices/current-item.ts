import type { Code } from '../../../api/call';
import { PriceMode } from '../../../api/product';
import type { OrderConstants, SellerItem, SellerTier, StockRow } from '../../../api/selling';
import type { UserAccess } from '../../../api/user';
import { pick } from '../../shared/pick';
import { formatStrDate, parseDate } from '../../shared/text/dates';
import { ItemState } from '../codes';
import { readStandards, type SpecTree } from '../standards/spec-tree';
import { readSendCycle, type Sending } from './send-cycle';

/** Ends the last tier. */
export const NO_END = 999999999;

export const openTier = (numberLow: Code, priceValue: Code = ''): SellerTier => ({
  numberLow,
  numberUp: NO_END,
  priceValue,
});

/** An offer while its seller works on it: what the platform sends in several forms has one here. */
export interface CurrentItem extends Omit<SellerItem, 'itemId' | 'sendCycle'>, Sending {
  /** Missing until the platform has it. */
  itemId?: string;
  itemState: ItemState;
  /** As it came, or the chooser's text: it goes so, too. */
  priceMode: Code;
  priceList: SellerTier[];
  inventoryLimit: number;
  inventoryList: StockRow[];
  specificationJson: SpecTree;
  /** 1: a group order begins anew in cycles; 2: it doesn't. */
  isSetCycle: number;
  /** In days. */
  cycleDays: Code;
}

/** What offers of a product have from it. */
export interface OfferedProduct {
  productId: string;
  productName: string;
  productCode: string;
  briefPath: string;
  standards: SpecTree;
}

const minute = (date: Date): string => formatStrDate(date, 'YYYY-MM-DD HH:mm:00');

/** When an offer ends that is on sale for so many days from then on. */
export function endAfter(days: number, start: string | Date): string {
  const end = new Date(parseDate(start)!);
  end.setDate(end.getDate() + days);
  return minute(end);
}

/** A new offer, on sale for so many days from now. */
export function newItem(product: OfferedProduct, user: UserAccess, days: number, now = new Date()): CurrentItem {
  const { standards, ...named } = product;
  const [startDate, endDate] = [minute(now), endAfter(days, now)];
  return {
    ...named,
    ...pick(user, ['companyId', 'companyName']),
    sellerPhone: user.phone,
    itemState: ItemState.DRAFT,
    priceMode: PriceMode.BATCH,
    priceList: [openTier(1)],
    minAmount: 1,
    inventoryLimit: 1,
    inventoryList: [],
    showInventory: 0,
    reduceMethod: 1,
    endMode: 1,
    isSetCycle: 1,
    cycleDays: '',
    sendCycle: '',
    sendDate: '',
    specificationJson: structuredClone(standards),
    thematicId: '',
    startDate,
    endDate,
    displayStartDate: startDate,
    displayEndDate: endDate,
  };
}

/** What the platform pays back unless an offer says otherwise. */
export const usualRebates = (constants: OrderConstants): Partial<CurrentItem> => ({
  selfRebate: constants.rewardSelf?.constantValue,
  shareRebate: constants.rewardInvited?.constantValue,
  partnerRebate: Number(constants.rewardPartner?.constantValue ?? 0),
  superRebate: Number(constants.rewardSuper?.constantValue ?? 0),
});

export function readItem(item: SellerItem, now = new Date()): CurrentItem {
  // A team sale has none. Sold in another way, the offer needs one to begin with.
  const tiers = item.priceList?.length ? item.priceList : [openTier(1)];
  const hasCycle = !!item.cycleEndDate && !!Number(item.cycleLength);
  return {
    ...item,
    ...readSendCycle(item.sendCycle),
    itemState: Number(item.itemState),
    priceMode: Number(item.priceMode) ? item.priceMode! : PriceMode.GROUP_KILL,
    priceList: tiers.map((tier) => ({ ...tier, numberUp: Number(tier.numberUp), display: false })),
    inventoryLimit: Number(item.inventoryLimit) || 2,
    inventoryList: item.inventoryList ?? [],
    specificationJson: readStandards(item.specificationJson) ?? [],
    isSetCycle: hasCycle ? 1 : 2,
    cycleDays: hasCycle ? Number(item.cycleLength) / 24 : '',
    startDate: item.startDate || minute(now),
    endDate: item.endDate || minute(new Date(new Date(now).setMonth(now.getMonth() + 3))),
  };
}

/** A new offer that begins as this one. */
export const copyOf = ({ itemId, ...item }: CurrentItem): CurrentItem => ({
  ...item,
  itemState: ItemState.DRAFT,
  priceList: item.priceList.map((tier) => pick(tier, ['numberLow', 'numberUp', 'priceValue'])),
});
