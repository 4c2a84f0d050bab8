import { fitInto, servedWidth } from './fitting';

const box = { width: 200, height: 200 };

it.each([
  // picture, covering, whole
  [1000, 500, 'cover', 'contain'],
  [500, 1000, 'cover', 'contain'],
  [300, 100, 'none', 'contain'],
  [100, 300, 'none', 'contain'],
  [120, 80, 'none', 'none'],
  // Exactly as wide and lower: it gets the box's height and is cropped at the sides.
  [200, 100, 'none', 'cover'],
])('a picture of %i by %i', (width, height, covering, whole) => {
  expect(fitInto(box, { width, height }, false)).toBe(covering);
  expect(fitInto(box, { width, height }, true)).toBe(whole);
});

it.each([
  [240, 120, undefined],
  [480, 72, undefined],
  [480, 240, 'cover'],
])('a picture that the store has shrunk to %i by %i may have been wide and low', (width, height, covering) => {
  expect(fitInto(box, { width, height, isShrunk: true }, false)).toBe(covering);
  expect(fitInto(box, { width, height, isShrunk: true }, true)).toBe('contain');
});

it.each([
  [60, 1, 120],
  [61, 2, 240],
  [175, 2, 360],
  // More than two pixels to the point are not worth the wait.
  [175, 3, 360],
  // Too wide for any, or not laid out: the picture as it is stored.
  [700, 2, 0],
  [0, 2, 0],
])('shown %i wide at density %i, a picture is asked for %i wide', (shown, density, width) => {
  expect(servedWidth(shown, density)).toBe(width);
});
