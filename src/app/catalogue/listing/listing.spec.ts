/*
 * Drives a Listing through its real GoodsList, with only the http and dialog services replaced.
 * Replies are queued beforehand and used up in order, one for each page asked for. Creating the
 * listing already costs one: its effect resets it on the first tick, so the first reply belongs to
 * that load and not to anything the test does.
 */
import { ElementRef, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { type ApiResult, failed, succeeded } from '../../core/api-result';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { Listing } from './listing';

/** A listing of a theme whose calls are answered with these replies, in turn. */
function start(...replies: ApiResult<unknown>[]) {
  const getData = vi.fn((path: string, params: object) => (void [path, params], Promise.resolve(replies.shift()!)));
  const showToast = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      { provide: HttpUtil, useValue: { getData, viewer: signal('') } },
      { provide: Dialogs, useValue: { showToast } },
      { provide: ElementRef, useValue: new ElementRef(document.body) },
    ],
  });
  const theme = signal('t1');
  const listing = TestBed.runInInjectionContext(
    () => new Listing(theme, 2, () => ({ path: 'product/itemtheme/queryitmelist', params: { themeId: theme() } })),
  );
  // The tick runs the effect that follows the theme; the timeout then lets the chain of promises
  // behind a reply settle before anything is read.
  const arrived = () => {
    TestBed.tick();
    return new Promise((done) => setTimeout(done));
  };
  return { theme, listing, getData, showToast, arrived };
}

const refusal = (errorMessage: string, errorCode = '') => failed({ errorMessage, errorCode });
const page = (...itemIds: string[]) => succeeded(itemIds.map((itemId) => ({ itemId })));

it('ends for companies that may see no goods, and asks others to complete their company', async () => {
  // The first refusal counts as a failure and shows a toast. The second is turned into an empty
  // success, so the list ends instead of failing. The third is an ordinary empty page.
  const { listing, showToast, arrived } = start(
    refusal('请完善企业信息'),
    refusal('', 'gateway_listaccess_companystate_busi'),
    page(),
  );
  await arrived();
  expect([listing.goods.failed, listing.goods.ended, showToast.mock.calls]).toEqual([
    true,
    false,
    [['请完善企业信息']],
  ]);

  listing.showAllProduct();
  await arrived();
  expect([listing.goods.failed, listing.goods.ended, listing.emptyText]).toEqual([false, true, '已显示完所有数据']);

  listing.showAllProduct();
  await arrived();
  expect(listing.emptyText).toBe('即将上线，敬请期待!');
});

it('drops every choice for another theme, and says when it was the choice that left nothing', async () => {
  // In turn: first load, sorting, search, then the load for theme t2.
  const { theme, listing, getData, arrived } = start(page('a'), page(), page(), page('b'));
  await arrived();
  listing.typeSelete('price');
  listing.searchItem('围巾 ');
  await arrived();
  expect([listing.keyword, listing.emptyText]).toEqual(['围巾', '没有找到符合条件的商品']);

  theme.set('t2');
  await arrived();
  expect([listing.keyword, listing.sorting, listing.goods.rows]).toMatchObject([
    undefined,
    undefined,
    [{ itemId: 'b' }],
  ]);
  // An empty viewer becomes an undefined userId, as this listing sets no visitor.
  expect(getData).toHaveBeenLastCalledWith('product/itemtheme/queryitmelist', {
    themeId: 't2',
    collectFlag: true,
    userId: undefined,
    pageNum: 1,
    pageSize: 2,
  });
});
