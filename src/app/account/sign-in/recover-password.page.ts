import { Component, inject } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { Identity, showsSpotGoods } from '../../core/identity';
import { Remembered } from '../../core/remembered';
import { SecurityService } from '../../core/session/security.service';
import type { UserAccess } from '../../../api/user';
import { hasCompany } from '../../core/session/user-access';
import { PageHeader } from '../../shared/page-header/page-header';
import { CodeField } from './code-field';
import { PasswordField } from './password-field';
import { PhoneField, rememberedPhone } from './phone-field';
import { passwordRecovery, refusalText } from './refusals';
import { newPasswordRule, phoneRule, smsCodeRule } from './rules';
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
  readonly steps = inject(SignInSteps);

  readonly myForm = new FormGroup({
    phone: new FormControl(rememberedPhone(), { nonNullable: true, validators: phoneRule }),
    verifyCode: new FormControl('', { nonNullable: true, validators: smsCodeRule }),
    newPasswd: new FormControl('', { nonNullable: true, validators: newPasswordRule }),
  });

  submited = false;

  ionViewDidEnter() {
    const user = this.http.getUserAccess();
    if (user?.userId && user.phone) this.myForm.controls.phone.setValue(user.phone);
  }

  async goChangePasswdByVerify() {
    if (this.submited) return;
    this.submited = true;
    const { phone, verifyCode, newPasswd } = this.myForm.getRawValue();
    const reply =
      (await this.steps.getTerminalId()) && (await this.security.changePasswdByVerify(phone, verifyCode, newPasswd));
    // Until the page has gone, when all went well.
    this.submited = reply && reply.success;
    if (!reply) return;
    if (!reply.success) return this.dialogs.toast(refusalText(passwordRecovery, reply.data));
    if (this.changesHome(reply.data)) this.steps.goHome();
    else this.steps.goBack();
    void this.dialogs.toast('操作成功');
  }

  /** Brings the home tab in line with the user's company. True when it shows something else than before. */
  private changesHome(user: UserAccess) {
    if (!hasCompany(user)) {
      this.identity.set('', true);
      return true;
    }
    const showsSpot = showsSpotGoods(user.companyType);
    if (showsSpot === this.identity.isSpotGoods) return false;
    this.remembered.remember('isSpotGoods', showsSpot ? 'Y' : 'N');
    return true;
  }
}
