import { TestBed } from '@angular/core/testing';
import { failed, succeeded } from '../core/api-result';
import { HttpUtil } from '../core/http-util';
import { SellingConstants } from './selling-constants';

it('asks for the specs of the platform once in half an hour, and again when they could not be had', async () => {
  // Only the date is faked, so promises and timers run as usual.
  vi.useFakeTimers({ toFake: ['Date'] });
  sessionStorage.clear();
  const tree = [{ name: '颜色', children: [] }];
  const getData = vi.fn(async () => succeeded({ constantValue: JSON.stringify(tree) }));
  // The first reply succeeds but holds no tree, the second fails; neither may be kept.
  getData.mockResolvedValueOnce(succeeded({ constantValue: 'no tree' })).mockResolvedValueOnce(failed() as never);
  TestBed.configureTestingModule({ providers: [{ provide: HttpUtil, useValue: { getData } }] });
  const constants = TestBed.inject(SellingConstants);
  const ask = () => constants.getProductDefaultStandards();

  expect([(await ask()).success, (await ask()).success]).toEqual([false, false]);
  const [first, second] = await Promise.all([ask(), ask()]);
  expect([first.data, second.data, (await ask()).data]).toEqual([tree, tree, tree]);
  // Two failed tries and one request shared by the pair; the ask after them is answered from
  // storage.
  expect(getData).toHaveBeenCalledTimes(3);
  // Exactly half an hour is already too old.
  vi.setSystemTime(Date.now() + 1_800_000);
  await ask();
  expect(getData).toHaveBeenCalledTimes(4);
  vi.useRealTimers();
});
