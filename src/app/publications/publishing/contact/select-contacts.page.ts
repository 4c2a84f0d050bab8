/*
 * Lists the contacts of the user's company page by page and answers with the one that is tapped.
 * Loading starts in the constructor and goes on as the end of the list asks for more. A tap moves
 * the mark first and then answers, provided that the contact has a phone number.
 */
import { Component, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { checkmark } from 'ionicons/icons';
import type { DeptContact } from '../../../../api/company';
import { mapped } from '../../../core/api-result';
import { Dialogs } from '../../../core/dialogs';
import { HttpUtil } from '../../../core/http-util';
import { Pages } from '../../../core/pages';
import { ListEnd } from '../../../shared/lists/list-end';
import { PagedList } from '../../../shared/lists/paged-list';
import { PageHeader } from '../../../shared/page-header/page-header';
import { listOf } from '../../../shared/text/json';

/** The people whom the user's company has registered as its contacts. */
@Component({
  selector: 'app-select-contacts',
  imports: [IonContent, IonIcon, ListEnd, PageHeader],
  template: `
    <app-page-header title="选择企业联系信息" backTo="/tabs/my" />
    <ion-content>
      @for (contact of contacts.rows; track $index) {
        <button type="button" class="row" [attr.aria-pressed]="$index === chosen()" (click)="choose($index, contact)">
          <span>
            <b
              >{{ contact.userName }}
              @if (contact.positionName) {
                （ {{ contact.positionName }} ）
              }
            </b>
            <small>{{ contact.phone }}</small>
          </span>
          @if ($index === chosen()) {
            <ion-icon name="checkmark" />
          }
        </button>
      }
      <app-list-end [list]="contacts" empty="企业还没有登记联系人" (next)="contacts.next()" />
    </ion-content>
  `,
  styles: `
    .row {
      grid-template-columns: minmax(0, 1fr) auto;
      min-height: 1.2rem;
    }
    ion-icon {
      color: var(--accent);
      font-size: 0.4rem;
    }
  `,
})
export default class SelectContactsPage {
  private readonly http = inject(HttpUtil);
  private readonly pages = inject(Pages);
  private readonly dialogs = inject(Dialogs);

  /**
   * The first row carries the mark from the start, but that is display only: nothing is answered
   * before a tap.
   */
  protected readonly chosen = signal(0);
  /**
   * Nine contacts a page. The loader gets the page number and size and returns the reply with its
   * list already taken out.
   */
  protected readonly contacts = new PagedList<DeptContact>(
    9,
    async (pageNum, pageSize) => {
      // Without a signed-in user or a company, the id goes out as an empty string.
      const query = { companyId: this.http.getUserAccess()?.companyId ?? '', pageNum, pageSize };
      const reply = await this.http.getData('company/companyinfo/querymycontactsbycompanyid', query);
      return mapped(reply, ({ deptContactList }) => listOf(deptContactList));
    },
    'empty page',
  );

  constructor() {
    addIcons({ checkmark });
    // A constructor cannot wait, so the first page loads on its own.
    void this.contacts.restart();
  }

  protected async choose(index: number, { userName, phone }: DeptContact): Promise<void> {
    // The mark moves even to a contact without a phone; the toast then appears and the page stays
    // open for another choice.
    this.chosen.set(index);
    if (!phone) return this.dialogs.showToast('请先选择联系人');
    // The path is the one that the asking page named, which is how the answer finds it. Only the
    // phone is sure to be there; the contact form turns a missing name into an empty string.
    this.pages.answer('/company-demand-publish/select-contacts', { userName, phone });
  }
}
