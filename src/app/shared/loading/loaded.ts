import { computed, DestroyRef, effect, inject, type Signal, signal, untracked } from '@angular/core';
import { type ApiResult, failed, type Refused } from '../../core/api-result';
import { HttpUtil } from '../../core/http-util';
import { onShownAgain } from './shown-again';

/** A single record of the platform, on its way or here. */
export interface Loaded<T> {
  /** Stays while it is asked for again. */
  readonly value: Signal<T | undefined>;
  readonly loading: Signal<boolean>;
  /** Why it couldn't be had; undefined otherwise. */
  readonly failure: Signal<Refused | undefined>;
  /** Asks again, for what may have changed since. */
  reload(): Promise<void>;
  /**
   * For a tap that can't do without it: waits for what is on its way, and asks again for what couldn't be had. Undefined
   * where it still can't.
   */
  needed(): Promise<T | undefined>;
  /** Changes what is known of it, after the user has changed it himself. */
  change(change: Partial<T>): void;
}

/**
 * Loads a record by its key, for a field of a component:
 * `readonly item = loaded(this.itemId, (itemId) => this.http.getData('product/…', { itemId }))`
 *
 * A new key begins anew: the toolkit keeps one page for each path, and shows it again with another query. Somebody else
 * at the phone gets his own answer, prices included, and what the network kept away comes once it is back or the page is
 * shown again. Late replies are dropped. Nothing is asked for without a key.
 */
export function loaded<Key, T>(
  key: () => Key | undefined,
  ask: (key: Key) => Promise<ApiResult<T>>,
  onFailure?: (failure: Refused) => unknown,
): Loaded<T> {
  const value = signal<T | undefined>(undefined);
  const loading = signal(false);
  const failure = signal<Refused | undefined>(undefined);
  // What the key is read from may change without it.
  const wanted = computed(key);
  let latest: object | undefined;
  let running: Promise<void> | undefined;

  const load = (): Promise<void> => (running = receive());
  const receive = async (): Promise<void> => {
    const current = wanted();
    const request = (latest = {});
    failure.set(undefined);
    loading.set(current !== undefined);
    if (current === undefined) return;
    const result = await ask(current).catch((error: unknown) => (console.error(error), failed()));
    if (request !== latest) return;
    loading.set(false);
    if (result.success) return value.set(result.data);
    failure.set(result);
    onFailure?.(result);
  };

  const { viewer } = inject(HttpUtil);
  let shown: Key | undefined;
  effect(() => {
    viewer();
    const current = wanted();
    untracked(() => {
      if (current !== shown) value.set(undefined);
      shown = current;
      void load();
    });
  });
  const again = () => failure() && void load();
  window.addEventListener('online', again);
  onShownAgain(again);
  inject(DestroyRef).onDestroy(() => {
    latest = undefined;
    window.removeEventListener('online', again);
  });

  return {
    value: value.asReadonly(),
    loading: loading.asReadonly(),
    failure: failure.asReadonly(),
    reload: load,
    needed: async () => {
      if (loading()) await running;
      else if (value() === undefined) await load();
      return value();
    },
    change: (change) => value.update((known) => known && { ...known, ...change }),
  };
}

/** A record with others beside it: whoever tries again where it is missing gets all that is. For `<app-load-state>`. */
export const together = <T>(main: Loaded<T>, ...others: Loaded<unknown>[]): Loaded<T> => ({
  ...main,
  reload: async () => {
    for (const other of others) if (other.failure()) void other.reload();
    await main.reload();
  },
});
