/*
 * Checks that standing in twice keeps the address first noted, written as in the src attribute.
 */
import { standIn } from './no-picture';

it('notes the path of a picture as it was: a body that is being written is stored with it', () => {
  const picture = document.createElement('img');
  picture.setAttribute('src', 'upload/1.jpg');
  standIn(picture);
  standIn(picture);
  expect(picture.dataset['missing']).toBe('upload/1.jpg');
});
