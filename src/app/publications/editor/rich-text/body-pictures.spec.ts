/*
 * Checks that uploaded pictures are found in order and can be swapped, while the text and the
 * picture on a product card between them stay untouched.
 */
import { picturesOf, withPictures } from './body-pictures';

it('changes the places of pictures alone', () => {
  const body = (first: string, second: string) =>
    `<div class="ql-img-box"><img src="${first}" class="ql-img"></div><p>秋</p>` +
    `<div class="ql-product"><img src="card.jpg"></div><div class="ql-img-box"><img src="${second}" class="ql-img"></div>`;
  expect(picturesOf(body('a.jpg', 'b.jpg'))).toEqual(['a.jpg', 'b.jpg']);
  expect(withPictures(body('a.jpg', 'b.jpg'), ['b.jpg', 'a.jpg'])).toBe(body('b.jpg', 'a.jpg'));
});
