import { EnrollState, InfoSecondType } from '../../../api/infomanage';
import { LedgerChangeType } from '../../../api/pay';
import { FitType, Season } from '../../../api/selling';
import { CompanyState, CompanyType } from '../../../api/user';

export type Code = number | string | null | undefined;

/** Reads a table by a code or a name; `otherwise` where it has nothing to say. */
export const reader = <Value, Otherwise>(table: Record<string, Value>, otherwise: Otherwise) => {
  const values = new Map(Object.entries(table));
  return (code: Code): NonNullable<Value> | Otherwise => values.get(String(code)) ?? otherwise;
};

/** What a code stands for in lists; empty for an unknown one. */
export const labelOf = <C extends Code & PropertyKey>(
  labels: Record<C, string | undefined>,
): ((code: Code) => string) => reader(labels, '');

/** `secondType` of a publication. */
export const infoKindLabel = labelOf<InfoSecondType>({
  [InfoSecondType.ORDER_FAIR]: '订货会',
  [InfoSecondType.EXHIBITION]: '会展',
  [InfoSecondType.FORUM]: '论坛',
  [InfoSecondType.OTHER_ACTIVITY]: '其他活动',
  [InfoSecondType.TRAINING]: '培训报名',
  [InfoSecondType.INDUSTRY_NEWS]: '行业动态',
  [InfoSecondType.FESTIVAL]: '节日',
  [InfoSecondType.TRADE_BULLETIN]: '交易快报',
  [InfoSecondType.SEEKS_BRAND]: '找品牌商',
  [InfoSecondType.SEEKS_STUDIO]: '找原创设计',
  [InfoSecondType.SEEKS_RETAILER]: '找零售商',
  [InfoSecondType.SEEKS_MALL]: '找购物中心',
  [InfoSecondType.PLATFORM_NEWS]: '平台资讯',
  [InfoSecondType.PLATFORM_POST]: '官方发布',
  [InfoSecondType.PLATFORM_NOTICE]: '平台通知',
  [InfoSecondType.OUTFITS]: '穿衣搭配',
  [InfoSecondType.SALES_SKILLS]: '销售技巧',
});

/** How far an enrolment is. */
export const enrollStates: Record<EnrollState, string> = {
  [EnrollState.VOID]: '失效',
  [EnrollState.AWAITING_PAYMENT]: '待付款',
  [EnrollState.HANDED_IN]: '待审核',
  [EnrollState.UNDER_REVIEW]: '审核中',
  [EnrollState.REFUSED]: '审核不通过',
  [EnrollState.ENROLLED]: '报名成功',
  [EnrollState.CANCELLED]: '已取消报名',
};

/** `threeType` of a publication: the clothing line. */
export const clothingLineLabel = labelOf({ 110000: '女装', 140000: '男装', 150000: '童装', 160000: '其它' });

export const changSeasonToStr = labelOf<Season>({
  [Season.SPRING]: '春',
  [Season.SUMMER]: '夏',
  [Season.AUTUMN]: '秋',
  [Season.WINTER]: '冬',
});

/** How close a garment sits: `model` of a product. */
export const fitLabel = labelOf<FitType>({
  [FitType.LOOSE]: '宽松',
  [FitType.REGULAR]: '标准',
  [FitType.SLIM]: '修身',
  [FitType.TIGHT]: '紧身',
});

export const supplierTypeLabel = labelOf({ 1: '原创设计', 2: '批发档口', 3: '工厂', 4: '其他' });

export const companyTypeLabel = labelOf<CompanyType>({
  [CompanyType.BRAND]: '品牌商',
  [CompanyType.STUDIO]: '原创设计',
  [CompanyType.RETAILER]: '零售商',
  [CompanyType.MALL]: '购物中心',
  [CompanyType.FACTORY]: '加工厂',
  [CompanyType.FABRIC_SUPPLIER]: '面料供应商',
  [CompanyType.TRIMS_SUPPLIER]: '辅料供应商',
  [CompanyType.INDIVIDUAL]: '个人',
  [CompanyType.THIRD_PARTY]: '第三方',
});

/** How far the review of a company's registration is; empty for an approved one. */
export const companyStateLabel = labelOf<CompanyState>({
  [CompanyState.DRAFT]: '草稿',
  [CompanyState.PENDING_REVIEW]: '待审核',
  [CompanyState.UNDER_REVIEW]: '审核中',
  [CompanyState.REJECTED]: '审核不通过',
  [CompanyState.APPROVED]: '',
  [CompanyState.FROZEN]: '冻结',
  [CompanyState.INVALID]: '失效',
});

/** The same where a company's own people look at its registration: they are told of an approved one too. */
export const reviewStateLabel = (state: Code): string =>
  Number(state) === CompanyState.APPROVED ? '审核通过' : companyStateLabel(state);

/** The type of a line in the wallet's ledger. */
export const walletRecordLabel = labelOf<LedgerChangeType>({
  [LedgerChangeType.ORDER_DIFFERENCE]: '订单差额退款',
  [LedgerChangeType.ORDER_REFUND]: '订单退款',
  [LedgerChangeType.OWN_REBATE]: '自购返利',
  [LedgerChangeType.COMMUNITY_REBATE]: '社群返利',
  [LedgerChangeType.CULTIVATION_REWARD]: '培育奖励',
  [LedgerChangeType.PERFORMANCE_REWARD]: '绩效奖励',
  [LedgerChangeType.FAILED_WITHDRAWAL]: '提现失败返还',
  [LedgerChangeType.ORDER_PAYMENT]: '订单使用',
  [LedgerChangeType.WITHDRAWAL]: '提现',
  [LedgerChangeType.REBATE_TAKEN_BACK]: '退货返利扣除',
});
