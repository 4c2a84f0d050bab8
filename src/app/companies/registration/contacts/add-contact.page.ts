/*
 * Gathers the contacts of a company and answers with them, together with two phone numbers. Data
 * handed over goes through `take` into the list, the form of the first contact and the numbers.
 * New or changed contacts come from the input page, whose answer replaces the whole list. What is
 * typed into the first contact stays in its form and not in `list`, so everything that leaves this
 * page goes through `contacts`, which joins the two.
 */
import { Component, effect, inject, input, signal } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { addCircleOutline, chevronForward } from 'ionicons/icons';
import type { DeptContact } from '../../../../api/company';
import { Dialogs } from '../../../core/dialogs';
import { handedOver } from '../../../core/handed-over';
import { HttpUtil } from '../../../core/http-util';
import { OneAtATime } from '../../../core/one-at-a-time';
import { Pages } from '../../../core/pages';
import type { KnownContacts } from '../../../core/picked';
import { holdsInput } from '../../../core/unsaved-input';
import { field, problemOf } from '../../../shared/forms/field';
import { PageHeader } from '../../../shared/page-header/page-header';
import { FormRows } from '../../../shared/forms/rows/form-rows';
import { typed } from '../../../shared/forms/rows/row';
import { contactForm, contactRows, newContact } from './contact';

/**
 * With four contacts `add` still opens the input page; with five it shows the alert.
 */
const MOST_CONTACTS = 5;

/** Whom to speak to in a company: a single contact to be typed here, or a list of up to five. */
@Component({
  selector: 'app-add-contact',
  imports: [FormRows, IonContent, IonIcon, PageHeader],
  templateUrl: './add-contact.page.html',
  styleUrl: './add-contact.page.scss',
})
export default class AddContactPage {
  readonly addContactData = input(undefined, { transform: handedOver<KnownContacts> });
  readonly contactTitle = input<string>();

  private readonly pages = inject(Pages);
  private readonly dialogs = inject(Dialogs);
  private readonly http = inject(HttpUtil);
  private readonly telling = new OneAtATime();

  protected readonly list = signal<DeptContact[]>([]);
  protected readonly isList = signal(false);
  /** The first contact: it has to be whole before others are added. */
  private readonly first = contactForm();
  protected readonly firstRows = contactRows(this.first);
  private readonly numbers = new FormGroup({ tel: field(''), telTwo: field('') });
  protected readonly numberRows = [
    typed('公司固话(选填)', this.numbers.controls.tel, 20),
    typed('公司手机(选填)', this.numbers.controls.telTwo, 20, { mobile: true }),
  ];
  /**
   * There is no field for it on this page: it is kept from the data handed over and given back
   * with the answer.
   */
  private weixinPath?: string | null;
  /** Another page has changed the list. */
  private isChanged = false;

  constructor() {
    addIcons({ addCircleOutline, chevronForward });
    // `isChanged` is needed beside the two forms because an answer from the input page is patched
    // in by code, and that does not make a form dirty.
    holdsInput(() => this.isChanged || this.first.dirty || this.numbers.dirty);
    // Without data `take` gets an empty object and starts with one new contact.
    effect(() => this.take(this.addContactData() ?? {}));
  }

  protected async add(): Promise<void> {
    // Only the first contact is checked here; the input page checks a contact before it answers.
    const isWhole = problemOf(this.first) === undefined;
    // Without an index the input page appends.
    if (isWhole && this.list().length < MOST_CONTACTS) return this.modify();
    const message = isWhole ? `最多添加${MOST_CONTACTS}位联系人!` : '填完现有联系人列表才可以添加更多!';
    const alert = { header: '温馨提示', message, short: true, buttons: ['我知道了'] };
    await this.telling.run(() => this.dialogs.alert(alert));
  }

  /** Has the contact in this place of the list changed, or a new one added. */
  protected async modify(contactindex?: number): Promise<void> {
    // Sends `contacts()` and not `list()`: the answer overwrites the form of the first contact, so
    // typing that was not sent along would be lost.
    const query = { contactData: this.contacts(), contactindex };
    this.show(await this.pages.ask('/company-info/input-contact', query, 'inputContactCallback'));
    // Holds even if the answer has a single contact, whereas `take` asks for more than one.
    this.isList.set(true);
    this.isChanged = true;
  }

  protected async saveStudioRegDraft(): Promise<void> {
    const problem = problemOf(this.first);
    if (problem) return this.dialogs.showToast(problem);
    const { tel, telTwo } = this.numbers.getRawValue();
    // Empty texts leave as null.
    this.pages.answer('/company-info/add-contact', {
      contactData: this.contacts(),
      weixinPath: this.weixinPath || null,
      tel: tel || null,
      telTwo: telTwo || null,
    });
  }

  private take({ deptContactList, tel, telTwo, weixinPath }: KnownContacts): void {
    // A missing or empty list becomes one contact with the user's own phone, so that `show` finds
    // a first contact.
    const known = deptContactList?.length ? deptContactList : [newContact(this.http.getUserAccess()?.phone)];
    this.show(known);
    this.isList.set(known.length > 1);
    this.numbers.setValue({ tel: tel ?? '', telTwo: telTwo ?? '' });
    this.weixinPath = weixinPath;
  }

  private show(contacts: DeptContact[]): void {
    this.list.set(contacts);
    // `patchValue` skips keys without a control, such as `deptWxNumber`; these stay in `list`.
    this.first.patchValue(contacts[0]);
  }

  private contacts(): DeptContact[] {
    const [first, ...others] = this.list();
    // The form comes second so that its three values win, while the other keys of the first
    // contact are kept from the list.
    return [{ ...first, ...this.first.getRawValue() }, ...others];
  }
}
