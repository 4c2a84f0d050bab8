import { type ListedItem, PriceMode } from '../../../api/product';
import { isSoldBy } from './price-mode';

/** When the goods leave: "3天发货", "成团后3天发货" or "05月07日发货". Empty when nothing is known of it. */
export function deliveryText(item: Pick<ListedItem, 'priceMode' | 'sendCycle'>): string {
  const cycle = Number(item.sendCycle) || 0;
  // Either a number of days, or a date such as 20270507.
  const [, month, day] = /^\d{4}(\d\d)(\d\d)$/.exec(String(cycle)) ?? [];
  if (day) return `${month}月${day}日发货`;
  return cycle ? `${isSoldBy(PriceMode.GROUP_KILL, item) ? '成团后' : ''}${cycle}天发货` : '';
}
