import { computed, effect, inject, linkedSignal, type Signal, untracked } from '@angular/core';
import type { ApiResult, Refused } from '../../../core/api-result';
import { Dialogs } from '../../../core/dialogs';
import { reasonOf } from '../../../core/reason-of';
import type { Newcomers } from '../../../core/requests/newcomers';
import { loaded } from '../../../shared/loading/loaded';

/** What a form writes, for a field of its page: something that the platform has already, or something new. */
export class Edited<Stored> {
  private readonly dialogs = inject(Dialogs);
  private filledFrom?: string;

  readonly stored = loaded(
    () => this.given() || undefined,
    (id) => this.ask(id),
    (failure) => this.dialogs.showToast(reasonOf(failure, this.missing)),
  );
  /** Empty until the platform knows it. */
  readonly id = linkedSignal(() => this.given() ?? '');
  /** There is nothing to wait for. */
  readonly isReady = computed(() => !this.given() || !!this.stored.value());

  /** `fill` puts what is stored into the form; `missing` is said where the platform doesn't tell why it can't be had. */
  constructor(
    private readonly given: Signal<string | undefined>,
    private readonly ask: (id: string) => Promise<ApiResult<Stored>>,
    fill: (stored: Stored) => void,
    private readonly missing?: string,
  ) {
    effect(() => {
      const stored = this.stored.value();
      // It is asked for anew when its user signs in again: what he has changed stays.
      if (!stored || this.given() === this.filledFrom) return;
      this.filledFrom = this.given();
      untracked(() => fill(stored));
    });
  }

  /** It is stored: the next save is of the same one, also where its writer was on another page when the answer came. */
  becomes(id: string | undefined): void {
    this.id.update((known) => known || id || '');
  }

  /** After a save. Where the answer doesn't name something new, `find` looks for it. */
  async take<Key extends string>(
    saved: ApiResult<Partial<Record<Key, string>>>,
    key: Key,
    find: () => Promise<ApiResult<Record<Key, string> | false>>,
  ): Promise<void> {
    if (!saved.success) return;
    const { success, data } = this.id() || saved.data[key] ? saved : await find();
    if (success && data) this.becomes(data[key]);
  }

  /**
   * Before it is sent. Something new may be there already, by a try whose answer was lost: then that becomes what is
   * written by now. Where nobody can see whether it is, nothing is to be sent.
   */
  async begin<Row>(made: Newcomers<Row>): Promise<Refused | undefined> {
    if (this.id()) return undefined;
    const earlier = await made.earlier();
    if (!earlier.success) return earlier;
    if (earlier.data) this.becomes(String(made.keyOf(earlier.data)));
    return undefined;
  }

  /** Whether the form may be saved. Tells the user what is wrong with it; one that hasn't arrived is asked for again. */
  maySave(problem: string | undefined): boolean {
    if (this.isReady()) {
      if (problem) void this.dialogs.showToast(problem);
      return !problem;
    }
    const failure = this.stored.failure();
    if (failure) {
      void this.dialogs.showToast(reasonOf(failure, this.missing));
      void this.stored.reload();
    }
    return false;
  }
}
