import { Component, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonModal } from '@ionic/angular/ion-modal';
import { addIcons } from 'ionicons';
import { callOutline, close } from 'ionicons/icons';
import { loaded } from '../loading/loaded';
import { PhoneBackDirective } from '../phone-back.directive';
import { Advisers } from './advisers';

/**
 * The phones of the customer service for a company's goods, over the page:
 * `<app-service-phones #phones [companyId]="sellerId" />` and `phones.open()`.
 */
@Component({
  selector: 'app-service-phones',
  imports: [IonIcon, IonModal, PhoneBackDirective],
  template: `
    <ion-modal class="sheet" [isOpen]="isOpen" (didDismiss)="isOpen = false">
      <ng-template>
        <div (phoneBack)="isOpen = false">
          <header>
            客服电话
            <button type="button" class="icon" aria-label="关闭" (click)="isOpen = false">
              <ion-icon name="close" />
            </button>
          </header>
          @for (adviser of sellerPhoneList.value(); track $index) {
            @if (adviser.adviserPhone; as phone) {
              <a [href]="'tel:' + phone"><ion-icon name="call-outline" />{{ phone }}</a>
            }
          }
        </div>
      </ng-template>
    </ion-modal>
  `,
  styles: `
    div {
      padding-bottom: var(--ion-safe-area-bottom, 0px);
    }
    header {
      display: flex;
      align-items: center;
      justify-content: space-between;
      padding: 0.08rem 0.08rem 0.08rem var(--edge);
      font-size: var(--text-title);
      font-weight: 600;
    }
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
  protected readonly sellerPhoneList = loaded(this.companyId, (companyId) => this.advisers.find(companyId));
  protected isOpen = false;

  constructor() {
    addIcons({ callOutline, close });
  }

  open(): void {
    this.isOpen = true;
  }
}
