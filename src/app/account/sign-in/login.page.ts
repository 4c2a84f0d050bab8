/*
 * Signs the user in by phone and password or through WeChat. Both ways hand SignInSteps a request,
 * a handler for refusals and the consent box, and go on only if a user comes back. They then store
 * what later screens need, start loginTmsrIm and leave the page, in that order. Signing in by
 * password also leaves notes for the screens opened before. A WeChat account that has no user yet
 * is sent on to the SMS page.
 */
import { Component, inject, input, viewChild } from '@angular/core';
import { FormGroup, ReactiveFormsModule } from '@angular/forms';
import type { AlertButton } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { logoWechat } from 'ionicons/icons';
import type { UserAccess } from '../../../api/user';
import { type ApiResult, failed, type Refused } from '../../core/api-result';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { OneAtATime } from '../../core/one-at-a-time';
import { Pages } from '../../core/pages';
import { reasonOf } from '../../core/reason-of';
import { Remembered } from '../../core/remembered';
import { SecurityService } from '../../core/session/security.service';
import { hasCompany } from '../../core/session/user-access';
import { Wechat } from '../../phone/wechat';
import { field } from '../../shared/forms/field';
import { noteLoading } from '../../shared/ordering/loading-notes';
import { ReturnFlags } from '../../shared/ordering/return-flags';
import { PageHeader } from '../../shared/page-header/page-header';
import { forgetChosenIdentity, isIdentityChosen } from './chosen-identity';
import { Consent } from './consent';
import { PasswordField } from './password-field';
import { PhoneField, rememberedPhone, setUserPhoneNumber } from './phone-field';
import { passwordSignIn } from './refusals';
import { isPassword, isPhone } from './rules';
import { SignInSteps } from './sign-in-steps';

/** Signing in by password, or through WeChat. */
@Component({
  selector: 'app-login',
  templateUrl: './login.page.html',
  styleUrl: './sign-in.scss',
  imports: [ReactiveFormsModule, IonContent, IonIcon, PageHeader, PhoneField, PasswordField, Consent],
})
export default class LoginPage {
  private readonly security = inject(SecurityService);
  private readonly http = inject(HttpUtil);
  private readonly remembered = inject(Remembered);
  private readonly dialogs = inject(Dialogs);
  private readonly steps = inject(SignInSteps);
  private readonly flags = inject(ReturnFlags);
  protected readonly pages = inject(Pages);
  private readonly consent = viewChild.required(Consent);

  readonly from = input<'orderCard'>();

  /**
   * knownPhone runs while the fields are being initialised, so remembered has to be declared above
   * this one.
   */
  protected readonly todo = new FormGroup({
    username: field(this.knownPhone(), '请输入正确的手机号', isPhone),
    passwd: field('', '请输入登录密码', isPassword),
  });

  /**
   * Two guards instead of one, because the template needs to tell which of the two ways is under
   * way.
   */
  private readonly byPassword = new OneAtATime();
  private readonly byWechat = new OneAtATime();
  protected readonly isLogining = this.byPassword.busy;
  /** Takes the place of the form. */
  protected readonly wxLogin = this.byWechat.busy;

  constructor() {
    addIcons({ logoWechat });
  }

  async goLoginByPasswd(): Promise<void> {
    await this.byPassword.run(async () => {
      const { username, passwd } = this.todo.getRawValue();
      const user = await this.steps.signIn(
        () => this.security.loginByPasswd(username, passwd, 1),
        (refused) => this.explain(refused),
        this.consent(),
      );
      // Without a user there is nothing to store and the page stays open. A refusal has been
      // handed to explain by then.
      if (!user) return;
      // Has to come before leave, so that the notes are in place when an earlier screen appears
      // again.
      this.leaveNotes(user);
      // A user without a company type is stored as '', since String(undefined) would leave the
      // word 'undefined'.
      this.remembered.remember('tempCompanyType', String(user.companyType ?? ''));
      this.remembered.remember('username', username);
      this.http.setRecommendAccess(user.phone ?? '', true);
      this.steps.loginTmsrIm();
      await this.steps.leave();
    });
  }

