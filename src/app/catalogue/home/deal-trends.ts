import type { DealTrend } from '../../../api/order';

/** Names to look for in an address, in this order, each group with what is added to them for display. */
const provinceGroups: [names: string, suffix: string][] = [
  ['北京 天津 上海 重庆', '市'],
  [
    '河北 山西 辽宁 吉林 黑龙江 江苏 浙江 安徽 福建 江西 山东 河南 湖北 湖南 广东 海南 四川 贵州 云南 陕西 甘肃 青海 台湾',
    '省',
  ],
  ['内蒙古', ''],
  ['广西', '省'],
  ['西藏 宁夏 新疆 香港 澳门', ''],
];

const provinces = provinceGroups.flatMap(([names, suffix]) =>
  names.split(' ').map((name) => ({ name, shown: name + suffix })),
);

export function dealText({ address, addressee }: DealTrend): string {
  const province = provinces.find(({ name }) => address?.includes(name))?.shown ?? '';
  return `${province} ${addressee ?? ''} 刚刚下了一笔订单`;
}
