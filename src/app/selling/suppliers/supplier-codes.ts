import { counted } from '../ways';

export const SupplierType = counted('原创设计工作室', '批发档口', '工厂', '其他');
export const SupplierLevel = counted('王牌档口', '口碑档口', '大牌设计师', '名匠设计师', '其他');

/** The wholesale markets in which suppliers have their stalls. */
export const MARKETS = [
  '十三行',
  '沙河万佳',
  '沙河南城',
  '广州白马',
  '广州红棉',
  '广州UUS',
  '杭州四季青',
  '杭州濮院',
  '深圳南油',
];
