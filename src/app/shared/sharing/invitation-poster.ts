/*
 * Draws one of two posters from its inputs, with `isBusinessCard` choosing between them. Company
 * logo, photo and greeting are common to both; the logo's element exists only when there is an
 * address for it. Without an amount the voucher picture still appears, just with no figure on it.
 */
import { Component, input } from '@angular/core';
import { DirectivesModule } from '../media/directives.module';
import { PosterCode } from './poster-code';

/** Invites newcomers with a voucher or, as a business card, leads to the sharer's own page. */
@Component({
  selector: 'app-invitation-poster',
  imports: [DirectivesModule, PosterCode],
  template: `
    <header>
      @if (companyLogo()) {
        <img class="logo" [resizeImgFull]="companyLogo()" isResize="false" addSuffix="true" alt="" />
      }
      <img class="title" src="assets/icon/share-invitation-img1.png" alt="" />
    </header>
    <section>
      <img
        class="face"
        src="assets/icon/share-invitation-img2.png"
        [resizeImgFull]="userPhoto()"
        isResize="false"
        addSuffix="true"
        alt=""
      />
      <p class="greeting">{{ name() && 'Hi，我是 ' + name() }}</p>
      <p>服装工厂现货直供平台</p>
      <p>批发市场？源头供应它不香吗！</p>
      <p class="gain">自购省钱&nbsp;&nbsp;&nbsp;分享赚钱</p>
      <div class="bottom">
        @if (!isBusinessCard()) {
          <div class="voucher">
            <img src="assets/icon/share-invitation-img.png" alt="" />
            @if (amount()) {
              <b><small>￥</small>{{ amount() }}</b>
            }
          </div>
        }
        <app-poster-code [code]="code()">{{
          isBusinessCard() ? '长按二维码进入首页' : '长按二维码立即领取'
        }}</app-poster-code>
      </div>
    </section>
  `,
  styleUrls: ['./poster.scss', './invitation-poster.scss'],
})
export class InvitationPoster {
  /**
   * True drops the voucher, and `amount` with it, and changes the words below the code from
   * claiming to entering the home page.
   */
  readonly isBusinessCard = input(false);
  /** Of a company that invites under its own name. */
  readonly companyLogo = input('');
  readonly userPhoto = input('');
  /**
   * An empty name leaves the greeting blank rather than half a sentence, though its paragraph
   * stays in the layout.
   */
  readonly name = input('');
  /** What the newcomer's voucher is worth. */
  readonly amount = input('');
  /**
   * While this is empty, `PosterCode` holds the place with a box of the same size, so the layout
   * doesn't jump when the code arrives.
   */
  readonly code = input('');
}
