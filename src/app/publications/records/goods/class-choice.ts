import { computed, signal } from '@angular/core';
import type { Code } from '../../../../api/call';

/** A class of goods by its name, and the value by which the platform knows it. */
type GoodsClass = [name: string | null | undefined, value: Code | null | undefined];

const ALL = '全部';

/** The classes by which a user narrows his goods, from those that the platform has `offered`. */
export class ClassChoice {
  private readonly classes = computed(() =>
    (this.offered() ?? []).filter((one): one is [string, Code] => !!one[0] && !!one[1]),
  );
  /** The texts of the bar; there is none without classes. */
  readonly names = computed(() => (this.classes().length ? [ALL, ...this.classes().map(([name]) => name)] : []));
  readonly chosen = signal(ALL);
  /** Null for all. */
  readonly value = computed(() => this.classes().find(([name]) => name === this.chosen())?.[1] ?? null);

  constructor(private readonly offered: () => GoodsClass[] | null | undefined) {}

  clear(): void {
    this.chosen.set(ALL);
  }
}
