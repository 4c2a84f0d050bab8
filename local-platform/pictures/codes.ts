import QRCode from 'qrcode';

/** A QR code as a drawing: its view box and its dark fields. */
export function qrCode(text: string): [viewBox: string, content: string] {
  const { modules } = QRCode.create(text, { errorCorrectionLevel: 'M' });
  const dark = [...modules.data].flatMap((isDark, at) =>
    isDark ? `M${at % modules.size} ${Math.floor(at / modules.size)}h1v1h-1z` : [],
  );
  return [`0 0 ${modules.size} ${modules.size}`, `<path shape-rendering="crispEdges" d="${dark.join('')}"/>`];
}

/** How wide the bars and the gaps of each sign are, in turn: Code 128 has 103 signs, three to begin with and an end. */
const signWidths = (
  '212222 222122 222221 121223 121322 131222 122213 122312 132212 221213 221312 231212 112232 122132 122231 ' +
  '113222 123122 123221 223211 221132 221231 213212 223112 312131 311222 321122 321221 312212 322112 322211 ' +
  '212123 212321 232121 111323 131123 131321 112313 132113 132311 211313 231113 231311 112133 112331 132131 ' +
  '113123 113321 133121 313121 211331 231131 213113 213311 213131 311123 311321 331121 312113 312311 332111 ' +
  '314111 221411 431111 111224 111422 121124 121421 141122 141221 112214 112412 122114 122411 142112 142211 ' +
  '241211 221114 413111 241112 134111 111242 121142 121241 114212 124112 124211 411212 421112 421211 212141 ' +
  '214121 412121 111143 111341 131141 114113 114311 411113 411311 113141 114131 311141 411131 211412 211214 ' +
  '211232 2331112'
).split(' ');
const [BEGIN, END] = [104, 106];
const MODULUS = 103;

/** A barcode of printable ASCII characters, as a drawing. */
export function barcode(text: string): [viewBox: string, content: string] {
  const values = [...text].map((letter) => letter.charCodeAt(0) - 32);
  const sum = values.reduce((total, value, index) => total + value * (index + 1), BEGIN) % MODULUS;
  const widths = [BEGIN, ...values, sum, END].flatMap((value) => [...signWidths[value]].map(Number));
  let at = 0;
  const bars = widths.map((width, index) => {
    at += width;
    return index % 2 ? '' : `M${at - width} 0h${width}v30h-${width}z`;
  });
  return [`0 0 ${at} 30`, `<path shape-rendering="crispEdges" d="${bars.join('')}"/>`];
}
