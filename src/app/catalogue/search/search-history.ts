import { inject, Injectable, signal } from '@angular/core';
import { Remembered } from '../../core/remembered';

const GOODS = 'spot-goods-search-history';

/** What was searched among the goods on this phone, oldest first. */
@Injectable({ providedIn: 'root' })
export class GoodsSearchHistory {
  private readonly remembered = inject(Remembered);

  readonly terms = signal(this.read());

  add(term: string): void {
    this.remembered.remember(GOODS, [...new Set([...this.read(), ...term.split(',')])].join(','));
    this.terms.set(this.read());
  }

  clear(): void {
    void this.remembered.forget(GOODS);
    this.terms.set([]);
  }

  /** All terms stand in one text, joined by ",": one that holds a "," comes back as two. */
  private read(): string[] {
    const terms = this.remembered.recall(GOODS)?.split(',') ?? [];
    return terms.filter((term) => term.trim());
  }
}
