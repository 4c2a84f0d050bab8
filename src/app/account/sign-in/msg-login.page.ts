/*
 * Signs the user in by phone and SMS code, and passes a WeChat account along if one was handed
 * over. The request runs through SignInSteps, which gives back a user or hands the refusal to the
 * page. After a success the phone is remembered and takeIdentity settles which company type the
 * client goes on with, before the page is left. The guard around it all drives the busy state of
 * the form.
 */
import { Component, inject, input, viewChild } from '@angular/core';
import { FormGroup, ReactiveFormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import type { UserAccess } from '../../../api/user';
import { Dialogs } from '../../core/dialogs';
import { isSet } from '../../core/flags';
import { handedOver } from '../../core/handed-over';
import { Identity } from '../../core/identity';
import { OneAtATime } from '../../core/one-at-a-time';
import { type NewWechatAccount, Pages } from '../../core/pages';
import { pause } from '../../core/pause';
import { Remembered } from '../../core/remembered';
import { SecurityService } from '../../core/session/security.service';
import { hasCompany } from '../../core/session/user-access';
import { field } from '../../shared/forms/field';
import { PageHeader } from '../../shared/page-header/page-header';
import { forgetChosenIdentity, isIdentityChosen } from './chosen-identity';
import { CodeField } from './code-field';
import { Consent } from './consent';
import { PhoneField, rememberedPhone } from './phone-field';
import { smsSignIn } from './refusals';
import { isPhone } from './rules';
import { SignInSteps } from './sign-in-steps';

/** After a wrong code. */
const PAUSE = 2000;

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
  private readonly steps = inject(SignInSteps);
  protected readonly pages = inject(Pages);
  /** Missing while a WeChat account is being bound. */
  private readonly consent = viewChild(Consent);

  /**
   * Set when the password page finds a WeChat account without a user. On an ordinary sign-in it
   * stays undefined, and the request then carries no openId.
   */
  readonly wxOpenid = input(undefined, { transform: handedOver<NewWechatAccount> });

  protected readonly todo = new FormGroup({
    phone: field(rememberedPhone(), '请输入正确的手机号', isPhone),
    verifyCode: field('', '请输入验证码'),
  });

  private readonly submits = new OneAtATime();
  protected readonly submited = this.submits.busy;

  async goMsglogin(): Promise<void> {
    await this.submits.run(async () => {
      const { phone, verifyCode } = this.todo.getRawValue();
      const user = await this.steps.signIn(
        () => this.security.loginByVerifyCode(phone, verifyCode, 1, this.wxOpenid()?.openId),
        async (refused) => {
          // The toast isn't awaited, so the pause counts from the refusal and not from the end of
          // the message.
          void this.dialogs.showToast(smsSignIn(refused));
          await pause(PAUSE);
        },
        this.consent(),
      );
      if (!user) return;
      this.remembered.remember('username', phone);
      // Comes before leave, so that the next screen already finds the right identity.
      this.takeIdentity(user);
      this.steps.loginTmsrIm();
      await this.steps.leave();
      await this.dialogs.showToast('登录成功');
    });
  }

  private takeIdentity(user: UserAccess): void {
    const isNew = isSet(user.isNew);
    // Must be read before the next line, which may remove the choice that the line after it asks
    // about.
    const choseIdentity = isIdentityChosen();
    // A known user without a company is the one case in which the mark of the choice stays.
    if (isNew || hasCompany(user)) forgetChosenIdentity();
    // A new user who has just chosen keeps the stored identity untouched: '2' with spot goods 'N'
    // stays just that.
    if (isNew && choseIdentity) return;
    // Resets the identity for a new user who chose nothing, and for a known one without a company
    // even if he did choose. A company of type 1 is remembered as '1' instead, and one without a
    // type changes nothing.
    if (isNew || !hasCompany(user)) this.identity.set('', true);
    else if (user.companyType) this.remembered.remember('tempCompanyType', String(user.companyType));
  }
}
