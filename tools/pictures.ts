// npm run draw [-- word …]
// Renders drawings/icon/name.png.svg as src/assets/icon/name.png, for pictures that must be PNG, JPEG or GIF; with
// words, only those whose path contains one of them. The drawing's own size is the picture's: twice the size at which a
// phone 375 px wide shows it. Run it after changing a drawing, and commit both.
//
// A drawing may take in, as an <image> in the place and size that it gives it:
//   href="garment:coat/b8695a/check"   a garment of the local platform, flat: its kind, colour and, if not plain, fabric
//   href="../../src/assets/logo.svg"   another drawing
//   href="qr:https://…"                a QR code
import { mkdirSync, readdirSync, readFileSync, statSync } from 'node:fs';
import { dirname, join, relative } from 'node:path';
import QRCode from 'qrcode';
import sharp, { type Sharp } from 'sharp';
import { type Fabric, garment, type GarmentKind } from '../local-platform/pictures/garments';
import { root } from './steps.mjs';

const drawings = join(root, 'drawings');
const assets = join(root, 'src/assets');

/** `dither` keeps colours that run into each other from showing steps, and costs bytes. */
const formats: Record<string, (image: Sharp, dither: number) => Sharp> = {
  png: (image, dither) => image.png({ palette: true, quality: 90, dither, effort: 10 }),
  jpg: (image) => image.flatten({ background: '#fff' }).jpeg({ quality: 80, mozjpeg: true }),
  gif: (image, dither) => image.gif({ dither, effort: 10 }),
};

/** What an <image> stands for. */
type Part = [viewBox: string, content: string];

/** A garment without the light and shade that it has as goods. */
function flatGarment(wear: string, id: string): Part {
  const [kind, colour, fabric] = wear.split('/') as [GarmentKind, string, Fabric | undefined];
  const { svg, width, height } = garment({ kind, colour, fabric }, id);
  const flat = svg
    .replaceAll(/<path d="[^"]*" fill="url\(#s\w*\)"\/>/g, '')
    .replaceAll(/<linearGradient.*?<\/linearGradient>/g, '')
    .replaceAll(/url\(#c\w*\)/g, `#${colour}`);
  return [`${-width / 2} 0 ${width} ${height}`, flat];
}

function qrCode(text: string): Part {
  const { modules } = QRCode.create(text, { errorCorrectionLevel: 'M' });
  const dark = [...modules.data].flatMap((isDark, at) =>
    isDark ? `M${at % modules.size} ${Math.floor(at / modules.size)}h1v1h-1z` : [],
  );
  return [`0 0 ${modules.size} ${modules.size}`, `<path shape-rendering="crispEdges" d="${dark.join('')}"/>`];
}

/** The drawing with everything that it takes in. */
function readDrawing(file: string): string {
  let count = 0;
  return readFileSync(file, 'utf8').replaceAll(
    /<image ([^>]*?)href="([^"]*)"([^>]*?)\/>/g,
    (_, before, href, after) => {
      const [scheme, rest] = href.split(/:(.*)/s);
      const [viewBox, content] =
        scheme === 'garment'
          ? flatGarment(rest, String(++count))
          : scheme === 'qr'
            ? qrCode(rest)
            : asPart(readDrawing(join(dirname(file), href)));
      return `<svg ${before}${after} viewBox="${viewBox}" overflow="visible">${content}</svg>`;
    },
  );
}

function asPart(svg: string): Part {
  const [, start, content] = svg.match(/<svg([^>]*)>(.*)<\/svg>/s)!;
  return [
    start.match(/viewBox="([^"]*)"/)![1],
    `<g ${start.replaceAll(/\s(xmlns|viewBox|width|height)="[^"]*"/g, '')}>${content}</g>`,
  ];
}

const words = process.argv.slice(2);
let total = 0;
for (const name of readdirSync(drawings, { recursive: true, encoding: 'utf8' }).sort()) {
  const format = /\.(png|jpg|gif)\.svg$/.exec(name)?.[1];
  if (!format || (words.length && !words.some((word) => name.includes(word)))) continue;
  const file = join(assets, name.slice(0, -'.svg'.length));
  mkdirSync(dirname(file), { recursive: true });
  const svg = readDrawing(join(drawings, name));
  await formats[format](sharp(Buffer.from(svg)), svg.includes('Gradient') ? 1 : 0).toFile(file);
  const { size } = statSync(file);
  total += size;
  console.log(`${relative(root, file)}  ${(size / 1000).toFixed(1)} kB`);
}
console.log(`${(total / 1000).toFixed(0)} kB`);
