import { computed, effect, inject, linkedSignal, type Signal, untracked } from '@angular/core';
import type { InfoItem } from '../../../../api/infomanage';
import { Dialogs } from '../../../core/dialogs';
import { HttpUtil } from '../../../core/http-util';
import { loaded } from '../../../shared/loading/loaded';

/** The publication that a form writes, for a field of its page: one that the platform has already, or a new one. */
export class EditedInfo {
  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  private filledFrom?: string;

  readonly stored = loaded(
    () => this.given() || undefined,
    (infoId) => this.http.getData('infomanage/infomanage/querymyinfodetails', { infoId }),
    () => this.dialogs.toast(this.failure),
  );
  /** Empty until the platform knows the publication. */
  readonly infoId = linkedSignal(() => this.given() ?? '');
  /** There is nothing to wait for. */
  readonly isReady = computed(() => !this.given() || !!this.stored.value());

  /** `fill` puts the stored publication into the form, and `failure` is what the user is told when it can't be had. */
  constructor(
    private readonly given: Signal<string | undefined>,
    fill: (info: InfoItem) => void,
    private readonly failure: string,
  ) {
    effect(() => {
      const info = this.stored.value();
      // It is asked for anew when its user signs in again: what he has changed stays.
      if (!info || info.infoId === this.filledFrom) return;
      this.filledFrom = info.infoId;
      untracked(() => fill(info));
    });
  }

  /** Whether the form may be saved. Tells the user what is wrong with it; one that hasn't arrived is asked for again. */
  maySave(problem: string | undefined): boolean {
    if (this.isReady()) {
      if (problem) void this.dialogs.toast(problem);
      return !problem;
    }
    if (this.stored.failure()) {
      void this.dialogs.toast(this.failure);
      void this.stored.reload();
    }
    return false;
  }
}
