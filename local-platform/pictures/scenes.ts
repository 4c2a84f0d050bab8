/*
 * Draws every picture as SVG text and keeps nothing between calls: varied grounds, skins and
 * shirts come from the seed or index by modulo, so the same arguments choose the same ones.
 * Garments go through `placed`, which fits what `garment` returns into a box; the scene functions
 * put the pieces together and wrap them with `svg`. What stands later in the markup is painted
 * over what stands earlier, so the order of the pieces is their depth. Ids hold for a whole
 * picture, so garments that share one need different ids.
 */
import { qrCode } from './codes';
import { garment } from './garments';
import type { Wear } from './garments';
import { tone } from './shapes';

/**
 * Bare hex digits: `tone` puts a # in front of its result, while markup that uses a colour
 * directly has to write the # itself.
 */
const grounds = ['f4ece6', 'e9eef2', 'eef1e8', 'f5efe0', 'f1ebf3', 'f6e9ea'];
/**
 * A whole attribute with its quotes, to be put inside a tag as it is.
 */
const font = `font-family="PingFang SC, Noto Sans CJK SC, Noto Sans SC, sans-serif"`;

/**
 * Size and viewBox agree, so one unit of a drawing is one pixel. Since `render` doesn't enlarge, a
 * scene of 800 asked for in 900 stays at 800.
 */
const svg = (width: number, height: number, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}">${content}</svg>`;

/**
 * The & has to go first: after the other replacement, "<" would end as "&amp;lt;". Quotes stay as
 * they are, so this is for text between tags, not for attribute values.
 */
export const escaped = (text: string) => text.replace(/&/g, '&amp;').replace(/</g, '&lt;');

/** A ground that is a little lighter where the light falls. */
const ground = (colour: string, width: number, height: number) =>
  `<defs><radialGradient id="g" cx=".35" cy=".2" r="1"><stop stop-color="${tone(colour, 0.45)}"/><stop offset="1" stop-color="${tone(colour, -0.045)}"/></radialGradient></defs><rect width="${width}" height="${height}" fill="url(#g)"/>`;

/** Places a garment around a point, as large as the given box allows, with a soft shadow below it. */
function placed(
  wear: Wear,
  x: number,
  y: number,
  width: number,
  height: number,
  { turn = 0, id = '', shadow = true } = {},
) {
  const drawing = garment(wear, id);
  // The smaller ratio keeps the proportions and the whole garment inside the box: a drawing of 200
  // × 260 in a box of 560 × 650 gets min(2.8, 2.5) = 2.5 and becomes 500 × 650.
  const scale = Math.min(width / drawing.width, height / drawing.height);
  // The filter's area reaches beyond the garment on all sides, or the blurred shadow would be cut
  // off at the edge.
  const filter = shadow
    ? `<filter id="d${id}" x="-20%" y="-20%" width="150%" height="150%"><feDropShadow dx="2.5" dy="4" stdDeviation="4" flood-color="#3a2a20" flood-opacity=".22"/></filter>`
    : '';
  // Transforms work from right to left: half the height up, then scale, turn and move to the
  // point. So the garment turns around its middle, provided that its drawing starts at y = 0 and
  // is centred on x = 0.
  return `${filter}<g transform="translate(${x} ${y}) rotate(${turn}) scale(${scale}) translate(0 ${-drawing.height / 2})"${shadow ? ` filter="url(#d${id})"` : ''}>${drawing.svg}</g>`;
}

/** How many pictures each of the goods has. */
export const goodsViews = 5;

/** Goods in 800 × 800: whole, close up, on a hanger, beside another colour, and from further away. */
export function goodsScene(wear: Wear, view: number, otherColour: string, seed = 0) {
  // Adding the view gives neighbouring pictures of the same goods different grounds: seed 4 runs
  // through 4, 5, 0, 1, 2. Both numbers have to be whole and not negative.
  const floor = grounds[(seed + view) % grounds.length];
  const other = { ...wear, colour: otherColour };
  // Functions, so that only the chosen view gets drawn; there have to be `goodsViews` of them. The
  // close-up has its middle at y = 1010, below the lower edge, so only the garment's upper part is
  // seen.
  const scenes = [
    () => placed(wear, 400, 400, 560, 650),
    () => placed(wear, 420, 1010, 1500, 1750, { turn: -4 }),
    () => {
      const rail = `<path d="M0 92H800" stroke="#b99b7d" stroke-width="13"/><path d="M0 88H800" stroke="#fff" stroke-opacity=".35" stroke-width="3"/>`;
      const hanger = `<path d="M400 84c18-26 34 8 4 22l-4 20M400 124 300 172M400 124l100 48" fill="none" stroke="#8a6a4f" stroke-width="8" stroke-linecap="round"/>`;
      // The garment comes last and hides the hanger's arms: they end at y = 172, while a garment
      // that fills the height of its box starts at 440 - 285 = 155.
      return `${rail}${hanger}${placed(wear, 400, 440, 500, 570)}`;
    },
    () => placed(other, 275, 380, 400, 560, { turn: -7, id: '2' }) + placed(wear, 520, 440, 400, 560, { turn: 6 }),
    () => {
      // The third swatch is a paler version of the first. `slice(1)` takes off the # that `tone`
      // adds, because the circle writes its own: 000000 becomes #666666, then 666666.
      const swatches = [wear.colour, otherColour, tone(wear.colour, 0.4).slice(1)]
        .map(
          (colour, index) =>
            `<circle cx="${110 + index * 74}" cy="690" r="28" fill="#${colour}" stroke="#fff" stroke-width="5"/>`,
        )
        .join('');
      return `<rect x="60" y="60" width="680" height="680" rx="24" fill="#fff" fill-opacity=".5"/>${placed(wear, 400, 370, 430, 520, { turn: 3 })}${swatches}`;
    },
  ];
  // Views beyond the last start again: view 7 draws the scene at index 2, though its ground is
  // still picked with 7.
  return svg(800, 800, ground(floor, 800, 800) + scenes[view % goodsViews]());
}