  async wechatLogin(): Promise<void> {
    const enter = async () => {
      const user = await this.steps.signIn(
        () => this.askWechat(),
        (refused) => this.explainWechat(refused),
        this.consent(),
      );
      if (!user) return;
      // The remembered phone is replaced only if the reply names both the WeChat account and a
      // phone. Otherwise the earlier one stays for the next sign-in.
      if (user.openId && user.phone) this.remembered.remember('username', user.phone);
      this.remembered.remember('tempCompanyType', String(user.companyType ?? ''));
      this.steps.loginTmsrIm();
      await this.steps.leave();
      await this.dialogs.showToast('登录成功');
    };
    // Refusals are dealt with inside enter. This catches what is thrown on the way, for instance
    // by the WeChat plugin, so that the user gets a message for that as well.
    await this.byWechat.run(enter).catch(() => this.say('登录失败，请重试!'));
  }

  /** Has WeChat name the user, and the platform sign him in. What WeChat says against it is a refusal too. */
  private async askWechat(): Promise<ApiResult<UserAccess>> {
    // Gives false if WeChat is installed and a text otherwise. A check that itself fails becomes a
    // text too, so the line below has just one case to look at.
    const missing = await Wechat.isInstalled().then(
      (installed) => !installed && '您没有安装微信APP!',
      (reason) => reason?.message ?? String(reason),
    );
    if (missing) return failed({ errorMessage: missing });
    const permission = await Wechat.authorize();
    return permission.done
      ? this.security.wechatAuthorLogin(permission.value, 3)
      : failed({ errorMessage: permission.reason });
  }

  private knownPhone(): string {
    const username = this.remembered.recall('username') ?? '';
    // A phone that is already kept wins over the stored one, which only fills the gap.
    if (!rememberedPhone()) setUserPhoneNumber(username);
    return rememberedPhone() || username;
  }

  /** Tells the screens that were open before the sign-in to load again. */
  private leaveNotes(user: UserAccess): void {
    noteLoading({ isFirstLoad: 'N', isNeedReloadData: 'Y' });
    // Read before the choice is forgotten below. Afterwards the condition for the cart would find
    // no choice at all.
    const choseIdentity = isIdentityChosen();
    // Only the presence of the entry counts, whatever its value.
    const signedOutElsewhere = sessionStorage.getItem('multi_terminal_login_hint') !== null;
    // A company user who has just chosen an identity leaves no note for the cart. Without that
    // choice, or without a company, anyone who comes from the cart does.
    if (this.from() === 'orderCard' && !(hasCompany(user) && choseIdentity)) {
      this.flags.leave({ isNeedReloadOrderCarData: true });
    }
    // A user without a company keeps his choice, unless he was signed out elsewhere.
    if (hasCompany(user) || signedOutElsewhere) forgetChosenIdentity();
  }

  private explain(refused: Refused): void {
    const { errorCode } = refused.data;
    const isWrong = errorCode === 'user_user_verify_busi';
    // These two refusals offer to try again or to recover the password. Others get an alert
    // without buttons of their own.
    const mayHelp = isWrong || errorCode === 'user_logintimes_over_busi';
    // Only a wrong password is emptied; after too many attempts it stays. The void matters: Ionic
    // keeps an alert open when a handler returns false, which isWrong would otherwise do in that
    // second case.
    const again = { text: '重新填写', handler: () => void (isWrong && this.todo.controls.passwd.reset()) };
    const recover = { text: '找回密码', handler: () => void this.pages.replace('/security/recover-password') };
    this.say(passwordSignIn(refused), mayHelp ? [again, recover] : undefined);
  }

  private async explainWechat(refused: Refused): Promise<void> {
    const { errorCode, errorMessage } = refused.data;
    // Nobody's yet: the message is the WeChat account, to be bound to a phone.
    const isNew = errorCode === 'user_weixin_nouser_busi';
    // Without a message there is no account to bind, so even this refusal then ends in the alert
    // below.
    if (isNew && errorMessage) {
      return this.pages.replace('/security/msg-login', { wxOpenid: { openId: errorMessage } });
    }
    this.say(reasonOf(refused, '登录失败'));
  }

  private say(message: string, buttons?: AlertButton[]): void {
    void this.dialogs.alert({ message, buttons, short: true });
  }
}
