/*
 * Holds the rules of each sale mode as pairs of heading and explanation, and picks those for one
 * item. The mode selects a fixed entry, and the smallest order decides whether the single-piece
 * term is put before it. The result carries the headings alone for a short line and the full pairs
 * for the box that explains them.
 */
import { PriceMode } from '../../../api/product';
import { modeName } from '../../shared/goods/price-mode';
import { reader } from '../../shared/text/labels';

/** A heading and what it means. */
type Term = [heading: string, text: string];

interface SaleTerms {
  title: string;
  terms: Term[];
}

const singlePiece: Term = ['一件起批', '一件也可以购买'];
const sendsAfterOrder: Term = ['下单发货', '下订单付款后，平台按照发货时间安排发货'];

/**
 * The Record type asks for an entry for each mode, so a new PriceMode doesn't compile until its
 * terms, or undefined for none, are written here.
 */
const terms: Record<PriceMode, SaleTerms | undefined> = {
  [PriceMode.EXCLUSIVE_ORDER]: undefined,
  [PriceMode.GROUP_ORDER]: {
    title: '拼单',
    terms: [
      sendsAfterOrder,
      [
        '拼到最低',
        '可邀请好友拼单，订单数量越多最后成交价格越低；活动结束后，所有订单累计数量达到商品指定数量价格档，所有用户订单均以此价格成交',
      ],
      ['多付退款', '下单时按照高价格档付款的，拼单结束后最终价格低于下单价格，平台退还多付的差价'],
    ],
  },
  [PriceMode.BATCH]: {
    title: '',
    terms: [sendsAfterOrder, ['价格灵活', '如有多个价格档时，下单时按照您的单个订单的数量所达到对应价格档的价格成交']],
  },
  [PriceMode.HOT_ITEM]: undefined,
  [PriceMode.SPOT_GOODS]: undefined,
  [PriceMode.GROUP_KILL]: {
    title: '团杀',
    terms: [
      ['邀请拼团', '可以邀请好友一起拼团，只有达到成团数量要求才能成交，越快成团越快发货'],
      ['成团发货', '付款订单数量达到成团要求后即成团，成团后平台按照发货时间安排发货'],
      ['失败退款', '未成团（团杀时间结束后所有付款订单未达到成团数量要求），平台在24小时内安排退款（原路退回）'],
    ],
  },
  [PriceMode.FLASH_SALE]: {
    title: '秒杀',
    terms: [
      ['限时抢购', '促销商品，数量有限，速速抢购'],
      ['下单发货', '订单付款后，平台按照发货时间安排发货'],
    ],
  },
  [PriceMode.SPEC_PRICE]: undefined,
};
const termsOf = reader(terms, undefined);

interface Sold {
  priceMode: number | string;
  minAmount?: number | string;
}

interface NamedTerms {
  title: string;
  /** Headings alone, in a line. */
  named: string[];
  explained: Term[];
}

/** By which rules an item is sold. None for plain sales. */
export function saleTerms({ priceMode, minAmount }: Sold): NamedTerms | undefined {
  const sale = termsOf(priceMode);
  if (!sale) return undefined;
  const withSingle = [singlePiece, ...sale.terms];
  // '1' counts like 1, and a missing amount becomes NaN and doesn't. A batch sale has two terms,
  // or three with a smallest order of 1. Flash sales explain the single piece whatever the amount,
  // but name it in the line only at 1.
  const isSingle = Number(minAmount) === 1;
  return {
    title: sale.title,
    named: (isSingle ? withSingle : sale.terms).map(([heading]) => heading),
    explained: isSingle || Number(priceMode) === PriceMode.FLASH_SALE ? withSingle : sale.terms,
  };
}

/** What stands under a shared item: "原创设计：现货". */
export const sharedAs = (priceMode: number | string): string => {
  const name = modeName(priceMode);
  // A mode without a name returns that falsy name as it is, so the prefix never stands alone.
  return name && `原创设计：${name}`;
};
