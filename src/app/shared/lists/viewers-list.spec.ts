/*
 * Checks that a `ViewersList` brings its rows up to date when the viewer changes. A signal stands
 * in for the one in `HttpUtil`, and a bare `ion-page` element receives the page events. Each price
 * names the viewer it was asked for, so the rows themselves show which request they came from.
 */
import { ElementRef, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { type ApiResult, failed, succeeded } from '../../core/api-result';
import { HttpUtil } from '../../core/http-util';
import { ViewersList } from './viewers-list';

interface Coat {
  id: string;
  price: string;
}

/** Coats whose price tells for whom they were asked; `sold` leaves the list. The test sends each reply by hand. */
function start() {
  const viewer = signal('');
  const asked: string[] = [];
  const replies: (() => void)[] = [];
  const state = { online: true, coats: ['a', 'b', 'c'] };
  const page = document.createElement('div');
  page.className = 'ion-page';
  TestBed.configureTestingModule({
    providers: [
      { provide: HttpUtil, useValue: { viewer } },
      { provide: ElementRef, useValue: new ElementRef(page) },
    ],
  });
  const list = TestBed.runInInjectionContext(
    () =>
      new ViewersList<Coat>(
        2,
        (page, size) => {
          // Viewer and rows are fixed when the page is asked for, while `online` is read only when
          // the reply is sent.
          const price = `for ${viewer()}`;
          asked.push(`${page}/${size} ${price}`);
          const rows = state.coats.slice((page - 1) * size, page * size).map((id) => ({ id, price }));
          return new Promise<ApiResult<Coat[]>>((send) =>
            replies.push(() => send(state.online ? succeeded(rows) : failed())),
          );
        },
        ({ id }) => id,
      ),
  );
  // Sends the oldest reply still waiting, and throws if there is none, so each call also proves
  // that a request was made. The timeout lets all promises that hang on the reply settle.
  const answer = async () => {
    TestBed.tick();
    replies.shift()!();
    await new Promise((done) => setTimeout(done));
  };
  const signIn = (user: string) => {
    viewer.set(user);
    TestBed.tick();
  };
  return { page, list, asked, state, answer, signIn, prices: () => list.rows.map(({ id, price }) => `${id} ${price}`) };
}

it('gives the rows that are shown a new form for whoever signs in or out, as soon as it can be had', async () => {
  const { page, list, asked, state, answer, signIn, prices } = start();
  void list.restart();
  await answer();
  void list.next();
  await answer();
  expect(prices()).toEqual(['a for ', 'b for ', 'c for ']);

  state.online = false;
  signIn('buyer');
  await answer();
  page.dispatchEvent(new Event('ionViewDidLeave'));
  // Coming back to the page asks again after the failed request; this one fails too, and the old
  // rows stay.
  page.dispatchEvent(new Event('ionViewWillEnter'));
  await answer();
  expect(prices()).toEqual(['a for ', 'b for ', 'c for ']);
  Object.assign(state, { online: true, coats: ['new', 'a', 'c'] });
  window.dispatchEvent(new Event('online'));
  await answer();
  // The reply holds new, a and c. Only rows that are already shown take their new form: "new"
  // isn't added, and b, which is gone from the reply, stays as it was.
  expect(prices()).toEqual(['a for buyer', 'b for ', 'c for buyer']);

  signIn('');
  await answer();
  expect(prices()).toEqual(['a for ', 'b for ', 'c for ']);
  // Three rows are shown, so one page of 3 renews them. The buyer's three requests come from
  // signing in, entering the page and going online.
  expect(asked).toEqual(['1/2 for ', '2/2 for ', '1/3 for buyer', '1/3 for buyer', '1/3 for buyer', '1/3 for ']);
});

it('asks anew for a page that was on its way while somebody signed in, and where a viewer was shown nothing', async () => {
  const { list, state, answer, signIn, prices } = start();
  void list.restart();
  signIn('buyer');
  // The first reply was still asked for nobody; the second call needs another request, made for
  // the buyer.
  await answer();
  await answer();
  expect(prices()).toEqual(['a for buyer', 'b for buyer']);

  state.coats = [];
  void list.restart();
  await answer();
  // With no row to renew, signing out still has to fetch the list, and d appears.
  state.coats = ['d'];
  signIn('');
  await answer();
  expect(prices()).toEqual(['d for ']);
});
