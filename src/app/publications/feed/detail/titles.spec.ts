/*
 * Checks the labels and rows derived from a publication's kind, giving codes both as numbers and
 * as strings, since the tested functions convert them with Number() before they compare.
 */
import type { InfoItem } from '../../../../api/infomanage';
import { targetRows, targetTitle } from './target';
import { activityCollectionTitle, activityShareTitle, demandTitle } from './titles';

it('names publications for sharing and collecting', () => {
  expect([9, '1', 21, undefined].map(activityShareTitle)).toEqual([
    '交易快报',
    '订货会',
    '平台营销活动',
    '平台营销活动',
  ]);
  expect([9, '1'].map(activityCollectionTitle)).toEqual(['平台营销活动', '订货会']);
  expect(['14', 22].map(demandTitle)).toEqual(['找购物中心', '平台营销活动']);
});

const demand: InfoItem = { infoId: '1', infoType: 2, secondType: '11' };
/**
 * A '-' and an empty text both come out as '', so their rows are dropped, as is that of coldPrice,
 * which is absent here. B stays in the first row although its list is empty.
 */
const infoInvite = { goodsClass: { A: ['a1', 'a2'], B: [] }, ageRange: '-', style: '', hotPrice: '0-100,100-300' };

it('tells what a demand looks for', () => {
  expect(targetRows({ ...demand, infoInvite })).toEqual([
    { label: '服装品类', value: 'A a1 a2 B' },
    { label: '价位段(春夏)', value: '0-100 100-300' },
  ]);
  expect(targetRows({ ...demand, secondType: 14, infoInvite })).toEqual([]);
  expect([11, 6, 22].map((secondType) => targetTitle({ ...demand, secondType }))).toEqual([
    '意向品牌商',
    '培训报名',
    '',
  ]);
  expect(targetTitle({ ...demand, infoType: '3', secondType: 22 })).toBe('官方发布');
});
