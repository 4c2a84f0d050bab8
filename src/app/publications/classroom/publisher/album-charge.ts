/*
 * Shows the label of an album's charge type, its price and the text about its holders, all derived
 * from the one album passed in. A missing or zero amount shows no price. For a course the holders
 * are a button that opens the list of the enrolled; otherwise they are plain text.
 */
import { booleanAttribute, Component, computed, inject, input } from '@angular/core';
import type { ContentAlbum } from '../../../../api/classroom';
import { Pages } from '../../../core/pages';
import { chargeTypeLabel, isCourse } from '../codes';
import { holdersText } from '../holders-text';

/** What an album costs, and how many have it: those who have enrolled in a course can be looked up. */
@Component({
  selector: 'app-album-charge',
  template: `
    <span>
      {{ label() }}
      @if (+(album().chargeAmount || 0)) {
        <b>￥{{ album().chargeAmount }}</b>
      }
    </span>
    @if (withHolders() && holders()) {
      @if (isCourse()) {
        <button type="button" (click)="goMorePage()">{{ holders() }}</button>
      } @else {
        <span>{{ holders() }}</span>
      }
    }
  `,
  styles: `
    :host {
      display: contents;
    }
    b {
      color: var(--accent);
    }
    button {
      margin: -0.2rem 0;
      padding: 0.2rem 0;
      color: var(--link);
    }
  `,
})
export class AlbumCharge {
  readonly album = input.required<ContentAlbum>();
  /**
   * Shown unless told otherwise; the transform lets a template write it as a bare attribute.
   */
  readonly withHolders = input(true, { transform: booleanAttribute });

  private readonly pages = inject(Pages);
  protected readonly label = computed(() => chargeTypeLabel(this.album().chargeType));
  /**
   * The call inside reaches the imported function, not this field of the same name.
   */
  protected readonly isCourse = computed(() => isCourse(this.album().chargeType));
  protected readonly holders = computed(() => holdersText(this.album()));

  protected goMorePage(): void {
    // The album's id travels as sellerInfoId, the name of the input that EnrollListPage reads.
    void this.pages.open('/infomodule/EnrollListPage', { sellerInfoId: this.album().albumId });
  }
}
