/*
 * Expands a compact table into complete publications: events, articles, invitations and notices of
 * companies and of the platform. `createPublications` takes each row, finds its company, a contact
 * and three goods, and derives texts, pictures, films, dates and counts from them. Days in the
 * table are relative to now, so the demo data never grows old. The position of a row decides its
 * id, goods and file names as well as its made-up numbers, so a row inserted in the middle changes
 * all that follow.
 */
import type { ActivityScene, ContentBlock, InfoItem, InviteCriteria } from '../../src/api/infomanage';
import { drawn } from '../pictures';
import type { Wear } from '../pictures/garments';
import { filmed, played } from '../pictures/media';
import { bannerScene, goodsScene, roomScene } from '../pictures/scenes';
import { audio, card, heading, line, number, photo, text, video } from './body-blocks';
import type { Company } from './companies';
import type { Item } from './goods';
import { daysAgo, idOf } from './ids';
import type { User } from './users';

/** What a company or the platform has written for others, in whatever state it is. */
export type Publication = Required<Omit<InfoItem, 'isErolled' | 'infoList' | 'scanNum' | 'enrollNum'>> & {
  scanNum: number;
  enrollNum: number;
  modifyDate: string;
  /** So many can enrol; 0 for any number. */
  seats: number;
};

/**
 * Company numbers begin at 1, so 0 finds no company, and the row falls back to the platform's name
 * and contact.
 */
const platform = 0;
/**
 * The state of a row that names none. It is also a threshold: this and higher states count as
 * passed.
 */
const published = 5;

interface Row {
  /**
   * Becomes `secondType` and decides the group: 21 to 23 give `infoType` 3, other numbers below 10
   * or above 30 give 1, and the rest give 2.
   */
  kind: number;
  /** Number of the company, or `platform`. */
  by: number;
  name: string;
  /**
   * A banner if left out. With "one" or "three" the pictures come from the goods.
   */
  pictures?: 'banner' | 'one' | 'three' | 'none';
  /** Days since it was published. */
  age: number;
  /** Days from now until it begins, and how many it lasts. */
  runs?: [start: number, days: number];
  /**
   * Province, city, region and address, parted by spaces in this order. Spaces within the address
   * are lost, since its pieces are joined again.
   */
  place?: string;
  /**
   * Names of the sessions. A row that has them must have `runs` too, because their days are
   * counted from it.
   */
  scenes?: string[];
  state?: number;
  /**
   * Nobody can enrol, though the event has its dates: `enrollType` and, unless `enrolled` says
   * otherwise, `enrollNum` become 0.
   */
  closed?: boolean;
  /**
   * If the row is passed, open and has no `enrolled`, the count of enrolments equals this number,
   * so the event appears full.
   */
  seats?: number;
  refreshed?: number;
  /** So many have enrolled, where the demo data has them all. */
  enrolled?: number;
  invite?: InviteCriteria;
  /**
   * Where the content is a page of its own, the body text stays empty.
   */
  url?: string;
}

/**
 * Several rows share this one object and it isn't copied, so a change made through one publication
 * would show in the others.
 */
const women: InviteCriteria = {
  goodsClass: { 女装: ['裙装', '上装'], 其它: [] },
  goodsClassValue: '110000,110100,110200,160000',
  ageRange: '18-35岁,35-50岁',
  style: '通勤,复古',
  hotPrice: '100-300,300-500',
  coldPrice: '500-1000',
  recommendNum: 36,
};
const children: InviteCriteria = {
  goodsClass: { 童装: ['上装', '裤装'] },
  goodsClassValue: '150000,150100,150300',
  ageRange: '3-12岁',
  style: '休闲',
  hotPrice: '0-100',
  coldPrice: '-',
};