export interface Banner {
  title: string;
  /**
   * Without a note the title moves down, nearer to the middle.
   */
  note?: string;
  /** Two colours that the ground runs between. */
  colours: [string, string];
  /**
   * Drawn from left to right, a later one over its neighbour where they overlap.
   */
  wears: Wear[];
}

/** An advert or a theme's banner: words on the left, garments on the right. */
export function bannerScene({ title, note = '', colours, wears }: Banner, width = 750, height = 320) {
  // Counts each sign as wide as it is high, as Chinese ones are, to keep the title within 38% of
  // the width. In 750 × 320, four signs get min(64, 71.25) = 64 and six get 47.5.
  const size = Math.min(height * 0.2, (width * 0.38) / title.length);
  // The second colour, darkened by 72%, so that the words match the ground: ffffff gives #474747.
  const ink = tone(colours[1], -0.72);
  // At least 1.4 shares, so that a single garment doesn't fill the whole right side and an empty
  // list doesn't divide by zero. At a width of 750, one garment gets 246 and two get 172.5 each.
  const share = (width * 0.46) / Math.max(wears.length, 1.4);
  // Counted from the right edge: two garments at a width of 750 stand at 461.25 and 633.75. Every
  // second one hangs a little lower, and the index as id keeps their shadows apart.
  const row = wears
    .map((wear, index) =>
      placed(
        wear,
        width * 0.96 - share * (wears.length - index - 0.5),
        height * (0.53 + 0.03 * (index % 2)),
        share * 1.12,
        height * 0.9,
        {
          turn: [5, -4, 3][index % 3],
          id: String(index),
        },
      ),
    )
    .join('');
  // The gradient may be called "g", as in `ground`, because a banner doesn't use that function.
  return svg(
    width,
    height,
    `<defs><linearGradient id="g" y2=".5"><stop stop-color="#${colours[0]}"/><stop offset="1" stop-color="#${colours[1]}"/></linearGradient></defs><rect width="${width}" height="${height}" fill="url(#g)"/><circle cx="${width * 0.78}" cy="${height * 0.5}" r="${height * 0.62}" fill="#fff" fill-opacity=".2"/><circle cx="${width * 0.06}" cy="${height * 1.02}" r="${height * 0.4}" fill="#fff" fill-opacity=".14"/>${row}<text x="${width * 0.06}" y="${height * (note ? 0.49 : 0.57)}" ${font} font-size="${size}" font-weight="700" fill="${ink}">${escaped(title)}</text><text x="${width * 0.062}" y="${height * 0.67}" ${font} font-size="${height * 0.085}" fill="${ink}" fill-opacity=".75">${escaped(note)}</text>`,
  );
}

/** A company's logo: one or two signs on its colour. */
export const logoScene = (signs: string, colour: string) =>
  svg(
    300,
    300,
    `<rect width="300" height="300" fill="#fff"/><circle cx="150" cy="150" r="128" fill="#${colour}"/><circle cx="150" cy="150" r="114" fill="none" stroke="#fff" stroke-opacity=".55" stroke-width="2.5"/><text x="150" y="${signs.length > 1 ? 180 : 192}" text-anchor="middle" font-family="Noto Serif CJK SC, Songti SC, serif" font-weight="700" font-size="${signs.length > 1 ? 84 : 122}" fill="#fff">${escaped(signs)}</text>`,
  );

/**
 * Three skins and four hair colours have no common factor, so twelve seeds in a row give every
 * pairing once.
 */
const skins = ['f3d3bd', 'eec4a7', 'f7dcc8'];
const hairs = ['2e2724', '4a352b', '1f2026', '6b4632'];

