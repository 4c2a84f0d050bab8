import { createHash, randomUUID } from 'node:crypto';
import { mkdir, readFile, rename, writeFile } from 'node:fs/promises';
import { fileURLToPath } from 'node:url';
import sharp from 'sharp';

const drawings = new Map<string, () => string>();
const rendered = new Map<string, Promise<Buffer>>();
const cache = fileURLToPath(new URL('../../.cache/pictures/', import.meta.url));

/** Makes a drawing available as a stored picture under `key`, and gives that key back. It is drawn when first asked for. */
export function drawn(key: string, scene: () => string) {
  drawings.set(key, scene);
  return key;
}

/** The drawn picture, or one that somebody uploaded (`uploaded`), in at most the given width. */
export async function picture(key: string, width?: number, uploaded?: Buffer): Promise<Buffer | undefined> {
  if (uploaded) return width ? sharp(uploaded).resize({ width, withoutEnlargement: true }).toBuffer() : uploaded;
  const scene = drawings.get(key);
  if (!scene) return undefined;
  const name = `${key} ${width}`;
  if (!rendered.has(name)) rendered.set(name, render(scene(), width, key.endsWith('.png') ? 'png' : 'jpeg'));
  return rendered.get(name);
}

/** Kept on the disk, because every run of the tests asks for hundreds. Not where a font may be installed later. */
async function render(scene: string, width: number | undefined, format: 'png' | 'jpeg'): Promise<Buffer> {
  const file = `${cache}${createHash('sha1').update(scene).digest('hex')}-${width}.${format}`;
  const kept = await readFile(file).catch(() => undefined);
  if (kept) return kept;
  const image = sharp(Buffer.from(scene)).resize(width ? { width, withoutEnlargement: true } : {});
  const body = await image.toFormat(format, format === 'jpeg' ? { quality: 84 } : {}).toBuffer();
  if (scene.includes('<text')) return body;
  // Several runs may draw the same at a time.
  const aside = `${file}.${randomUUID()}`;
  await mkdir(cache, { recursive: true });
  await writeFile(aside, body);
  await rename(aside, file);
  return body;
}
