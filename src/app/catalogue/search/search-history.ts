import { inject, Injectable } from '@angular/core';
import { Remembered } from '../../core/remembered';

const GOODS = 'spot-goods-search-history';

/** What was searched among the goods on this phone, oldest first. */
@Injectable({ providedIn: 'root' })
export class GoodsSearchHistory {
  private readonly remembered = inject(Remembered);

  /** All terms stand in one text, joined by ",": one that holds a "," comes back as two. */
  terms(): string[] {
    const terms = this.remembered.recall(GOODS)?.split(',') ?? [];
    return terms.filter((term) => term.trim());
  }

  add(term: string): void {
    this.remembered.remember(GOODS, [...new Set([...this.terms(), ...term.split(',')])].join(','));
  }

  clear(): void {
    this.remembered.forget(GOODS);
  }
}
