import { Component, inject, viewChild } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { Dialogs } from '../../core/dialogs';
import { Identity } from '../../core/identity';
import { Remembered } from '../../core/remembered';
import { SecurityService } from '../../core/session/security.service';
import type { UserAccess } from '../../../api/user';
import { hasCompany } from '../../core/session/user-access';
import { PageHeader } from '../../shared/page-header/page-header';
import { CodeField } from './code-field';
import { Consent } from './consent';
import { PhoneField, rememberedPhone } from './phone-field';
import { refusalText, smsSignIn } from './refusals';
import { phoneRule } from './rules';
import { SignInSteps } from './sign-in-steps';

/** Signing in by a code sent to the phone. With a WeChat account that no user has yet, this also binds the two. */
@Component({
  selector: 'app-msg-login',
  templateUrl: './msg-login.page.html',
  styleUrl: './sign-in.scss',
  imports: [ReactiveFormsModule, IonContent, PageHeader, PhoneField, CodeField, Consent],
})
export default class MsgLoginPage {
  private readonly security = inject(SecurityService);
  private readonly identity = inject(Identity);
  private readonly remembered = inject(Remembered);
  private readonly dialogs = inject(Dialogs);
  readonly steps = inject(SignInSteps);
  /** Missing while a WeChat account is being bound. */
  private readonly consent = viewChild(Consent);

  readonly todo = new FormGroup({
    phone: new FormControl(rememberedPhone(), { nonNullable: true, validators: phoneRule }),
    verifyCode: new FormControl('', { nonNullable: true, validators: Validators.required }),
  });

  readonly wxOpenid = inject(ActivatedRoute).snapshot.queryParamMap.get('wxOpenid') || null;
  submited = false;

  async goMsglogin() {
    if (this.submited || this.consent()?.given() === false) return;
    this.submited = true;
    if (!(await this.steps.getTerminalId())) return void (this.submited = false);
    const { phone, verifyCode } = this.todo.getRawValue();
    const { success, data } = await this.security.loginByVerifyCode(phone, verifyCode, 1, this.wxOpenid ?? undefined);
    setTimeout(() => (this.submited = false), 2000);
    if (!success) return this.dialogs.toast(refusalText(smsSignIn, data));
    this.remembered.remember('username', phone);
    this.takeIdentity(data);
    this.steps.goBack();
    this.steps.loginTmsrIm();
    void this.dialogs.toast('登录成功');
  }

  /** New users keep the identity that they chose just before. */
  private takeIdentity(user: UserAccess) {
    const choseIdentity = sessionStorage.getItem('comeFromChoiceIdentityPage') === '1';
    if (choseIdentity && (user.isNew || hasCompany(user))) sessionStorage.removeItem('comeFromChoiceIdentityPage');
    if (user.isNew && choseIdentity) return;
    if (user.isNew || !hasCompany(user)) this.identity.set('', true);
    else if (user.companyType) this.remembered.remember('tempCompanyType', String(user.companyType));
  }
}
