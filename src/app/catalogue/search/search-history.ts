import { inject, Injectable, linkedSignal } from '@angular/core';
import { HttpUtil } from '../../core/http-util';
import { kept } from '../../core/own-storage';

const GOODS = 'spot-goods-search-history';

/** What this user has searched for among the goods, oldest first. */
@Injectable({ providedIn: 'root' })
export class GoodsSearchHistory {
  readonly terms = linkedSignal({ source: inject(HttpUtil).viewer, computation: () => this.read() });

  add(term: string): void {
    kept.write(GOODS, [...new Set([...this.read(), ...term.split(',')])].join(','));
    this.terms.set(this.read());
  }

  clear(): void {
    kept.remove(GOODS);
    this.terms.set([]);
  }

  /** All terms stand in one text, joined by ",": one that holds a "," comes back as two. */
  private read(): string[] {
    const terms = kept.read(GOODS)?.split(',') ?? [];
    return terms.filter((term) => term.trim());
  }
}
