// npm run draw: renders drawings/icon/name.png.svg as src/assets/icon/name.png, for pictures that must be PNG, JPEG or GIF.
// The drawing's own size is the picture's. Run it after changing a drawing, and commit both.
import { mkdirSync, readdirSync } from 'node:fs';
import { dirname, join } from 'node:path';
import sharp from 'sharp';
import { root } from './steps.mjs';

const drawings = join(root, 'drawings');

for (const name of /** @type {string[]} */ (readdirSync(drawings, { recursive: true }))) {
  if (!/\.(png|jpg|gif)\.svg$/.test(name)) continue;
  const file = join(root, 'src/assets', name.slice(0, -'.svg'.length));
  mkdirSync(dirname(file), { recursive: true });
  await sharp(join(drawings, name)).toFile(file);
  console.log(file.slice(root.length));
}
