/*
 * Feeds partial records to the functions that turn service answers into profiles and contact rows,
 * and compares the titles, facts and digests that come out. No page is rendered and nothing is
 * requested. The helpers flatten a profile into plain lines, so that an expectation reads much
 * like the page.
 */
import type { Fact } from '../sections/section';
import { brandProfile } from './brand/brand-profile';
import { contactRows, peopleRows } from './contacts/contact-rows';
import type { Profile } from './profile';
import { retailerProfile } from './retailers/retailer-profile';
import { mallProfile } from './shopping-center/mall-profile';
import { studioProfile } from './studio/studio-profile';
import { thirdPartyProfile } from '../third-parties/detail/third-party-profile';

const titles = ({ sections }: Profile) => sections.map(({ title }) => title);
const asText = (facts: Fact[] = []) => facts.map((fact) => fact.join('：'));
/**
 * A section that was dropped and one without facts both give an empty list, so an expected []
 * doesn't tell them apart. A part's heading comes before its facts.
 */
const facts = ({ sections }: Profile, title: string) =>
  (sections.find((one) => one.title === title)?.parts ?? []).flatMap((part) => [
    ...(part.heading ? [part.heading] : []),
    ...asText(part.facts),
  ]);

it('shows of a brand what it has told, and no heading over nothing', () => {
  const known = brandProfile({
    brandName: '锦衣坊',
    goodsClass: { 女装: ['上装', '外套'], 男装: [] },
    ageRange: '18-35岁,35-50岁',
    hotPrice: '100-300',
    coldPrice: null,
    brandsShowList: [{ pictureId: 'a.jpg' }],
    appearence: '',
    urgentDemand: '找零售商\n找商场',
  });
  // The video, the shop pictures and the policy are missing or empty here, so their sections are
  // gone.
  expect(titles(known)).toEqual(['品牌介绍', '新款展示', '当前急需的需求']);
  expect(facts(known, '品牌介绍')).toEqual([
    '品牌名称：锦衣坊',
    '经营品类：女装、上装、外套、男装',
    '年龄段：18-35岁  35-50岁',
    '价位段：春夏:100-300 、秋冬:',
  ]);
  expect(known.digest).toBe('品牌商：找零售商<br>找商场');

  // Without a hotPrice the price row is never built, even though a coldPrice is there.
  const winterOnly = brandProfile({ brandName: '锦衣坊', coldPrice: '100-300' });
  expect(facts(winterOnly, '品牌介绍')).toEqual(['品牌名称：锦衣坊']);
});

// In the first case the modes 1 and 3 become words, while 6 has none and stays as it is. The third
// case names no goods, so the section is empty although the digest still says who is wanted.
it.each<[string, Parameters<typeof retailerProfile>[0]['cooperationIntention'], string[], string]>([
  [
    'brands',
    { brandGoodsClass: { 女装: ['连衣裙'], 男装: [] }, cooperationMode: '1,3,6', intentionStyle: '通勤' },
    ['找品牌商', '意向品类：女装 连衣裙 男装', '意向风格：通勤', '合作方式：代理  加盟  6'],
    '找品牌商',
  ],
  [
    'studios',
    { studioColdPrice: '200-500', studioGoodsClass: { 童装: [] } },
    ['找原创设计', '意向品类：童装', '意向批发价位段（秋冬）：200-500'],
    '找原创设计',
  ],
  ['brands, without saying which goods', { cooperationMode: '2', intentionStyle: '复古' }, [], '找品牌商'],
  ['nobody', null, [], ''],
])('shows that a retailer looks for %s', (_, cooperationIntention, shown, wanted) => {
  const retailer = retailerProfile({ cooperationIntention, channelsInfo: { lastYearTurnover: 1_200_000 } });
  expect(facts(retailer, '当前急需的需求')).toEqual(shown);
  expect(retailer.digest).toBe(`零售商：${wanted}`);
  expect(facts(retailer, '介绍')).toEqual(['年营业额：1,200,000']);
});

