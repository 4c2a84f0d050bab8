/*
 * Checks where a scanned text leads: first to goods with that code, then to the page a link stands
 * for, and else to a page that shows the text. The item search, the short link service and the
 * navigation are replaced, so each test sets what they answer and reads which page was opened. The
 * returned boolean matters as much, since the scanners go on or go back by it.
 */
import { TestBed } from '@angular/core/testing';
import { settings } from '../../../settings/settings';
import { type ApiResult, failed, succeeded } from '../../core/api-result';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { Pages } from '../../core/pages';
import { ShortLinks } from '../../shared/sharing/short-links';
import { ScanLinkRouter } from './scan-link-router';

const web = 'https://web.example.com/wx/#';
/**
 * Built from the configured address, so the router recognises it as a short link whatever the
 * settings say.
 */
const short = `${new URL(settings.shortLinkUrl).origin}/s/1`;

/** `long` is what the short link stands for; without it the service can't be asked. */
function start(found: ApiResult<object[]> = succeeded([]), long?: string, isOpen = true) {
  const getData = vi.fn(async (path: string, params: object) => (void path, void params, found));
  const replaceWith = vi.fn(async (page: string, query: object) => void [page, query]);
  const showToast = vi.fn();
  const expand = vi.fn(async () => {
    // Leaving `long` out makes the service fail; an empty string is an answer that holds no link.
    if (long === undefined) throw new Error('down');
    return long;
  });
  TestBed.configureTestingModule({
    providers: [
      { provide: HttpUtil, useValue: { getData, viewer: () => 'u1' } },
      { provide: Pages, useValue: { replaceWith, isOpen: () => isOpen } },
      { provide: Dialogs, useValue: { showToast } },
      { provide: ShortLinks, useValue: { expand } },
    ],
  });
  return { router: TestBed.inject(ScanLinkRouter), getData, replaceWith, showToast, expand };
}

it('takes every text for the code of goods first, by as many signs as a code has', async () => {
  const { router, getData, replaceWith, expand } = start(succeeded([{ itemId: 'i1' }]), '');
  expect(await router.itemSearch(short)).toBe(true);
  // The search gets the first 11 characters, even of a link.
  expect(getData.mock.lastCall![1]).toMatchObject({ productCode: short.slice(0, 11) });
  expect(replaceWith).toHaveBeenCalledWith('/product/productDetail', { itemId: 'i1', backHref: 'tabs/index' });
  expect(expand).not.toHaveBeenCalled();
});

it('lists several goods', async () => {
  const found = [{ itemId: 'i1' }, { itemId: 'i2' }];
  const { router, replaceWith } = start(succeeded(found));
  await router.itemSearch('TM1');
  // The rows already found travel along with the code; "TM1" is shorter than 11 characters and
  // stays whole.
  const query = { data: found, productCode: 'TM1' };
  expect(replaceWith).toHaveBeenCalledWith('/spot-goods-second-page/scan-result-product-list', query);
});

it('leaves the page alone to which the user has gone on', async () => {
  for (const found of [failed(), succeeded([{ itemId: 'i1' }])]) {
    const { router, replaceWith, showToast } = start(found, '', false);
    // True although nothing was opened: false would make the scanner page go back, away from where
    // the user is now.
    expect(await router.itemSearch('TM1')).toBe(true);
    expect([replaceWith, showToast].flatMap(({ mock }) => mock.calls)).toEqual([]);
    // Each round configures the test module anew, which is refused once something has been
    // injected from it.
    TestBed.resetTestingModule();
  }
});

// A short link that leads to a foreign address or to nothing shows the scanned text itself, not
// what it was expanded to. The last row has a path like that of a product but a foreign host, so
// it isn't opened as one.
it.each<[text: string, long: string, page: string, query: object]>([
  [`${web}/subject-detail/7`, '', '/product/subjectDetailPage', { themeId: '7' }],
  [short, `${web}/subject-detail/7`, '/product/subjectDetailPage', { themeId: '7' }],
  [short, 'https://example.com/', '/spot-goods-second-page/scan-result', { text: short }],
  [short, '', '/spot-goods-second-page/scan-result', { text: short }],
  [`${web}/about`, '', '/spot-goods-second-page/scan-result', { text: `${web}/about` }],
  ['https://example.com/product-detail/8', '', '/spot-goods-second-page/scan-result', {}],
])('opens what %s stands for (%s)', async (text, long, page, query) => {
  const { router, replaceWith } = start(succeeded([]), long);
  expect(await router.itemSearch(text)).toBe(true);
  expect(replaceWith).toHaveBeenCalledExactlyOnceWith(page, expect.objectContaining(query));
});

it('says so when nothing can be found out', async () => {
  // The platform's own message is preferred; without one the general text stands in. In the third
  // case the search works and finds nothing, and it is the failing short link service that leaves
  // the router without an answer.
  for (const [found, message] of [
    [failed(), '网络异常，请重新尝试'],
    [failed({ errorMessage: '服务器繁忙' }), '服务器繁忙'],
    [succeeded([]), '网络异常，请重新尝试'],
  ] as const) {
    const { router, replaceWith, showToast } = start(found as ApiResult<object[]>);
    expect(await router.itemSearch(short)).toBe(false);
    expect(showToast).toHaveBeenCalledWith(message);
    expect(replaceWith).not.toHaveBeenCalled();
    TestBed.resetTestingModule();
  }
});
