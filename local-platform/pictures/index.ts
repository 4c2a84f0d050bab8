import sharp from 'sharp';

const drawings = new Map<string, () => string>();
const rendered = new Map<string, Promise<Buffer>>();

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
  if (!rendered.has(name)) {
    const image = sharp(Buffer.from(scene())).resize(width ? { width, withoutEnlargement: true } : {});
    rendered.set(name, key.endsWith('.png') ? image.png().toBuffer() : image.jpeg({ quality: 84 }).toBuffer());
  }
  return rendered.get(name);
}
