/*
 * Covers what a tap on a square leads to and how newer captions and pictures replace older ones.
 * The table goes through the order of choice in squareTap: the fixed page of squares 3 and 4 when
 * there is no pageMark, then the newer page, then the older one.
 */
import type { HomeSquare, SquareNumber } from '../../../api/product';
import { compatibleNewApp } from './home-config';
import { squareTap } from './jump-rule';

describe('squareTap', () => {
  const homeItem = [{ briefPath: 'a.jpg' }];

  // toEqual passes over undefined properties, so a case leaves out target or homeItem where
  // squareTap returns them as undefined.
  it.each<[string, HomeSquare | undefined, SquareNumber, ReturnType<typeof squareTap>]>([
    ['nothing before the squares arrived', undefined, 2, undefined],
    [
      'the brand hall before the squares arrived',
      undefined,
      3,
      { name: '品牌馆', target: { route: '/spot-goods-second-page/great-brand', params: {} } },
    ],
    [
      'the brand hall for a third square that only has a newer page',
      { title: '新品', pageMark: '', pageMarkNew: 'homeThemeList', homeItem },
      3,
      { name: '品牌馆', target: { route: '/spot-goods-second-page/great-brand', params: {} } },
    ],
    [
      'the newer page, and hands the goods over',
      {
        title: '新品',
        homeItem,
        pageMark: 'subjectDetailPage',
        pageParam: { themeId: 't1' },
        pageMarkNew: 'homeThemeList',
        pageParamNew: { styleType: '7' },
      },
      1,
      { name: '新品', target: { route: '/product/homeThemeList', params: { styleType: '7' } }, homeItem },
    ],
    [
      'the older page when the newer one is unknown',
      { pageMark: 'ProductDetailComponent', pageParam: { itemId: 'i1' }, pageMarkNew: 'Later' },
      2,
      {
        name: '地摊专供',
        target: { route: '/product/productDetail', params: { itemId: 'i1', backHref: 'tabs/index' } },
      },
    ],
    ['nothing for a page that no table knows', { title: '新品', pageMark: 'Later' }, 1, { name: '新品' }],
  ])('opens %s', (_, square, position, tap) => expect(squareTap(square, position)).toEqual(tap));
});

// An empty titleNew counts as not given, so 旧 stays, while subTitleNew replaces its older caption.
it('prefers the newer captions and pictures of a square, where there are any', () => {
  const square = { title: '旧', titleNew: '', subTitle: '旧', subTitleNew: '新', homeItem: [{ briefPath: 'old.jpg' }] };
  expect(compatibleNewApp(square)).toMatchObject({ title: '旧', subTitle: '新', homeItem: [{ briefPath: 'old.jpg' }] });
  // The comma-separated list becomes one entry for each path and replaces the old pictures
  // altogether instead of adding to them.
  expect(compatibleNewApp({ ...square, picListNew: 'a.jpg,b.jpg' }).homeItem).toEqual([
    { briefPath: 'a.jpg' },
    { briefPath: 'b.jpg' },
  ]);
});
