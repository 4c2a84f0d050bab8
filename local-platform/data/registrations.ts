/*
 * Makes up the registration record of a company from its number, type, names and place.
 * registrationOf fills in what all types share and then adds the fields that byType builds for the
 * company's type. The helpers between them name each picture or film by a path containing the
 * company's number and pass along a callback that composes the scene. The number also drives the
 * ids, the contacts and the telephone, so the same registrant gives the same choices each time.
 */
import type { BrandInfo, ChannelInfo, DeptContact, MallInfo, StudioInfo, ThirdPartyInfo } from '../../src/api/company';
import { drawn } from '../pictures';
import { filmed } from '../pictures/media';
import { bannerScene, documentScene, identityCardScene, roomScene } from '../pictures/scenes';
import { idOf } from './ids';

/** What the company types register; each has some of it. */
export type Registration = Partial<BrandInfo & StudioInfo & ChannelInfo & MallInfo & ThirdPartyInfo>;

/** By which name each company type knows its own record. */
export const typeIds = { 1: 'brandId', 2: 'studioId', 3: 'channelId', 4: 'mallId' } as const;

export interface Registrant {
  /**
   * Goes into ids and file paths, so two companies must not share one.
   */
  number: number;
  companyType: number;
  /**
   * The name for brands, projects, banners and trademarks; the full name is for the licence and
   * the holder of the trademark.
   */
  short: string;
  full: string;
  province: string;
  city: string;
  logo: string;
}

/**
 * Keyed by the city's full name, suffix included. registrationOf has a fallback pair for cities
 * that are not listed.
 */
const regions: Record<string, [region: string, address: string]> = {
  杭州市: ['上城区', '九环路31号四季青服装大厦8楼'],
  成都市: ['锦江区', '东大街下东大街段99号'],
  南京市: ['秦淮区', '中山南路200号'],
  上海市: ['长宁区', '延安西路1882号东华大厦1205室'],
  长沙市: ['芙蓉区', '黄兴中路88号'],
};

const surnames = ['陈', '林', '赵', '周', '何', '沈', '丁', '顾'];

/**
 * One to three contacts, depending on the number: 7 gives 1 + 7 % 3 = 2. The surname moves on with
 * both number and index, wrapping after eight. The number is padded to four digits so that a phone
 * has eleven, which holds for numbers below 10000.
 */
const contacts = (number: number): DeptContact[] =>
  ['市场总监', '招商经理', '店长'].slice(0, 1 + (number % 3)).map((positionName, index) => ({
    userName: `${surnames[(number + index) % surnames.length]}${['思远', '佳怡', '一鸣'][index]}`,
    positionName,
    phone: `139${String(number).padStart(4, '0')}${1000 + index}`,
    deptWxNumber: '',
    deptWxPath: '',
  }));

function licence({ number, full, province, city }: Registrant): string {
  const lines = [`名称　${full}`, '类型　有限责任公司', `住所　${province}${city}`, '成立日期　2015年06月08日'];
  return drawn(`licences/${number}.jpg`, () => documentScene('营业执照', lines));
}

/**
 * The key tells the files of one company apart, while side is the text for the picture. Two cards
 * with the same key would share a path.
 */
const identityCard = ({ number }: Registrant, key: string, side: string) =>
  drawn(`licences/${number}-${key}.png`, () => identityCardScene(side));

const trademark = ({ number, short, full }: Registrant) =>
  drawn(`licences/${number}-trademark.jpg`, () =>
    documentScene('商标注册证', [`商标　${short}`, '类别　第25类 服装、鞋、帽', `注册人　${full}`]),
  );

const banner = ({ number, short }: Registrant) =>
  drawn(`banners/company-${number}.jpg`, () =>
    bannerScene({
      title: short,
      note: '欢迎合作',
      colours: ['f4ece6', 'e9c9bd'],
      wears: [
        { kind: 'dress', colour: 'b8695a' },
        { kind: 'coat', colour: '5a7ea3' },
      ],
    }),
  );

/**
 * Returns the paths as one string joined by commas. Colours repeat after three, so a fourth room
 * looks like the first under another path. Callers that need a second set for the same company add
 * 100 to the number: company 2 uses rooms/2-1.jpg and rooms/102-1.jpg. The sets stay apart as long
 * as company numbers do not exceed 100.
 */
const rooms = ({ number }: Registrant, count: number) =>
  Array.from({ length: count }, (_, index) =>
    drawn(`rooms/${number}-${index + 1}.jpg`, () =>
      roomScene(
        [
          { kind: 'blouse', colour: 'efe3d0' },
          { kind: 'dress', colour: ['b8695a', '7d9a7a', '5a7ea3'][index % 3] },
          { kind: 'trench', colour: 'c19a6b' },
        ],
        ['e9eef2', 'f4ece6', 'eef1e8'][index % 3],
      ),
    ),
  ).join(',');

/**
 * Three square scenes with the same clothes, differing only in the background colour, make up the
 * film.
 */
const film = ({ number }: Registrant) => {
  const wears = (['dress', 'coat', 'blouse'] as const).map((kind) => ({ kind, colour: 'b8695a' }));
  return filmed(
    `media/company-${number}.mp4`,
    ['f4ece6', 'e9eef2', 'eef1e8'].map((colour) => () => roomScene(wears, colour, 720, 720)),
  );
};

/** What third parties offer, by the number of the company. */
const businessTypes: Record<number, string> = {
  19: '4',
  20: '5,3',
  21: '6,7,8',
  22: '9',
  23: '2',
  24: '10,1',
  25: '8',
  26: '',
  27: '3,7',
  28: '5',
  29: '1,2,3,6,7',
};

/**
 * Functions rather than finished records, so pictures are asked for only for the type at hand. The
 * keys are company types, and a type without an entry adds nothing to the shared fields.
 */
