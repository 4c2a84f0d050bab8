/*
 * Draws one button for an album that the parent has loaded, and leaves the work to Enrolling.
 * Signals computed from the album's value decide whether there is a button, which of its two forms
 * it takes and what word it bears. Nothing is set here after a tap: Enrolling changes or reloads
 * the same Loaded, and the button follows.
 */
import { Component, computed, inject, input } from '@angular/core';
import type { ContentAlbum } from '../../../../api/classroom';
import { isSet } from '../../../core/flags';
import type { Loaded } from '../../../shared/loading/loaded';
import { chargeTypeLabel, isCourse } from '../codes';
import { Enrolling } from './enrolling';

/** Enrols in an album, or subscribes to it, and cancels that again: `<app-enroll-button [album]="album" />` */
@Component({
  selector: 'app-enroll-button',
  template: `
    @if (album().value(); as known) {
      @if (isOffered()) {
        @if (isHeld()) {
          <button type="button" class="button" (click)="cancelEnroll(known)">已{{ word() }}</button>
        } @else {
          <button type="button" class="button full" (click)="enroll()">
            {{ word() }}{{ +(known.chargeAmount || 0) ? '￥' + known.chargeAmount : '' }}
          </button>
        }
      }
    }
  `,
  styles: `
    :host {
      flex: none;
    }
    // As high as others, in the colours of a page's main action.
    button.full {
      width: auto;
      height: 0.6rem;
      font-size: 0.26rem;
    }
    button:not(.full) {
      background: var(--card);
    }
  `,
})
export class EnrollButton {
  /**
   * The Loaded itself and not its value, because Enrolling has to change or reload what the page
   * shows.
   */
  readonly album = input.required<Loaded<ContentAlbum>>();
  /** What the bill says; the album's name without it. Null where nothing is known that it could say. */
  readonly chargeDesc = input<string | null>();

  private readonly enrolling = inject(Enrolling);
  /**
   * A charge type without a label gets no button, even if the album is held.
   */
  protected readonly isOffered = computed(() => !!chargeTypeLabel(this.album().value()?.chargeType));
  protected readonly isHeld = computed(() => isSet(this.album().value()?.isSubscribe));
  protected readonly word = computed(() => (isCourse(this.album().value()?.chargeType) ? '报名' : '订阅'));

  protected enroll(): void {
    // Left unset, chargeDesc is undefined and newEnroll's default puts the album's name on the
    // bill. Null doesn't trigger that default, so the bill goes without a description.
    void this.enrolling.enroll(this.album(), this.chargeDesc());
  }

  protected async cancelEnroll(album: ContentAlbum): Promise<void> {
    // Enrolling.enroll asks for the sign-in itself, but cancel doesn't, so it is asked here first.
    if (await this.enrolling.isSignedIn()) await this.enrolling.cancel(album, () => this.album().reload());
  }
}
