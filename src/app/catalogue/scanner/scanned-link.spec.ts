/*
 * Checks which page and query come out of a scanned link, for the web edition, for addresses the
 * client shares and for short links. The expected values are plain tables; a row without a page
 * expects undefined. Shared addresses are built with `webAddress`, so they follow the configured
 * base address, which must be set for the matching rows to pass.
 */
import { settings } from '../../../settings/settings';
import { webAddress } from '../../shared/sharing/share-address';
import { isShortLink, sharedTarget, webEditionTarget } from './scanned-link';

/**
 * The host is arbitrary: `webEditionTarget` looks only for a marker somewhere in the link.
 */
const web = 'https://web.example.com/wx/#';

// Only "/" separates values, so "88/" gives "88" while "88?a=1" stays one id. Values beyond the
// names of a page are dropped, as "x" after "partner". With two markers in a link, the order of
// the table of markers decides and not their place in the link: product 9 wins over demand 6.
it.each<[link: string, page: string | undefined, query?: object]>([
  ['/product-detail/88/', '/product/productDetail', { itemId: '88', backHref: 'tabs/index' }],
  ['/product-detail/88?a=1', '/product/productDetail', { itemId: '88?a=1', backHref: 'tabs/index' }],
  ['/subject-detail/7', '/product/subjectDetailPage', { themeId: '7' }],
  ['/subject-detail/7/partner/x', '/product/subjectDetailPage', { themeId: '7', from: 'partner' }],
  ['/newActivityDetail/5', '/company-demand-publish/new-activity-publish-detail', { infoId: '5' }],
  ['/demand-detail/6/product-detail/9', '/product/productDetail', { itemId: '9', backHref: 'tabs/index' }],
  ['/product-detail/', undefined],
  ['/share-homepage/88', undefined],
])('finds the page behind %s of the web edition', (link, page, query) =>
  expect(webEditionTarget(web + link)).toEqual(page && { page, query }),
);

// `userCode` and `backHref` vanish because they are not listed for the page. A page that is not
// listed, or a listed one left with an empty query, gives undefined.
it.each<[address: string, page: string | undefined, query?: object]>([
  [webAddress('/product/productDetail?itemId=88&userCode=u1&backHref=x'), '/product/productDetail', { itemId: '88' }],
  [
    webAddress('/spot-goods-second-page/supplier-detail?type=supplier&supplierCode=S1'),
    '/spot-goods-second-page/supplier-detail',
    { type: 'supplier', supplierCode: 'S1' },
  ],
  [webAddress('/product/homeThemeList?styleType=3&userCode=u1'), '/product/homeThemeList', { styleType: '3' }],
  [webAddress('/place-order/payment-page?payData=[]'), undefined],
  [webAddress('/product/productDetail'), undefined],
  ['https://example.com/product/productDetail?itemId=88', undefined],
])('opens %s as it was shared, with nothing but what the page is told by', (address, page, query) =>
  expect(sharedTarget(address)).toEqual(page && { page, query }),
);

it('knows the short links of its own service', () => {
  // The host counts only between two slashes: alone it has none, and at the end of another address
  // it lacks the second.
  const { origin, host } = new URL(settings.shortLinkUrl);
  expect([`${origin}/s/1`, host, `https://example.com/${host}`].map(isShortLink)).toEqual([true, false, false]);
});
