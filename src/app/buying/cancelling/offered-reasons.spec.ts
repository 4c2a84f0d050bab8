/*
 * Pins the codes and their order for pairs of order state and contract state.
 */
import { offeredReasons } from './offered-reasons';

it.each([
  [1, -1, [1, 2, 3]],
  [2, 1, [1, 2, 3]],
  [3, -1, [1, 2, 3, 4, 5, 11]],
  [3, 1, [1, 2, 3, 4, 5, 6, 11]],
  [3, 2, [1, 2, 3, 4, 5, 11]],
  [4, 1, [1, 2, 3, 4, 5, 7, 11]],
  [5, -1, [1, 2, 3, 4, 5, 7, 8, 9, 10, 11]],
  [11, -1, [1, 2, 3, 4, 5, 11]],
])('an order in state %i with a contract in state %i is cancelled for the reasons %j', (order, contract, codes) => {
  // The groups are flattened, so their titles and borders are not checked.
  const offered = offeredReasons(order, contract).flatMap(({ reasons }) => reasons);
  expect(offered.map(({ code }) => code)).toEqual(codes);
});
