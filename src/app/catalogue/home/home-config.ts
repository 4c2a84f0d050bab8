import type { FourSquares, HomeSquare } from '../../../api/product';
import { listOf } from '../../shared/text/json';

/** Where the goods of a tapped square wait for the page that it opens. */
export const HANDED_OVER = 'homeItem';

/** What a square shows until the platform says otherwise. In reading order, two to a row. */
export const squareDefaults = [
  { position: 1, title: '今日新款', subTitle: '每日返单爆款', picture: 'assets/spot-goods/spot-page-ad1.png' },
  { position: 2, title: '地摊专供', subTitle: '高性价比款优选', picture: 'assets/spot-goods/spot-page-ad1.png' },
  { position: 3, title: '品牌馆', subTitle: '优质品牌集合', picture: 'assets/spot-goods/spot-page-ad1.png' },
  { position: 4, title: '买手服务', subTitle: '买手1V1服务', picture: 'assets/spot-goods/spot-page-ad3.png' },
] as const;

/** A square with its newer captions and pictures in the places of the older ones. */
export function compatibleNewApp(square: HomeSquare): HomeSquare {
  const pictures = square.picListNew?.split(',').filter(Boolean) ?? [];
  return {
    ...square,
    title: square.titleNew || square.title,
    subTitle: square.subTitleNew || square.subTitle,
    homeItem: pictures.length ? pictures.map((briefPath) => ({ briefPath })) : listOf(square.homeItem),
  };
}

/** A square as the home tab shows it. */
export interface ShownSquare {
  position: 1 | 2 | 3 | 4;
  square?: HomeSquare;
  title: string;
  subTitle: string;
  pictures: string[];
}

export const shownSquares = (configured?: FourSquares | null): ShownSquare[] =>
  squareDefaults.map(({ position, title, subTitle, picture }) => {
    const given = configured?.[`fourSquare0${position}`];
    const square = given && compatibleNewApp(given);
    const pictures = square?.homeItem?.map(({ briefPath }) => briefPath) ?? [];
    return {
      position,
      square,
      title: square?.title || title,
      subTitle: square?.subTitle || subTitle,
      pictures: pictures.length ? pictures : [square?.picList || picture],
    };
  });
