import { ElementRef, inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import type { ApiResult } from '../../core/api-result';
import { Dialogs } from '../../core/dialogs';
import { OneAtATime } from '../../core/one-at-a-time';
import { Pages } from '../../core/pages';
import { pause } from '../../core/pause';
import { reasonOf, UNREACHABLE } from '../../core/reason-of';
import { readAs } from '../../core/requests/server-reply';
import { networkAddress } from '../../phone/network-address';
import { type OnlineWay, paymentApps } from './payment-apps';

/** What is sent while the phone's own address isn't known. */
const SOME_ADDRESS = '192.168.0.1';

interface Payment {
  /** Names what is paid for. */
  subject: string;
  way: OnlineWay;
  /** Has the platform prepare it: gives what the payment app wants. */
  prepare(userIp: string): Promise<ApiResult<unknown>>;
  /** The user is told in WeChat's own words why it failed. */
  saysWhy?: boolean;
}

/**
 * Has WeChat or Alipay take a payment, for the page that provides it. Whatever is tapped: nothing is paid twice, and
 * nothing that the user has turned away from.
 */
@Injectable()
export class PaymentStep {
  private readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);
  private readonly page: HTMLElement = inject(ElementRef).nativeElement;
  private readonly path = inject(Router).url.split('?')[0];
  private ip = SOME_ADDRESS;
  private paid?: string;

  /** Holds for all that has to do with paying: what begins meanwhile is left out. */
  readonly work = new OneAtATime();

  constructor() {
    void networkAddress().then((ip) => (this.ip = ip || SOME_ADDRESS));
  }

  get userIp(): string {
    return this.ip;
  }

  /** The user hasn't left the page, and no other page covers it. */
  get isSeen(): boolean {
    return this.pages.isOpen(this.path) && this.page.getClientRects().length > 0;
  }

  /** The money has gone out: nothing is left to do on the page but to leave it. */
  isPaid(subject: string): boolean {
    return this.paid === subject;
  }

  /** Pays, and gives the user so many ms to read that it is done. True from then on, without paying again. */
  async pay(payment: Payment, readFor: number, onPaid?: () => void): Promise<boolean> {
    if (this.isPaid(payment.subject)) return true;
    if (!(await this.take(payment))) return false;
    this.paid = payment.subject;
    onPaid?.();
    await pause(readFor);
    return true;
  }

  private async take({ way, prepare, saysWhy }: Payment): Promise<boolean> {
    const app = paymentApps[way];
    const prepared = readAs(await prepare(this.ip), app.prepared);
    if (!this.isSeen) return false;
    if (!prepared.success) return this.refuse(reasonOf(prepared, '', UNREACHABLE));
    const answer = await app.pay(prepared.data);
    if (!answer.done) {
      if (answer.isMissing) return this.refuse('请在APP内支付');
      if (answer.isSilent) return this.refuse('没有收到支付结果，请先确认是否已付款');
      return this.refuse(app.reason(answer, saysWhy));
    }
    void this.dialogs.showToast('支付成功!');
    return true;
  }

  private refuse(reason: string): false {
    void this.dialogs.showToast(reason || '支付失败!');
    return false;
  }
}