const byType: Record<number, (company: Registrant) => Registration> = {
  // Ranges and styles are lists in one string, separated by commas, while goodsClass maps each
  // group to an array.
  1: (company) => ({
    brandName: company.short,
    logoPath: company.logo,
    bannerPath: banner(company),
    goodsClass: { 女装: ['上装', '外套'], 男装: ['裤装'] },
    ageRange: '18-35岁,35-50岁',
    style: '通勤,休闲',
    hotPrice: '100-300,300-500',
    coldPrice: '500-1000,2000-99999',
    urgentDemand: '找优质零售商,找购物中心',
    brandDesc: `${company.short}专注都市女性通勤服饰，自有版房与供应链，每季上新超过300款。`,
    brandSize: '86',
    companyPolicy: '零加盟费，首批铺货额5万元起，季末可调换30%。',
    appearence: rooms(company, 3),
    video: film(company),
    brandNewPath: rooms({ ...company, number: company.number + 100 }, 4),
  }),
  // The details of the licence, the identity cards and the trademark sit inside extJson, which is
  // itself JSON text and has to be parsed before use. isLasting is likewise the string 'true', not
  // a boolean.
  2: (company) => ({
    studioName: company.full,
    abbreviation: company.short,
    logoPath: company.logo,
    bannerPath: banner(company),
    goodsClass: { 女装: ['裙装', '上装'] },
    ageRange: '18-35岁',
    style: '复古,甜美',
    extJson: JSON.stringify({
      socialCreditCode: '91330102MA2H000012',
      marketEntityName: company.full,
      type: '有限责任公司',
      legalRepresentative: '林青禾',
      registeredCapital: '壹佰万元整',
      incorporationDate: '2015-06-08',
      surviveStart: '2015-06-08',
      registrationAuthority: `${company.city}市场监督管理局`,
      checkTime: '2021-03-01',
      address: `${company.province}${company.city}`,
      businessScope: '服装设计；服装服饰批发；服装服饰零售',
      legalIdCardFront: identityCard(company, 'front', '正面'),
      legalIdCardBack: identityCard(company, 'back', '反面'),
      legalPersonIdNum: '330102198803050021',
      trademarkCertificate: trademark(company),
    }),
    surviveTime: '',
    isLasting: 'true',
    studioDesc: '独立设计师团队，主打新中式与法式复古，可小单快反。',
    presentBrand: '锦衣坊 鹿野',
    haveFactory: '1',
    groupPhotoPath: rooms({ ...company, number: company.number + 100 }, 1),
    productDisplayPath: rooms(company, 2),
    videoPath: film(company),
    hotPrice: '50-100,100-200',
    coldPrice: '200-500',
    urgentDemand: '找品牌商',
  }),
  // What the channel looks for is nested in cooperationIntention, apart from what it says of
  // itself. This type registers no banner.
  3: (company) => ({
    channelType: '1,3',
    hotPrice: '100-300',
    coldPrice: '200-500,500-1000',
    cooperationIntention: {
      intentionBrand: '锦衣坊 鹿野',
      brandGoodsClass: { 女装: ['上装', '裙装'], 童装: [] },
      brandAgeRanger: '18-35岁',
      intentionStyle: '通勤,甜美',
      cooperationMode: '代理,加盟',
      studioGoodsClass: '',
      studioAgeRanger: '',
      studioHotPrice: '',
      studioColdPrice: '',
    },
    logoPath: company.logo,
    lastYearTurnover: 12_000_000,
    channelSize: '12',
    onceWorkBrand: '锦衣坊',
    appearence: rooms(company, 3),
    videoPath: film(company),
  }),
  // The rent is a number, but size and flow of people are strings.
  4: (company) => ({
    projectName: company.short,
    projectSize: '12.5',
    averageRent: 380,
    avgmonthPeopleflow: '150',
    projectLogo: company.logo,
    projectBanner: banner(company),
    urgentDemand: '找品牌商,找优质零售商',
    pictureDesc: '位于城市核心商圈，双地铁上盖，服装板块三层共180个铺位。',
    inBrands: '锦衣坊 鹿野 初棉',
    imageShow: rooms(company, 3),
    videoPath: film(company),
  }),
  // The offer depends on the company's number: 20 gives '5,3', and a number outside the table,
  // such as 30, gives '1,2'.
  9: (company) => ({
    abbreviation: company.short,
    businessType: businessTypes[company.number] ?? '1,2',
    logoPath: company.logo,
    bannerPath: banner(company),
    appearence: rooms(company, 2),
    companyDesc: '为服装企业提供陈列、销售和店铺运营培训。',
    videoPath: '',
  }),
};

/** What the company has registered: all that the forms of its type ask for. */
export function registrationOf(company: Registrant): Registration {
  const { number, companyType, city } = company;
  const [region, address] = regions[city] ?? ['', '人民路100号'];
  // The cast lets any type be looked up, though the result is undefined for those without an id
  // name, such as 9. The spread below then adds no such id.
  const typeId = typeIds[companyType as keyof typeof typeIds];
  // The first argument of idOf differs for contact, department and type record, since all three
  // use the same number. For company 5 of type 1 the last is brandId: idOf(13, 5). The fields of
  // the type are spread last, so one named like a shared field would replace it.
  return {
    contactId: idOf(11, number),
    deptId: idOf(12, number),
    ...(typeId && { [typeId]: idOf(13, number) }),
    region,
    address,
    coordinate: '{"lng":"","lat":""}',
    licensePath: licence(company),
    deptContactList: contacts(number),
    tel: number % 2 ? '0571-86000000' : '',
    telTwo: '',
    weixinPath: '',
    ...byType[companyType]?.(company),
  };
}
