/*
 * Checks the loading of a single record: which requests go out, which replies count and what stays
 * known meanwhile. A helper runs the loader in an injection context and keeps the resolver of each
 * request, so that a test answers by request number in whatever order it needs. TestBed.tick runs
 * the loader's effect after a signal has changed.
 */
import { ElementRef, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { type ApiResult, failed, succeeded } from '../../core/api-result';
import { HttpUtil } from '../../core/http-util';
import { type Loaded, loaded } from './loaded';

/** A record whose replies the test sends by hand. */
function start(first?: string) {
  const key = signal(first);
  /** Stands for the rest of the record that the key is read from. */
  const rest = signal(0);
  const viewer = signal('');
  const asked: string[] = [];
  const replies: ((result: ApiResult<{ name: string }>) => void)[] = [];
  TestBed.configureTestingModule({
    providers: [
      { provide: HttpUtil, useValue: { viewer } },
      { provide: ElementRef, useValue: new ElementRef(document.body) },
    ],
  });
  const item: Loaded<{ name: string }> = TestBed.runInInjectionContext(() =>
    loaded(
      () => (rest(), key()),
      (id) => {
        asked.push(id);
        return new Promise((reply) => replies.push(reply));
      },
    ),
  );
  const answer = async (request: number, name?: string) => {
    replies[request](name ? succeeded({ name }) : failed());
    // The reply passes through the loader's catch before its await goes on, so one microtask would
    // be too few: this waits for two.
    await Promise.resolve().then(() => undefined);
  };
  TestBed.tick();
  return { key, rest, viewer, asked, item, answer };
}

it('begins anew with another key, and drops what comes late', async () => {
  const { key, rest, asked, item, answer } = start();
  expect([item.loading(), asked]).toEqual([false, []]);
  key.set('coat');
  TestBed.tick();
  expect(item.loading()).toBe(true);
  key.set('shirt');
  TestBed.tick();
  await answer(1, 'shirt');
  // Request 0 is no longer the latest, so its coat must not replace the shirt.
  await answer(0, 'coat');
  expect([item.value(), item.loading()]).toEqual([{ name: 'shirt' }, false]);
  // The key is computed anew but stays "shirt", so the effect doesn't run and nothing is asked.
  rest.set(1);
  TestBed.tick();
  expect(asked).toEqual(['coat', 'shirt']);
  key.set('hat');
  TestBed.tick();
  expect(item.value()).toBeUndefined();
});

it('asks again after a failure, when the network is back, and for whoever signs in', async () => {
  const { viewer, asked, item, answer } = start('coat');
  await answer(0);
  expect([item.value(), item.loading(), !!item.failure()]).toEqual([undefined, false, true]);
  window.dispatchEvent(new Event('online'));
  await answer(1, 'coat');
  // No failure is left by now, so this event asks for nothing.
  window.dispatchEvent(new Event('online'));
  expect(asked).toHaveLength(2);

  // Same key, other viewer: the old value stays until reply 2.
  viewer.set('u1');
  TestBed.tick();
  expect([item.value(), item.failure()]).toEqual([{ name: 'coat' }, undefined]);
  await answer(2, 'coat for 89');
  item.change({ name: 'my coat' });
  expect(item.value()).toEqual({ name: 'my coat' });
});

it('lets a tap wait for what is on its way, and asks again for what was missing', async () => {
  const { asked, item, answer } = start('coat');
  const early = item.needed();
  await answer(0);
  expect([await early, asked.length]).toEqual([undefined, 1]);
  // Nothing is on its way and no value is known, so this sends request 1; the call after it finds
  // the coat and sends none.
  const late = item.needed();
  await answer(1, 'coat');
  expect([await late, await item.needed(), asked.length]).toEqual([{ name: 'coat' }, { name: 'coat' }, 2]);
});
