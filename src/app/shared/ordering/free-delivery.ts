import { computed, inject, Injectable, signal } from '@angular/core';
import { isSet } from '../../core/flags';
import { HttpUtil } from '../../core/http-util';
import { ServerConstants } from '../../core/server-constants';
import { wholeCents } from '../text/numbers';

const BASE = 'SPOT_ORDER_DELIVERFEE_FREE_BASE';
const FIRST_ORDER = 'SPOT_ORDER_DELIVERFEE_FIRSTORDER';

/** For which orders the platform pays the freight, as far as it has told. */
@Injectable({ providedIn: 'root' })
export class FreeDelivery {
  private readonly http = inject(HttpUtil);
  private readonly constants = inject(ServerConstants);

  readonly firstOrderDeliverFree = signal(false);
  /** Above this amount of goods the delivery is free: 0 for every order, -1 while nothing is known. */
  readonly deliverFreeBase = signal(-1);
  /** The user has ordered nothing yet. */
  readonly isFirstOrder = signal(false);

  /** What is offered to this user: empty when simply every order is delivered free, undefined when there is no offer. */
  readonly offer = computed(() => {
    if (this.isFirstOrder()) return this.firstOrderDeliverFree() ? '新人第一单全场包邮' : undefined;
    const base = this.deliverFreeBase();
    if (base < 0) return undefined;
    return base > 0 ? `满￥${base}全场包邮` : '';
  });

  /** Whether goods for so much are delivered free. */
  isFreeFor(sum: number): boolean {
    const base = this.deliverFreeBase();
    if (base === 0) return true;
    return this.isFirstOrder() ? this.firstOrderDeliverFree() : base > 0 && sum > base;
  }

  /** What is missing for that; 0 where more goods change nothing. */
  missingFor(sum: number): number {
    return this.isFirstOrder() ? 0 : this.missingByAmount(sum);
  }

  /** The same whether it is a first order or not. */
  missingByAmount(sum: number): number {
    return Math.max(0, wholeCents(this.deliverFreeBase() - sum));
  }

  /** Asks for all three, as they are now. What can't be had stays as it was. */
  async ask(): Promise<void> {
    this.constants.forget(BASE, FIRST_ORDER);
    await Promise.all([this.askForFirstOrder(), this.askForBase(), this.askForOrders()]);
  }

  private async askForFirstOrder(): Promise<void> {
    const text = await this.constants.text(FIRST_ORDER);
    if (text !== undefined) this.firstOrderDeliverFree.set(text === 'true');
  }

  private async askForBase(): Promise<void> {
    this.deliverFreeBase.set(await this.constants.number(BASE, this.deliverFreeBase()));
  }

  private async askForOrders(): Promise<void> {
    const user = this.http.getUserAccess();
    if (!user) return this.isFirstOrder.set(false);
    const { success, data } = await this.http.getData('order/spotorder/queryuserordernum', {
      orderState: '',
      companyId: user.companyId ?? '',
      userId: user.userId,
      pageNum: 1,
      pageSize: 1,
    });
    if (!success || user.userId !== this.http.viewer()) return;
    this.isFirstOrder.set(isSet(data.firstOrder) || Number(data.orderNum ?? NaN) === 0);
  }
}
