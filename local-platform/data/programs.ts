/*
 * Fills the albums of type 2 with programs made from a small stock of titles, films and sounds.
 * For each album `createPrograms` asks `countOf` for the number of programs, `contentOf` for the
 * blocks of each and `length` for the duration that these add up to. The stock is reached by
 * remainders, so any index finds something.
 */
import type { AlbumProgram } from '../../src/api/classroom';
import type { ContentBlock } from '../../src/api/infomanage';
import type { Wear } from '../pictures/garments';
import { filmed, played } from '../pictures/media';
import { goodsScene } from '../pictures/scenes';
import type { Album } from './albums';
import { text } from './body-blocks';
import { idOf } from './ids';

/** A part of an album, with its content. */
export type Program = Omit<AlbumProgram, 'albumName' | 'contentList'> & { contentList: ContentBlock[] };

const topics = [
  '先数人头，再谈租金',
  '第一批货怎么订',
  '橱窗三天换一次',
  '试穿率决定成交率',
  '连带销售不靠嘴',
  '价格带怎么搭',
  '滞销款的三条出路',
  '会员日的正确打开方式',
  '导购早会讲什么',
  '库存周转一张表',
  '朋友圈一天发几条',
  '退换货里的商机',
  '和供应商谈返单',
  '旺季前的十件事',
  '算清一件衣服的利润',
];
/**
 * Titles run through all topics before the next suffix begins: the 16th program is the first topic
 * again with "（实战篇）". That makes 45 different titles, as many as the longest album needs.
 */
const parts = ['', '（实战篇）', '（答疑篇）'];

const wears: Wear[] = [
  { kind: 'dress', colour: 'c2485c' },
  { kind: 'coat', colour: 'c19a6b' },
  { kind: 'blouse', colour: 'efe3d0' },
  { kind: 'pleatedSkirt', colour: '7d9a7a' },
];
/**
 * Used for making the films and for their stated length, so the two agree: four views of 6 seconds
 * are 24.
 */
const SECONDS_EACH = 6;
const soundLengths = [48, 75, 96];

/** Several lessons share a film or a sound: each is made when it is first asked for. */
const films = [0, 1, 2].map((number) =>
  filmed(
    `media/lesson-${number + 1}.mp4`,
    wears.map((wear, view) => () => goodsScene(wear, view + number, wears[(view + 1) % wears.length].colour, number)),
    SECONDS_EACH,
  ),
);
/**
 * `sounds` and `soundLengths` share their positions, which lets `soundBlock` look up both with one
 * index.
 */
const sounds = soundLengths.map((seconds, number) => played(`media/lesson-${number + 1}.mp3`, seconds));

export const filmBlock = (index: number): ContentBlock => ({
  contentType: 3,
  contentData: films[index % films.length],
  contentTimeLength: wears.length * SECONDS_EACH,
});

export const soundBlock = (index: number, contentTitle: string): ContentBlock => ({
  contentType: 4,
  contentData: sounds[index % sounds.length],
  contentTitle,
  contentTimeLength: soundLengths[index % sounds.length],
});

const words = (title: string): ContentBlock => ({
  contentType: 1,
  contentData: text(`这一节讲“${title}”。先看现象，再说原因，最后给出明天就能用的做法。`),
});
const picture = (index: number): ContentBlock => ({ contentType: 2, contentData: `albums/${(index % 12) + 1}.jpg` });

/** Most are a single film or sound, which the player takes; the others are read. */
function contentOf(index: number, title: string): ContentBlock[] {
  const film = filmBlock(index);
  const sound = soundBlock(index, title);
  // The kinds repeat every six programs. All candidates are built first and one is picked.
  return [[film], [sound], [words(title), picture(index)], [sound], [words(title), film, sound], [film]][index % 6];
}

const length = (blocks: ContentBlock[]) => {
  const seconds = blocks.reduce((sum, { contentTimeLength = 0 }) => sum + Number(contentTimeLength), 0);
  const two = (part: number) => String(part).padStart(2, '0');
  // Without film or sound the sum is 0 and is returned as it is, not as "00:00". A fifth program
  // has 24 and 75 seconds, thus "01:39".
  return seconds && `${two(Math.floor(seconds / 60))}:${two(seconds % 60)}`;
};

/** So many programs has an album: the first fills three pages, one has none yet. */
const countOf = (index: number) => (index === 0 ? topics.length * parts.length : [6, 12, 21, 0, 9][index % 5]);

export const createPrograms = (albums: Album[]): Program[] =>
  albums
    .filter(({ albumType }) => Number(albumType) === 2)
    .flatMap(({ albumId, albumState, chargeType, createDate, scanNum }, album) =>
      Array.from({ length: countOf(album) }, (_, index): Program => {
        const programTitle = topics[index % topics.length] + parts[Math.floor(index / topics.length)];
        const contentList = contentOf(index, programTitle);
        // The first two programs of a paid album stay free.
        const isPaid = [2, 4].includes(Number(chargeType)) && index > 1;
        // The last one of an album isn't ready.
        const isDraft = Number(albumState) !== 5 || (index > 0 && index === countOf(album) - 1);
        // `album` counts the albums of type 2 alone. Its hundreds keep the ids apart as long as no
        // album has more than 100 programs. Views fall with the position: 1000 for the album give
        // 250, then 200.
        return {
          programId: idOf(65, album * 100 + index + 1),
          albumId,
          programSerialNumber: index + 1,
          programTitle,
          programChargeType: isPaid ? 2 : 1,
          programState: isDraft ? 1 : 5,
          contentList,
          programContentRecord: { duration: length(contentList), progress: 0 },
          scanNum: isDraft ? 0 : Math.round(scanNum / (index + 4)),
          createDate,
        };
      }),
    );
