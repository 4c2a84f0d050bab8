import { computed, effect, inject, linkedSignal, type Signal, untracked } from '@angular/core';
import { type ApiResult, mapped } from '../../../core/api-result';
import { Dialogs } from '../../../core/dialogs';
import { reasonOf } from '../../../core/reason-of';
import { type Comparison, newcomer } from '../../../core/requests/once-only';
import { Begun } from '../../../shared/forms/begun';
import { loaded } from '../../../shared/loading/loaded';

/** Of publications, albums and programs alike. */
const DRAFT = '1';

interface Save<Id extends string> {
  /** What the fields are called by which it is known, in what is sent as in what the platform has. */
  keys: { id: Id; name: string; state: string };
  /** The call, and what is in the form. */
  says: unknown;
  /** It goes to the platform's reviewers, or to its readers. */
  isCheck: boolean;
  /** The latest of the same kind. */
  latest(): Promise<ApiResult<object[]>>;
  /** Saves it under the id that an earlier try has got. */
  again(id: string): Promise<ApiResult<unknown>>;
}

const read = (row: object, key: string): string => String((row as Record<string, unknown>)[key] ?? '').trim();

/** What a form writes, for a field of its page: something that the platform has already, or something new. */
export class Edited<Stored> {
  private readonly dialogs = inject(Dialogs);
  private filledFrom?: string;

  private readonly begun = new Begun();
  /** What there is to begin with. */
  private readonly known = computed(() => this.given() || this.begun.id);

  readonly stored = loaded(
    () => this.known() || undefined,
    (id) => this.ask(id),
    (failure) => this.dialogs.showToast(reasonOf(failure, this.missing)),
  );
  /** Stands for what is written: another publication on the same page is another one. */
  private readonly writing = computed(() => ({ of: this.known() }));
  /** Empty until the platform knows it. */
  readonly id = linkedSignal(() => this.known() ?? '');
  /** As the platform had it last: somebody else may have published it since the form was filled. */
  readonly latest = linkedSignal(() => this.stored.value());
  /** There is nothing to wait for. */
  readonly isReady = computed(() => !this.known() || !!this.stored.value());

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
      if (!stored || this.known() === this.filledFrom) return;
      this.filledFrom = this.known();
      untracked(() => fill(stored));
    });
  }

  /**
   * It is stored: the next save is of the same one, also where its writer was on another page when the answer came. Once it
   * `isHandedIn`, whoever comes back to the form for something new writes the next one.
   */
  becomes(id: string | undefined, isHandedIn: boolean): void {
    this.id.update((known) => known || id || '');
    if (!this.given()) this.begun.becomes(isHandedIn ? '' : this.id());
  }

  /**
   * For `doOnce`: tells what has come of saving it. Something new is known by its name among the latest; what the platform
   * has already can be saved once more, and tells by its state that it went out.
   */
  saving<Id extends string>({ keys, ...save }: Save<Id>): Comparison<object, object[], Record<Id, string>> {
    const id = this.id();
    const { name, state } = keys;
    const known = [DRAFT, read(this.latest() ?? {}, state)];
    const keyOf = (row: object) => read(row, keys.id);
    const isHandedIn = (row: object, [before]: object[]) =>
      save.isCheck && ![DRAFT, read(before, state)].includes(read(row, state));
    return {
      of: this.writing(),
      says: save.says,
      see: async () => {
        if (!id) return save.latest();
        const stored = await this.ask(id);
        if (stored.success) this.latest.set(stored.data);
        return mapped(stored, (one) => [one as object]);
      },
      // Saving it takes it from its readers, which whoever has opened a draft doesn't mean.
      unless: ([now]) => (id && !known.includes(read(now, state)) ? '该信息的状态已更新，请核对后继续' : undefined),
      made: (sent, now, before) => {
        const one = id
          ? now.find((row) => isHandedIn(row, before))
          : newcomer(now, before, keyOf, (row) => read(row, name) === read(sent, name));
        return one ? ({ [keys.id]: id || keyOf(one) } as Record<Id, string>) : false;
      },
      corrected: (made) => save.again(made[keys.id]),
      ...(!id && { needs: keys.id, unseen: null }),
    };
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
