/*
 * Collects a phone, an SMS code and a password and sends them as a registration whose successful
 * reply carries the signed-in user. Submitting runs through SignInSteps: consent and device id
 * first, then the request, then the chat registration and the way out of the sign-in pages. A
 * refusal ends in a toast and leaves the form as it was typed.
 */
import { Component, inject, viewChild } from '@angular/core';
import { FormGroup, ReactiveFormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { Dialogs } from '../../core/dialogs';
import { OneAtATime } from '../../core/one-at-a-time';
import { Pages } from '../../core/pages';
import { Remembered } from '../../core/remembered';
import { SecurityService } from '../../core/session/security.service';
import { field } from '../../shared/forms/field';
import { PageHeader } from '../../shared/page-header/page-header';
import { CodeField } from './code-field';
import { Consent } from './consent';
import { PasswordField } from './password-field';
import { PhoneField, rememberedPhone } from './phone-field';
import { registration } from './refusals';
import { isNewPassword, isPhone, isSmsCode, NEW_PASSWORD } from './rules';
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
  private readonly steps = inject(SignInSteps);
  protected readonly pages = inject(Pages);
  /**
   * Read only on submit: a required view query throws when it is read before the template has been
   * rendered.
   */
  private readonly consent = viewChild.required(Consent);

  protected readonly myForm = new FormGroup({
    phone: field(rememberedPhone(), '请输入正确的手机号', isPhone),
    verifyCode: field('', '请输入验证码', isSmsCode),
    password: field('', NEW_PASSWORD, isNewPassword),
  });

  private readonly clicktag = new OneAtATime();

  async doUserRegist(): Promise<void> {
    await this.clicktag.run(async () => {
      const { phone, password, verifyCode } = this.myForm.getRawValue();
      const user = await this.steps.signIn(
        () => this.dialogs.covered(() => this.security.doUserRegist(phone, password, verifyCode, '')),
        (refused) => this.dialogs.showToast(registration(refused)),
        this.consent(),
      );
      // Undefined stands for withheld consent, a missing device id and a refusal alike, so none of
      // the steps below runs without a user.
      if (!user) return;
      this.steps.loginTmsrIm();
      // Stored before leave(true) begins with the home tab, so the choice is in place when that
      // page opens.
      this.remembered.remember('isSpotGoods', 'Y');
      await this.steps.leave(true);
      await this.dialogs.showToast('注册成功');
    });
  }
}
