import { effect, inject, Injectable, linkedSignal } from '@angular/core';
import { HttpUtil } from '../../core/http-util';
import { kept, ownKey } from '../../core/own-storage';
import { StorageHelper } from '../../core/storage-helper';

const GOODS = 'spot-goods-search-history';

/** What this user has searched for among the goods, oldest first. The key-value store holds a copy. */
@Injectable({ providedIn: 'root' })
export class GoodsSearchHistory {
  private readonly viewer = inject(HttpUtil).viewer;
  private readonly store = inject(StorageHelper);

  readonly terms = linkedSignal({ source: this.viewer, computation: () => this.read() });

  constructor() {
    effect(() => void this.restore(this.viewer()));
  }

  add(term: string): void {
    this.keep([...this.read(), ...term.split(',')]);
  }

  clear(): void {
    kept.remove(GOODS);
    this.store.remove(ownKey(GOODS)).catch(complain);
    this.terms.set([]);
  }

  /**
   * Gives back what local storage has lost. What lies under the bare name is from the time when all users of a phone had
   * one history: it goes to the first of them who is signed in.
   */
  private async restore(userId: string): Promise<void> {
    const [copy, shared] = await Promise.all([this.copyOf(ownKey(GOODS, userId)), userId && this.copyOf(GOODS)]);
    if (userId !== this.viewer()) return;
    const own = kept.read(GOODS) ?? copy;
    const older = userId && (localStorage.getItem(GOODS) ?? shared);
    // The copy may lack what was noted right before the client was closed.
    if (older || own !== copy) this.keep(termsOf([older, own].join()));
    else if (own) kept.write(GOODS, own);
    this.terms.set(this.read());
    if (!userId) return;
    localStorage.removeItem(GOODS);
    this.store.remove(GOODS).catch(complain);
  }

  private copyOf(key: string): Promise<string | null> {
    return this.store.getItem<string>(key).catch(() => null);
  }

  private keep(terms: string[]): void {
    const text = [...new Set(terms)].join();
    kept.write(GOODS, text);
    this.store.setItem(ownKey(GOODS), text).catch(complain);
    this.terms.set(this.read());
  }

  private read(): string[] {
    return termsOf(kept.read(GOODS));
  }
}

/** All terms stand in one text, joined by ",": one that holds a "," comes back as two. */
const termsOf = (text: string | null): string[] => text?.split(',').filter((term) => term.trim()) ?? [];

/** The next start finds an older history. */
const complain = (error: unknown) => console.warn('The key-value store refused the search history', error);
