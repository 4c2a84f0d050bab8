/*
 * Draws one company's row in an audience list and decides what a tap on it does. The input `row`
 * has one of two shapes, told apart by whether it carries an `enrollId`; the phone number, the
 * tappable picture and the way to reach the company follow from that test. Taps on the row and on
 * its number both end in `reach`, which hands enrolments and readers to different methods of
 * `ContactAccess`. The host listens for clicks as well, so the inner buttons with a purpose of
 * their own stop the event.
 */
import { booleanAttribute, Component, computed, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { callOutline } from 'ionicons/icons';
import type { EnrolledUser, InfoBrowseUser } from '../../../../api/own-publications';
import { HttpUtil } from '../../../core/http-util';
import { CompanyProfile } from '../../../shared/companies/company-profile';
import { ResizeImgFullDirective } from '../../../shared/media/resize-img-full.directive';
import { ShortDatePipe } from '../../../shared/text/pipes';
import { publisherLabel } from '../../feed/detail/sharing';
import { ContactAccess } from './contact-access';

/**
 * Somebody who has enrolled, or who has looked at a publication. A tap opens what he has enrolled with, or calls him; on
 * a reader's picture it opens his company's page.
 */
@Component({
  selector: 'app-counterpart-row',
  imports: [IonIcon, ResizeImgFullDirective, ShortDatePipe],
  template: `
    @let one = row();
    @if (!picture()) {
      <span class="pic round"><img src="assets/icon/tmsr_logo.png" alt="" /></span>
    } @else if (reader()) {
      <button
        type="button"
        class="pic round"
        [attr.aria-label]="one.companyName + '主页'"
        (click)="onSlideClick($event)"
      >
        <img [resizeImgFull]="picture()" alt="" />
      </button>
    } @else {
      <span class="pic round"><img [resizeImgFull]="picture()" alt="" /></span>
    }
    <button type="button" class="name">
      <b>{{ one.companyName }}</b>
      <small
        ><span class="tag">{{ label() }}</span
        >{{ one.modifyDate | shortDateConversion }}</small
      >
    </button>
    @if (phone(); as phone) {
      <button type="button" class="phone" (click)="call($event)"><ion-icon name="call-outline" />{{ phone }}</button>
    }
  `,
  styles: `
    .name {
      min-width: 0;
      text-align: left;
    }
    .phone {
      display: flex;
      gap: 0.08rem;
      align-items: center;
      min-height: 0.8rem;
      color: var(--ink-2);
      font-size: var(--text-note);
    }
    ion-icon {
      color: var(--accent);
      font-size: 0.32rem;
    }
  `,
  host: { class: 'row', '(click)': 'open()' },
})
export class CounterpartRow {
  readonly row = input.required<EnrolledUser | InfoBrowseUser>();
  /**
   * Matters for readers alone: `reach` passes its opposite to `contact` and doesn't look at it for
   * enrolments.
   */
  readonly dialsAtOnce = input(false, { transform: booleanAttribute });

  private readonly http = inject(HttpUtil);
  private readonly access = inject(ContactAccess);
  private readonly profile = inject(CompanyProfile);

  /**
   * Undefined for an enrolment, so that it also tells the template whether the picture is a
   * button.
   */
  protected readonly reader = computed(() => readerIn(this.row()));
  /**
   * With `||` an empty logo counts as none, and a reader's photo is tried next. An enrolment
   * without a logo gets the template's placeholder.
   */
  protected readonly picture = computed(() => this.row().companyLogo || this.reader()?.userPhoto);
  protected readonly phone = computed(() => {
    const row = this.row();
    return 'enrollId' in row ? row.contactPhone : row.phone;
  });
  protected readonly label = computed(() => publisherLabel(this.row().companyType, '游客'));

  constructor() {
    addIcons({ callOutline });
  }

  protected open(): void {
    this.reach('detail');
  }

  /**
   * If the event went on to the host, `open` would run too and one tap would reach out twice.
   */
  protected call(tap: Event): void {
    tap.stopPropagation();
    this.reach('phone');
  }

  /**
   * The tap is stopped before the login check, so that a refusal there doesn't open the row
   * instead.
   */
  protected onSlideClick(tap: Event): void {
    tap.stopPropagation();
    if (this.http.loginAlert()) void this.profile.open(this.row());
  }

  private reach(mode: 'detail' | 'phone'): void {
    const row = this.row();
    if ('enrollId' in row) void this.access.hasGoDetails(row, mode);
    else void this.access.contact(row, !this.dialsAtOnce());
  }
}

const readerIn = (row: EnrolledUser | InfoBrowseUser) => ('enrollId' in row ? undefined : row);
