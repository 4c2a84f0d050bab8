import { Component, inject, viewChild } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { Dialogs } from '../../core/dialogs';
import { Remembered } from '../../core/remembered';
import { SecurityService } from '../../core/session/security.service';
import { PageHeader } from '../../shared/page-header/page-header';
import { CodeField } from './code-field';
import { Consent } from './consent';
import { PasswordField } from './password-field';
import { PhoneField, rememberedPhone } from './phone-field';
import { refusalText, registration } from './refusals';
import { newPasswordRule, phoneRule, smsCodeRule } from './rules';
import { SignInSteps } from './sign-in-steps';

/** A new account for a phone. Its user is signed in at once. */
@Component({
  selector: 'app-phone-register',
  templateUrl: './phone-register.page.html',
  styleUrl: './sign-in.scss',
  imports: [ReactiveFormsModule, IonContent, PageHeader, PhoneField, CodeField, PasswordField, Consent],
})
export default class PhoneRegisterPage {
  private readonly security = inject(SecurityService);
  private readonly remembered = inject(Remembered);
  private readonly dialogs = inject(Dialogs);
  readonly steps = inject(SignInSteps);
  private readonly consent = viewChild.required(Consent);

  readonly myForm = new FormGroup({
    phone: new FormControl(rememberedPhone(), { nonNullable: true, validators: phoneRule }),
    verifyCode: new FormControl('', { nonNullable: true, validators: smsCodeRule }),
    password: new FormControl('', { nonNullable: true, validators: newPasswordRule }),
  });

  /** A registration is under way or done. */
  clicktag = false;

  async doUserRegist() {
    if (this.clicktag || !this.consent().given()) return;
    this.clicktag = true;
    const { phone, password, verifyCode } = this.myForm.getRawValue();
    const reply =
      (await this.steps.getTerminalId()) && (await this.security.doUserRegist(phone, password, verifyCode, ''));
    // Until the page has gone, when all went well.
    this.clicktag = reply && reply.success;
    if (!reply) return;
    if (!reply.success) return this.dialogs.toast(refusalText(registration, reply.data));
    this.steps.loginTmsrIm();
    this.remembered.remember('isSpotGoods', 'Y');
    this.steps.goHome();
    void this.dialogs.toast('注册成功');
  }
}