const rows: Row[] = [
  {
    kind: 1,
    by: 1,
    name: '锦衣坊秋冬订货会：三百款大衣与针织现场看样',
    age: 0.02,
    runs: [6, 3],
    place: '浙江省 杭州市 上城区 四季青服装街 18 号',
    scenes: ['大衣专场', '针织专场', '童装专场'],
    enrolled: 12,
  },
  { kind: 13, by: 2, name: '青禾原创诚招各地女装集合店，首单可退换', age: 0.1, invite: women, pictures: 'three' },
  { kind: 32, by: 17, name: '一件白衬衫的七种穿法，店员照着搭就能卖', age: 0.3, pictures: 'three' },
  { kind: 9, by: platform, name: '昨日成交快报：碎花连衣裙一天返单 2,600 件', age: 0.6, pictures: 'one' },
  {
    kind: 2,
    by: 4,
    name: '西南时尚生活展，锦里天街中庭等你来',
    age: 0.9,
    runs: [12, 4],
    place: '四川省 成都市 锦江区 天街路 1 号',
    scenes: ['开幕日', '买手日'],
  },
  { kind: 33, by: 8, name: '顾客说“我再看看”，这三句话能把她留住', age: 1.1, pictures: 'one' },
  {
    kind: 3,
    by: 2,
    name: '原创设计师沙龙：小单快反到底怎么做',
    age: 1.4,
    runs: [3, 1],
    place: '浙江省 杭州市 滨江区 江南大道 88 号',
    scenes: ['上午场', '下午场'],
  },
  { kind: 11, by: 3, name: '悦木寻找有现货的通勤女装品牌，门店 26 家', age: 1.8, invite: women, pictures: 'none' },
  {
    kind: 21,
    by: platform,
    name: '春季开店扶持计划：报名门店免三个月服务费',
    age: 2,
    runs: [-3, 30],
    place: '',
  },
  { kind: 7, by: 8, name: '棉纱连涨四周，夏装报价可能跟着变', age: 2.2, pictures: 'three' },
  {
    kind: 6,
    by: 8,
    name: '橱窗陈列两日班：从模特站位到灯光',
    age: 2.5,
    runs: [8, 2],
    place: '上海市 上海市 长宁区 延安西路 1882 号',
    seats: 12,
  },
  {
    kind: 12,
    by: 1,
    name: '锦衣坊找原创设计：每季 40 款女装开发',
    enrolled: 5,
    age: 2.9,
    invite: women,
    pictures: 'one',
  },
  { kind: 8, by: 3, name: '七夕橱窗别只挂爱心，六家门店的真实做法', age: 3.2, pictures: 'banner' },
  {
    kind: 1,
    by: 15,
    name: '木梨童装春夏看样会',
    age: 3.5,
    runs: [-1, 3],
    place: '浙江省 湖州市 吴兴区 织里镇 童装大道 6 号',
    scenes: ['看样', '下单'],
  },
  { kind: 22, by: platform, name: '平台征集百家优质面料供应商', age: 3.8, invite: children, pictures: 'none' },
  { kind: 14, by: 17, name: '鹿野计划进驻三座华南购物中心，面积 80 平起', age: 4.1, pictures: 'one' },
  {
    kind: 5,
    by: 4,
    name: '周末市集招募：三十个摊位，服装饰品优先',
    age: 4.6,
    runs: [15, 2],
    place: '四川省 成都市 锦江区 天街路 1 号',
    closed: true,
  },
  { kind: 32, by: 16, name: '男士一周通勤：五件单品撑起十套造型', age: 5, pictures: 'three' },
  { kind: 33, by: 3, name: '试衣间里的连带销售，多卖一件的顺序', age: 5.3, pictures: 'banner' },
  { kind: 9, by: platform, name: '上周补货榜：牛仔阔腿裤连续三周第一', age: 5.7, pictures: 'banner' },
  {
    kind: 1,
    by: 17,
    name: '鹿野早秋订货会圆满结束，补单通道开放到月底',
    age: 9,
    runs: [-8, 2],
    place: '广东省 广州市 越秀区 站南路 9 号',
  },
  { kind: 13, by: 15, name: '木梨童装招加盟门店，县城优先', age: 6.4, invite: children, pictures: 'three' },
  { kind: 7, by: platform, name: '直播间退货率为什么高：版型描述是关键', age: 6.9, pictures: 'one' },
  {
    kind: 2,
    by: 8,
    name: '面辅料流行趋势发布：看得见摸得着的下一季',
    age: 7.3,
    runs: [20, 3],
    place: '上海市 上海市 青浦区 崧泽大道 333 号',
    refreshed: 0.4,
  },
  { kind: 11, by: 4, name: '锦里天街二期招商：女装、童装、集合店', age: 7.8, invite: women, pictures: 'banner' },
  { kind: 32, by: 2, name: '小个子穿长裙不压身高的三个细节', age: 8.2, pictures: 'one' },
  { kind: 33, by: 8, name: '会员日怎么发消息才不被拉黑', age: 8.8, pictures: 'none' },
  { kind: 8, by: 4, name: '开学季客流翻倍，童装区动线这样改', age: 9.4, pictures: 'three' },
  { kind: 12, by: 3, name: '街边店想做自己的款？悦木找设计工作室合作', age: 10, invite: children, pictures: 'one' },
  {
    kind: 3,
    by: 8,
    name: '县域服装店怎么活：二十位店主圆桌',
    age: 10.5,
    runs: [4, 1],
    place: '江苏省 南京市 秦淮区 中山南路 100 号',
  },
  { kind: 9, by: platform, name: '本月返单王：麻花针织衫突破一万件', age: 11, pictures: 'three' },
  {
    kind: 7,
    by: 1,
    name: '水洗标写错一个字，罚款两万的教训',
    age: 12,
    pictures: 'none',
    url: '/web/html/rules/rules_list.html',
  },
  { kind: 32, by: 17, name: '大衣里面穿什么：四种厚度一次讲清', age: 13, pictures: 'banner' },
  { kind: 33, by: 18, name: '街角的收银台旁放什么最好卖', age: 14, pictures: 'one' },
  { kind: 23, by: platform, name: '国庆期间发货与客服安排', age: 15, pictures: 'none' },
  { kind: 14, by: 3, name: '悦木寻找江浙商场铺位，可联营', age: 16, pictures: 'three' },
  // Whoever publishes sees these in his own list alone.
  { kind: 1, by: 1, name: '锦衣坊年终特卖会', age: 1, runs: [30, 2], place: '浙江省 杭州市 上城区 ', state: 1 },
  { kind: 3, by: 1, name: '羊毛混纺面料交流会', age: 1, runs: [25, 1], place: '浙江省 杭州市 上城区 ', state: 2 },
  { kind: 13, by: 1, name: '锦衣坊招华北代理', age: 2, invite: women, state: 3 },
  { kind: 12, by: 1, name: '寻找牛仔品类设计师', age: 3, invite: women, state: 4 },
  {
    kind: 5,
    by: 1,
    name: '新店开业走秀',
    enrolled: 5,
    age: 20,
    runs: [-6, 1],
    place: '浙江省 杭州市 西湖区 ',
    state: 8,
  },
  // Under way, and over.
  {
    kind: 2,
    by: 1,
    name: '锦衣坊面料与成衣联展',
    age: 18,
    runs: [-2, 5],
    place: '浙江省 杭州市 滨江区 江南大道 12 号',
    scenes: ['成衣馆', '面料馆'],
    enrolled: 6,
    state: 6,
  },
  { kind: 13, by: 1, name: '锦衣坊招华东集合店，名额已满', enrolled: 7, age: 26, invite: women, state: 7 },
  // Third parties that serve the others.
  { kind: 11, by: 20, name: '镜前找女装品牌共建直播间，场均两小时起', age: 17, pictures: 'three' },
  { kind: 13, by: 19, name: '零售商拼仓发货，首月免仓租', age: 18, pictures: 'none' },
  { kind: 12, by: 27, name: '标识家找原创设计工作室做联名吊牌', age: 21, pictures: 'one' },
  { kind: 14, by: 21, name: '素白空间寻找改造中的购物中心，快闪店整体设计', age: 25, pictures: 'banner' },
  {
    kind: 6,
    by: 23,
    name: '店长训练营第十二期：从排班到盘点',
    age: 28,
    runs: [16, 3],
    place: '江苏省 南京市 秦淮区 中山南路 200 号',
    seats: 40,
  },
  {
    kind: 5,
    by: 22,
    name: '免费送检周：十款以内当场出报告',
    age: 33,
    runs: [5, 5],
    place: '广东省 广州市 越秀区 站南路 9 号',
    closed: true,
  },
  { kind: 11, by: 25, name: '货架道具以旧换新，品牌连锁店优先', age: 48, pictures: 'three' },
  { kind: 7, by: 24, name: '商标被抢注以后：三个月内能做的五件事', age: 120, pictures: 'none' },
];

