import { Component, DestroyRef, inject, input } from '@angular/core';
import { type FormControl, ReactiveFormsModule } from '@angular/forms';
import { VerifyCodeType } from '../../../api/session';
import { Dialogs } from '../../core/dialogs';
import { reasonOf } from '../../core/reason-of';
import { SecurityService } from '../../core/session/security.service';
import { problemOf } from '../../shared/forms/field';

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
    <button type="button" class="send" [class.ready]="phone().value && !showTime" (click)="getVerifycode()">
      {{ showTime ? '重发 (' + num + 'S)' : '获取验证码' }}
    </button>
  `,
  styleUrl: './entry.scss',
  host: { '[class.to-mend]': 'control().touched && control().invalid' },
})
export class CodeField {
  private readonly security = inject(SecurityService);
  private readonly dialogs = inject(Dialogs);
  private readonly field = inject(DestroyRef);

  readonly control = input.required<FormControl<string>>();
  readonly phone = input.required<FormControl<string>>();
  /** For a new password the platform alone judges the phone. */
  readonly aim = input(VerifyCodeType.SIGN_IN);

  /** Seconds until a new code can be asked for. */
  protected num = 0;
  protected showTime = false;
  private timer?: ReturnType<typeof setInterval>;

  constructor() {
    this.field.onDestroy(() => clearInterval(this.timer));
  }

  protected async getVerifycode(): Promise<void> {
    const problem = this.aim() === VerifyCodeType.SIGN_IN && problemOf(this.phone());
    if (problem) return this.dialogs.showToast(problem);
    if (this.showTime) return;
    this.startCountdown();
    const reply = await this.security.getVerifycode(this.phone().value, this.aim());
    if (this.field.destroyed) return;
    if (!reply.success) this.stopCountdown();
    await this.dialogs.showToast(reply.success ? '验证码已发送至手机！' : reasonOf(reply, '验证码发送失败！'));
  }

  private startCountdown(): void {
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

  private stopCountdown(): void {
    clearInterval(this.timer);
    this.showTime = false;
  }
}
