import { Component, inject, viewChild } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { logoWechat } from 'ionicons/icons';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { Remembered } from '../../core/remembered';
import { SecurityService } from '../../core/session/security.service';
import type { UserAccess } from '../../../api/user';
import { hasCompany } from '../../core/session/user-access';
import { Wechat } from '../../phone/wechat';
import { PageHeader } from '../../shared/page-header/page-header';
import { Consent } from './consent';
import { PasswordField } from './password-field';
import { PhoneField, rememberedPhone, rememberPhone } from './phone-field';
import { passwordSignIn, type Refusal, refusalText } from './refusals';
import { passwordLength, phoneRule } from './rules';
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
  readonly steps = inject(SignInSteps);
  private readonly consent = viewChild.required(Consent);

  readonly todo = new FormGroup({
    username: new FormControl(this.knownPhone(), { nonNullable: true, validators: phoneRule }),
    passwd: new FormControl('', { nonNullable: true, validators: passwordLength }),
  });

  isLogining = false;
  /** On the way through WeChat, which takes the place of the form. */
  wxLogin = false;
  private readonly fromWhere = inject(ActivatedRoute).snapshot.queryParamMap.get('from');

  constructor() {
    addIcons({ logoWechat });
  }

  async goLoginByPasswd() {
    if (this.isLogining || !this.consent().given()) return;
    this.isLogining = true;
    const { username, passwd } = this.todo.getRawValue();
    const reply = (await this.steps.getTerminalId()) && (await this.security.loginByPasswd(username, passwd, 1));
    // Until the page has gone, when it was right.
    this.isLogining = reply && reply.success;
    if (!reply) return;
    if (!reply.success) return this.explain(reply.data);
    this.remembered.remember('tempCompanyType', String(reply.data.companyType ?? ''));
    this.remembered.remember('username', username);
    this.leaveNotes(reply.data);
    this.steps.goBack();
    this.http.setRecommendAccess(reply.data.phone ?? '', true);
    this.steps.loginTmsrIm();
  }

  async wechatLogin() {
    if (this.wxLogin || !this.consent().given() || !(await this.steps.getTerminalId())) return;
    this.wxLogin = true;
    const problem = await this.askWechat().catch(() => '登录失败，请重试!');
    if (!problem) return;
    this.wxLogin = false;
    void this.dialogs.alert({ message: problem, short: true });
  }

  /** Leaves the page, or answers why it can't. */
  private async askWechat(): Promise<string | void> {
    const missing = await Wechat.isInstalled().then(
      (installed) => !installed && '您没有安装微信APP!',
      (reason) => reason?.message ?? String(reason),
    );
    if (missing) return missing;
    const permission = await Wechat.authorize();
    if (!permission.done) return permission.reason || '登录失败';

    const { success, data } = await this.security.wechatAuthorLogin(permission.value, 3);
    if (success) {
      this.steps.goBack();
      void this.dialogs.toast('登录成功');
      if (data.openId && data.phone) this.remembered.remember('username', data.phone);
      return this.steps.loginTmsrIm();
    }
    const { errorCode, errorMessage } = (data ?? {}) as Refusal;
    if (errorCode === 'user_weixin_getuser_busi') return errorMessage || '登录失败';
    if (errorCode !== 'user_weixin_nouser_busi') return '登录失败';
    // Nobody's yet: the message is the WeChat account, to be bound to a phone.
    this.steps.change('msg-login', { wxOpenid: errorMessage });
  }

  private knownPhone() {
    const username = this.remembered.recall('username') ?? '';
    if (!rememberedPhone()) rememberPhone(username);
    return rememberedPhone() || username;
  }

  /** Tells the screens that were open before the sign-in to load again. */
  private leaveNotes(user: UserAccess) {
    sessionStorage.setItem('isFirstLoad', 'N');
    sessionStorage.setItem('isNeedReloadData', 'Y');
    const choseIdentity = sessionStorage.getItem('comeFromChoiceIdentityPage') === '1';
    const signedOutElsewhere = sessionStorage.getItem('multi_terminal_login_hint') !== null;
    if (this.fromWhere === 'orderCard' && !(hasCompany(user) && choseIdentity)) {
      sessionStorage.setItem('isNeedReloadOrderCarData', 'Y');
    }
    if (choseIdentity && (hasCompany(user) || signedOutElsewhere)) {
      sessionStorage.removeItem('comeFromChoiceIdentityPage');
    }
  }

  private explain(refusal: unknown) {
    const message = refusalText(passwordSignIn, refusal);
    const isWrong = message === passwordSignIn['user_user_verify_busi'];
    if (!isWrong && message !== passwordSignIn['user_logintimes_over_busi']) {
      return void this.dialogs.alert({ message, short: true });
    }
    void this.dialogs.alert({
      message,
      short: true,
      buttons: [
        { text: '重新填写', handler: () => void (isWrong && this.todo.controls.passwd.reset()) },
        { text: '找回密码', handler: () => this.steps.change('recover-password') },
      ],
    });
  }
}