/**
 * Taken in turn by position; the first value stands twice and so falls to half of the places in
 * each round of four.
 */
const threeTypes = [110000, 110000, 140000, 150000];

/** The body as the editor writes it: words, pictures, goods, and in some a film and a sound. */
const bodyOf = (index: number, film: string, [first, second]: Item[]) =>
  [
    heading('走访手记'),
    text('服装生意越来越看细节。我们把这一季走访门店时看到的做法整理出来，供同行参考。'),
    number(1),
    text('先看陈列。同色系三件一组，价格牌朝外，顾客停留的时间会<strong>明显变长</strong>。'),
    photo(first.finePaths.split(',')[2]),
    number(2),
    text('再看选款。基础款保证周转，形象款带来进店，比例大约是七比三。'),
    card(second),
    line,
    text('欢迎来现场交流，也可以直接留言给我们。'),
    ...(index % 4 === 0 ? [video(film), audio(played('media/publication.mp3'), '主理人语音介绍.mp3', '00:20')] : []),
  ].join('');

/** The same in blocks, as older forms of the client wrote it. */
const blocksOf = (film: string, [first, second]: Item[]): ContentBlock[] =>
  [
    { contentType: 1, contentData: text('以下是现场照片与介绍，长按可以保存。') },
    { contentType: 2, contentData: first.finePaths.split(',')[3] },
    { contentType: 5 },
    { contentType: 3, contentData: film, videoPicture: second.finePaths.split(',')[0], contentTimeLength: 6 },
    {
      contentType: 4,
      contentData: played('media/publication.mp3'),
      contentTitle: '主理人语音介绍',
      contentTimeLength: 20,
    },
  ].map((block, index) => ({ contentNum: index + 1, contentId: idOf(61, index + 1), ...block }));

