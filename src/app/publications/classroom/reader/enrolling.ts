import { inject, Injectable } from '@angular/core';
import type { ContentAlbum, NewOrderEnroll } from '../../../../api/classroom';
import type { Payable } from '../../../../api/pay';
import { type ApiResult, mapped, type Refused } from '../../../core/api-result';
import { Dialogs } from '../../../core/dialogs';
import { isSet } from '../../../core/flags';
import { HttpUtil } from '../../../core/http-util';
import { OneAtATime } from '../../../core/one-at-a-time';
import { Pages } from '../../../core/pages';
import { reasonOf } from '../../../core/reason-of';
import { isIOS } from '../../../phone/system';
import type { Loaded } from '../../../shared/loading/loaded';
import { noteLoading } from '../../../shared/ordering/loading-notes';
import { isCourse } from '../codes';

const isPaid = ({ chargeAmount }: ContentAlbum) => Number(chargeAmount) > 0;

/** An album as it is enrolled in. `chargeDesc` is what the bill of a paid one says, if anything. */
const newEnroll = (album: ContentAlbum, chargeDesc: string | null = album.albumName): NewOrderEnroll => ({
  orderEnrollType: album.chargeType ?? '',
  sellerInfoId: album.albumId,
  sellerInfoType: album.albumType,
  sellerInfoCompanyId: album.publishCompanyId ?? '',
  ...(isPaid(album) && { chargeName: album.albumName, ...(chargeDesc && { chargeDesc }) }),
});

type Enrolled = Pick<ContentAlbum, 'albumId' | 'chargeType' | 'orderEnrollId'>;

/** People enrol in courses and subscribe to the rest: the same with other words. */
@Injectable({ providedIn: 'root' })
export class Enrolling {
  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);
  private readonly working = new OneAtATime();
  /** Albums that the reader has paid for, and the platform may not have heard of it yet: nobody pays for one twice. */
  private readonly paid = new Set<string>();

  /** An album as its reader has it. */
  async read(albumId: string): Promise<ApiResult<ContentAlbum>> {
    const reply = await this.http.getData('infomanage/contentalbum/showalbumsinfodetail', { albumId });
    return mapped(reply, (album) => {
      if (isSet(album.isSubscribe)) this.paid.delete(albumId);
      return this.paid.has(albumId) ? { ...album, isSubscribe: true } : album;
    });
  }

  /** The album is the reader's at once, or when he has paid. */
  async enroll(album: Loaded<ContentAlbum>, chargeDesc?: string | null): Promise<void> {
    const wanted = album.value();
    if (!wanted || !(await this.isSignedIn())) return;
    if (this.paid.has(wanted.albumId)) return album.change({ isSubscribe: true });
    const ofCourse = isCourse(wanted.chargeType);
    if (isPaid(wanted) && !ofCourse && isIOS()) {
      return this.dialogs.showToast('苹果手机由于政策限制，暂时不支持虚拟商品付费');
    }
    await this.working.run(async () => {
      const isHere = this.pages.mark();
      const path = ofCourse ? 'infoenroll' : 'infosubscribe';
      const reply = await this.http.doOnce(`infomanage/orderenroll/${path}`, newEnroll(wanted, chargeDesc), async () =>
        mapped(await this.read(wanted.albumId), ({ isSubscribe }) => isSet(isSubscribe) && {}),
      );
      if (!reply.success) return this.dialogs.showToast(reasonOf(reply));
      // Without a bill he has paid it already.
      if (isPaid(wanted) && reply.data.payId) {
        if (isHere()) void this.pay([reply.data as Payable], album, wanted);
        return;
      }
      await album.reload();
      // Its publisher may have put a price on it since it was loaded.
      const isCharged = !isPaid(wanted) && Number(reply.data.payAbleAmount) > 0;
      const done = ofCourse ? '报名成功' : '订阅成功';
      void this.dialogs.showToast(isCharged ? '价格已更新，请核对后继续' : done);
    });
  }

  /**
   * Asks first: not true where the user thinks better of it. `then` brings the page up to date before he reads that it is
   * done.
   */
  cancel(album: Enrolled, then: () => Promise<unknown>): Promise<boolean | undefined> {
    const { chargeType, orderEnrollId } = album;
    const word = isCourse(chargeType) ? '报名' : '订阅';
    return this.working.run(async () => {
      const question = { header: '温馨提示', message: `您确定要取消${word}吗？` };
      if (!(await this.dialogs.confirm(question))) return false;
      const enroll = { orderEnrollId: orderEnrollId ?? '' };
      const reply = await this.http.doOnce('infomanage/orderenroll/cancelorderenroll', enroll, async () =>
        mapped(await this.read(album.albumId), (known) => known.orderEnrollId !== orderEnrollId),
      );
      if (reply.success) await then();
      void this.dialogs.showToast(reply.success ? `取消${word}成功` : whyStillIn(reply));
      return true;
    });
  }

  /** Visitors are led to the sign-in page if they like. */
  async isSignedIn(): Promise<boolean> {
    if (this.http.isLogin()) return true;
    await this.working.run(async () => {
      const question = { message: '你还没有登录，请先登录！', ok: '去登录', short: true };
      if (!(await this.dialogs.confirm(question))) return;
      noteLoading({ isFirstLoad: 'N' });
      await this.pages.open('/security/login');
    });
    return false;
  }

  /** Nothing comes back from there when the user doesn't pay. */
  private async pay(payData: Payable[], album: Loaded<ContentAlbum>, { albumId }: Enrolled): Promise<void> {
    await this.pages.ask('/place-order/payment-page', { payData }, 'paymentPageCallback');
    this.paid.add(albumId);
    // A notification may have led to another one meanwhile.
    if (album.value()?.albumId === albumId) album.change({ isSubscribe: true });
  }
}

const whyStillIn = (refused: Refused): string =>
  refused.data.errorCode === 'not_allow_refund_busi' ? '付费信息不支持退订！' : reasonOf(refused);
