/*
 * Checks that typed text survives the way into markup and back, and that markup from elsewhere
 * comes back as bare lines of text.
 */
import { typedMarkup, typedText } from './typed-text';

it.each([
  ['两行\n和  宽空格', '两行<br>和&ensp;宽空格'],
  ['满 <3 件> 包邮 & 退换', '满 &lt;3 件&gt; 包邮 &amp; 退换'],
  ['三个   空格', '三个&ensp; 空格'],
  ['&lt;', '&amp;lt;'],
])('shows %j as it was typed, and gives it back', (text, markup) => {
  expect(typedMarkup(text)).toBe(markup);
  expect(typedText(markup)).toBe(text);
});

it('shows none of the markup that was written elsewhere', () => {
  expect(typedText('<p>春<b style="color: red">夏</b></p><p>满 <3 件</p>')).toBe('春夏\n满 <3 件');
});
