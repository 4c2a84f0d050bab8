/*
 * Checks how reviewText chooses between a program's state and its album's, with codes given as
 * numbers and as strings.
 */
import { reviewText } from './review-text';

// A program state of 0 counts as none, so the album's '0' answers.
it.each([
  [5, undefined, '已发布'],
  ['0', 0, '删除'],
  [6, undefined, '下架失败'],
  [5, '1', '草稿'],
  [5, 6, '已取消'],
  [undefined, undefined, '已取消'],
])('calls an album in state %s with a program in state %s "%s"', (albumState, programState, text) => {
  expect(reviewText({ albumId: 'a', albumType: 2, albumName: '橱窗', albumState }, programState)).toBe(text);
});

it('says nothing before anything is known', () => {
  expect(reviewText(undefined)).toBe('');
  expect(reviewText(undefined, 3)).toBe('审核中');
});
