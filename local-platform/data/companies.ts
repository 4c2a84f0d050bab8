/*
 * Builds the platform's companies, in every state that a company can have, from a short table. For
 * each row `createCompanies` draws a logo, has `registrationOf` fill in the registration and then
 * lays the row's own values over it. Rows with a supplier type get a supplier code as well, and
 * having one is what makes a company a seller of goods. `companyById` leads back from an id to its
 * company.
 */
import { drawn } from '../pictures';
import { logoScene } from '../pictures/scenes';
import { daysAgo, idOf } from './ids';
import { type Registration, registrationOf, typeIds } from './registrations';

export interface Company extends Registration {
  /**
   * One of several ids that a company answers to: see `companyById`.
   */
  companyId: string;
  /** 1 brand, 2 studio, 3 retailer, 4 shopping centre, 5 factory, 6 fabrics, 7 trims, 9 third party. */
  companyType: number;
  /** 1 draft, 2 awaiting review, 3 under review, 4 refused, 5 approved, 6 frozen, 7 expired. */
  companyState: number;
  companyName: string;
  companyAbbreviation: string;
  companyLogo: string;
  province: string;
  city: string;
  /** Suppliers only. The type: 1 original design, 2 wholesale stall, 3 factory, 4 other. */
  supplierCode?: string;
  supplierType?: number;
  /** The company has an entry on the home page. */
  isAppHomeCompany?: boolean;
  modifyDate: string;
  reasonType: string;
  reason: string;
}

/**
 * Used in turn: after eight companies the colours start again.
 */
const colours = ['b8695a', '5f7f78', '5a7ea3', '9c7fb0', 'c2485c', '7d9a7a', 'c19a6b', '3d4456'];

/**
 * `place` is province and city with one blank between them, at which `createCompanies` splits it.
 */
type Row = [type: number, state: number, short: string, full: string, place: string, supplierType?: number];

/**
 * A company's number is its place in this table, counted from 1. Albums refer to their publisher
 * by it, and ids and logos are made from it, so a row put in the middle would shift them all.
 */
const rows: Row[] = [
  [1, 5, '锦衣坊', '杭州锦衣坊服饰有限公司', '浙江省 杭州市', 4],
  [2, 5, '青禾', '青禾原创设计工作室', '浙江省 杭州市', 1],
  [3, 5, '悦木', '南京悦木服装零售有限公司', '江苏省 南京市'],
  [4, 5, '锦里天街', '成都锦里天街购物中心', '四川省 成都市'],
  [5, 5, '恒制', '东莞市恒制制衣厂', '广东省 东莞市', 3],
  [6, 5, '云锦', '绍兴云锦面料有限公司', '浙江省 绍兴市'],
  [7, 5, '小满', '义乌小满辅料商行', '浙江省 金华市'],
  [9, 5, '衣学堂', '上海衣学堂企业管理咨询有限公司', '上海市 上海市'],
  [1, 1, '拾叶', '宁波拾叶服饰有限公司', '浙江省 宁波市'],
  [1, 2, '初棉', '苏州初棉服饰有限公司', '江苏省 苏州市'],
  [1, 3, '白露', '厦门白露服饰有限公司', '福建省 厦门市'],
  [1, 4, '半夏', '武汉半夏服饰有限公司', '湖北省 武汉市'],
  [1, 6, '江南里', '常熟江南里服饰有限公司', '江苏省 苏州市'],
  [1, 7, '旧时光', '株洲旧时光服饰有限公司', '湖南省 株洲市'],
  [2, 5, '木梨', '木梨童装设计工作室', '浙江省 湖州市', 1],
  [2, 5, '山川', '山川男装设计工作室', '福建省 泉州市', 1],
  [1, 5, '鹿野', '广州鹿野服饰有限公司', '广东省 广州市', 2],
  [3, 5, '街角', '长沙街角服饰店', '湖南省 长沙市'],
  [9, 5, '快衣达', '杭州快衣达供应链有限公司', '浙江省 杭州市'],
  [9, 5, '镜前', '杭州镜前直播服务有限公司', '浙江省 杭州市'],
  [9, 5, '素白空间', '成都素白空间设计事务所', '四川省 成都市'],
  [9, 5, '验衣所', '广州验衣所质量检测有限公司', '广东省 广州市'],
  [9, 5, '店长学社', '南京店长学社教育科技有限公司', '江苏省 南京市'],
  [9, 5, '知版', '上海知版知识产权代理有限公司', '上海市 上海市'],
  [9, 5, '木铁', '佛山木铁展示道具厂', '广东省 佛山市'],
  [9, 5, '云仓', '长沙云仓物流有限公司', '湖南省 长沙市'],
  [9, 5, '标识家', '杭州标识家品牌设计有限公司', '浙江省 杭州市'],
  [9, 5, '百场', '广州百场文化传媒有限公司', '广东省 广州市'],
  [9, 5, '全域服装产业服务中心', '上海全域服装产业综合服务中心（有限合伙）', '上海市 上海市'],
  [9, 2, '新声', '苏州新声培训有限公司', '江苏省 苏州市'],
];

/**
 * Refused and frozen companies carry a reason; the others get two empty strings.
 */
const reasons: Record<number, [string, string]> = {
  4: ['资料不完整', '营业执照照片不清晰，请重新上传'],
  6: ['违规经营', '商品图片与实物不符，请联系客服'],
};

export const createCompanies = (): Company[] =>
  rows.map(([companyType, companyState, short, companyName, place, supplierType], index) => {
    const [province, city] = place.split(' ');
    const [reasonType, reason] = reasons[companyState] ?? ['', ''];
    const number = index + 1;
    const logo = drawn(`logos/${number}.png`, () => logoScene(short.slice(0, 2), colours[index % colours.length]));
    const registered = registrationOf({ number, companyType, short, full: companyName, province, city, logo });
    // `registered` comes first so that what follows wins: for a draft, the empty fields replace
    // those that `registrationOf` made. The conditional spreads add a key only where it applies:
    // company 1 gets supplier code S1000, company 3 none. From state 5 on, frozen and expired
    // included, there is a `passDate`.
    return {
      ...registered,
      // Only begun.
      ...(companyState === 1 && { licensePath: '', logoPath: '', ageRange: '-', style: '-', deptContactList: [] }),
      companyId: idOf(10, number),
      companyType,
      companyState,
      companyName,
      companyAbbreviation: short,
      companyLogo: logo,
      province,
      city,
      ...(supplierType && { supplierCode: `S${1000 + index}`, supplierType }),
      isAppHomeCompany: index === 1,
      modifyDate: daysAgo(12 + index),
      ...(companyState >= 5 && { passDate: daysAgo(200 + index) }),
      reasonType,
      reason,
    };
  });

/** Companies go by the id of their type too. */
export const companyById = (companies: Company[], id: string | undefined): Company | undefined =>
  companies.find((row) => id && [row.companyId, ...Object.values(typeIds).map((idName) => row[idName])].includes(id));
