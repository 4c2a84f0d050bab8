/*
 * Shows newcomers a fixed list of steps as cards, from signing in to getting help. The template
 * walks steps in order, so a step's place in the array is its place on the page. Where a step has
 * a way, its button hands that page and query to pages.openWith, while the share button in the
 * header calls sharePage(). Nothing is loaded, and nothing on the page changes once it is built.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { chevronForward } from 'ionicons/icons';
import { type PagePath, Pages } from '../../core/pages';
import { CommonUtil } from '../../shared/common-util';
import { PageHeader } from '../../shared/page-header/page-header';
import { ShareButton } from '../../shared/page-header/share-button';

/**
 * One card of the guide. A step without a way, such as 看懂销售方式, is text alone, because the template
 * draws the button only where way is set.
 */
interface Step {
  title: string;
  text: string;
  /** Where to do it at once. */
  way?: { text: string; page: PagePath; query?: Record<string, string> };
}

/** From the first sign-in to the first parcel, for those who are new here. */
@Component({
  selector: 'app-new-people-must-read',
  imports: [IonContent, IonIcon, PageHeader, ShareButton],
  template: `
    <app-page-header title="新人必读">
      <button appShare slot="end" (click)="sharePage()"></button>
    </app-page-header>
    <ion-content>
      <ol>
        @for (step of steps; track step.title) {
          <li class="card">
            <h2>{{ step.title }}</h2>
            <p>{{ step.text }}</p>
            @if (step.way; as way) {
              <button (click)="pages.openWith(way.page, way.query)">
                {{ way.text }}<ion-icon name="chevron-forward" />
              </button>
            }
          </li>
        }
      </ol>
    </ion-content>
  `,
  styleUrl: './guide.scss',
})
export default class NewPeopleMustReadPage {
  private readonly common = inject(CommonUtil);
  protected readonly pages = inject(Pages);

  protected readonly steps: Step[] = [
    {
      title: '登录看批发价',
      text: '批发价只对登录用户显示。用手机号或微信登录，新用户注册后可以领取现金券。',
      way: { text: '去领券中心', page: '/place-order/coupon-receive-center' },
    },
    {
      title: '找货',
      text: '在首页看专题和当日热销，在分类页按品类筛选，也可以直接搜索。喜欢的商品先收藏，方便下次查看。',
      way: { text: '看当日热销', page: '/product/dayHotSales', query: { type: 'hotSale' } },
    },
    {
      title: '看懂销售方式',
      text: '现货随时发货；批量按件数分档，买得越多单价越低；拼单把所有人的订单合在一起计数；秒杀和团杀在限定时间内有效。',
    },
    {
      title: '下单付款',
      text: '选好颜色、尺码和件数，加入进货车一起结算。可以用微信或支付宝付款，大额订单也可以银行转账。',
      way: { text: '查看进货车', page: '/tabs/order-card-new' },
    },
    {
      title: '收货和售后',
      text: '在订单里查看物流，收到货后确认收货。商品有问题时，在订单里申请退款或换货。',
      way: { text: '我的订单', page: '/my-order/order-list' },
    },
    {
      title: '遇到问题',
      text: '专属客服可以电话、微信或在线解答。',
      way: { text: '联系客服', page: '/my-tools/dedicated-service' },
    },
  ];

  constructor() {
    // Ionicons registers the camel-case key as chevron-forward too, the name the template uses.
    // Without this call the arrows on the buttons would have no drawing.
    addIcons({ chevronForward });
  }

  protected sharePage(): void {
    void this.common.sharePage({
      title: '新人必读',
      digest: '从登录到收货，一次看懂怎样在平台进货',
      miniPath: 'new-people-must-read/new-people-must-read',
    });
  }
}
