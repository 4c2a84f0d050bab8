/*
 * Checks that the count asked for last wins when an earlier request is answered after it. The fake
 * platform holds every answer back until the test releases it.
 */
import { TestBed } from '@angular/core/testing';
import { HttpUtil } from '../../core/http-util';
import { FakePlatform, started, success } from '../../core/testing/fake-platform';
import TabsPage from './tabs.page';

afterEach(async () => {
  await started();
  vi.unstubAllGlobals();
});

it('shows what the cart held last, also when the answers overtake each other', async () => {
  const answers: ((pieces: number) => void)[] = [];
  const cart = (goodsAmount: number) => success([{ truckItemList: [{ truckGoodsList: [{ goodsAmount }] }] }]);
  new FakePlatform({
    'order/ordertruck/getmytruck': () => new Promise((answer) => answers.push((pieces) => answer(cart(pieces)))),
  });
  TestBed.inject(HttpUtil).setUserAccess({ userId: 'u1' });
  const page = TestBed.runInInjectionContext(() => new TabsPage());
  // The constructor has already asked once, so answers[0] is its request and answers[1] this one.
  const later = page.getmytruck();
  await expect.poll(() => answers).toHaveLength(2);
  answers[1](2);
  await later;
  answers[0](1);
  // Lets the overtaken answer be handled before the check.
  await new Promise((done) => setTimeout(done, 50));
  expect(page.cartNumber).toBe(2);
  page.ngOnDestroy();
});
