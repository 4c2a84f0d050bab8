import { type Signal, signal, type WritableSignal } from '@angular/core';
import { FreightOption, type ReceiptAddress } from '../../../api/order';
import { atHand } from '../../core/own-storage';
import type { OrderToConfirm } from '../../core/picked';
import type { CouponChoice } from '../../shared/coupons/coupon-auto-pick';
import { readJson } from '../../shared/text/json';
import { formatData, type OrderedGroup } from './order-goods';

/** What a buyer has chosen for an order. */
interface Choices {
  /** Missing until he chooses. Nobody knows the id of one that was just added. */
  address?: ReceiptAddress;
  freightOption: FreightOption;
  isBalanceDeduction: boolean;
  /** The coupons for the goods, and what they take off. */
  coupons: Pick<OrderToConfirm, 'couponIdList' | 'couponAmount' | 'isWithoutCoupons'> & { userCancel: boolean };
  /** Those for the freight that he has chosen himself, for so much of it to that province. */
  freightCoupons?: CouponChoice & { freight: number; province?: string };
}

interface Kept {
  choices: Choices;
  /** For each seller. */
  remarks: Pick<OrderedGroup, 'buyLeaveWord'>[];
}

/**
 * An order that waits to be confirmed, with what its buyer has chosen and written. He finds it again after a look at another
 * page or app, which may take this page away.
 */
export class OrderInHand {
  readonly name: string;
  /** His remarks are written into them. */
  readonly goods: OrderedGroup[];
  private readonly chosen: WritableSignal<Choices>;
  readonly choices: Signal<Choices>;

  constructor({ name, goods, ...coupons }: OrderToConfirm) {
    const kept = readJson<Kept>(atHand.read(name));
    this.name = name;
    this.goods = formatData(goods).map((group, index) => ({ ...group, ...kept?.remarks[index] }));
    this.chosen = signal(
      kept?.choices ?? {
        freightOption: FreightOption.SELLER_SHIPS,
        isBalanceDeduction: true,
        coupons: { ...coupons, userCancel: false },
      },
    );
    this.choices = this.chosen.asReadonly();
  }

  choose(change: Partial<Choices>): void {
    this.chosen.update((choices) => ({ ...choices, ...change }));
    this.keep();
  }

  /** Also for what he has written. */
  keep(): void {
    const remarks = this.goods.map(({ buyLeaveWord }) => ({ buyLeaveWord }));
    atHand.write(this.name, JSON.stringify({ choices: this.chosen(), remarks } satisfies Kept));
  }
}
