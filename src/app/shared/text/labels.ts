export type Code = number | string | null | undefined;

/** Reads a table by a code or a name; what isn't in it gives `otherwise`. */
export const reader = <Value, Otherwise>(table: Record<string, Value>, otherwise: Otherwise) => {
  const values = new Map(Object.entries(table));
  return (code: Code): Value | Otherwise => values.get(String(code)) ?? otherwise;
};

/** What a code stands for in lists; empty for an unknown one. */
const labelOf = (labels: Record<string, string>) => reader(labels, '');

/** `secondType` of a publication. */
export const infoKindLabel = labelOf({
  1: '订货会',
  2: '会展',
  3: '论坛',
  5: '其他活动',
  6: '培训报名',
  7: '行业动态',
  8: '节日',
  9: '交易快报',
  11: '找品牌商',
  12: '找原创设计',
  13: '找零售商',
  14: '找购物中心',
  21: '平台资讯',
  22: '官方发布',
  23: '平台通知',
  32: '穿衣搭配',
  33: '销售技巧',
});

/** `threeType` of a publication: the clothing line. */
export const clothingLineLabel = labelOf({ 110000: '女装', 140000: '男装', 150000: '童装', 160000: '其它' });

export const changSeasonToStr = labelOf({ 1: '春', 2: '夏', 3: '秋', 4: '冬' });

/** How close a garment sits: `model` of a product. */
export const fitLabel = labelOf({ 1: '宽松', 2: '标准', 3: '修身', 4: '紧身' });

export const supplierTypeLabel = labelOf({ 1: '原创设计', 2: '批发档口', 3: '工厂', 4: '其他' });

export const companyTypeLabel = labelOf({
  1: '品牌商',
  2: '原创设计',
  3: '零售商',
  4: '购物中心',
  5: '加工厂',
  6: '面料供应商',
  7: '辅料供应商',
  8: '个人',
  9: '第三方',
});

/** How far the review of a company's registration is; empty for an approved one. */
export const companyStateLabel = labelOf({
  1: '草稿',
  2: '待审核',
  3: '审核中',
  4: '审核不通过',
  6: '冻结',
  7: '失效',
});

/** The same where a company's own people look at its registration: they are told of an approved one too. */
export const reviewStateLabel = (state: Code): string => (Number(state) === 5 ? '审核通过' : companyStateLabel(state));

/** The type of a line in the wallet's ledger. */
export const walletRecordLabel = labelOf({
  1: '订单差额退款',
  2: '订单退款',
  3: '自购返利',
  4: '社群返利',
  5: '培育奖励',
  6: '绩效奖励',
  7: '提现失败返还',
  11: '订单使用',
  12: '提现',
  13: '退货返利扣除',
});
