/*
 * Turns a fixed table of lessons and courses into full albums, filling what a row leaves out with
 * defaults and deriving the rest from the row's position. `createAlbums` walks the table once; for
 * each row it looks up the publishing company, draws a cover with one of the goods on it and has
 * `bodyOf` put the content blocks together. Companies and items have to exist beforehand, since an
 * album copies the company's id, type, name and logo and takes a picture path from an item.
 */
import type { ContentAlbum } from '../../src/api/classroom';
import type { ContentBlock } from '../../src/api/infomanage';
import { drawn } from '../pictures';
import { bannerScene } from '../pictures/scenes';
import { text } from './body-blocks';
import type { Company } from './companies';
import type { Item } from './goods';
import { daysAgo, idOf } from './ids';
import { filmBlock, soundBlock } from './programs';

/** What is worked out whenever somebody looks at an album. */
type Computed = 'programList' | 'programTotal' | 'isSubscribe' | 'orderEnrollId';
/** Courses and single lessons of the classroom, the newest first. */
export type Album = Required<Omit<ContentAlbum, Computed>> & { scanNum: number; contentList: ContentBlock[] };

interface Row {
  name: string;
  type: 1 | 2;
  /** Number of the company. */
  by: number;
  scanNum?: number;
  /**
   * Left out, it counts as type 3 with amount 0; `[1]` alone gives type 1 with amount 0.
   */
  charge?: [type: number, amount?: number];
  state?: number;
  reason?: string;
}

/**
 * `as const` keeps the literal types 1 and 2; as plain numbers they wouldn't fit `type: 1 | 2`.
 */
const [single, album] = [1, 2] as const;

/**
 * Position matters: it gives the id, the dates, the cover, the abstract and the class, so a row
 * put in the middle changes all those after it.
 */
const rows: Row[] = [
  { name: '开一家赚钱的女装店', type: album, by: 2, scanNum: 152000, charge: [4, 199] },
  { name: '十分钟学会面料手感', type: single, by: 8, scanNum: 9999 },
  { name: '橱窗陈列从零到一', type: album, by: 8, scanNum: 12000 },
  { name: '爆款返单的时机', type: single, by: 2, scanNum: 10000, charge: [4, 9.9] },
  { name: '童装选品四步法', type: album, by: 8, scanNum: 860, charge: [1] },
  { name: '怎样给滞销款定价', type: single, by: 8, scanNum: 430, charge: [1] },
  { name: '导购话术实战营', type: album, by: 2, scanNum: 23400, charge: [2, 380] },
  { name: '看懂一张成分标', type: single, by: 8, scanNum: 76 },
  { name: '门店直播入门', type: album, by: 8, scanNum: 5210, charge: [4, 68] },
  { name: '色彩搭配的基本功', type: album, by: 2, scanNum: 3300 },
  { name: '会员复购的三个节点', type: single, by: 8, scanNum: 1890, charge: [2, 99] },
  { name: '牛仔水洗工艺图解', type: single, by: 8, scanNum: 640 },
  { name: '商场招商面谈准备清单', type: single, by: 4, scanNum: 318 },
  // Whoever publishes sees these in his own list alone.
  { name: '店长排班与提成设计', type: album, by: 8, state: 1 },
  { name: '换季清仓的节奏', type: single, by: 8, state: 1 },
  { name: '小红书种草笔记写法', type: album, by: 8, state: 2, charge: [4, 39] },
  { name: '试衣间里的成交细节', type: single, by: 8, state: 2 },
  { name: '供应链账期怎么谈', type: album, by: 8, state: 3 },
  { name: '大码女装选款要点', type: album, by: 8, state: 4, reason: '封面图片不清晰，请更换后重新提交' },
  { name: '羊绒衫的洗护误区', type: single, by: 8, state: 4, reason: '正文含有联系方式，请删除后重新提交' },
  { name: '双十一备货复盘', type: album, by: 8, state: 6, scanNum: 2075 },
  { name: '印花裁片对位技巧', type: album, by: 2, state: 1 },
];

/**
 * Taken in turn, so every fourth album, beginning with the fourth row, has an empty abstract.
 */
const abstracts = [
  '一线店主和设计师的经验，随时可以重看',
  '不讲大道理，每一节都能当天用上',
  '新手也听得懂，老手常有新收获',
  '',
];

/** A single content holds its lesson itself, an album what introduces it. */
function bodyOf({ type, name }: Row, index: number, items: Item[]): ContentBlock[] {
  // Steps of seven spread the pictures over the goods, and the remainder keeps the index in range.
  // With no items at all this would throw.
  const picture = items[(index * 7) % items.length].finePaths.split(',')[3];
  const blocks: ContentBlock[] = [
    { contentType: 1, contentData: text(`《${name}》来自我们每天的门店工作：做过什么、为什么有效、哪里走过弯路。`) },
    { contentType: 2, contentData: picture },
    { contentType: 5 },
    {
      contentType: 1,
      contentData: text(type === album ? '适合店主、店长和想开店的人，建议按顺序学习。' : '讲解如下：'),
    },
    filmBlock(index),
    ...(index % 3 ? [soundBlock(index, `${name}（音频版）`)] : []),
  ];
  // Numbered once the list is complete, because albums at index 0, 3, 6 and so on have no sound
  // block. Numbers and ids start again at 1 in each album.
  return blocks.map((block, number) => ({ contentNum: number + 1, contentId: idOf(61, number + 1), ...block }));
}

export const createAlbums = (companies: Company[], items: Item[]): Album[] =>
  rows.map((row, index) => {
    const { name, type, by, scanNum = 0, charge: [chargeType, chargeAmount = 0] = [3], state = 5, reason = '' } = row;
    // `by` counts from 1, the array from 0.
    const company = companies[by - 1];
    const wears = [items[(index * 9) % items.length].wear];
    const colours: [string, string] = index % 2 ? ['dfe8ef', '93aec9'] : ['fff0cf', 'f2b45e'];
    // A charge type below 3 gives enrolments, from 3 on subscriptions, never both. A `scanNum` of
    // 860 with type 1 gives 9.56, rounded to 10 enrolled; 23400 with type 2 would give 260 and is
    // capped at 20; 152000 with type 4 gives 2533 subscribers.
    return {
      albumId: idOf(62, index + 1),
      albumType: type,
      albumClass: 1 + (index % 2),
      albumName: name,
      coverPicture: drawn(`albums/${index + 1}.jpg`, () =>
        bannerScene({ title: name.slice(0, 5), colours, wears }, 600, 600),
      ),
      albumAbstract: abstracts[index % abstracts.length],
      contentList: bodyOf(row, index, items),
      chargeType,
      chargeAmount,
      albumState: state,
      scanNum,
      // Whoever has enrolled is known by name: see `album-enrolls.ts`.
      enrollNum: chargeType < 3 ? Math.min(Math.round(scanNum / 90), 20) : 0,
      subscribeNum: chargeType < 3 ? 0 : Math.round(scanNum / 60),
      publishCompanyId: company.companyId,
      publishCompanyType: company.companyType,
      publishCompanyName: company.companyName,
      publishCompanyLogo: company.companyLogo,
      createDate: daysAgo(index * 3 + 1),
      modifyDate: daysAgo(index * 3 + 0.5),
      reason,
    };
  });
