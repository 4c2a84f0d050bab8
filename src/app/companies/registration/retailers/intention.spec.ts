/*
 * Checks how goods classes are saved and when they make an intention complete, then takes a studio
 * intention through its form and back.
 */
import type { KnownIntention } from '../../../core/picked';
import { isComplete, savedIntention } from './intention';
import { brandsWanted, studiosWanted, wantsStudios } from './intention-forms';

// Both undefined and {} are saved as '', which is not complete. Classes by name are saved as null,
// yet they are complete.
it.each<[string, KnownIntention['brandGoodsClass'], string | null, boolean]>([
  ['none', undefined, '', false],
  ['an empty list', {}, '', false],
  ['chosen now', '110000,110100', '110000,110100', true],
  ['stored before', { 女装: ['上装'] }, null, true],
])('goods classes: %s', (_, brandGoodsClass, saved, complete) => {
  expect(savedIntention({ brandGoodsClass })).toMatchObject({ brandGoodsClass: saved, studioGoodsClass: '' });
  expect(isComplete({ brandGoodsClass })).toBe(complete);
});

/**
 * Holds two edge cases: the age "-" shows as nothing but is kept in the value, and 童装 without
 * classes below it shows alone.
 */
const studios: KnownIntention = {
  studioGoodsClass: { 女装: ['上装', '裙装'], 童装: [] },
  studioAgeRanger: '-',
  intentionStyle: '复古',
  studioHotPrice: '800-1000,1000-99999',
  studioColdPrice: '500-99999',
};

it('an intention is of the kind that it is complete for, and keeps what the user leaves alone', () => {
  expect(wantsStudios(studios)).toBe(true);
  const { rows, value } = studiosWanted(studios);
  expect(rows.map((row) => row.words())).toEqual([
    '女装 上装 女装 裙装 童装',
    '',
    '复古',
    '800-1000 1000+',
    '500-99999',
  ]);
  expect(value()).toEqual({
    ...studios,
    studioGoodsClassStr: '女装 上装 女装 裙装 童装',
    intentionBrand: '',
    brandGoodsClass: '',
    brandAgeRanger: '',
    cooperationMode: '',
  });

  // One missing price is enough to make it a brand form, and without brandAgeRanger that form
  // drops the style.
  const unfinished = { ...studios, studioHotPrice: '' };
  expect(wantsStudios(unfinished)).toBe(false);
  // The style belongs to the studios.
  expect(brandsWanted(unfinished).form.value).toMatchObject({ intentionStyle: '' });
});
