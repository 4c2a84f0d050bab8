/*
 * Builds a page of barcodes and QR codes to try the client's scanner on. Goods, themes and
 * suppliers from the data become name and text pairs, grouped under headings; label draws each
 * pair as a figure, and html wraps the result. Building the page also calls shorten with the data,
 * for the short link among the examples.
 */
import type { Content } from './client-files';
import type { Data } from './data';
import { barcode, qrCode } from './pictures/codes';
import { escaped } from './pictures/scenes';
import { shorten } from './short-links';
import { html } from './web-pages';

/**
 * Without a third entry the text is drawn as a QR code.
 */
type Code = [name: string, text: string, draw?: typeof qrCode];

/** A label as it hangs on goods: the code with a white edge, its name and what it says. */
function label([name, text, draw = qrCode]: Code): string {
  const [viewBox, content] = draw(text);
  return `<figure><svg viewBox="${viewBox}">${content}</svg><figcaption>${escaped(name)}<small>${escaped(text)}</small></figcaption></figure>`;
}

/** Codes for the client's scanner: what hangs on goods, what people share, and what leads nowhere. */
export function codesPage(data: Data, origin: string): Content {
  const { items, themes, marketSuppliers } = data;
  const page = (route: string) => `${origin}/web/web-edition${route}`;
  // Takes the second item, so the data needs at least two; the web link below likewise needs a
  // first theme.
  const itemPage = page(`/product/productDetail?itemId=${items[1].itemId}`);
  // The headings appear in the order of these keys. The last barcode holds just the first six
  // characters of the first item's code, as a case for several goods.
  const groups: Record<string, Code[]> = {
    商品条形码: [
      ...items.slice(0, 5).map(({ productName, productCode }): Code => [productName, productCode, barcode]),
      ['多款商品', items[0].productCode.slice(0, 6), barcode],
    ],
    商品: items
      .slice(0, 3)
      .map(({ productName, itemId }) => [productName, page(`/product/productDetail?itemId=${itemId}`)]),
    专题: themes
      .slice(0, 3)
      .map(({ themeName, themeId }) => [themeName, page(`/product/subjectDetailPage?themeId=${themeId}`)]),
    供应商: marketSuppliers
      .slice(0, 3)
      .map(({ supplierName, supplierCode }) => [
        supplierName,
        page(`/spot-goods-second-page/supplier-detail?type=supplier&supplierCode=${supplierCode}`),
      ]),
    其他: [
      ['短链接', shorten(itemPage, origin, data)],
      ['网页版链接', `https://web.example.com/wx/#/subject-detail/${themes[0].themeId}/other`],
      ['其他网站', 'https://www.example.com/'],
      ['文本', '仓库三号货架，第二层'],
    ],
  };
  const style = `<style>
    div{display:grid;grid-template-columns:repeat(auto-fill,minmax(15em,1fr));gap:3em}
    figure{margin:0;text-align:center}svg{width:11em;max-height:11em}
    h2{font-size:1.1em;margin-top:3em}
    small{display:block;color:#999;overflow-wrap:anywhere;line-height:1.4}</style>`;
  // Headings are written as they stand, being the fixed keys above; names and texts go through
  // escaped in label.
  const body = Object.entries(groups).map(
    ([title, codes]) => `<h2>${title}</h2><div>${codes.map(label).join('')}</div>`,
  );
  return html('扫一扫', style + body.join(''));
}
