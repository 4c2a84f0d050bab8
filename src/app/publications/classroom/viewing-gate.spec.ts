/*
 * Checks by a table which programs `refusalOf` keeps closed, and with which words.
 */
import type { ContentAlbum } from '../../../api/classroom';
import { refusalOf } from './viewing-gate';

/**
 * Holds no charge type and no subscription, so each row of the table states what matters to it.
 */
const album = (change: Partial<ContentAlbum>): ContentAlbum => ({
  ...{ albumId: '1', albumType: 2, albumName: '橱窗陈列' },
  ...change,
});
/**
 * One code is a number and the other a text, since both have to be understood.
 */
const [free, paid] = [{ programChargeType: 1 }, { programChargeType: '2' }];

it.each([
  ['a paid course', { chargeType: 2 }, paid, '专辑还未报名，不能查看！'],
  ['a paid subscription', { chargeType: '4' }, paid, '专辑还未订阅，不能查看！'],
  ['its introduction', { chargeType: 4 }, undefined, '专辑还未订阅，不能查看！'],
  ['one that the reader holds', { chargeType: 4, isSubscribe: 'true' }, paid, undefined],
  ['a free program', { chargeType: 2, isSubscribe: false }, free, undefined],
  ['a free album', { chargeType: 3 }, paid, undefined],
])('asks who opens %s', (_, change, program, refusal) => expect(refusalOf(album(change), program)).toBe(refusal));
