/*
 * Shows three sums of the user's money on one button that opens the asset page, and below it a bar
 * that gets the community number from a second reply. Both requests hang on the user id from the
 * required input and are asked again when the view is shown again. The sums pass through one
 * computed value, which also decides how the list is laid out.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { chevronForward } from 'ionicons/icons';
import type { UserAccess } from '../../../api/user';
import type { Refused } from '../../core/api-result';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { Pages } from '../../core/pages';
import { reasonOf } from '../../core/reason-of';
import { ClubBar } from '../../shared/community/club-bar';
import { loaded } from '../../shared/loading/loaded';
import { onShownAgain } from '../../shared/loading/shown-again';
import { amountOf } from '../../shared/text/numbers';

/** What the user has earned, and whom he has brought to the platform. */
@Component({
  selector: 'app-my-assets',
  imports: [ClubBar, IonIcon],
  template: `
    <button class="card assets" (click)="pages.open('/asset/myAsset')">
      <h2>资产<ion-icon name="chevron-forward" /></h2>
      <ul [class.long]="isLong()">
        <li>
          <b>{{ sums().amount }}</b>
          <span>余额<i class="tag">可使用</i></span>
        </li>
        <li>
          <b>{{ sums().unreachAmount }}</b>
          <span>未到账返利（元）</span>
        </li>
        <li>
          <b>{{ sums().rebate }}</b>
          <span>累计返利（元）</span>
        </li>
      </ul>
    </button>
    <app-club-bar [communityNum]="baseMsg.value()?.communityNum" />
  `,
  styleUrl: './my-assets.scss',
})
export class MyAssets {
  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  protected readonly pages = inject(Pages);

  readonly user = input.required<UserAccess>();
  private readonly userId = computed(() => this.user().userId);

  /**
   * The user id alone is the key here; the phone is read from the input when the request is built.
   */
  private readonly myAssetMsg = loaded(
    this.userId,
    (userId) => this.http.getData('pay/cashaccount/myassets', { userId, phone: this.user().phone }),
    (failure) => this.complain(failure),
  );
  protected readonly baseMsg = loaded(
    this.userId,
    (userId) => this.http.getData('user/userrelate/spotuserinfo', { userId }),
    (failure) => this.complain(failure),
  );

  /**
   * Also runs while there is no answer yet, with assets undefined. isLong takes the length of each
   * field, so all of them have to stay texts.
   */
  protected readonly sums = computed(() => {
    const assets = this.myAssetMsg.value();
    return {
      amount: amountOf(assets, 'amount'),
      unreachAmount: amountOf(assets, 'unreachAmount'),
      rebate: amountOf(assets, 'rebate'),
    };
  });
  /**
   * One long sum switches the whole list: "1234567.89" has 10 characters and keeps the normal
   * layout, "12345678.90" has 11 and sets the class.
   */
  protected readonly isLong = computed(() => Object.values(this.sums()).some(({ length }) => length > 10));

  constructor() {
    addIcons({ chevronForward });
    onShownAgain(() => {
      void this.myAssetMsg.reload();
      void this.baseMsg.reload();
    });
  }

  /**
   * Shared by both requests; a failure that arrives when nobody is signed in stays silent.
   */
  private complain(failure: Refused): void {
    if (this.http.isLogin()) void this.dialogs.showToast(reasonOf(failure, '网络异常'));
  }
}
