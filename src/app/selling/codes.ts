import { PriceMode } from '../../api/product';
import { ProductState } from '../../api/selling';
import { listOver } from '../core/list-over';
import { labelOf, reader } from '../shared/text/labels';

/** How far an offer is. */
export enum ItemState {
  DRAFT = 1,
  WAITING = 2,
  UNDER_REVIEW = 3,
  REFUSED = 4,
  APPROVED = 5,
  ON_SALE = 6,
  OFF_SALE = 7,
  CLOSED = 8,
}

export const itemStateLabel = labelOf<ItemState>({
  [ItemState.DRAFT]: '草稿',
  [ItemState.WAITING]: '待审核',
  [ItemState.UNDER_REVIEW]: '审核中',
  [ItemState.REFUSED]: '审核未通过',
  [ItemState.APPROVED]: '审核通过',
  [ItemState.ON_SALE]: '销售中',
  [ItemState.OFF_SALE]: '下架',
  [ItemState.CLOSED]: '关闭',
});

const productStates: Record<ProductState, string> = {
  [ProductState.VOID]: '失效',
  [ProductState.NOT_YET]: '待上架',
  [ProductState.ON_SALE]: '已上架',
  [ProductState.OFF_SALE]: '已下架',
};
export const productStateLabel = reader(productStates, '');

/** The ways in which sellers can sell, in the order in which they choose one. */
export const saleModes = listOver(PriceMode, {
  GROUP_KILL: '团杀',
  GROUP_ORDER: '拼单',
  FLASH_SALE: '秒杀',
  BATCH: '批量',
  EXCLUSIVE_ORDER: undefined,
  HOT_ITEM: undefined,
  SPOT_GOODS: undefined,
  SPEC_PRICE: undefined,
}).map(([mode, text]) => ({ text, value: String(mode) }));

/** Sellers read no name for the ways that they can't choose. */
export const saleModeLabel = reader(Object.fromEntries(saleModes.map(({ text, value }) => [value, text])), '');
