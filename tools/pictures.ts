// npm run draw [-- word …]
// Renders drawings/icon/name.png.svg as src/assets/icon/name.png, for pictures that must be PNG, JPEG or GIF; with
// words, only those whose path contains one of them. The drawing's own size is the picture's: twice the size at which a
// phone 375 px wide shows it. Run it after changing a drawing, and commit both.
//
// A drawing may take in, as an <image> in the place and size that it gives it:
//   href="garment:coat/b8695a/check"   a garment of the local platform, flat: its kind, colour and, if not plain, fabric
//   href="../../src/assets/logo.svg"   another drawing
//   href="qr:https://…"                a QR code
//
// The signs of the banks in assets/bankicon have no drawings: they are made of the bank table.
import { mkdirSync, readdirSync, readFileSync, statSync } from 'node:fs';
import { dirname, join, relative } from 'node:path';
import sharp, { type Sharp } from 'sharp';
import { qrCode } from '../local-platform/pictures/codes';
import { type Fabric, garment, type GarmentKind } from '../local-platform/pictures/garments';
import { type Bank, BankTable } from '../src/app/wallet/withdrawing/bank-table';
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

const bankColours = ['b23a48', '3d6b9c', '2f7d6b', 'a0672c', '6b5aa3', '37748a', '9c4f7a', '5a7a3a'];

/** A bank's sign: the first character of its name that others don't share, and the name itself. */
function bankSign({ bankNane }: Bank, index: number): string {
  const font = 'font-family="Noto Sans CJK SC, PingFang SC, sans-serif"';
  const [sign] = bankNane.replace(/^中国(?=.{3})/, '');
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 560 96" width="560" height="96"><rect width="560" height="96" fill="#fff"/><circle cx="40" cy="48" r="34" fill="#${bankColours[index % bankColours.length]}"/><text x="40" y="62" text-anchor="middle" ${font} font-size="38" font-weight="700" fill="#fff">${sign}</text><text x="92" y="62" ${font} font-size="36" fill="#222">${bankNane}</text></svg>`;
}

/** What there is to draw, by its name in the assets. */
const sources = new Map<string, () => string>();
for (const name of readdirSync(drawings, { recursive: true, encoding: 'utf8' }).sort()) {
  if (/\.\w+\.svg$/.test(name)) sources.set(name.slice(0, -'.svg'.length), () => readDrawing(join(drawings, name)));
}
for (const [index, bank] of new BankTable().newBankList.flatMap(({ bankList }) => bankList).entries()) {
  sources.set(`bankicon/${bank.bankCode}.jpg`, () => bankSign(bank, index));
}

const words = process.argv.slice(2);
let total = 0;
for (const [name, draw] of sources) {
  const format = name.split('.').at(-1)!;
  if (words.length && !words.some((word) => name.includes(word))) continue;
  const file = join(assets, name);
  mkdirSync(dirname(file), { recursive: true });
  const svg = draw();
  await formats[format](sharp(Buffer.from(svg)), svg.includes('Gradient') ? 1 : 0).toFile(file);
  const { size } = statSync(file);
  total += size;
  console.log(`${relative(root, file)}  ${(size / 1000).toFixed(1)} kB`);
}
console.log(`${(total / 1000).toFixed(0)} kB`);
