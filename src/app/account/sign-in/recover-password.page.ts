/*
 * Sets a new password by SMS code and takes the successful reply as a sign-in. The form is filled
 * with the last phone typed, or with the phone of the signed-in user once the page is entered.
 * After the request the user's company decides where to go: home when the home tab has to change,
 * otherwise back to the screen that asked. SignInSteps does the checks before the request and the
 * leaving after it.
 */
import { Component, inject } from '@angular/core';
import { FormGroup, ReactiveFormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { VerifyCodeType } from '../../../api/session';
import type { UserAccess } from '../../../api/user';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { Identity, showsSpotGoods } from '../../core/identity';
import { OneAtATime } from '../../core/one-at-a-time';
import { Remembered } from '../../core/remembered';
import { SecurityService } from '../../core/session/security.service';
import { hasCompany } from '../../core/session/user-access';
import { field } from '../../shared/forms/field';
import { PageHeader } from '../../shared/page-header/page-header';
import { CodeField } from './code-field';
import { PasswordField } from './password-field';
import { PhoneField, rememberedPhone } from './phone-field';
import { passwordRecovery } from './refusals';
import { isNewPassword, isPhone, isSmsCode, NEW_PASSWORD } from './rules';
import { SignInSteps } from './sign-in-steps';

/** A new password for a phone, whose user is then signed in. Signed-in users change their password here too. */
@Component({
  selector: 'app-recover-password',
  templateUrl: './recover-password.page.html',
  styleUrl: './sign-in.scss',
  imports: [ReactiveFormsModule, IonContent, PageHeader, PhoneField, CodeField, PasswordField],
})
export default class RecoverPasswordPage {
  private readonly security = inject(SecurityService);
  private readonly http = inject(HttpUtil);
  private readonly identity = inject(Identity);
  private readonly remembered = inject(Remembered);
  private readonly dialogs = inject(Dialogs);
  private readonly steps = inject(SignInSteps);

  protected readonly myForm = new FormGroup({
    phone: field(rememberedPhone(), '请输入正确的手机号', isPhone),
    verifyCode: field('', '请输入验证码', isSmsCode),
    newPasswd: field('', NEW_PASSWORD, isNewPassword),
  });

  /**
   * Has to stand above submited, which takes its busy state from here while the fields are being
   * initialised in order.
   */
  private readonly submits = new OneAtATime();
  protected readonly aim = VerifyCodeType.NEW_PASSWORD;
  protected readonly submited = this.submits.busy;

  /**
   * Ionic calls this on each entry, not just the first, so coming back to the page puts the
   * account's own phone over whatever was typed.
   */
  ionViewDidEnter(): void {
    const user = this.http.getUserAccess();
    if (user?.userId && user.phone) this.myForm.controls.phone.setValue(user.phone);
  }

  async goChangePasswdByVerify(): Promise<void> {
    await this.submits.run(async () => {
      const { phone, verifyCode, newPasswd } = this.myForm.getRawValue();
      // No consent is handed over, so signIn skips that check and asks only for the device id.
      const user = await this.steps.signIn(
        () => this.dialogs.covered(() => this.security.changePasswdByVerify(phone, verifyCode, newPasswd)),
        (refused) => this.dialogs.showToast(passwordRecovery(refused)),
      );
      if (!user) return;
      // The argument is worked out first: changesHome has already stored the new choice when leave
      // picks between home and going back.
      await this.steps.leave(this.changesHome(user));
      await this.dialogs.showToast('操作成功');
    });
  }

  /** Brings the home tab in line with the user's company. True when it shows something else than before. */
  private changesHome(user: UserAccess): boolean {
    // Without a company there is no type to compare, so the identity is emptied and the answer is
    // true whatever was shown before.
    if (!hasCompany(user)) {
      this.identity.set('', true);
      return true;
    }
    const showsSpot = showsSpotGoods(user.companyType);
    // With spot goods shown before and after, nothing is stored and the user goes back. Shown
    // before but not for this company, 'N' is stored and home begins anew.
    if (showsSpot === this.identity.isSpotGoods) return false;
    this.remembered.remember('isSpotGoods', showsSpot ? 'Y' : 'N');
    return true;
  }
}
