/*
 * Builds sample share options from real goods and themes, and shows a button for each of them with
 * the goods' pictures below. Entering the page starts two reads; when both succeed, their first
 * rows become the options, and a tap hands one set of these to CommonUtil.sharePage. The pictures
 * serve twice, as a part of the product's options and as the grid from which the photo viewer
 * opens.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { HttpUtil } from '../core/http-util';
import { CommonUtil } from '../shared/common-util';
import { DirectivesModule } from '../shared/media/directives.module';
import { PageHeader } from '../shared/page-header/page-header';
import type { ShareOptions } from '../shared/sharing/page-sharing';

/** The share sheet as pages of each kind open it, and pictures for the photo viewer. */
@Component({
  selector: 'app-share',
  imports: [DirectivesModule, IonContent, PageHeader],
  template: `
    <app-page-header title="分享" />
    <ion-content>
      <div class="form">
        @for (page of pages; track page.name) {
          <button type="button" class="field" (click)="util.sharePage(page.options)">{{ page.name }}</button>
        }
      </div>
      <div class="goods-grid">
        @for (picture of pictures; track picture) {
          <div class="goods">
            <img class="pic photo" [resizeImg]="picture" alt="" (click)="util.photoSwipe('.photo', picture)" />
          </div>
        }
      </div>
    </ion-content>
  `,
  styles: `
    .goods-grid {
      padding-block: var(--gap);
    }
  `,
})
export default class SharePage {
  private readonly http = inject(HttpUtil);
  protected readonly util = inject(CommonUtil);
  protected pictures: string[] = [];
  /**
   * Empty until both reads have succeeded, so the page starts without buttons. The name is also
   * the key by which the template tracks a button, and has to be unique.
   */
  protected pages: { name: string; options: ShareOptions }[] = [];

  /**
   * Ionic calls this each time the page is about to be shown, not just the first time, so goods
   * and themes are read anew on every return.
   */
  async ionViewWillEnter(): Promise<void> {
    const search = { searchTerm: '连衣裙', pageNum: 1, pageSize: 1 };
    const goods = await this.http.read('product/spottradeditem/itemsearch', search);
    // Two themes are needed: the first goes with the product's options, the second is shared by
    // itself.
    const themes = await this.http.read('product/itemtheme/showthemelist', { pageNum: 1, pageSize: 2 });
    // If either read fails, nothing is replaced: the page keeps what an earlier visit had put
    // there, or stays empty.
    if (!goods.success || !themes.success) return;
    // Takes the first goods alone; the search asks for no more than one.
    const [{ itemId, productName, finePaths, supplierCode, briefPath, showPrice }] = goods.data;
    const [theme, other] = themes.data;
    // Videos are left out, as the grid and the viewer show images: 'a.jpg,b.mp4' becomes
    // ['a.jpg']. Goods without finePaths fall back to their one brief picture.
    this.pictures = finePaths?.split(',').filter((path: string) => !/\.mp4$/.test(path)) ?? [briefPath];
    const product: ShareOptions = {
      kind: 'product',
      title: `仅${showPrice}元 | ${productName}`,
      digest: '原创设计：现货',
      picture: briefPath,
      pictures: this.pictures,
      detailMsg: productName,
      route: `/product/productDetail?itemId=${itemId}`,
      miniPath: `product-detail/product-detail?itemId=${itemId}&isShare=true`,
    };
    // Set in one go, after everything that the options are made of is known. The themed product is
    // a copy of the plain one with `themes` added, so a change to `product` reaches both.
    this.pages = [
      { name: '商品', options: product },
      { name: '主题商品', options: { ...product, themes: [theme] } },
      {
        name: '主题',
        options: {
          kind: 'theme',
          title: other.themeName,
          picture: other.themeBanner,
          pictures: [other.themeBanner],
          route: `/product/subjectDetailPage?themeId=${other.themeId}&from=other`,
        },
      },
      {
        name: '供应商',
        options: {
          kind: 'supplier',
          title: '青禾原创设计工作室',
          digest: '原创设计',
          picture: briefPath,
          pictures: [briefPath],
          route: `/spot-goods-second-page/supplier-detail?supplierCode=${supplierCode}`,
        },
      },
      {
        name: '资讯',
        options: {
          kind: 'info',
          title: '2024秋冬订货会邀请函',
          digest: '杭州 · 9月',
          picture: briefPath,
          pictures: [briefPath],
          route: '/infomodule/newActivityDetailPage?infoId=1',
        },
      },
      {
        name: '邀请',
        options: {
          title: '邀请您加入Tamsora',
          digest: '30|注册送30现金券！一件也可拿货！',
          route: '/make-money/new-user-registration?name=王芳',
          miniPath: 'new-user-registration/new-user-registration?name=王芳',
        },
      },
      { name: '普通页面', options: { title: '品牌介绍' } },
    ];
  }
}
