import { Component, DestroyRef, inject, input, output, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { closeCircle } from 'ionicons/icons';
import { OrderState } from '../../../api/order';
import type { ApiResult } from '../../core/api-result';
import { Dialogs } from '../../core/dialogs';
import { OneAtATime } from '../../core/one-at-a-time';
import { Pages } from '../../core/pages';
import { failureOf } from '../../core/reason-of';
import { SecurityService } from '../../core/session/security.service';
import type { ShownOrder } from './shown-order';

/** What a call takes that the user confirms with his password. */
export interface Confirmation {
  /** Encrypted with the key that the code names. */
  passWord: string;
  keyRSACode: string;
}

const WRONG_PASSWORD = 'user_user_verify_busi';

/** Whether the orders may be others than they are shown: received by now, or changed so that they can't be. */
export const mayHaveChanged = (reply: ApiResult<unknown>): boolean =>
  reply.success || reply.data.errorCode !== WRONG_PASSWORD;

/** For whoever got no answer. */
export const isReceived = ({ orderState }: ShownOrder): boolean => orderState === OrderState.ORDER_COMPLETED;

/** Has the buyer confirm by his login password that goods have arrived. What he has typed stays after a failure. */
@Component({
  selector: 'app-receipt-password',
  imports: [IonIcon],
  template: `
    <form (submit)="$event.preventDefault(); submit()">
      <p>确认收货后，订单结束关闭。</p>
      <label for="receipt-password">请输入用户密码</label>
      <div class="line">
        <input
          #text
          id="receipt-password"
          type="password"
          autocomplete="current-password"
          [value]="password()"
          (input)="password.set(text.value)"
        />
        @if (password()) {
          <button type="button" class="icon" aria-label="清空" (click)="password.set('')">
            <ion-icon name="close-circle" />
          </button>
        }
      </div>
      <button type="button" class="forgotten" (click)="pages.open('/security/recover-password')">忘记密码？</button>
      <button type="submit" class="button full" [disabled]="!password() || work.busy() || isDone()">提交</button>
    </form>
  `,
  styles: `
    form {
      padding: 0.32rem var(--edge);
    }
    p {
      margin-bottom: 0.32rem;
      color: var(--ink-2);
    }
    .line {
      display: flex;
      align-items: center;
      height: 0.96rem;
      border-bottom: 1px solid var(--line);
    }
    input {
      flex: 1;
      min-width: 0;
      height: 100%;
      border: 0;
      outline: 0;
      background: none;
      font-size: var(--text-title);
    }
    .icon {
      color: var(--hint);
    }
    .forgotten {
      display: block;
      height: 0.8rem;
      margin: 0 0 0.32rem auto;
      color: var(--ink-3);
    }
  `,
})
export class ReceiptPassword {
  /** Sends the confirmation, and tells the pages below once it was taken: the user may be there by then. */
  readonly send = input.required<(confirmation: Confirmation) => Promise<ApiResult<unknown>>>();
  /** It was taken, and the user is still here. */
  readonly confirmed = output<void>();

  protected readonly pages = inject(Pages);
  protected readonly password = signal('');
  protected readonly work = new OneAtATime();
  protected readonly isDone = signal(false);
  private readonly security = inject(SecurityService);
  private readonly dialogs = inject(Dialogs);
  private readonly place = inject(DestroyRef);

  constructor() {
    addIcons({ closeCircle });
  }

  protected async submit(): Promise<void> {
    if (!this.password()) return;
    const problem = await this.work.run(() => this.dialogs.covered(() => this.confirm()));
    if (problem === undefined) return;
    this.isDone.set(!problem);
    await this.dialogs.showToast(problem || '提交成功');
    if (!problem && !this.place.destroyed) this.confirmed.emit();
  }

  /** Every attempt has a key of its own. Gives what went wrong. */
  private async confirm(): Promise<string> {
    const key = await this.security.getRSAKey();
    if (!key.success) return failureOf(key, '提交失败');
    const passWord = await this.security.rsa_encrypt(this.password(), key.data);
    const reply = await this.send()({ passWord, keyRSACode: key.data.keyRSACode });
    if (reply.success) return '';
    return reply.data.errorCode === WRONG_PASSWORD ? '密码错误，请重新输入' : failureOf(reply, '提交失败');
  }
}
