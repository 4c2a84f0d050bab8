type Picture = HTMLVideoElement | ImageBitmap;
type Read = (picture: Picture) => Promise<string | undefined>;

/** Some browsers read codes themselves. */
declare const BarcodeDetector: {
  new (options: { formats: string[] }): { detect(picture: Picture): Promise<{ rawValue: string }[]> };
  getSupportedFormats(): Promise<string[]>;
};

const FORMATS = ['qr_code', 'code_128', 'ean_13'];

async function findReader(): Promise<Read> {
  const known = 'BarcodeDetector' in window ? await BarcodeDetector.getSupportedFormats().catch(() => []) : [];
  if (FORMATS.every((format) => known.includes(format))) {
    const detector = new BarcodeDetector({ formats: FORMATS });
    return async (picture) => (await detector.detect(picture))[0]?.rawValue;
  }
  const { findCode } = await import('./code-finder');
  return async (picture) => findCode(picture);
}

let reader: Promise<Read> | undefined;

/** The text of a QR code or a barcode in a picture; nothing where there is none. Rejects when no reader can be had. */
export async function readCode(picture: Picture): Promise<string | undefined> {
  reader ??= findReader();
  try {
    return await (
      await reader
    )(picture);
  } catch (error) {
    // It may have been the network's fault.
    reader = undefined;
    throw error;
  }
}
