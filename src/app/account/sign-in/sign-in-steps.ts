import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { settings } from '../../../settings/settings';
import { ChatService, chatRegistration } from '../../core/messages/chat.service';
import { DEFAULT_TERMINAL_ID } from '../../core/constants';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { SecurityService } from '../../core/session/security.service';
import { deviceId } from '../../phone/device-id';

/** What the sign-in pages do alike before and after their request. One for each visit to them. */
@Injectable()
export class SignInSteps {
  private readonly http = inject(HttpUtil);
  private readonly security = inject(SecurityService);
  private readonly chat = inject(ChatService);
  private readonly dialogs = inject(Dialogs);
  private readonly nav = inject(NavController);
  private readonly router = inject(Router);

  /** Whether another screen led here. The sign-in pages take each other's place, so it is one step back from any. */
  private readonly hasWayBack = !!this.router.getCurrentNavigation()?.previousNavigation;

  /** Learns which device this is. False when the platform wants to know it and the phone doesn't tell. */
  async getTerminalId(): Promise<boolean> {
    const id = await deviceId().catch(() => DEFAULT_TERMINAL_ID);
    this.security.terminalId = id;
    localStorage.setItem('terminalId', id);
    if (id || !settings.needTerminalId) return true;
    void this.dialogs.alert({
      message:
        '需要获取设备信息才能进行登录操作，如果没有显示获取权限的界面，请打开手机设置->应用程序->Tamsora->权限->电话权限，手动开启权限',
    });
    return false;
  }

  /** Makes the user who has just signed in known to the chat server. */
  loginTmsrIm() {
    const user = this.http.getUserAccess();
    if (user) void this.chat.register(chatRegistration(user));
  }

  /** Whether the user is still here. Replies may come after he has gone on to something else. */
  private get isOpen() {
    return this.router.url.startsWith('/security');
  }

  /** Back to the screen that asked for the sign-in. */
  goBack() {
    if (!this.hasWayBack) this.goHome();
    else if (this.isOpen) this.nav.back();
  }

  /** Makes the home tab the new root. */
  goHome() {
    if (this.isOpen) void this.nav.navigateRoot('/tabs/index', { replaceUrl: true });
  }

  /** Shows another sign-in page in the place of this one. It learns too which screen led here. */
  change(page: 'login' | 'msg-login' | 'phone-register' | 'recover-password', queryParams = {}) {
    const queryParamsHandling = 'merge';
    void this.nav.navigateForward(['/security', page], { replaceUrl: this.isOpen, queryParams, queryParamsHandling });
  }
}
