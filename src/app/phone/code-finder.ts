import BinaryBitmap from '@zxing/library/esm/core/BinaryBitmap';
import HybridBinarizer from '@zxing/library/esm/core/common/HybridBinarizer';
import DecodeHintType from '@zxing/library/esm/core/DecodeHintType';
import Code128Reader from '@zxing/library/esm/core/oned/Code128Reader';
import EAN13Reader from '@zxing/library/esm/core/oned/EAN13Reader';
import QRCodeReader from '@zxing/library/esm/core/qrcode/QRCodeReader';
import RGBLuminanceSource from '@zxing/library/esm/core/RGBLuminanceSource';

/**
 * Longest sides at which a picture is looked at: most codes are found in little time at the first one. The next one finds
 * large codes in which the reader took other fields for the corners, the last one small codes.
 */
const SIZES = [800, 400, 1600];

const readers = [new QRCodeReader(), new Code128Reader(), new EAN13Reader()];
const hints = new Map([[DecodeHintType.TRY_HARDER, true]]);

/** Reads codes for browsers that can't. `code-reader` loads it for them. */
export function findCode(picture: HTMLVideoElement | ImageBitmap): string | undefined {
  const [width, height] =
    picture instanceof HTMLVideoElement ? [picture.videoWidth, picture.videoHeight] : [picture.width, picture.height];
  const longest = Math.max(width, height);
  for (const size of new Set(SIZES.map((size) => Math.min(size, longest)))) {
    const scale = size / longest;
    const code = findIn(picture, Math.round(width * scale), Math.round(height * scale));
    if (code) return code;
  }
  return undefined;
}

function findIn(picture: CanvasImageSource, width: number, height: number): string | undefined {
  const context = Object.assign(document.createElement('canvas'), { width, height }).getContext('2d')!;
  // Where a picture lets its ground shine through, that is white.
  context.fillStyle = '#fff';
  context.fillRect(0, 0, width, height);
  context.drawImage(picture, 0, 0, width, height);
  const { data } = context.getImageData(0, 0, width, height);
  const grey = Uint8ClampedArray.from({ length: width * height }, (_, index) => {
    const [red, green, blue] = [data[index * 4], data[index * 4 + 1], data[index * 4 + 2]];
    return (red + 2 * green + blue) / 4;
  });
  const bitmap = new BinaryBitmap(new HybridBinarizer(new RGBLuminanceSource(grey, width, height)));
  for (const reader of readers) {
    try {
      return reader.decode(bitmap, hints).getText();
    } catch {
      // None of its kind.
    }
  }
  return undefined;
}
