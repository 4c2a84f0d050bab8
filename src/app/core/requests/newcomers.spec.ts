/*
 * Walks `Newcomers` through lost answers, with a list whose reply the test swaps between calls.
 * The order of calls matters: `earlier` notes the known rows, and `find` compares with them and
 * remembers what to look for.
 */
import { type ApiResult, failed, succeeded } from '../api-result';
import { Newcomers } from './newcomers';

it('tells what has come of a try without an answer, and sends nothing without a network', async () => {
  const rows = [{ id: 1 }];
  let answer = (): ApiResult<{ id: number }[]> => failed();
  const made = new Newcomers(
    async () => answer(),
    ({ id }) => id,
  );
  expect((await made.earlier()).success).toBe(false);
  answer = () => succeeded([...rows]);
  // Notes row 1 as known.
  expect(await made.earlier()).toMatchObject({ success: true, data: undefined });
  // The try was refused: what comes then is somebody else's.
  rows.unshift({ id: 2 });
  // No `find` has run yet, so this notes rows 2 and 1 afresh, and 2 can't be claimed later.
  expect(await made.earlier()).toMatchObject({ success: true, data: undefined });
  expect(await made.find()).toMatchObject({ data: false });
  rows.unshift({ id: 4 }, { id: 3 });
  expect(await made.find(({ id }) => id === 3)).toMatchObject({ data: { id: 3 } });
  // `earlier` now repeats the search for id 3 and leaves the known rows alone.
  expect(await made.earlier()).toMatchObject({ data: { id: 3 } });
});

it('lets those add who may not see the list, and claims nothing for them', async () => {
  let answer: ApiResult<object[]> = failed({ errorCode: 'x_busi' });
  const made = new Newcomers(
    async () => answer,
    (row) => row,
  );
  expect((await made.earlier()).success).toBe(true);
  expect((await made.find()).success).toBe(false);
  // What they see by now may be there by the lost try.
  answer = succeeded([{ id: 1 }]);
  // The failed `find` has made it blind, so row 1 isn't noted as known.
  expect(await made.earlier()).toMatchObject({ success: true, data: undefined });
  expect((await made.find()).success).toBe(false);
});
