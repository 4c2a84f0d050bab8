/*
 * Checks that a full list sheds old copies and still takes the newest.
 */
import { addShareImage, type ShareImage } from './share-copies';

it('keeps the newest copies, 31 at most', () => {
  const list: ShareImage[] = [];
  for (let count = 1; count <= 40; count++) {
    addShareImage(list, { name: `${count}.jpg`, src: 'data:' });
    // The 32nd finds 31, drops five and leaves 27.
    expect(list.length).toBeLessThanOrEqual(31);
  }
  expect(list.at(-1)!.name).toBe('40.jpg');
});