export const createPublications = (companies: Company[], users: User[], items: Item[]): Publication[] =>
  rows.map((row, index) => {
    const { kind, by, name, age, runs, scenes, state = published, pictures = 'banner', place = '' } = row;
    // For the platform this reads position -1, which is undefined. The cast makes the compiler
    // insist on the `?.` and the fallbacks below.
    const company = companies[by - 1] as Company | undefined;
    const isActivity = kind < 10 || kind > 30;
    // Steps through the items so that neighbouring rows show different goods: the second row takes
    // items 5, 8 and 11. The remainder keeps the positions inside a shorter list.
    const goods = [0, 1, 2].map((step) => items[(index * 5 + step * 3) % items.length]);
    const wears: Wear[] = goods.map(({ wear }) => wear);
    // Takes another position from each of the three goods, the first, fourth and third path, so
    // `finePaths` needs at least four entries.
    const picture = (number: number) => goods[number].finePaths.split(',')[[0, 3, 2][number]];
    const colours: [string, string][] = [
      ['f9d3c4', 'e88f9a'],
      ['d6e8f0', '8fb7d6'],
      ['ece4da', 'c9b49a'],
      ['e7f0dc', 'a9c79b'],
    ];
    // Passed on as a function and handed to `drawn` only for rows with a banner. Every third row
    // gets a titled banner, the others a room. The title ends at the first full-width comma or
    // colon and has nine characters at most: "锦衣坊秋冬订货会：三百款…" is cut to "锦衣坊秋冬订货会". Dividing by 3
    // gives a whole number here, as this branch is reached for multiples of 3 alone, and so is fit
    // to pick the colours.
    const banner = () =>
      index % 3
        ? roomScene(wears, ['f4ece6', 'e9eef2', 'eef1e8'][index % 3])
        : bannerScene(
            { title: name.split(/[，：]/)[0].slice(0, 9), colours: colours[(index / 3) % 4], wears: wears.slice(0, 2) },
            750,
            422,
          );
    // One view for each of the three goods, each wrapped in a function so that nothing is drawn on
    // this line. The file number is the position plus one, like the number in the id.
    const film = filmed(
      `media/publication-${index + 1}.mp4`,
      wears.map((wear, view) => () => goodsScene(wear, view, wear.colour, index)),
    );
    // Midnight at the start of a day. The argument counts backwards, so days ahead are negative:
    // an event that begins in 6 days asks for -6.
    const day = (days: number) => `${daysAgo(days).slice(0, 10)} 00:00:00`;
    // An empty place leaves the province empty, and the defaults cover the other parts. Province
    // and city are then taken from the company, but region and address stay empty.
    const [province = '', city = '', region = '', ...address] = place.split(' ');
    // Each session is a day later than the one before, but no later than the last day. With `runs`
    // [6, 3] three sessions fall 6, 7 and 8 days from now; with [3, 1] both sessions share the one
    // day. `name` is the session's here, not the publication's, and stands in for a missing
    // address.
    const session = (name: string, number: number): ActivityScene => ({
      scene_id: number + 1,
      scene_desc: name,
      scene_add: `${address.join('') || name}${number + 1} 号厅`,
      startDate: `${day(-runs![0] - Math.min(number, runs![1] - 1)).slice(0, 10)} 09:30`,
      endDate: `${day(-runs![0] - Math.min(number, runs![1] - 1)).slice(0, 10)} 17:00`,
    });
    // Without the first check a user who has no company could match a platform row, because both
    // ids would be undefined, and would be shown as its contact.
    const contact = users.find(({ companyId }) => companyId && companyId === company?.companyId);
    // States 1 to 4 have no views and no pass date, and their enrolments are 0 unless the row
    // gives a number.
    const wasPassed = state >= published;
    // `enrolled` wins over any derived count, because it has to agree with enrolments that exist
    // elsewhere in the demo data. Otherwise an open, passed event without seats gets a number from
    // 4 to 63: the fifth row has 4 + 52 = 56. Views come from the position too, 133 for the second
    // row, and every seventh row from the fourth on passes ten thousand. The end date counts the
    // first day, hence the + 1: three days from day 6 end on day 8. Invitations can be answered
    // without any dates, articles can't.
    return {
      infoId: idOf(60, index + 1),
      infoName: name,
      infoType: [21, 22, 23].includes(kind) ? 3 : isActivity ? 1 : 2,
      secondType: kind,
      threeType: threeTypes[index % threeTypes.length],
      infoState: state,
      userType: company ? 1 : 2,
      userId: contact?.userId ?? '',
      companyId: company?.companyId ?? '',
      companyName: company?.companyName ?? 'Tamsora',
      companyType: company?.companyType ?? '',
      companyLogo: company?.companyLogo ?? '',
      province: province || (company?.province ?? ''),
      city: city || (company?.city ?? ''),
      infoBanner: pictures === 'banner' ? drawn(`publications/${index + 1}.jpg`, banner) : '',
      infoPicture: { one: picture(0), three: [0, 1, 2].map(picture).join(','), banner: '', none: '' }[pictures],
      scanNum: !wasPassed ? 0 : index % 7 === 3 ? 12600 + index * 100 : 36 + ((index * 97) % 900),
      enrollNum: row.enrolled ?? (wasPassed && runs && !row.closed ? (row.seats ?? 4 + ((index * 13) % 60)) : 0),
      createDate: daysAgo(age + 1),
      passDate: wasPassed ? daysAgo(age) : '',
      refreshDate: row.refreshed ? daysAgo(row.refreshed) : '',
      companyAbbr: company?.companyAbbreviation ?? 'Tamsora',
      logoPath: company?.companyLogo ?? '',
      infoContent: '',
      textContent: row.url ? '' : bodyOf(index, film, goods),
      contentList: index % 5 === 1 ? blocksOf(film, goods) : [],
      infoUrl: row.url ?? '',
      startDate: runs ? day(-runs[0]) : '',
      endDate: runs ? day(-runs[0] - runs[1] + 1) : '',
      region,
      address: address.join(''),
      sceneInfo: scenes ? JSON.stringify(scenes.map(session)) : '',
      enrollType: (runs && !row.closed) || !isActivity ? 1 : 0,
      contactName: contact?.userName ?? '平台客服',
      contactPhone: contact?.phone ?? '4000000000',
      infoInvite: row.invite ?? null,
      seats: row.seats ?? 0,
      modifyDate: daysAgo(age),
      failReasion: state === 4 ? '图片与内容不符，请更换后重新提交' : '',
    };
  });
