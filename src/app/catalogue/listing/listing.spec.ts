import { TestBed } from '@angular/core/testing';
import { type ApiResult, failed, succeeded } from '../../core/api-result';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { Listing } from './listing';

/** A listing whose calls are answered with these replies, in turn. */
function start(...replies: ApiResult<unknown>[]) {
  const getData = vi.fn((path: string, params: object) => (void [path, params], Promise.resolve(replies.shift()!)));
  const toast = vi.fn();
  const viewer = { isLogin: false };
  TestBed.configureTestingModule({
    providers: [
      { provide: HttpUtil, useValue: { getData, isLogin: () => viewer.isLogin } },
      { provide: Dialogs, useValue: { toast } },
    ],
  });
  const listing = TestBed.runInInjectionContext(
    () => new Listing(2, ({ goodsClass }) => ({ path: 'product/spottradeditem/itemsearch', params: { goodsClass } })),
  );
  return { listing, getData, toast, viewer };
}

const arrived = () => new Promise((done) => setTimeout(done));
const item = (itemId: string, showPrice: number | null = null) => ({ itemId, productId: itemId, showPrice });
const refusal = (errorMessage: string, errorCode = '') => failed({ errorMessage, errorCode });

it('ends for companies that may see no goods, and asks others to complete their company', async () => {
  const { listing, toast } = start(refusal('请完善企业信息'), refusal('', 'gateway_listaccess_companystate_busi'));
  listing.showAllProduct();
  await arrived();
  expect([listing.goods.failed, listing.goods.ended, toast.mock.calls]).toEqual([true, false, [['请完善企业信息']]]);

  listing.showAllProduct();
  await arrived();
  expect([listing.goods.failed, listing.goods.ended, listing.isClosed]).toEqual([false, true, true]);
});

it('asks for the prices of all rows once the viewer has signed in, until it has them', async () => {
  const page = (...rows: object[]) => succeeded(rows);
  const { listing, getData, viewer } = start(
    page(item('a'), item('b')),
    page(item('c')),
    refusal(''),
    page(item('c', 3), item('a', 1)),
  );
  listing.showAllProduct();
  await arrived();
  await listing.goods.next();

  // What was chosen since belongs to the next list.
  listing.filter.classValue = '110000';
  viewer.isLogin = true;
  for (let visit = 0; visit < 3; visit++) {
    listing.enter();
    await arrived();
  }
  expect(getData.mock.calls.slice(2)).toEqual(
    Array(2).fill(['product/spottradeditem/itemsearch', { goodsClass: '', pageNum: 1, pageSize: 3 }]),
  );
  expect(listing.goods.rows.map(({ itemId, showPrice }) => [itemId, showPrice])).toEqual([
    ['a', 1],
    ['b', null],
    ['c', 3],
  ]);
});
