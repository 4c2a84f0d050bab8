import { PriceMode } from '../../../api/product';
import { listOver } from '../../core/list-over';

interface Rule {
  mode: PriceMode;
  /** In one line, on the pages of an order. */
  notice: string;
  /** In full. */
  text: string;
}

/** Orders that can't be cancelled once they are paid, in the order in which pages name them. */
export const NO_CANCEL_RULES: Rule[] = listOver(PriceMode, {
  GROUP_ORDER: {
    notice: '拼单：付款后不得取消订单',
    text: '拼单：为保障用户实时能以当前下单数量档低价格购买以及避免库存占用，付款后不得取消订单',
  },
  FLASH_SALE: {
    notice: '秒杀：付款后不得取消订单',
    text: '秒杀：为保障用户实时能以当前下单数量档低价格购买以及避免库存占用，付款后不得取消订单',
  },
  GROUP_KILL: {
    notice: '团杀：付款24小时后或已成团不得取消订单',
    text: '团杀：为保障用户及时成团享受低价格和及时发货以及避免库存占用，付款24小时后或已成团不得取消订单',
  },
  EXCLUSIVE_ORDER: undefined,
  BATCH: undefined,
  HOT_ITEM: undefined,
  SPOT_GOODS: undefined,
  SPEC_PRICE: undefined,
}).map(([mode, rule]) => ({ mode, ...rule }));
