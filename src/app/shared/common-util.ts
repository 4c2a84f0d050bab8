import { inject, Injectable, Injector } from '@angular/core';
import { APP_VERSION } from '../core/constants';
import { OneAtATime } from '../core/one-at-a-time';
import { HttpUtil } from '../core/http-util';
import { isAndroid, isIOS, isMobile } from '../phone/system';
import { loadPicture } from './media/canvas';
import { PhotoViewer } from './media/photo-viewer';
import type { SharedPage, ShareOptions } from './sharing/page-sharing';
import * as codes from './text/codes';
import * as dates from './text/dates';
import { seasonLabel } from './text/labels';
import * as words from './text/words';

/** What screens of all kinds use. The rules for dates, codes and words lie in `text/`, where they can be had alone. */
@Injectable({ providedIn: 'root' })
export class CommonUtil {
  private readonly http = inject(HttpUtil);
  private readonly viewer = inject(PhotoViewer);
  private readonly injector = inject(Injector);
  private readonly sharing = new OneAtATime();

  readonly isMobile = isMobile;
  readonly isIOS = isIOS;
  readonly isAndroid = isAndroid;

  readonly formatDatetime = (date: Date) => dates.formatDate(date, 'YYYY-MM-DD');
  readonly getCurrentDatetime = () => dates.formatDate(new Date(), 'YYYY/M/D H:m:s');
  readonly SegetCurrentDatetime = () => dates.formatDate(new Date(), 'YYYY-MM-DD HH:mm:ss');
  readonly getShortDate = dates.datePart;
  readonly addDate = dates.addDays;
  readonly dateDiff = dates.dateDifference;
  readonly compareDate = dates.isLater;
  readonly formatStrDate = dates.formatDate;

  readonly trimLR = words.trimEnds;
  readonly trimAll = words.withoutSpaces;
  readonly utf16toEntities = words.toEntities;
  readonly changeGoodsClass = words.plainJson;
  readonly doExchange = words.combinations;

  readonly changSeasonToStr = seasonLabel;
  readonly changSeasonToNumStr = codes.seasonCode;
  readonly changeCompanyStrType = codes.traderTypeLabel;
  readonly changeCompanyNumType = codes.companyTypeCode;
  readonly changetimeIntervalStrType = codes.intervalLabel;
  readonly changetimeIntervalNumType = codes.intervalDays;
  readonly changeStrToItemType = codes.itemTypeCode;
  readonly changeItemTypeToStr = codes.itemTypeLabel;
  readonly changeActivityStateToStr = codes.enrolmentStateLabel;
  readonly formatBanner = codes.categoryBanner;

  /** Today without a text; other dates as "YYYY-MM-DD", which those with a "-" count as already. */
  getDate(text = ''): string {
    return text.includes('-') ? text : dates.formatDate(text || new Date(), 'YYYY-MM-DD');
  }

  /** Shares the page in view. Does nothing but open the sign-in page for visitors. */
  async shareCurrentPage(options: ShareOptions): Promise<void> {
    if (this.http.loginAlert()) await this.sharing.run(async () => (await this.pageSharing()).share(options));
  }

  /** Opens the share sheet for an address that carries the sharer's code already. */
  async sharePage(inputs: SharedPage): Promise<void> {
    await (await this.pageSharing()).open(inputs);
  }

  /** Shows the pictures that match the selector over the whole screen, beginning with the one that `current` names. */
  async photoSwipe(selector: string, current = ''): Promise<void> {
    await this.viewer.open(selector, current);
  }

  /** Gives a video the height that its poster has at its width. */
  async restVideoPlayer(video: HTMLVideoElement | null | undefined): Promise<void> {
    if (!video) return;
    const poster = video.poster ? await loadPicture(video.poster).catch(() => undefined) : undefined;
    const ratio = poster ? poster.naturalWidth / poster.naturalHeight : 695 / 390;
    video.style.height = `${video.clientWidth / ratio}px`;
  }

  /** Whether to show a guide now: once for each of the versions that it is made for. Marks it as shown. */
  checkGuideLocalStorage(prefix = 'guide-message-', android = ['1.1.8'], ios = ['1.2.0']): boolean {
    const key = prefix + APP_VERSION;
    const versions = isIOS() ? ios : isAndroid() ? android : [];
    if (localStorage.getItem(key) !== null || !versions.includes(APP_VERSION)) return false;
    localStorage.setItem(key, 'Y');
    return true;
  }

  private async pageSharing() {
    const { PageSharing } = await import('./sharing/page-sharing');
    return this.injector.get(PageSharing);
  }
}
