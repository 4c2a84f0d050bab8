/*
 * Holds the fixed texts and the table behind registration by company type. The table is built
 * once, when the module loads: `reminder` turns each type's list of papers into numbered markup,
 * and the type itself is added from the entry's key. The longer texts on agreement and roles are
 * markup too, so they have to be rendered as HTML for their breaks to show.
 */
import { CompanyType } from '../../../api/user';
import { DEFAULT_COMPANY_ID } from '../../core/constants';
import { listOver } from '../../core/list-over';

/** A company type that can register. */
export interface RegisterType {
  /**
   * Written out by hand and no index: it runs from 0 to 3 and then jumps to 8.
   */
  id: number;
  /**
   * Not part of the entries below; the final `map` puts it in from the key.
   */
  companyType: CompanyType;
  /**
   * May hold a line break, as the studio's does, which HTML shows as a space unless the style
   * keeps it.
   */
  name: string;
  /** Style class of the type's icon. */
  icon: string;
  /** What to have at hand before registering, as markup. */
  reminding: string;
}

const PREPARE = '请预先准备好以下企业信息资料（在关闭此页面后建议先预览企业注册信息各部分详细填写内容）：';
const LICENCE = '营业执照图片（复印件加盖公司公章）';
const LOGO = '企业LOGO图片（白底，宽高1:1，200K以内）';
const BANNER = '企业Banner图片（用于页面展示以及广告宣传，宽高16:9，建议694*390px，500K以内）';

/**
 * With the items A and B this gives the opening sentence, then `<br>1、A<br>2、B<br>`. A type that
 * needs no papers has an empty text instead of a call, as the opening sentence would come even
 * without items.
 */
const reminder = (...items: string[]) =>
  PREPARE + items.map((item, index) => `<br>${index + 1}、${item}`).join('') + '<br>';

/** In the order in which the identity page shows them. */
export const REGISTER_TYPE: readonly RegisterType[] = listOver(CompanyType, {
  BRAND: {
    id: 0,
    name: '品牌商',
    icon: 'brand-icon',
    reminding: reminder(
      LICENCE,
      '商标注册证或商标注册申请受理通知书',
      LOGO,
      BANNER,
      '必填信息：公司基本信息、特征信息、公司介绍、联系信息',
      '选填信息：招商政策、新款展示（图片）、终端形象（图片）',
    ),
  },
  STUDIO: {
    id: 1,
    name: '原创设计\n(ODM贴牌)',
    icon: 'studio-icon',
    reminding: reminder(LICENCE, LOGO, BANNER, '公司基本信息、特征信息、设计师团队、公司介绍、联系信息'),
  },
  RETAILER: {
    id: 2,
    name: '零售商',
    icon: 'channel-icon',
    reminding: reminder(
      LICENCE,
      LOGO,
      BANNER,
      '公司基本信息、特征信息、公司介绍、联系信息、店铺形象（图片）、对品牌和原创设计的意向',
    ),
  },
  MALL: {
    id: 3,
    name: '购物中心(百货)',
    icon: 'mall-icon',
    reminding: reminder(LICENCE, LOGO, BANNER, '公司基本信息、特征信息、公司介绍、联系信息、形象展示（图片）'),
  },
  THIRD_PARTY: { id: 8, name: '第三方', icon: 'third-party-icon', reminding: '' },
  FACTORY: undefined,
  FABRIC_SUPPLIER: undefined,
  TRIMS_SUPPLIER: undefined,
  INDIVIDUAL: undefined,
}).map(([companyType, type]) => ({ ...type, companyType }));

/**
 * The phrase goes in unescaped, and the class name has to match the style sheet letter for letter.
 */
const key = (phrase: string) => `<span class="protocel-style">${phrase}</span>`;

export const GLOBAL_CONSTANTS = {
  DEFAULT_COMPANY_ID,

  AGREEMENT:
    '本协议是用户服务协议的补充，与其具有同等效力。<br>' +
    '【技术服务费】<br>平台按所选服务套餐收取信息查阅费；每笔成交按订单金额的约定比例收取服务费；广告位按发布时的报价收费。<br>' +
    '【交易款项结算】<br>买家付款由平台代收，买家确认收货且售后期届满后，平台扣除服务费，将余款结算给卖家。<br>' +
    '【结算细则】<br>退款、换货期间的款项暂缓结算；结算款项转入企业登记的对公账户，到账时间以银行为准。',

  /** What each identity may publish and do, as markup. */
  ROLE_TYPE_AND_AUTH_INTRODUCTION: [
    `1、品牌商：拥有自有商标的服装企业，可${key('发布订货会、招商等活动')}，寻找零售商和购物中心，并销售品牌商品。`,
    `2、原创设计：服装设计工作室或贴牌工厂，可${key('展示和销售原创款式')}，承接品牌商和零售商的贴牌订单。`,
    `3、零售商：经营服装店铺的企业或个体，可${key('采购现货和原创款式')}，发布寻找品牌商、原创设计的需求。`,
    `4、购物中心(百货)：提供经营场地的企业，可${key('发布招商需求')}，寻找品牌商和零售商入驻。`,
    `5、第三方：为服装行业提供培训、咨询等服务的机构，可${key('发布培训和论坛活动')}，开设线上课程。`,
  ].join('<br><br>'),
} as const;
