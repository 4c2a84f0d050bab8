/*
 * Draws what follows the body: the contact section when the record carries a phone number, and a
 * short list of other publications when infoList has entries. Without them a section is left out
 * together with its heading. Taps go up as outputs, with the number or the chosen record, and the
 * page decides what comes of them.
 */
import { Component, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { callOutline } from 'ionicons/icons';
import type { InfoItem } from '../../../../api/infomanage';
import { BriefRow } from '../../../shared/publications/brief-row';

/** Below a publication: whom to call, and what its company has published lately. */
@Component({
  selector: 'app-publication-end',
  imports: [BriefRow, IonIcon],
  template: `
    @let publication = info();
    @if (publication.contactPhone; as phone) {
      <section>
        <h2>联系方式 <small>CONTACT</small></h2>
        <p>联系人：{{ publication.contactName }}</p>
        <button type="button" class="phone" (click)="phoneClick.emit(phone)">
          联系电话：<ion-icon name="call-outline" />{{ phone }}
        </button>
      </section>
    }
    @if (publication.infoList?.length) {
      <section class="latest">
        <h2>最近发布 <small>RELEASE</small></h2>
        @for (other of publication.infoList!.slice(0, 5); track other.infoId) {
          <button appBriefRow [info]="other" (click)="open.emit(other)"></button>
        }
      </section>
    }
  `,
  styleUrls: ['./detail.scss'],
  styles: `
    .phone {
      min-height: 0.8rem;
      line-height: 1.6;
      text-align: left;
    }
    ion-icon {
      margin-right: 0.08rem;
      color: var(--accent);
      vertical-align: middle;
    }
    .latest {
      padding-right: 0;
      padding-bottom: 0;
      padding-left: 0;
    }
    .latest h2 {
      margin-left: var(--edge);
    }
  `,
})
export class PublicationEnd {
  readonly info = input.required<InfoItem>();
  /**
   * Carries the number just as the record has it; the reader hasn't been asked to confirm anything
   * yet.
   */
  readonly phoneClick = output<string>();
  /**
   * One of the first five in infoList, the only ones drawn: of eight, the last three can't be
   * reached from here.
   */
  readonly open = output<InfoItem>();

  constructor() {
    addIcons({ callOutline });
  }
}
