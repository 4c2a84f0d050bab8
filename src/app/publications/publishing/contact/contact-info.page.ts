/*
 * Collects a phone number and a name and answers them to the page that asked. The form starts with
 * the contact handed over, or else with the user's own data, and can be overwritten by hand or
 * from the list of company contacts. Nothing leaves the page until both fields pass their check on
 * saving.
 */
import { Component, effect, inject, input, untracked } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { addCircleOutline } from 'ionicons/icons';
import { handedOver } from '../../../core/handed-over';
import { holdsInput } from '../../../core/unsaved-input';
import { Dialogs } from '../../../core/dialogs';
import { HttpUtil } from '../../../core/http-util';
import { Pages } from '../../../core/pages';
import { field, problemOf } from '../../../shared/forms/field';
import { Forms } from '../../../shared/forms/forms';
import { PageHeader } from '../../../shared/page-header/page-header';

/** Whom to call about a publication: at first the user himself. */
@Component({
  selector: 'app-contact-info',
  imports: [IonContent, IonIcon, PageHeader, Forms],
  template: `
    <app-page-header title="联系信息" backTo="/tabs/my" />
    <ion-content>
      <button type="button" class="card" (click)="goSelectContactsPage()">
        <ion-icon name="add-circle-outline" />使用企业注册填写的联系人
      </button>
      <div class="form" [formGroup]="contact_form">
        <div class="field needed">
          <label for="contact-phone">手机</label>
          <input id="contact-phone" type="tel" formControlName="contactsPhone" maxlength="20" placeholder="请输入" />
        </div>
        <div class="field needed">
          <label for="contact-name">姓名</label>
          <input id="contact-name" formControlName="contactsName" maxlength="20" placeholder="请输入" />
        </div>
      </div>
    </ion-content>
    <div class="dock"><button type="button" class="button full" (click)="savaInfo()">保存信息</button></div>
  `,
  styles: `
    .card {
      display: flex;
      gap: 0.12rem;
      align-items: center;
      width: calc(100% - 2 * var(--edge));
      min-height: 0.88rem;
      color: var(--accent);
    }
    ion-icon {
      font-size: 0.4rem;
    }
  `,
})
export default class ContactInfoPage {
  /** Who is known already: null without. */
  readonly msg = input(undefined, { transform: handedOver<{ name: string | null; tel: string | null }> });

  private readonly pages = inject(Pages);
  private readonly dialogs = inject(Dialogs);
  private readonly http = inject(HttpUtil);

  /**
   * The second argument is the message for a field that fails; savaInfo shows the one that
   * problemOf picks as a toast.
   */
  protected readonly contact_form = new FormGroup({
    contactsPhone: field('', '请输入电话号码!'),
    contactsName: field('', '联系人不能为空!'),
  });

  constructor() {
    addIcons({ addCircleOutline });
    holdsInput(() => this.contact_form.dirty);
    // Runs again when another contact is handed over. begin is untracked so that msg stays the
    // only trigger: a signal read inside it could otherwise reset the form over what the user has
    // typed.
    effect(() => {
      const msg = this.msg();
      untracked(() => this.begin(msg));
    });
  }

  protected async goSelectContactsPage(): Promise<void> {
    const { phone, userName } = await this.pages.ask('/company-demand-publish/select-contacts', {}, 'ContactsCallBack');
    this.show(phone, userName);
    // Setting values from code leaves a form pristine. A contact picked from the list is input as
    // well, so it is marked by hand for holdsInput to notice.
    this.contact_form.markAsDirty();
  }

  protected async savaInfo(): Promise<void> {
    const problem = problemOf(this.contact_form);
    if (problem) return this.dialogs.showToast(problem);
    // The answer uses the names of msg, so it can be handed in again as the known contact.
    const { contactsName: name, contactsPhone: tel } = this.contact_form.getRawValue();
    this.pages.answer('/company-demand-publish/contact-info', { name, tel });
  }

  /**
   * What decides is tel alone. A null tel falls back to the user's own phone and name, even if a
   * name was handed over; an empty tel counts as given and is shown as it is.
   */
  private begin(msg: ReturnType<typeof this.msg>): void {
    const { phone, userName } = this.http.getUserAccess() ?? {};
    if (msg && msg.tel !== null) this.show(msg.tel, msg.name);
    else this.show(phone, userName);
  }

  /**
   * setValue demands a value for both controls, and missing ones become empty strings. The dirty
   * flag is left alone, which is right for begin and why goSelectContactsPage sets it itself.
   */
  private show(phone?: string | null, name?: string | null): void {
    this.contact_form.setValue({ contactsPhone: phone ?? '', contactsName: name ?? '' });
  }
}
