/*
 * Shows one person of the company for editing, or an empty form for adding one, depending on
 * whether an id is given. The person is looked up in the company's whole list, and an effect
 * copies what is found into the form. Saving checks the form, sends either a change or an
 * addition, and goes back if the user is still on the page. The loaded person decides between the
 * two and also relaxes the checks on phone and code.
 */
import { Component, computed, effect, inject, input, untracked } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import type { InnerUser, InnerUserFields } from '../../../api/user';
import { type ApiResult, failed, succeeded } from '../../core/api-result';
import { Dialogs } from '../../core/dialogs';
import { isSet } from '../../core/flags';
import { HttpUtil } from '../../core/http-util';
import { OneAtATime } from '../../core/one-at-a-time';
import { Pages } from '../../core/pages';
import { reasonOf } from '../../core/reason-of';
import { type Comparison, newcomer } from '../../core/requests/once-only';
import { holdsInput } from '../../core/unsaved-input';
import { field, fillIn, problemOf } from '../../shared/forms/field';
import { Forms } from '../../shared/forms/forms';
import { LoadState } from '../../shared/loading/load-state';
import { loaded } from '../../shared/loading/loaded';
import { PageHeader } from '../../shared/page-header/page-header';
import { CodeField } from '../sign-in/code-field';
import { isPhone, isSmsCode } from '../sign-in/rules';
import { holds, rights, switchRight } from './rights';

/** In ms. */
const LONGEST_SAVE = 60_000;

/** Somebody of the company: who he is and what he may do. A new one agrees by the code that is sent to his phone. */
@Component({
  selector: 'app-inner-user',
  imports: [CodeField, IonContent, LoadState, PageHeader, Forms],
  templateUrl: './inner-user.page.html',
  styles: `
    app-code-field {
      --entry-text: var(--text);

      flex: 1;
      border: 0;
    }
    .card {
      margin-bottom: var(--edge);
    }
    .note {
      padding-bottom: 0.16rem;
    }
    .choice-grid {
      padding: 0;
    }
  `,
})
export default class InnerUserPage {
  /** Without it somebody is added. */
  readonly innerUserId = input<string>();

  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);
  protected readonly working = new OneAtATime();

  /**
   * Follows the id: find is asked for the person it names, and known stays empty until an answer
   * is there.
   */
  protected readonly innerUser = loaded(this.innerUserId, (userId) => this.find(userId));
  protected readonly known = this.innerUser.value;
  /** Somebody who isn't here yet is no new one. */
  protected readonly isOpen = computed(() => !this.innerUserId() || !!this.known());
  /** Why his rights stay as they are, if they do: nobody can lock himself out, or the one who registered the company. */
  protected readonly fixed = computed(() => {
    // The empty object stands in while nobody is loaded, so both fields can be read as undefined
    // instead of throwing.
    const { userId, isOwner } = this.known() ?? {};
    if (userId === this.http.viewer()) return '不能修改自己的权限';
    return isSet(isOwner) ? '不能修改企业创建者的权限' : '';
  });
  protected readonly rights = rights;
  protected readonly holds = holds;
  protected readonly form = new FormGroup({
    userName: field('', '请输入姓名'),
    jobPosition: field(''),
    // Only a new one proves his phone.
    phone: field('', '请输入正确的手机号', (phone) => !!this.known() || isPhone(phone)),
    verifyCode: field('', '请输入验证码', (code) => !!this.known() || isSmsCode(code)),
    judgeId: field(''),
  });

  constructor() {
    // Reads the dirty flag when asked, not now, so it covers typed text as well as rights switched
    // by hand in the code below.
    holdsInput(() => this.form.dirty);
    // Only known is tracked. Filling the form is untracked, so that nothing read there can set off
    // the effect again and write over what the user has typed. Missing values become '', and
    // judgeId is made a string because the control holds one.
    effect(() => {
      const { userName, jobPosition, phone, judgeId } = this.known() ?? {};
      const rest = { jobPosition: jobPosition ?? '', phone: phone ?? '', judgeId: String(judgeId ?? '') };
      untracked(() => fillIn(this.form, { userName: userName ?? '', ...rest }));
    });
  }

  private people(): Promise<ApiResult<InnerUser[]>> {
    const companyId = this.http.getUserAccess()?.companyId ?? '';
    return this.http.getData('user/userinfo/queryinneruser', { userId: this.http.viewer(), companyId });
  }

  private async find(innerUserId: string): Promise<ApiResult<InnerUser>> {
    const people = await this.people();
    if (!people.success) return people;
    // The id comes in as a string, so the user's id is turned into one too: 42 in the list matches
    // '42', which a strict comparison alone would miss.
    const user = people.data.find(({ userId }) => String(userId) === innerUserId);
    return user ? succeeded(user) : failed({ errorMessage: '该用户不属于贵企业' });
  }

  protected switch(code: string): void {
    const { judgeId } = this.form.controls;
    judgeId.setValue(switchRight(judgeId.value, code));
    // Setting a value from code doesn't mark a control as dirty. Without this line a change of
    // rights alone wouldn't count as unsaved input.
    judgeId.markAsDirty();
  }

  protected async save(): Promise<void> {
    const problem = problemOf(this.form);
    // Stops before the request with the first thing to mend as a toast; the form stays as it is.
    if (problem) return this.dialogs.showToast(problem);
    await this.working.run(async () => {
      // Taken before the request, so that afterwards isHere can tell whether the user has moved
      // on. Going back from another page would take him away from it.
      const isHere = this.pages.mark();
      const reply = await this.dialogs.covered(() => this.send(), LONGEST_SAVE);
      void this.dialogs.showToast(reply.success ? '保存成功' : reasonOf(reply));
      // Comes before going back: a form still dirty would be reported as unsaved input on the way
      // out.
      if (reply.success) this.form.markAsPristine();
      if (reply.success && isHere()) await this.pages.back('/internal-users');
    });
  }

  private send(): Promise<ApiResult<unknown>> {
    // The name is taken apart because the two requests carry it under different keys, userNme for
    // a change and userName for an addition. The code is taken out so that a change goes without
    // it.
    const { userName, verifyCode, ...fields } = this.form.getRawValue();
    const userId = this.http.viewer();
    const change = (innerUserId: string) =>
      this.http.getData('user/userinfo/changeinneruserinfo', { userId, innerUserId, userNme: userName, ...fields });
    const innerUserId = this.known()?.userId;
    // Somebody already loaded is changed by a plain request; the comparison below is for additions
    // alone.
    if (innerUserId) return change(innerUserId);
    const added: Comparison<InnerUserFields, InnerUser[], InnerUser> = {
      // Another phone is somebody else's.
      of: `inner user ${fields.phone}`,
      // Each try needs a code of its own.
      says: { userName, ...fields },
      see: () => this.people(),
      // Compares the people now with those before by their userId and accepts only somebody with
      // the phone just sent, so a colleague added by someone else at the same time isn't taken for
      // this one.
      made: ({ phone }, now, before) =>
        newcomer(
          now,
          before,
          (user) => user.userId,
          (user) => user.phone === phone,
        ),
      // Brings a person who is already there up to the present fields with a change, which needs
      // no SMS code.
      corrected: (user) => change(user.userId),
      unseen: null,
    };
    return this.http.doOnce('user/userinfo/addinneruser', { userId, userName, verifyCode, ...fields }, added);
  }
}
