/*
 * Pins down the three steps a body goes through: cleaning what another company wrote, signing its
 * media for display, and turning a shown body back into its stored form. The expected values are
 * compared as exact strings, so the order of attributes and the spacing within styles count as
 * well.
 */
import { cleanRichText, signRichText, unsignRichText } from './rich-text';

// Each row holds what is dropped, a body with it and the body that must remain. Text within
// removed elements may stay: the link goes but its "新款" is kept, while a script goes with its
// content.
it.each([
  ['scripts', '<p>夏季<script>steal()</script></p>', '<p>夏季</p>'],
  ['event attributes', '<img src="a.jpg" onerror="steal()" class="ql-img">', '<img src="a.jpg" class="ql-img">'],
  ['script addresses', '<video src="javascript:steal()"></video>', '<video></video>'],
  ['frames and forms', '<iframe src="https://x"></iframe><form><input name="passwd"></form>好', '好'],
  ['links', '<a href="javascript:steal()">新款</a>', '新款'],
  [
    'what would cover the page',
    '<p style="position: fixed; inset: 0; color: red">新款</p>',
    '<p style="color: red">新款</p>',
  ],
  ['fetching styles', '<p style="background: url(https://x/spy.png)">新款</p>', '<p>新款</p>'],
  [
    'their disguises',
    '<p style="color: red; background: image-set(\'//x/spy.png\' 1x)">x</p>',
    '<p style="color: red">x</p>',
  ],
  [
    "the client's own classes",
    '<div class="ion-page ql-align-center dock">x</div>',
    '<div class="ql-align-center">x</div>',
  ],
  [
    'ids but those of cards',
    '<p id="app">x</p><div class="ql-product-box" id="MTI="></div>',
    '<p>x</p><div class="ql-product-box" id="MTI="></div>',
  ],
])('drops %s', (_, html, clean) => expect(cleanRichText(html)).toBe(clean));

it('leaves what the editor writes', () => {
  const body =
    '<p class="ql-align-right"><strong>秋</strong><span style="color: rgb(230, 0, 0); font-size: 18px">冬</span></p>' +
    '<div class="ql-audio-page" contenteditable="false"><span class="audio_play_area" tappable="true" data-tap-disabled="true"></span><audio src="a.mp3"></audio></div>' +
    '<div class="ql-video-box" contenteditable="false"><div class="ql-video-touch-box"></div><video src="a.mp4" width="100%" preload="auto" class="ql-video-player" playsinline="true" poster="b.jpg"></video></div>';
  // Cleaning takes each style apart and joins it again with ": " and "; ". The sample is spaced
  // that way already, so it comes back unchanged.
  expect(cleanRichText(body)).toBe(body);
});

it('signs every medium for its place and gives videos without a poster the loading picture', () => {
  // The upper-case tag and single quotes show that the HTML is parsed and written anew. The last
  // picture outside the card has no src and must stay bare, without a path or lazy loading.
  const html =
    `<IMG src='a.jpg?x=1&amp;y=2'><video src="b.mp4" poster=""></video><audio src="c.mp3"></audio><img>` +
    '<div class="ql-product-box"><img src="d.jpg"></div>';
  expect(signRichText(html, (path, place) => `${place}/${path}`)).toBe(
    '<img src="text/a.jpg?x=1&amp;y=2" data-path="a.jpg?x=1&amp;y=2" loading="lazy"><video src="player/b.mp4" poster="./assets/icon/img_icon_loading_16_9.png"></video><audio src="player/c.mp3"></audio><img>' +
      '<div class="ql-product-box"><img src="card/d.jpg" data-path="d.jpg" loading="lazy"></div>',
  );
});

it('stores paths in place of addresses, also of a picture that could not be shown, and nothing of the page', () => {
  // The poster is empty because unsigning blanks the poster of every video; one with a value would
  // not survive the round trip.
  const stored =
    '<p>秋</p><img src="a.jpg" class="ql-img"><video src="b.mp4" poster=""></video><audio src="c.mp3"></audio>';
  const sign = (path: string) => `https://store/${path}?Signature=1`;
  // Undoes `sign`: takes what stands between the host and the question mark, here "a.jpg".
  const pathOf = (address: string) => address.replace(/^https:\/\/store\/(.*)\?.*/, '$1');
  const shown = signRichText(stored, sign).replace('<video', '<video controls');
  // Imitates a picture that failed to load: src holds a substitute, and the real address waits in
  // data-missing, which unsigning must prefer.
  const missing = shown.replace('src="https://store/a.jpg', 'src="data:none" data-missing="https://store/a.jpg');
  expect([shown, missing].map((html) => unsignRichText(html, pathOf))).toEqual([stored, stored]);
});
