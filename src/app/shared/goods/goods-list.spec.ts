/*
 * Plays out one race on a list of two items: a reply with new prices was asked for before a tap on
 * a heart and arrives after it. The requests stay open until the test answers them, which fixes
 * that order.
 */
import { ElementRef, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import type { ListedItem } from '../../../api/product';
import { type ApiResult, succeeded } from '../../core/api-result';
import { HttpUtil } from '../../core/http-util';
import { CollectAndFollow } from '../collecting/collect-and-follow';
import { GoodsList } from './goods-list';

it('keeps a heart that was tapped while the prices for a new viewer were on their way', async () => {
  const viewer = signal('');
  const answers: ((page: ApiResult<ListedItem[]>) => void)[] = [];
  const changes = new Subject<{ id: string; isOn: boolean }>();
  // Reports the tap through `changes` alone and never calls the callback it is given, so the heart
  // reaches the list by its subscription.
  const tapHeart = async ({ itemId: id }: { itemId: string }) => {
    changes.next({ id, isOn: true });
    return true;
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: HttpUtil, useValue: { viewer } },
      { provide: CollectAndFollow, useValue: { changes, tapHeart } },
      { provide: ElementRef, useValue: new ElementRef(document.body) },
    ],
  });
  const list = TestBed.runInInjectionContext(
    () => new GoodsList<void>(2, () => new Promise((answer) => answers.push(answer))),
  );
  // Answers the oldest open request, then waits for a timer so that the promise chain behind it
  // has filled `rows`.
  const arrive = async (showPrice: number | null) => {
    const rows = ['coat', 'shirt'].map((itemId) => ({ itemId, productId: 'p', showPrice, isCollection: 0 }));
    answers.shift()!(succeeded(rows as ListedItem[]));
    await new Promise((done) => setTimeout(done));
    return list.rows.map((row) => [row.itemId, row.showPrice, row.isCollection]);
  };

  void list.restart();
  await arrive(null);
  viewer.set('buyer');
  TestBed.tick();
  await list.collectItem(list.rows[0]);
  // The reply says 0 for both hearts. Only the coat's was changed after the request went out, so
  // only that one is laid over the reply.
  expect(await arrive(89)).toEqual([
    ['coat', 89, true],
    ['shirt', 89, 0],
  ]);
  // On the page of an item.
  changes.next({ id: 'shirt', isOn: true });
  expect(list.rows.map(({ isCollection }) => isCollection)).toEqual([true, true]);
});
