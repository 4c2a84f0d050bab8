import DOMPurify from 'dompurify';

/** Shown for a video until its first frame is there. */
export const LOADING_POSTER = './assets/icon/img_icon_loading_16_9.png';

const ELEMENTS =
  'audio b blockquote br div em h1 h2 h3 h4 h5 h6 i img li ol p pre s span strong sub sup u ul video'.split(' ');
const ATTRIBUTES =
  'alt class contenteditable controls height id playsinline poster preload src style tappable width'.split(' ');

/** Classes of the blocks that the editor puts into a body. All others would take on the look of the client's own parts. */
const CLASS =
  /^(ql-[\w-]+|played|playing|bullet_audio|audio_(play|info)_area|audio_length|current_time|progress_(bar|bar_box|slider)|paragraph-(box|num)|line-box|product-(msg-box|title|price))$/;

const STYLE = /^(font-size|color|background(-color)?|text-align)$/;
/** Words, numbers and colours. Any other function may fetch something. */
const STYLE_VALUE = /^([\w\s#.,%!-]|(rgb|hsl)a?\([\d\s.,%/]+\))+$/i;

const purifier = DOMPurify(window);

purifier.addHook('afterSanitizeAttributes', (element) => {
  const keep = (name: string, value: string) =>
    value ? element.setAttribute(name, value) : element.removeAttribute(name);

  if (element.hasAttribute('class')) keep('class', [...element.classList].filter((name) => CLASS.test(name)).join(' '));
  if (element.hasAttribute('style')) keep('style', cleanStyle(element.getAttribute('style')!));
  // The one id with a meaning names the item of a product card.
  if (!element.classList.contains('ql-product-box')) element.removeAttribute('id');
  if (element.getAttribute('contenteditable') !== 'false') element.removeAttribute('contenteditable');
});

const cleanStyle = (style: string): string =>
  style
    .split(';')
    .map((declaration) => declaration.split(/:(.*)/s).map((part) => part.trim()))
    .filter(([name, value]) => value && STYLE.test(name.toLowerCase()) && STYLE_VALUE.test(value))
    .map(([name, value]) => `${name}: ${value}`)
    .join('; ');

/** Leaves of a body only what the editor writes. Other companies wrote it, and it becomes part of a page. */
export const cleanRichText = (html: string): string =>
  purifier.sanitize(html, { ALLOWED_TAGS: ELEMENTS, ALLOWED_ATTR: ATTRIBUTES });

/** Where a medium stands: a picture as wide as the text or small on an item's card, a video or a sound. */
export type Place = 'text' | 'card' | 'player';

/**
 * Makes a stored body ready for a page: cleaned, its pictures, videos and sounds with the address that `sign` gives
 * them for its place, its videos with a poster. Pictures keep their path for the photo viewer, and load when they come near the screen.
 */
export function signRichText(html: string, sign: (path: string, place: Place) => string): string {
  const template = document.createElement('template');
  template.innerHTML = cleanRichText(html);
  for (const medium of template.content.querySelectorAll<HTMLElement>('img, video, audio')) {
    const path = medium.getAttribute('src');
    const isPicture = medium.matches('img');
    if (isPicture && path) {
      medium.dataset['path'] = path;
      medium.setAttribute('loading', 'lazy');
    }
    const place = !isPicture ? 'player' : medium.closest('.ql-product-box') ? 'card' : 'text';
    if (path) medium.setAttribute('src', sign(path, place));
    if (!medium.matches('video')) continue;
    const poster = medium.getAttribute('poster');
    medium.setAttribute('poster', poster ? sign(poster, 'text') : LOADING_POSTER);
  }
  return template.innerHTML;
}

/**
 * The stored form of a body that a page shows: media by the path that `pathOf` finds for their address, and nothing of
 * what only this phone has added.
 */
export function unsignRichText(html: string, pathOf: (address: string) => string): string {
  const template = document.createElement('template');
  template.innerHTML = html;
  for (const medium of template.content.querySelectorAll('img, video, audio')) {
    // A picture that doesn't load shows another one meanwhile.
    const address = medium.getAttribute('data-missing') || medium.getAttribute('src');
    if (address) medium.setAttribute('src', pathOf(address));
    for (const name of ['controls', 'data-path', 'data-missing', 'loading']) medium.removeAttribute(name);
    if (medium.matches('video')) medium.setAttribute('poster', '');
  }
  for (const element of template.content.querySelectorAll('[style=""]')) element.removeAttribute('style');
  return template.innerHTML;
}
