import type { ContentAlbum, ContentBlock } from '../../src/api/infomanage';
import { drawn } from '../pictures';
import { bannerScene } from '../pictures/scenes';
import type { Company } from './companies';
import type { Item } from './goods';
import { daysAgo, idOf } from './ids';

/** Courses and single lessons of the classroom. */
export type Album = Required<ContentAlbum> & {
  companyId: string;
  /** 1 training course, 2 industry knowledge. */
  albumClass: number;
  albumAbstract: string;
  /** 0 deleted, 1 draft, 2 awaiting review, 3 under review, 4 refused, 5 published, 6 taken down. */
  albumState: number;
  createDate: string;
  contentList: ContentBlock[];
};

const names: [name: string, type: number, scanNum: number][] = [
  ['开一家赚钱的女装店', 2, 152000],
  ['十分钟学会面料手感', 1, 9999],
  ['橱窗陈列从零到一', 2, 12000],
  ['爆款返单的时机', 1, 10000],
  ['童装选品四步法', 2, 860],
  ['怎样给滞销款定价', 1, 430],
  ['导购话术实战营', 2, 23400],
  ['看懂一张成分标', 1, 76],
  ['门店直播入门', 2, 5210],
  ['色彩搭配的基本功', 2, 3300],
  ['会员复购的三个节点', 1, 1890],
  ['牛仔水洗工艺图解', 1, 640],
];

export const createAlbums = (companies: Company[], items: Item[]): Album[] =>
  names.map(([albumName, albumType, scanNum], index) => {
    const company = companies[index % 3 ? 7 : 1];
    const wears = [items[index * 9].wear];
    const colours: [string, string] = index % 2 ? ['dfe8ef', '93aec9'] : ['fff0cf', 'f2b45e'];
    return {
      albumId: idOf(62, index + 1),
      albumType,
      albumName,
      coverPicture: drawn(`albums/${index + 1}.jpg`, () =>
        bannerScene({ title: albumName.slice(0, 5), colours, wears }, 600, 600),
      ),
      scanNum,
      publishCompanyName: company.companyName,
      companyId: company.companyId,
      albumClass: 1 + (index % 2),
      albumAbstract: '一线店主和设计师的经验，随时可以重看',
      albumState: 5,
      createDate: daysAgo(index * 3 + 1),
      contentList: [],
    };
  });