// A projectSize of 0 leaves no row, while the rent of '380' gets its unit.
it('leaves out amounts of nothing', () => {
  const mall = mallProfile({ mallInfo: { projectName: '天街', projectSize: 0, averageRent: '380', city: '成都市' } });
  expect(facts(mall, '介绍')).toEqual([
    '项目全称：天街',
    '项目地址：成都市',
    '服装板块平均租金：380元／平米（建筑面积）',
  ]);
  // The flag may come as a number or a string: -1 gives no row, and '0' must not be lost as if it
  // were empty.
  for (const [haveFactory, text] of [
    [-1, []],
    ['0', ['工厂特征：合作工厂']],
    [1, ['工厂特征：自建工厂']],
  ] as const) {
    expect(facts(studioProfile({ haveFactory }), '工作室介绍')).toEqual(text);
  }
});

it('does without what services send as null or as "-"', () => {
  // Every field of it is null.
  const nothing = new Proxy({}, { get: () => null });
  // The proxy answers whatever field is read with null, so a field that a function begins to read
  // later is covered too.
  for (const profile of [brandProfile, retailerProfile, mallProfile, studioProfile, thirdPartyProfile]) {
    // toMatchObject compares the length of arrays, so exactly one section may remain: the first,
    // which is kept even when empty.
    expect(profile(nothing)).toMatchObject({ name: '', sections: [{}] });
  }
  // The brand's name row stays because it doesn't pass through known; the '-' values do, and
  // vanish.
  expect(facts(brandProfile({ ageRange: '-', style: '-' }), '品牌介绍')).toEqual(['品牌名称：']);
  expect(facts(studioProfile({ ageRange: '-', style: '-' }), '工作室介绍')).toEqual([]);
});

it.each([
  ['客单价<a档的门店免费诊断，\n满意再付', '客单价&lt;a档的门店免费诊断，\n满意再付'],
  ['<M>码与<a-b档>的门店', '&lt;M>码与&lt;a-b档>的门店'],
  ['毛利<b>30%</b><script>steal()</script>', '毛利<b>30%</b>'],
  ['培训&amp;诊断', '培训&amp;诊断'],
])('shows "%s" of a third party as text unless it is markup', (companyDesc, markup) => {
  // A "<" that opens no real tag is escaped, known markup stays, a script goes together with its
  // content, and an entity isn't escaped twice.
  expect(thirdPartyProfile({ companyDesc }).sections[0].parts[0]).toEqual({ markup });
});

it('names contacts after the type of their company', () => {
  const contacts = {
    companyName: '杭州锦衣坊服饰有限公司',
    abbreviation: '锦衣坊',
    province: '浙江省',
    city: '杭州市',
    contactPhone: '13800000003',
    deptContactList: [
      { userName: '林佳怡', phone: '139' },
      { userName: '何一鸣', positionName: '店长' },
    ],
  };
  expect(asText(contactRows(contacts, 'brand'))).toEqual([
    '企业全称：杭州锦衣坊服饰有限公司',
    '品牌名称：锦衣坊',
    '企业地址：浙江省杭州市',
    '联系电话：13800000003',
  ]);
  expect(asText(contactRows(contacts, 'studio')).slice(0, 2)).toEqual([
    '工作室名称：杭州锦衣坊服饰有限公司',
    '企业地址：浙江省杭州市',
  ]);
  expect(asText(contactRows({ city: '重庆市', address: '解放碑1号' }, 'mall'))).toEqual(['企业地址：重庆市解放碑1号']);
  // The first person has a phone but no position, the second a position but no phone, so each
  // gives one row.
  expect(asText(peopleRows(contacts))).toEqual(['联系人1：林佳怡　139', '职位：店长']);
  expect(peopleRows({ deptContactList: null })).toEqual([]);
});
