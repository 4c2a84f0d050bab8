/*
 * Checks the upload rules at their edges: names in the store, refusals, overlay times and the
 * defaults for a missing company.
 */
import { BelongType } from '../../core/constants';
import { completed, longestOverlay, getOSSFileName, refusal } from './upload-rules';

const MIB = 1024 * 1024;

// The 13 digits are the time in ms. Only the last ending counts and keeps its case: `a.b.png`
// gives `.png`, `photo` nothing.
it.each([
  ['红裙.JPG', /^up\/2\/\d{13}[A-Za-z2-8]{4}\.JPG$/],
  ['a.b.png', /^up\/2\/\d{13}[A-Za-z2-8]{4}\.png$/],
  ['photo', /^up\/2\/\d{13}[A-Za-z2-8]{4}$/],
])('names %s', (name, key) => expect(getOSSFileName('up/', BelongType.Product, name)).toMatch(key));

// Exactly 30 MiB still passes, one byte more doesn't. The name `mp4` has no dot, hence no ending.
it.each([
  ['video', 'a.mp4', 30 * MIB, undefined],
  ['video', 'a.MOV', 1, undefined],
  ['video', 'a.m4v', 1, '手机视频只支持mp4、mov格式'],
  ['video', 'mp4', 1, '手机视频只支持mp4、mov格式'],
  ['video', 'a.mp4', 30 * MIB + 1, '视频文件超过30M'],
  ['audio', 'a.MP3', 30 * MIB, undefined],
  ['audio', 'a.wav', 1, '上传音频只支持mp3格式'],
  ['audio', 'a.mp3', 30 * MIB + 1, '音频文件超过30M'],
] as const)('%s %s of %i bytes: %s', (kind, name, size, reason) => {
  expect(refusal(kind, { name, size })).toBe(reason);
});

// A limit itself belongs to the shorter time: 3 MiB gets 20 s, one byte more 30 s.
it.each([
  [3 * MIB, 20_000],
  [3 * MIB + 1, 30_000],
  [5 * MIB + 1, 60_000],
  [10 * MIB + 1, 90_000],
  [15 * MIB + 1, 120_000],
])('covers the screen while %i bytes are sent for at most %i ms', (bytes, time) => {
  expect(longestOverlay(bytes)).toBe(time);
});

// Empty strings count as missing, just like undefined.
it('fills in the company of a user who has none', () => {
  const meta = { belongType: BelongType.Other, companyId: '', companyType: '' };
  expect(completed(meta)).toEqual({ belongType: 3, companyId: '000000000000000000000000', companyType: 0 });
});
