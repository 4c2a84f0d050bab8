/*
 * Checks that search histories stay separate for each user and survive the loss of either storage.
 * Local storage is the real one, while a map plays the key-value store. That map and the `viewer`
 * signal outlive `begin`, so calling it again acts as a restart on the same phone.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { HttpUtil } from '../../core/http-util';
import { StorageHelper } from '../../core/storage-helper';
import { GoodsSearchHistory } from './search-history';

const KEY = 'spot-goods-search-history';
const stored = new Map<string, string>();
const viewer = signal('');

/** Signs somebody in, or out, and waits for what the store has of him. */
async function enter(userId: string): Promise<void> {
  // Written before the signal changes, so that the session and the signal name the same user once
  // effects run.
  sessionStorage.setItem('userAccess', JSON.stringify({ userId }));
  viewer.set(userId);
  // The tick runs the effect that starts `restore`; the timer then lets its chain of promises
  // finish, as the map answers without real delay.
  TestBed.tick();
  await new Promise((done) => setTimeout(done));
}

/** A start of the client. */
function begin(): GoodsSearchHistory {
  const store = {
    getItem: async (key: string) => stored.get(key) ?? null,
    setItem: async (key: string, text: string) => void stored.set(key, text),
    remove: async (key: string) => void stored.delete(key),
  };
  // Without the reset, the injector would return the same history object, and no restart would
  // take place.
  TestBed.resetTestingModule();
  TestBed.configureTestingModule({
    providers: [
      { provide: HttpUtil, useValue: { viewer } },
      { provide: StorageHelper, useValue: store },
    ],
  });
  return TestBed.inject(GoodsSearchHistory);
}

beforeEach(async () => {
  localStorage.clear();
  stored.clear();
  // The signal is shared by the tests, so the user of the previous one has to be signed out.
  await enter('');
});

it('shows everybody his own searches, also to whoever signs in or out meanwhile', async () => {
  const history = begin();
  history.add('裙');
  await enter('u1');
  expect(history.terms()).toEqual([]);
  history.add('衬衫');
  await enter('');
  expect(history.terms()).toEqual(['裙']);
  await enter('u2');
  expect(history.terms()).toEqual([]);
});

it('has them again when local storage was lost, unless they were deleted', async () => {
  await enter('u1');
  begin().add('衬衫');
  // Only the copy in the map is left, and `restore` must bring it back. After `clear` both places
  // are empty, so losing local storage again revives nothing.
  localStorage.clear();
  const history = begin();
  // u1 is still signed in here; switching away and back makes the history load twice, once for
  // each user.
  await enter('u2');
  expect(history.terms()).toEqual([]);
  await enter('u1');
  expect(history.terms()).toEqual(['衬衫']);
  history.clear();
  localStorage.clear();
  await enter('u2');
  await enter('u1');
  expect(history.terms()).toEqual([]);
});

it('gives the store what it lacks, where the client was closed too early', async () => {
  const history = begin();
  await enter('u1');
  history.add('衬衫');
  // Now the copy is missing. The next start finds that local storage differs from it and writes
  // both, which is why the terms survive the later loss of local storage.
  stored.clear();
  begin();
  await enter('u1');
  localStorage.clear();
  begin();
  await enter('u1');
  expect(TestBed.inject(GoodsSearchHistory).terms()).toEqual(['衬衫']);
});

it.each(['local storage', 'the key-value store', 'both'])(
  'hands the history that all users had once to the one who is signed in, from %s',
  async (place) => {
    // "both" passes both conditions, and the old terms must still come out once.
    if (place !== 'the key-value store') localStorage.setItem(KEY, '裙,衬衫');
    if (place !== 'local storage') stored.set(KEY, '裙,衬衫');
    const history = begin();
    // Nobody is signed in, so the old history stays where it is until u1 arrives.
    await enter('');
    expect(history.terms()).toEqual([]);
    await enter('u1');
    history.add('外套');
    expect(history.terms()).toEqual(['裙', '衬衫', '外套']);
    // Once handed over, the bare key is gone from both places, so u2 inherits nothing.
    expect([localStorage.getItem(KEY), stored.has(KEY)]).toEqual([null, false]);
    await enter('u2');
    expect(history.terms()).toEqual([]);
  },
);
