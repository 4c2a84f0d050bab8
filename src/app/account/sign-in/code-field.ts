import { Component, inject, input, type OnDestroy } from '@angular/core';
import { type FormControl, ReactiveFormsModule } from '@angular/forms';
import { Dialogs } from '../../core/dialogs';
import { SecurityService } from '../../core/session/security.service';
import { mobileNumber } from '../../shared/text/words';

/** What a code sent by SMS is good for. */
export type CodeAim = 'signIn' | 'newPassword';

const WAIT = 60;

/** The code that proves a phone, with the button that has it sent: once a minute. */
@Component({
  selector: 'app-code-field',
  imports: [ReactiveFormsModule],
  template: `
    <input
      type="tel"
      name="code"
      maxlength="6"
      placeholder="请输入验证码"
      autocomplete="one-time-code"
      [formControl]="control()"
    />
    <button type="button" class="send" [class.ready]="phone() && !showTime" (click)="getVerifycode()">
      {{ btnText }}
    </button>
  `,
  styleUrl: './entry.scss',
  host: { '[class.wrong]': 'control().touched && control().invalid' },
})
export class CodeField implements OnDestroy {
  private readonly security = inject(SecurityService);
  private readonly dialogs = inject(Dialogs);

  readonly control = input.required<FormControl<string>>();
  readonly phone = input.required<string>();
  readonly aim = input<CodeAim>('signIn');

  /** Seconds until a new code can be asked for. */
  num = 0;
  showTime = false;
  private timer?: ReturnType<typeof setInterval>;

  get btnText() {
    return this.showTime ? `重发 (${this.num}S)` : '获取验证码';
  }

  async getVerifycode() {
    const renewsPassword = this.aim() === 'newPassword';
    if (!renewsPassword && !mobileNumber.test(this.phone())) return this.dialogs.toast('请输入正确的手机号');
    if (this.showTime) return;
    this.startCountdown();
    const { success } = await this.security.getVerifycode(this.phone(), renewsPassword ? 3 : 2);
    if (success) return this.dialogs.toast('验证码已发送至手机！');
    this.stopCountdown();
    void this.dialogs.toast('验证码发送失败！');
  }

  ngOnDestroy() {
    clearInterval(this.timer);
  }

  private startCountdown() {
    // By the clock: timers stand still while the user looks the code up in another app.
    const start = Date.now();
    this.num = WAIT;
    this.showTime = true;
    this.timer = setInterval(() => {
      const left = WAIT - Math.round((Date.now() - start) / 1000);
      this.num = Math.max(left, 0);
      if (left < 0) this.stopCountdown();
    }, 1000);
  }

  private stopCountdown() {
    clearInterval(this.timer);
    this.num = 0;
    this.showTime = false;
  }
}
