import { EnrollState } from '../../../api/infomanage';
import { type Code, companyTypeLabel, enrollStates, reader } from '../text/labels';

/** Reads a table as `reader` does, but a code outside the table comes back as it is. */
const renamer = (table: Record<string, string>) => {
  const read = reader(table, undefined);
  return <Given extends Code>(code: Given): string | Given => read(code) ?? code;
};

export const changSeasonToNumStr = reader({ 春: '1', 夏: '2', 秋: '3', 冬: '4' }, '');

/** The company types of registered traders; third parties aren't among them. */
export const changeCompanyStrType = (code: Code): string => (String(code) === '9' ? '' : companyTypeLabel(code));

export const changeCompanyNumType = reader(
  {
    品牌商: '1',
    原创设计: '2',
    零售商: '3',
    购物中心: '4',
    百货: '4',
    加工厂: '5',
    面料供应商: '6',
    辅料供应商: '7',
    个人: '8',
  },
  '',
);

/** Lengths of time in days, 181 for all that is longer. */
const intervals = { 一周: 7, 两周: 14, 一月: 30, 三月: 90, 六月: 180, 六个月以上: 181 };

export const changetimeIntervalNumType = reader(intervals, 0);

export const changetimeIntervalStrType = (days: number): string =>
  Object.entries(intervals).find(([, length]) => length === days)?.[0] ?? '';

export const changeStrToItemType = reader(
  {
    期货: 1,
    新品期货: 1,
    服装新品期货: 1,
    现货: 2,
    服装现货: 2,
    库存: 3,
    品牌库存: 3,
    面料: 4,
    面料商品: 4,
    辅料: 5,
    辅料商品: 5,
  },
  null,
);

export const changeItemTypeToStr = renamer({ 1: '新品期货', 2: '现货', 3: '库存', 4: '面料', 5: '辅料' });

/** How far an enrolment is. */
export const changeActivityStateToStr = renamer({ ...enrollStates, [EnrollState.CANCELLED]: '报名已取消' });

const WOMEN = 'assets/images/women_dress.jpg';

/** The picture over the goods of a category. */
export const formatBanner = reader(
  {
    男装: 'assets/images/men_clothing.jpg',
    女装: WOMEN,
    童装: 'assets/images/children_garments.jpg',
    定制: 'assets/images/customized.jpg',
    运动户外: 'assets/images/outdoor_sports.jpg',
    牛仔: 'assets/images/jeans.jpg',
    内衣家居泳装: 'assets/images/underwear_home.jpg',
    其他: 'assets/images/other.jpg',
    鞋包: 'assets/images/shoe_bag.jpg',
  },
  WOMEN,
);
