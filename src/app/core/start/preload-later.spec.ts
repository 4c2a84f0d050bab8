/*
 * Checks in which order and under which conditions PreloadLater fetches the parts of the client,
 * using a fake clock and a log of starts and arrivals. The request count and the connection are
 * objects shared by all tests and not reset between them, so a test that changes one has to put it
 * back.
 */
import { TestBed } from '@angular/core/testing';
import type { Route } from '@angular/router';
import { defer, throwError } from 'rxjs';
import { RequestSender } from '../requests/request-sender';
import { PreloadLater } from './preload-later';

const requests = { underWay: 0 };
const connection = { saveData: false, effectiveType: '4g' };
let loaded: string[];
let preloader: PreloadLater;

const page = (path: string): Route => ({ path, loadComponent: () => Promise.reject() });
const table = (path: string): Route => ({ path, loadChildren: () => [] });

/** As the router asks for a part. Each takes a second to come. */
const ask = (route: Route) =>
  preloader.preload(route, () =>
    defer(async () => {
      // Logged at the start and again on arrival, so two loads that overlap would show as two
      // starts in a row.
      loaded.push(`${route.path} …`);
      await new Promise((done) => setTimeout(done, 1000));
      loaded.push(route.path!);
    }),
  );

beforeEach(() => {
  // The clock is replaced before the service exists, so that no timer of it runs in real time.
  vi.useFakeTimers();
  vi.stubGlobal('navigator', { onLine: true, connection });
  loaded = [];
  TestBed.configureTestingModule({ providers: [{ provide: RequestSender, useValue: requests }] });
  preloader = TestBed.inject(PreloadLater);
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

it('loads one part after another, what is opened most and route tables first, and none beside a request', async () => {
  [page('first'), page('second'), table('orders'), page('confirm-order'), page('order-list')].forEach(ask);
  await vi.advanceTimersByTimeAsync(1000);
  expect(loaded).toEqual([]);
  requests.underWay = 1;
  await vi.advanceTimersByTimeAsync(30_000);
  expect(loaded).toEqual([]);
  requests.underWay = 0;
  // Shorter than the second a part takes, so the first one has started but not arrived.
  await vi.advanceTimersByTimeAsync(600);
  expect(loaded).toEqual(['order-list …']);
  // Asked for while order-list is still loading, it joins the parts that wait and comes last.
  ask(page('of the table'));
  await vi.advanceTimersByTimeAsync(10_000);
  const order = ['order-list', 'confirm-order', 'orders', 'first', 'second', 'of the table'];
  expect(loaded).toEqual(order.flatMap((path) => [`${path} …`, path]));
});

it.each([
  ['saves data', { saveData: true }],
  ['has a slow line', { effectiveType: '2g' }],
])('loads nothing while the phone %s, and goes on with a later navigation', async (_, line) => {
  // A copy is needed, as the stubbed navigator holds this very object and it is changed in place.
  const before = { ...connection };
  Object.assign(connection, line);
  ask(page('first'));
  await vi.advanceTimersByTimeAsync(10_000);
  expect(loaded).toEqual([]);
  Object.assign(connection, before);
  // The part held back earlier wasn't lost: it comes before the one asked for now.
  ask(page('second'));
  await vi.advanceTimersByTimeAsync(10_000);
  expect(loaded).toEqual(['first …', 'first', 'second …', 'second']);
});

it('tries a part that did not come again after the next navigation', async () => {
  // This loader fails at once and logs nothing, so both entries expected below come from the
  // second attempt.
  preloader.preload(page('lost'), () => throwError(() => new Error('no network')));
  await vi.advanceTimersByTimeAsync(10_000);
  ask(page('lost'));
  await vi.advanceTimersByTimeAsync(10_000);
  expect(loaded).toEqual(['lost …', 'lost']);
});
