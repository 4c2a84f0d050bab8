/*
 * Drives the real `CartAdditions` and `OnceOnly` against a small cart in memory, with only
 * `HttpUtil` replaced. Each tap goes through `add`, which reads the cart by `getData` and writes
 * by `doOnce`; each request that is really sent takes the next fate from the list. A test then
 * compares what the taps were told with the pieces that lie in the cart, so that a piece sent
 * twice shows up as a wrong total.
 */
import { TestBed } from '@angular/core/testing';
import type { TruckAddition } from '../../../api/order';
import { failed, succeeded } from '../../core/api-result';
import { HttpUtil } from '../../core/http-util';
import { type Comparison, OnceOnly } from '../../core/requests/once-only';
import { CartAdditions } from './cart-additions';

type Fate = 'answered' | 'lost' | 'late' | 'full';
/** Pieces by item. */
type Pieces = Record<string, number>;

/**
 * The space after the colon is missing in the rows that `fill` gives back, and the amount is text
 * there: the two match only by `compactSpec` and `Number`.
 */
const additionOf = ([itemId, goodsAmount]: [string, number]) =>
  ({ itemId, truckGoodsList: [{ productStandard: '{"尺码": "M"}', goodsAmount }] }) as TruckAddition;

/**
 * Taps that put pieces into a cart, and what becomes of the requests in turn: "late" ones arrive only before the next tap.
 * Gives what each tap has come to, and the cart in the end.
 */
async function fill(taps: Pieces[], fates: Fate[], cart: 'shown' | 'hidden' | 'out of reach' = 'shown') {
  const pieces: Pieces = {};
  const late: (() => void)[] = [];
  const refusal = failed({ errorCode: 'truck_rowoverflow_error_busi' });
  const getData = async () => {
    if (cart !== 'shown') return cart === 'hidden' ? refusal : failed();
    const rows = Object.entries(pieces).map(([itemId, goodsAmount]) => ({
      itemId,
      truckGoodsList: [{ productStandard: '{"尺码":"M"}', goodsAmount: `${goodsAmount}` }],
    }));
    return succeeded([{ truckItemList: rows }]);
  };
  const send = async ({ itemId, truckGoodsList: [{ goodsAmount }] }: TruckAddition) => {
    const fate = fates.shift();
    const arrive = () => (pieces[itemId] = (pieces[itemId] ?? 0) + goodsAmount);
    // A full cart takes nothing, so this returns before `arrive` can run.
    if (fate === 'full') return refusal;
    if (fate === 'late') late.push(arrive);
    else arrive();
    // "lost" and "late" answer alike; only the cart can tell them apart.
    return fate === 'answered' ? succeeded(true as const) : failed();
  };
  // One for all taps, since a later tap has to know of the earlier requests without an answer.
  const once = new OnceOnly();
  const doOnce = (_: string, addition: TruckAddition, about: Comparison<TruckAddition, object, true>) =>
    once.write(addition, () => send(addition), about);
  TestBed.configureTestingModule({
    providers: [{ provide: HttpUtil, useValue: { getData, doOnce, viewer: () => 'u1' } }],
  });
  const additions = TestBed.inject(CartAdditions);
  const told: string[] = [];
  for (const tap of taps) {
    // `splice(0)` empties the list, so that no late request arrives twice.
    late.splice(0).forEach((arrive) => arrive());
    const { refusal: no, hasAdded } = await additions.add(Object.entries(tap).map(additionOf));
    told.push(!no ? 'added' : hasAdded ? 'in part' : no.isUnknown ? 'unknown' : 'refused');
  }
  return [told.join(), pieces];
}

// With several items, the first tap adds `a`, leaves `b` on its way and is refused for `c`. Before
// the second, `b` arrives, so only `c` is sent. The third is a new wish and sends all three: seven
// fates, and twice the pieces.
it.each<[string, Pieces[], Fate[], string, Pieces]>([
  ['are there although the answer was lost', [{ a: 3 }], ['lost'], 'added', { a: 3 }],
  ['that come late are not sent again', [{ a: 3 }, { a: 3 }], ['late'], 'refused,added', { a: 3 }],
  [
    'are added beside others whose fate was unknown',
    [{ a: 3 }, { a: 5 }, { a: 3 }],
    ['late', 'answered', 'answered'],
    'refused,added,added',
    { a: 11 },
  ],
  [
    'of several items are added where they are missing',
    [
      { a: 3, b: 2, c: 1 },
      { a: 3, b: 2, c: 1 },
      { a: 3, b: 2, c: 1 },
    ],
    ['answered', 'late', 'full', 'answered', 'answered', 'answered', 'answered'],
    'in part,added,added',
    { a: 6, b: 4, c: 2 },
  ],
])('pieces %s', async (_, taps, fates, told, cart) => {
  expect(await fill(taps, fates)).toEqual([told, cart]);
});

it('goods are added to a cart that the platform does not show, and none without a line', async () => {
  expect(await fill([{ a: 3 }], ['answered'], 'hidden')).toEqual(['added', { a: 3 }]);
  // A module that has been injected from can't be configured again, and `fill` does so on each
  // call.
  TestBed.resetTestingModule();
  expect(await fill([{ a: 3 }], ['lost'], 'hidden')).toEqual(['unknown', { a: 3 }]);
  TestBed.resetTestingModule();
  expect(await fill([{ a: 3 }], ['answered'], 'out of reach')).toEqual(['refused', {}]);
});
