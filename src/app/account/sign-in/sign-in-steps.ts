import { inject, Injectable } from '@angular/core';
import { settings } from '../../../settings/settings';
import type { UserAccess } from '../../../api/user';
import type { ApiResult, Refused } from '../../core/api-result';
import { DEFAULT_TERMINAL_ID } from '../../core/constants';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { chatRegistration, ChatService } from '../../core/messages/chat.service';
import { Pages } from '../../core/pages';
import { SecurityService } from '../../core/session/security.service';
import { deviceId } from '../../phone/device-id';
import type { Consent } from './consent';

/** What the sign-in pages do alike before and after their request. */
@Injectable({ providedIn: 'root' })
export class SignInSteps {
  private readonly http = inject(HttpUtil);
  private readonly security = inject(SecurityService);
  private readonly chat = inject(ChatService);
  private readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);

  /** Signs in once the user has agreed and the device is known. The page says what the platform has against it. */
  async signIn(
    send: () => Promise<ApiResult<UserAccess>>,
    explain: (refused: Refused) => unknown,
    consent?: Consent,
  ): Promise<UserAccess | undefined> {
    if (consent?.given() === false || !(await this.getTerminalId())) return undefined;
    const reply = await send();
    if (reply.success) return reply.data;
    // Who has gone on to something else isn't called back.
    if (this.pages.isOpen('/security')) await explain(reply);
    return undefined;
  }

  /** Makes the user who has just signed in known to the chat server. */
  loginTmsrIm(): void {
    const user = this.http.getUserAccess();
    if (user) void this.chat.register(chatRegistration(user));
  }

  /** Back to the screen that asked for the sign-in, or home: nowhere for somebody who has gone on meanwhile. */
  async leave(isHome = false): Promise<void> {
    if (!this.pages.isOpen('/security')) return;
    await (isHome ? this.pages.beginWith('/tabs/index') : this.pages.back());
  }

  /** Learns which device this is. False when the platform wants to know it and the phone doesn't tell. */
  private async getTerminalId(): Promise<boolean> {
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
}
