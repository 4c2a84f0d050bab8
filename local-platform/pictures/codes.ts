import QRCode from 'qrcode';

/** A QR code as a drawing: its view box and its dark fields. */
export function qrCode(text: string): [viewBox: string, content: string] {
  const { modules } = QRCode.create(text, { errorCorrectionLevel: 'M' });
  const dark = [...modules.data].flatMap((isDark, at) =>
    isDark ? `M${at % modules.size} ${Math.floor(at / modules.size)}h1v1h-1z` : [],
  );
  return [`0 0 ${modules.size} ${modules.size}`, `<path shape-rendering="crispEdges" d="${dark.join('')}"/>`];
}
