import { computed, signal } from '@angular/core';
import type { Code } from '../../../../api/call';

/** A class of goods by its name, and the value by which the platform knows it. */
type GoodsClass = [name: string | null | undefined, value: Code | null | undefined];

const ALL = '全部';

/** The classes by which a user narrows his goods. */
export class ClassChoice {
  private readonly classes = signal<[name: string, value: Code][]>([]);
  /** The texts of the bar; there is none without classes. */
  readonly names = computed(() => (this.classes().length ? [ALL, ...this.classes().map(([name]) => name)] : []));
  readonly chosen = signal(ALL);
  /** Null for all. */
  readonly value = computed(() => this.classes().find(([name]) => name === this.chosen())?.[1] ?? null);

  offer(classes: GoodsClass[] | null | undefined): void {
    this.classes.set((classes ?? []).filter((one): one is [string, Code] => !!one[0] && !!one[1]));
  }

  clear(): void {
    this.chosen.set(ALL);
  }
}
