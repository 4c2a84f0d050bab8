/*
 * Lists the phone numbers of the advisers for a company's goods in a sheet, each as a link that
 * dials. The company's id feeds the loading, the loaded advisers feed `phones`, and the template
 * draws either the numbers or a note that there are none. A parent opens the sheet through
 * `open()`.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { callOutline } from 'ionicons/icons';
import { LoadState } from '../loading/load-state';
import { loaded } from '../loading/loaded';
import { Sheet } from '../sheet';
import { NoMsgModule } from '../widgets/no-msg';
import { Advisers } from './advisers';

/**
 * The phones of the customer service for a company's goods, over the page:
 * `<app-service-phones #phones [companyId]="sellerId" />` and `phones.open()`.
 */
@Component({
  selector: 'app-service-phones',
  imports: [IonIcon, LoadState, NoMsgModule, Sheet],
  template: `
    <app-sheet title="客服电话" [(isOpen)]="isOpen">
      <ng-template>
        <app-load-state shape="text" [of]="sellerPhoneList" />
        @for (phone of phones(); track $index) {
          <a [href]="'tel:' + phone"><ion-icon name="call-outline" />{{ phone }}</a>
        } @empty {
          @if (phones()) {
            <app-no-msg><p>暂无客服电话</p></app-no-msg>
          }
        }
      </ng-template>
    </app-sheet>
  `,
  styles: `
    a {
      display: flex;
      gap: 0.16rem;
      align-items: center;
      min-height: 1rem;
      margin: 0 var(--edge);
      border-top: 1px solid var(--line);
      font-size: var(--text-title);
    }
    a ion-icon {
      color: var(--accent);
      font-size: 0.4rem;
    }
  `,
})
export class ServicePhones {
  readonly companyId = input<string>();

  private readonly advisers = inject(Advisers);
  /**
   * Takes the input itself, not its value, so `companyId` has to be declared above it.
   */
  protected readonly sellerPhoneList = loaded(this.companyId, (companyId) => this.advisers.find(companyId));
  /**
   * Advisers without a phone drop out, since `flatMap` flattens the empty array away: '123' and ''
   * give just '123'. It stays undefined while there is no value, which keeps the "none" note from
   * showing before an answer has come.
   */
  protected readonly phones = computed(() =>
    this.sellerPhoneList.value()?.flatMap(({ adviserPhone }) => adviserPhone || []),
  );
  /**
   * Bound both ways: `open()` sets it, and the sheet writes its own changes back.
   */
  protected isOpen = false;

  constructor() {
    addIcons({ callOutline });
  }

  open(): void {
    this.isOpen = true;
  }
}