/** A person: head, hair and a shirt, with long hair or short. */
export function portraitScene(seed: number, longHair: boolean) {
  const [skin, hair] = [skins[seed % skins.length], hairs[seed % hairs.length]];
  // 5 and 6 have no common factor either, so six seeds in a row give six shirts, in the order 0,
  // 5, 4, 3, 2, 1.
  const shirt = ['b8695a', '5a7ea3', '7d9a7a', 'e2a458', '9c7fb0', '5f7f78'][(seed * 5) % 6];
  // Long hair takes two pieces: this one is painted before neck, shirt and face, the fringe after
  // the face.
  const behind = longHair ? `<path d="M84 132c-2-74 134-74 132 0l8 96H76Z" fill="#${hair}"/>` : '';
  const fringe = longHair
    ? `<path d="M96 140c-8-76 116-76 108 0-12-6-32-16-46-38-14 20-42 34-62 38Z" fill="#${hair}"/>`
    : `<path d="M97 132c-6-64 112-66 106 0-4-10-8-16-12-22-26 6-58 4-80-2-6 8-10 14-14 24Z" fill="#${hair}"/>`;
  return svg(
    300,
    300,
    `${ground(grounds[seed % grounds.length], 300, 300)}${behind}<path d="M134 176h32v52h-32z" fill="${tone(skin, -0.1)}"/><path d="M48 300c2-62 42-82 86-88 6 14 26 14 32 0 44 6 84 26 86 88Z" fill="#${shirt}"/><path d="M134 212c4 18 28 18 32 0" fill="none" stroke="#000" stroke-opacity=".18" stroke-width="4"/><ellipse cx="150" cy="144" rx="50" ry="56" fill="#${skin}"/>${fringe}<g fill="#${hair}"><circle cx="132" cy="148" r="4"/><circle cx="168" cy="148" r="4"/></g><path d="M138 172q12 9 24 0" fill="none" stroke="#b5604f" stroke-width="4" stroke-linecap="round"/><g fill="#e88f85" opacity=".35"><circle cx="121" cy="164" r="8"/><circle cx="179" cy="164" r="8"/></g>`,
  );
}

/** A shop or show-room: a rail of garments on a wall. */
export function roomScene(wears: Wear[], colour: string, width = 750, height = 422) {
  // The extra 0.6 leaves equal room at both ends: four garments at a width of 750 have a step of
  // 163, the first 130 from the left and the last 130 from the right.
  const step = width / (wears.length + 0.6);
  const row = wears
    .map((wear, index) => {
      const x = step * (index + 0.8);
      // The hook starts at the rail, at 20% of the height, and its stem ends at 27%; a garment's
      // box starts at 28%, just below.
      return `<path d="M${x} ${height * 0.2}v${height * 0.07}l-24 12m24-12 24 12" stroke="#8a6a4f" stroke-width="4" fill="none"/>${placed(wear, x, height * 0.52, step * 0.92, height * 0.48, { id: String(index) })}`;
    })
    .join('');
  return svg(
    width,
    height,
    `${ground(colour, width, height)}<rect y="${height * 0.82}" width="${width}" height="${height * 0.18}" fill="${tone(colour, -0.14)}"/><path d="M${width * 0.04} ${height * 0.82}V${height * 0.2}H${width * 0.96}V${height * 0.82}" fill="none" stroke="#6d5645" stroke-width="7"/>${row}`,
  );
}

/** A document with a stamp, for licences and certificates. */
export const documentScene = (title: string, lines: string[]) =>
  svg(
    600,
    800,
    `<rect width="600" height="800" fill="#fbf7ea"/><rect x="24" y="24" width="552" height="752" fill="none" stroke="#c9a45c" stroke-width="8"/><rect x="38" y="38" width="524" height="724" fill="none" stroke="#c9a45c" stroke-width="2"/><text x="300" y="150" text-anchor="middle" ${font} font-size="52" font-weight="700" letter-spacing="10" fill="#333">${escaped(title)}</text>${lines.map((text, index) => `<text x="84" y="${250 + index * 56}" ${font} font-size="25" fill="#444">${escaped(text)}</text>`).join('')}<circle cx="450" cy="650" r="66" fill="none" stroke="#d3423e" stroke-width="6" opacity=".75"/><path d="M450 612l9 26h28l-22 17 8 27-23-16-23 16 8-27-22-17h28Z" fill="#d3423e" opacity=".75"/>`,
  );

/** One side of an identity card, which is nobody's. */
export const identityCardScene = (side: string) =>
  svg(
    860,
    540,
    `<rect width="860" height="540" rx="28" fill="#e6eef2"/><path d="M0 400q215-90 430 0t430 0v140H0Z" fill="#c9dbe3"/><rect x="600" y="90" width="190" height="240" rx="12" fill="#fff" fill-opacity=".7"/><circle cx="695" cy="180" r="44" fill="#b5c6ce"/><path d="M618 330c4-70 150-70 154 0Z" fill="#b5c6ce"/><text x="70" y="140" ${font} font-size="46" font-weight="700" fill="#445">居民身份证</text><text x="70" y="220" ${font} font-size="34" fill="#667">${escaped(side)}</text><text x="70" y="290" ${font} font-size="28" fill="#99a">演示图片，不是证件</text>`,
  );

/** A QR code on white, as people save it of themselves. */
export function codeScene(text: string) {
  const [viewBox, content] = qrCode(text);
  // An inner svg with its own viewBox scales the code to 480 whatever its number of modules, and
  // leaves a white margin of 60 all round, which scanners need.
  const code = `<svg x="60" y="60" width="480" height="480" viewBox="${viewBox}">${content}</svg>`;
  return svg(600, 600, `<rect width="600" height="600" fill="#fff"/>${code}`);
}
