/*
 * Runs `StaticLists` against a fake `HttpUtil` that fails once and then answers with one row. The
 * steps share one instance and what it remembers, so their order matters and the call counts add
 * up.
 */
import { TestBed } from '@angular/core/testing';
import { failed, succeeded } from '../core/api-result';
import { HttpUtil } from '../core/http-util';
import { StaticLists } from './static-lists';

it('asks for each list once, again after a failure, and lets no screen change it for the others', async () => {
  const getData = vi
    .fn()
    .mockResolvedValueOnce(failed({}, '网络异常'))
    .mockResolvedValue(succeeded([{ name: '通勤', value: '1' }]));
  TestBed.configureTestingModule({ providers: [{ provide: HttpUtil, useValue: { getData } }] });
  const lists = TestBed.inject(StaticLists);

  expect(await lists.options('design_style')).toMatchObject({ success: false, error: '网络异常' });
  // Both calls start before an answer is in, so the second finds the promise of the first: one
  // request, but a separate clone for each.
  const [first, second] = await Promise.all([lists.options('design_style'), lists.options('design_style')]);
  if (first.success) first.data.pop();
  expect(second.data).toEqual([{ name: '通勤', value: '1' }]);
  expect(await lists.options('design_style')).toMatchObject({ data: { length: 1 } });
  expect(getData).toHaveBeenCalledTimes(2);
  // An empty class tree becomes a failure and is forgotten, which makes calls 3 and 4.
  getData.mockResolvedValueOnce(succeeded([]));
  expect(await lists.classTree()).toMatchObject({ success: false });
  expect(await lists.classTree()).toMatchObject({ success: true });
  expect(getData).toHaveBeenCalledTimes(4);
  // An empty option list stays a success, yet is asked for again too.
  getData.mockResolvedValueOnce(succeeded([]));
  expect(await lists.options('range_age')).toMatchObject({ success: true, data: [] });
  expect(await lists.options('range_age')).toMatchObject({ data: { length: 1 } });
});
