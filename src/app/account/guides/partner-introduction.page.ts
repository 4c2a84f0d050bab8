/*
 * Explains in four fixed cards how inviting others pays: invite, earn rebates, watch the
 * community, withdraw. The text stands in the template itself, so there is no data to load and no
 * state to keep. The last two cards and the docked button lead on through pages.open, and the
 * share button in the header calls sharePage().
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { chevronForward } from 'ionicons/icons';
import { Pages } from '../../core/pages';
import { CommonUtil } from '../../shared/common-util';
import { PageHeader } from '../../shared/page-header/page-header';
import { ShareButton } from '../../shared/page-header/share-button';

/** What those get who bring others to the platform, and how. */
@Component({
  selector: 'app-partner-introduction',
  imports: [IonContent, IonIcon, PageHeader, ShareButton],
  template: `
    <app-page-header title="合伙人介绍">
      <button appShare slot="end" (click)="sharePage()"></button>
    </app-page-header>
    <ion-content>
      <ol>
        <li class="card">
          <h2>邀请用户</h2>
          <p>把邀请分享给做服装生意的朋友。好友注册后领取现金券，并成为您的社群用户。</p>
        </li>
        <li class="card">
          <h2>获得返利</h2>
          <p>自己下单有自购返利，社群用户下单有社群返利。分销合伙人另有培育奖励和绩效奖励。</p>
        </li>
        <li class="card">
          <h2>查看社群</h2>
          <p>在社群里可以看到每位用户的等级和活跃情况，以及社群带来的收益。</p>
          <button (click)="pages.open('/asset/clubLivenessPage')">我的社群<ion-icon name="chevron-forward" /></button>
        </li>
        <li class="card">
          <h2>到账提现</h2>
          <p>订单完成后返利到账，可以抵扣货款，完成实名认证后也可以提现到银行卡。</p>
          <button (click)="pages.open('/asset/myAsset')">我的资产<ion-icon name="chevron-forward" /></button>
        </li>
      </ol>
    </ion-content>
    <div class="dock">
      <button class="button full" (click)="pages.open('/make-money/make-money-page')">立即邀请</button>
    </div>
  `,
  styleUrl: './guide.scss',
})
export default class PartnerIntroductionPage {
  private readonly common = inject(CommonUtil);
  protected readonly pages = inject(Pages);

  constructor() {
    // Both card buttons draw this icon by its dashed name, chevron-forward, so it has to be
    // registered before the view is built.
    addIcons({ chevronForward });
  }

  protected sharePage(): void {
    // Only a title and a digest are passed, without a miniPath as in the newcomers' guide. The tap
    // doesn't wait for the sharing to end, hence void.
    void this.common.sharePage({ title: '合伙人介绍', digest: '邀请朋友来平台进货，一起获得返利' });
  }
}
