/*
 * Draws the contacts of one company from data that is passed in; nothing is requested here. The
 * two inputs feed computed lists of label and value pairs, shown as company rows, then the QR code
 * if there is one, then the people. If all three are empty, a notice takes their place. Rows are
 * tracked by index because labels such as 职位 can occur more than once.
 */
import { Component, computed, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import type { CompanyContacts } from '../../../../api/company-profiles';
import { handedOver } from '../../../core/handed-over';
import { ResizeImgFullDirective } from '../../../shared/media/resize-img-full.directive';
import { PageHeader } from '../../../shared/page-header/page-header';
import { NoMsgModule } from '../../../shared/widgets/no-msg';
import { contactRows, peopleRows } from './contact-rows';

/** How to reach a company, as the platform has told the page before. */
@Component({
  selector: 'app-contact-information',
  imports: [IonContent, NoMsgModule, PageHeader, ResizeImgFullDirective],
  template: `
    <app-page-header title="联系信息" />
    <ion-content>
      <dl class="form">
        @for (row of rows(); track $index) {
          <div class="field">
            <dt>{{ row[0] }}</dt>
            <dd>{{ row[1] }}</dd>
          </div>
        }
        @if (contacts().weixinPath; as code) {
          <div class="code">
            <dt>官方微信公众号二维码</dt>
            <dd><img [resizeImgFull]="code" [isResize]="false" alt="二维码" /></dd>
          </div>
        }
        @for (row of people(); track $index) {
          <div class="field">
            <dt>{{ row[0] }}</dt>
            <dd>{{ row[1] }}</dd>
          </div>
        }
      </dl>
      @if (!rows().length && !people().length && !contacts().weixinPath) {
        <app-no-msg><p>暂无联系信息</p></app-no-msg>
      }
    </ion-content>
  `,
  styles: `
    dl {
      margin-bottom: 0;
    }
    dt {
      flex: none;
      width: 1.9rem;
      color: var(--ink-3);
    }
    dd {
      min-width: 0;
      margin: 0;
      padding: 0.16rem 0;
      overflow-wrap: anywhere;
      user-select: text;
    }
    .code {
      padding: 0.24rem var(--edge) 0.24rem 0;
      border-bottom: 1px solid var(--line);
    }
    .code dt {
      width: auto;
    }
    img {
      width: 100%;
      height: auto;
      aspect-ratio: auto 1;
    }
  `,
})
export default class ContactInformationPage {
  /**
   * ContactUnlock passes the platform's answer along under this name when it opens the page, so
   * renaming the input means changing the query there too.
   */
  readonly contactsData = input(undefined, { transform: handedOver<Partial<CompanyContacts>> });
  readonly companyType = input<string>();

  /**
   * The empty object lets the template and both row builders read fields without a null check.
   */
  protected readonly contacts = computed(() => this.contactsData() ?? {});
  protected readonly rows = computed(() => contactRows(this.contacts(), this.companyType()));
  /**
   * Numbers follow the place in the list, not the rows shown: if the second of three people has no
   * phone, the labels are 联系人1 and 联系人3.
   */
  protected readonly people = computed(() => peopleRows(this.contacts()));
}
