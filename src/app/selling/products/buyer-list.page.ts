/*
 * Loads the buyers and lets one of them be ticked, starting from the one whose id was passed in. A
 * tap changes just the local choice; nothing reaches the page that asked until it is confirmed.
 * Closing carries the result: an object with the buyer, an object with an empty one when nobody is
 * ticked, or nothing at all on cancelling.
 */
import { Component, inject, input, linkedSignal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { ribbonOutline } from 'ionicons/icons';
import type { Code } from '../../../api/call';
import type { SpecialBuyer } from '../../../api/user';
import { HttpUtil } from '../../core/http-util';
import { asList } from '../../shared/lists/as-list';
import { ListEnd } from '../../shared/lists/list-end';
import { loaded } from '../../shared/loading/loaded';
import { PageHeader } from '../../shared/page-header/page-header';
import { reader } from '../../shared/text/labels';
import { Chooser } from '../chooser';
import { buyerOf } from './product-facts';

/** Lets a seller choose the platform's buyer who looks after a product, or none. */
@Component({
  selector: 'app-buyer-list',
  imports: [IonContent, IonIcon, ListEnd, PageHeader],
  template: `
    <app-page-header title="买手列表" [backTo]="null">
      <button type="button" slot="start" (click)="close()">取消</button>
      <button type="button" slot="end" (click)="confirm()">确认</button>
    </app-page-header>
    <ion-content>
      @for (buyer of buyerList.value(); track buyer.userSpecialId) {
        @let isActive = buyer === active();
        <button
          type="button"
          class="card"
          [class.card-active]="isActive"
          [attr.aria-pressed]="isActive"
          (click)="choose(buyer)"
        >
          <ion-icon name="ribbon-outline" />
          @if (rank(buyer.userLevel); as rank) {
            <i class="tag">{{ rank }}</i>
          }
          <b class="ellipsis">{{ buyer.userName }}</b>
          <span>{{ buyer.groupName }}</span>
        </button>
      }
      @if (!buyerList.value()?.length) {
        <app-list-end
          [list]="asList(buyerList, buyerList.value())"
          empty="还没有可选的买手"
          (next)="buyerList.reload()"
        />
      }
    </ion-content>
  `,
  styles: `
    .card {
      display: flex;
      gap: 0.12rem;
      align-items: center;
      width: calc(100% - 2 * var(--edge));
      min-height: 0.96rem;
      text-align: left;
    }
    .card-active {
      color: var(--accent);
      outline: 1px solid var(--accent);
    }
    ion-icon {
      flex: none;
      color: var(--warn);
      font-size: 0.36rem;
    }
    .tag {
      margin: 0;
      font-style: normal;
    }
    b {
      flex: 1;
      font-weight: 600;
    }
    span {
      color: var(--ink-3);
      font-size: var(--text-note);
    }
    app-list-end {
      margin-top: var(--gap);
    }
  `,
})
export default class BuyerListPage extends Chooser<{ object: Partial<SpecialBuyer> }> {
  /** The one whom the product has. */
  readonly buyerId = input<Code | null>();

  private readonly http = inject(HttpUtil);
  /**
   * The request takes nothing from the page, so the first function gives a constant. Another
   * attempt comes from the list end, which calls reload().
   */
  protected readonly buyerList = loaded(
    () => true,
    () => this.http.getData('user/userspecial/queryspecialuserinfo'),
  );
  /**
   * Worked out anew when the list or the id changes, which drops a choice made by tapping. The
   * template and choose() compare by identity, so this has to hold the very object that is in the
   * list.
   */
  protected readonly active = linkedSignal(() => buyerOf(this.buyerList.value(), this.buyerId() ?? undefined));
  /**
   * The template shows the tag just where this gives a text that isn't empty.
   */
  protected readonly rank = reader({ 1: '组长', 2: '副组长', 3: '组员' }, '');
  protected readonly asList = asList;

  constructor() {
    super();
    // The icon must be registered before the template can use it by name; ribbonOutline becomes
    // "ribbon-outline" there.
    addIcons({ ribbonOutline });
  }

  protected choose(buyer: SpecialBuyer): void {
    // A second tap on the same buyer unticks him, which is how a seller chooses none.
    this.active.update((active) => (active === buyer ? undefined : buyer));
  }

  /**
   * Whoever receives the result must tell an empty object, which means no buyer, from undefined,
   * which means no answer. While the list has no value, confirming closes just as cancelling does.
   */
  protected confirm(): void {
    // Nobody can have meant to take the buyer away while there are none to be seen.
    void this.close(this.buyerList.value() && { object: this.active() ?? {} });
  }
}
