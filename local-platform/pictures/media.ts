import sharp from 'sharp';
import { drawn } from '.';

const recordings = new Map<string, { type: string; make: () => Promise<Buffer> | Buffer; made?: Promise<Buffer> }>();

/** A sound or a film that the platform makes by itself, when it is first asked for. */
export async function recording(key: string) {
  const found = recordings.get(key);
  return found && { type: found.type, body: await (found.made ??= Promise.resolve(found.make())) };
}

/** Every film has a picture of its start under this key. */
export const coverOf = (film: string) => `${film}.jpg`;

/** A silent film that shows one drawing after another, as a WebM file whatever its key's ending says. */
export function filmed(key: string, scenes: (() => string)[], secondsEach = 2) {
  drawn(coverOf(key), scenes[0]);
  recordings.set(key, { type: 'video/webm', make: () => webm(scenes, secondsEach * 1000) });
  return key;
}

/** A little tune on a plucked string, as a WAV file. */
export function played(key: string, seconds = 20) {
  recordings.set(key, { type: 'audio/wav', make: () => wav(seconds) });
  return key;
}

const element = (id: string, ...parts: (Buffer | string)[]) => {
  const content = Buffer.concat(parts.map((part) => (typeof part === 'string' ? Buffer.from(part) : part)));
  const size = Buffer.alloc(8);
  size.writeBigUInt64BE((1n << 56n) | BigInt(content.length));
  return Buffer.concat([Buffer.from(id, 'hex'), size, content]);
};
const count = (value: number) => {
  const bytes = Buffer.alloc(4);
  bytes.writeUInt32BE(value);
  return bytes;
};

async function webm(scenes: (() => string)[], each: number) {
  const images = scenes.map((scene) => sharp(Buffer.from(scene())).resize(720, 720));
  // A lossy WebP picture is one VP8 key frame behind a header of 20 bytes.
  const frames = await Promise.all(
    images.map((image) => image.webp({ quality: 70 }).toBuffer({ resolveWithObject: true })),
  );
  const duration = Buffer.alloc(8);
  duration.writeDoubleBE(frames.length * each);
  const { width, height } = frames[0].info;
  const track = [element('d7', count(1)), element('73c5', count(1)), element('83', count(1)), element('86', 'V_VP8')];
  const video = element('e0', element('b0', count(width)), element('ba', count(height)));
  return Buffer.concat([
    element('1a45dfa3', element('4282', 'webm'), element('4287', count(2)), element('4285', count(2))),
    element(
      '18538067',
      element('1549a966', element('2ad7b1', count(1_000_000)), element('4489', duration)),
      element('1654ae6b', element('ae', ...track, video)),
      ...frames.map(({ data }, index) =>
        element(
          '1f43b675',
          element('e7', count(index * each)),
          element('a3', Buffer.from([0x81, 0, 0, 0x80]), data.subarray(20)),
        ),
      ),
    ),
  ]);
}

function wav(seconds: number, rate = 8000) {
  const notes = [262, 330, 392, 523, 440, 392, 330, 294];
  const sound = Buffer.alloc(seconds * rate, 128);
  for (let at = 0; at < sound.length; at++) {
    const time = at / rate;
    const sinceNote = time % 0.5;
    const pitch = notes[Math.floor(time * 2) % notes.length];
    sound[at] = 128 + 70 * Math.exp(-5 * sinceNote) * Math.sin(2 * Math.PI * pitch * time);
  }
  const header = Buffer.alloc(44);
  header.write('RIFF');
  header.writeUInt32LE(36 + sound.length, 4);
  header.write('WAVEfmt ', 8);
  header.writeUInt32LE(16, 16);
  header.writeUInt16LE(1, 20);
  header.writeUInt16LE(1, 22);
  header.writeUInt32LE(rate, 24);
  header.writeUInt32LE(rate, 28);
  header.writeUInt16LE(1, 32);
  header.writeUInt16LE(8, 34);
  header.write('data', 36);
  header.writeUInt32LE(sound.length, 40);
  return Buffer.concat([header, sound]);
}
