/*
 * Edits one contact and answers with the whole list, so that the asking page can simply replace
 * its own. `index` tells the two cases apart: it is the given place, or the one just past the end
 * for a new contact. The effect fills the form from that place, `add` writes the form back to it
 * and `dlelte` leaves it out.
 */
import { Component, computed, effect, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import type { DeptContact } from '../../../../api/company';
import { Dialogs } from '../../../core/dialogs';
import { handedOver } from '../../../core/handed-over';
import { OneAtATime } from '../../../core/one-at-a-time';
import { Pages } from '../../../core/pages';
import { holdsInput } from '../../../core/unsaved-input';
import { problemOf } from '../../../shared/forms/field';
import { PageHeader } from '../../../shared/page-header/page-header';
import { FormRows } from '../../../shared/forms/rows/form-rows';
import { contactForm, contactRows, newContact } from './contact';

/** One contact of a list: a new one, or the one at `contactindex`. */
@Component({
  selector: 'app-input-contact',
  imports: [FormRows, IonContent, PageHeader],
  template: `
    <app-page-header [title]="contactindex() ? '修改联系人' : '添加联系人'" backTo="/tabs/my" />
    <ion-content><app-form-rows class="form" [rows]="rows" /></ion-content>
    <div class="dock">
      @if (contactindex()) {
        <button type="button" class="button" (click)="dlelte()">删除</button>
      }
      <button type="button" class="button full" (click)="add()">确定</button>
    </div>
  `,
})
export default class InputContactPage {
  /** The whole list. */
  readonly contactData = input(undefined, { transform: handedOver<DeptContact[]> });
  /**
   * The template tests it for truth, which works for the first contact because it is text: "0" is
   * truthy, the number 0 would not be.
   */
  readonly contactindex = input<string>();

  private readonly pages = inject(Pages);
  private readonly dialogs = inject(Dialogs);
  private readonly deleting = new OneAtATime();

  private readonly contact = contactForm();
  protected readonly rows = contactRows(this.contact);
  private readonly list = computed(() => this.contactData() ?? []);
  /**
   * With three contacts and no index this is 3, where the list holds nothing, so an empty contact
   * is used.
   */
  private readonly index = computed(() => Number(this.contactindex() ?? this.list().length));

  constructor() {
    holdsInput(() => this.contact.dirty);
    // Filling by code leaves the form pristine; only what the user types counts as unsaved.
    effect(() => this.contact.patchValue(this.list()[this.index()] ?? newContact()));
  }

  protected async add(): Promise<void> {
    const problem = problemOf(this.contact);
    if (problem) return this.dialogs.showToast(problem);
    // The old record is the base, so keys without a control, such as `deptWxPath`, survive the
    // change.
    const changed = { ...(this.list()[this.index()] ?? newContact()), ...this.contact.getRawValue() };
    // From A, B, C, index 1 gives A, changed, C, and index 3 gives A, B, C, changed. The list
    // handed over is not altered.
    this.answer([...this.list().slice(0, this.index()), changed, ...this.list().slice(this.index() + 1)]);
  }

  protected dlelte(): void {
    const header = '温馨提示';
    void this.deleting.run(async () => {
      // One contact has to remain, as the page that gets the answer shows the first one in its
      // form.
      if (this.list().length < 2) {
        await this.dialogs.alert({ header, message: '至少保留一位联系人!', short: true, buttons: ['知道了'] });
      } else if (await this.dialogs.confirm({ header, message: '确定删除当前联系人列表吗？', short: true })) {
        this.answer(this.list().filter((_, index) => index !== this.index()));
      }
    });
  }

  private answer(list: DeptContact[]): void {
    this.pages.answer('/company-info/input-contact', list);
  }
}
