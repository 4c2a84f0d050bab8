/*
 * Lists the reasons that suit an order's state and its contract's, lets one be ticked, and answers
 * the asking page with its code and text. The states and the earlier choice come in as inputs,
 * `groups` and `chosen` are derived from them, and nothing is sent to the platform from here.
 */
import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import type { CancelReason } from '../../../api/order';
import { Pages } from '../../core/pages';
import { Tick } from '../../shared/forms/tick';
import { PageHeader } from '../../shared/page-header/page-header';
import { cancelReasons } from '../orders/order-codes';
import { offeredReasons } from './offered-reasons';

/** Lets a buyer say why he cancels an order, and hands that to the page that asked for it. */
@Component({
  selector: 'app-cancel-resaon',
  imports: [IonContent, PageHeader, Tick],
  template: `
    <app-page-header title="取消原因" />
    <ion-content>
      @for (group of groups(); track group.title) {
        <h2 class="note">{{ group.title }}</h2>
        <div class="form">
          @for (reason of group.reasons; track reason.code) {
            @let isChosen = reason.code === chosen();
            <button
              type="button"
              class="field"
              role="radio"
              [attr.aria-checked]="isChosen"
              (click)="selectReason(reason.code)"
            >
              <span>{{ reason.text }}</span>
              <app-tick [on]="isChosen" />
            </button>
          }
        </div>
      }
    </ion-content>
    <div class="dock">
      <button type="button" class="button full" [disabled]="!chosen()" (click)="submitReason()">确定</button>
    </div>
  `,
  styles: `
    .form {
      margin-top: 0.12rem;
    }
    span {
      color: var(--ink-2);
    }
  `,
})
export default class CancelReasonPage {
  /** The code that was chosen before. */
  readonly reasonID = input<string>();
  /**
   * Comes as text. If it is missing, Number gives NaN, and `offeredReasons` then offers the
   * buyer's own reasons only.
   */
  readonly orderState = input<string>();
  /** Of the contract; -1 without one. */
  readonly confirmState = input<string>();

  private readonly pages = inject(Pages);
  protected readonly groups = computed(() => offeredReasons(Number(this.orderState()), Number(this.confirmState())));
  /**
   * Starts with the earlier choice, or with 0 for none, and can be changed by tapping. A new
   * `reasonID` overrides what was tapped.
   */
  protected readonly chosen = linkedSignal(() => Number(this.reasonID() ?? 0) as CancelReason | 0);

  protected selectReason(code: CancelReason): void {
    // A second tap on the chosen reason takes it back, which also disables the button below.
    this.chosen.update((chosen) => (chosen === code ? 0 : code));
  }

  protected submitReason(): void {
    const reasonID = this.chosen();
    // The path is the one under which OrderCancelPage asks, so the two have to be changed
    // together.
    if (reasonID) this.pages.answer('/my-order/cancel-resaon', { reasonID, reasonText: cancelReasons[reasonID] });
  }
}
