/*
 * Gives bodies to WrittenText and compares the markup that it hands back.
 */
import { embedMarkup } from '../../../shared/publications/body/embeds';
import { WrittenText } from './written-text';

const picture = embedMarkup('image', 'a.jpg').replace(' loading="lazy"', '');

// A row without a third entry expects its body back unchanged, through the default of written; the
// others name the cleaned form.
it.each([
  ['what it writes itself', `<p>两个  空格</p>${picture}<p>乙</p>`],
  ['breaks of the markup', '<p>甲</p>\n  <p>乙</p>\n', '<p>甲</p><p>乙</p>'],
  ['pictures that stand in a line', '<p>甲<img src="a.jpg">乙</p>', `<p>甲</p>${picture}<p>乙</p>`],
  ['lines without paragraphs', '甲<br>乙<div>丙</div>', '<p>甲</p><p>乙</p><p>丙</p>'],
  ['nothing', '<p><br></p>', ''],
])('takes over %s', (_, body, written = body) => {
  expect(new WrittenText(document.createElement('div'), body).html.replaceAll(' loading="lazy"', '')).toBe(written);
});
