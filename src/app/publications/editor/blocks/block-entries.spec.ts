/*
 * Checks the way of content blocks from their stored form to editor entries and back, the sum of
 * their playing times, and what survives when a video is changed. The blocks hold types both as
 * strings and as numbers, as stored ones may.
 */
import type { ContentBlock } from '../../../../api/infomanage';
import { changed, durationOf, toContentList, toEntry } from './block-entries';

const empty = { infoId: undefined, contentId: undefined, contentTitle: '', contentTimeLength: '' };

it('stores blocks as they came, in the order in which they stand now', () => {
  const blocks: ContentBlock[] = [
    { contentNum: 1, contentType: '1', contentData: '第一行\n第二行', infoId: 'i', contentId: 'a' },
    { contentNum: 2, contentType: 3, contentData: 'b.mp4', videoPicture: 'b.jpg', contentTimeLength: 62.4 },
    { contentNum: 3, contentType: 4, contentData: 'c.mp3', contentTitle: 'c', contentTimeLength: '30.2' },
    { contentNum: 4, contentType: 5 },
    { contentNum: 5, contentType: 2, contentData: 'd.jpg' },
  ];
  // Reversed before storing, since `contentNum` comes from the place in the list: the former fifth
  // block gets 1. The picture of the video isn't stored.
  const stored = toContentList(blocks.map(toEntry).reverse());
  expect(stored).toEqual([
    { ...empty, contentNum: 1, contentType: 2, contentData: 'd.jpg' },
    { ...empty, contentNum: 2, contentType: 5, contentData: '' },
    { ...empty, contentNum: 3, contentType: 4, contentData: 'c.mp3', contentTitle: 'c', contentTimeLength: '30.2' },
    { ...empty, contentNum: 4, contentType: 3, contentData: 'b.mp4', contentTimeLength: 62.4 },
    { ...empty, contentNum: 5, contentType: 1, contentData: '第一行<br>第二行', infoId: 'i', contentId: 'a' },
  ]);
  // 62.4 and 30.2 seconds make 92.6, which is rounded to 93 and so gives 01:33. The first two
  // blocks have an empty length, which counts as 0.
  expect(durationOf(stored)).toBe('01:33');
  expect(durationOf(stored.slice(0, 2))).toBe(0);
});

it('takes empty lines alone for nothing', () => {
  const line = toEntry({ contentType: 5 });
  expect([toContentList([]), toContentList([line, line, line])]).toEqual([[], []]);
});

it('keeps the place of a changed video, and its first picture only with the video', () => {
  const video = toEntry({ contentType: 3, contentData: 'a.mp4', videoPicture: 'a.jpg', contentId: 'a' });
  const answer = { contentType: 3, contentData: '', imagesSrc: '', contentTimeLength: 5, editFlag: true } as const;
  // The answer has no `contentId`, so the one of the old entry stays.
  expect(changed(video, { ...answer, vedioSrc: 'a.mp4' })).toMatchObject({ videoPicture: 'a.jpg', contentId: 'a' });
  expect(changed(video, { ...answer, vedioSrc: 'b.mp4' })).toMatchObject({ videoPicture: '', contentId: 'a' });
});
