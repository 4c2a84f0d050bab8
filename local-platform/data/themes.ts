import { drawn } from '../pictures';
import type { GarmentKind } from '../pictures/garments';
import { filmed, played } from '../pictures/media';
import { bannerScene, goodsScene } from '../pictures/scenes';
import { audio, card, heading, line, number, photo, text, video } from './body-blocks';
import type { Item } from './goods';
import { daysAgo, idOf } from './ids';

/** A group of goods under one banner. */
export interface Theme {
  themeId: string;
  themeName: string;
  themeBanner: string;
  carouselPath: string;
  /** The body that is written above the goods, shown when `contentShow` is 1. */
  textContent: string;
  contentShow: number;
  /** Code of the style that it belongs to, and the finer style within that. */
  styleType: string;
  secondStyle: string;
  classType: string;
  /** The studio that made it; the platform's own have none. */
  companyId: string;
  createDate: string;
  itemIds: string[];
  /** 1 draft, 2 awaiting review, 3 under review, 4 refused, 5 published, 6 deleted, 7 expired. Published without one. */
  themeState?: number;
}

/** The styles on the home page: code, name, and finer styles. */
export const themeStyles: [code: string, name: string, second: string[]][] = [
  ['1', '通勤', ['极简', '西装', '针织']],
  ['2', '甜美', ['碎花', '公主']],
  ['3', '休闲', ['牛仔', '卫衣', '运动']],
  ['4', '复古', ['格纹', '灯芯绒']],
  ['5', '童趣', []],
];

type Row = [name: string, note: string, style: string, second: string, ground: [string, string], search: RegExp];

const rows: Row[] = [
  ['春日上新', '原创设计 · 3件起批', '1', '极简', ['f9d3c4', 'e88f9a'], /连衣裙|衬衫/],
  ['开学季童装', '现货秒发', '5', '', ['d6e8f0', '8fb7d6'], /童|宝宝/],
  ['一衣多穿西装', '通勤不将就', '1', '西装', ['ece4da', 'c9b49a'], /西装|阔腿裤/],
  ['碎花集', '把花园穿在身上', '2', '碎花', ['e7f0dc', 'a9c79b'], /碎花|飘带/],
  ['牛仔不过时', '直筒 · 显瘦 · 百搭', '3', '牛仔', ['dbe4ee', '8ba6c4'], /牛仔/],
  ['温柔针织', '一件顶三件', '1', '针织', ['f6eadb', 'dcb88f'], /针织|毛衣|打底|开衫/],
  ['格纹复古', '老物件的新穿法', '4', '格纹', ['f3e3cf', 'cf9f6d'], /格/],
  ['卫衣自由', '加绒不臃肿', '3', '卫衣', ['e4e2f0', 'aba3d0'], /卫衣/],
  ['小公主衣橱', '蝴蝶结和泡泡袖', '2', '公主', ['fbe1e4', 'eda6b2'], /公主|童.*(裙|开衫)|宝宝.*(裙|开衫)/],
  ['男士一周穿搭', '周一到周五', '3', '运动', ['dde5e3', '8fa9a3'], /POLO|抗皱|免烫|水洗/],
  ['轻暖羽绒', '轻到忘记它', '1', '极简', ['e3edf3', 'a3bfd3'], /羽绒/],
  ['裙摆的风', '半裙与长裙', '2', '碎花', ['f3e6f0', 'cfa3c6'], /裙/],
  ['超高性价比', '50元以内', '3', '运动', ['fff0cf', 'f2b45e'], /T恤|短裤|短袖/],
];

/** A body as a company writes one in the editor: words, pictures, goods, a film and a sound. */
const bodyOf = (name: string, note: string, film: string, [first, second]: Item[]) =>
  [
    heading(`${name}：${note}`),
    text('这一季我们从<span style="color: red;">面料</span>开始重新挑选：更柔软，更耐洗，更好搭。'),
    number(1),
    text('先看版型。肩线后移一厘米，抬手不紧绷，<em>小个子</em>也能穿出比例。'),
    photo(first.finePaths.split(',')[2]),
    card(first),
    line,
    number(2),
    text('再看颜色。两件放在一起，就是一整周的搭配。'),
    photo(second.finePaths.split(',')[3]),
    card(second),
    line,
    text('门店怎么陈列？看一段短片，再听听设计师怎么说。'),
    video(film),
    audio(played('media/designer.mp3'), '设计师谈搭配.mp3', '00:20'),
  ].join('');

export const createThemes = (items: Item[]): Theme[] =>
  rows.map(([themeName, note, styleType, secondStyle, colours, search], index) => {
    const own = items.filter(({ productName, isEnd }) => search.test(productName) && !isEnd);
    const kinds = new Set<GarmentKind>();
    const wears = own.filter(({ wear }) => !kinds.has(wear.kind) && kinds.add(wear.kind)).map(({ wear }) => wear);
    const themeBanner = drawn(`themes/${index + 1}.jpg`, () =>
      bannerScene({ title: themeName, note, colours, wears: wears.slice(0, 3) }),
    );
    const film = filmed(
      `media/theme-${index + 1}.mp4`,
      own.slice(0, 5).map(
        ({ wear }, view) =>
          () =>
            goodsScene(wear, view, wear.colour, index),
      ),
    );
    const pictures = [themeBanner, ...own.slice(0, 3).map(({ finePaths }) => finePaths.split(',')[3])];
    return {
      themeId: idOf(40, index + 1),
      themeName,
      themeBanner,
      // The second theme opens with a film.
      carouselPath: (index === 1 ? [film, ...pictures] : pictures).join(','),
      textContent: index < 3 ? bodyOf(themeName, note, film, own) : '',
      contentShow: index < 3 ? 1 : 0,
      styleType,
      secondStyle,
      classType: '1',
      companyId: index % 5 === 3 ? idOf(10, 2) : '',
      createDate: daysAgo(index * 2),
      itemIds: own.map(({ itemId }) => itemId),
    };
  });

/** Themes for which the platform still looks for goods, in every state. */
export const createPlannedThemes = (themes: Theme[]): Theme[] =>
  Array.from({ length: 22 }, (_, index) => ({
    ...themes[index % themes.length],
    themeId: idOf(40, 900 + index),
    themeName: `${['女装', '男装', '童装'][index % 3]}${['春季', '夏季', '秋季', '冬季'][index % 4]}订货会第${index + 1}期`,
    classType: String(1 + (index % 3)),
    themeState: [5, 5, 2, 5, 3, 1, 5, 4, 7, 5, 6][index % 11],
    itemIds: [],
  }));
