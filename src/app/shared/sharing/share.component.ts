import { Component, inject, type OnDestroy, type OnInit, input, viewChild, model, type Signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { ModalController } from '@ionic/angular/modal-controller';
import { addIcons } from 'ionicons';
import {
  apertureOutline,
  checkmarkCircle,
  close,
  downloadOutline,
  ellipseOutline,
  linkOutline,
  logoWechat,
  qrCodeOutline,
} from 'ionicons/icons';
import type { ListedItem } from '../../../api/product';
import { EventBus } from '../../core/event-bus';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { ServerConstants } from '../../core/server-constants';
import { saveToGallery } from '../../phone/gallery';
import { Copier } from '../copier';
import { DirectivesModule } from '../media/directives.module';
import { pictureOf } from './element-picture';
import { goodsQuery } from './goods-query';
import { GoodsPoster } from './goods-poster';
import { InvitationPoster } from './invitation-poster';
import { type Download, PictureDownloads } from './picture-downloads';
import { PicturePoster } from './picture-poster';
import { PosterRow } from './poster-row';
import {
  businessCardAddress,
  isInvitation,
  miniProgramPage,
  queryValue,
  type Sharer,
  sharerOf,
  timelineTitle,
  titleOf,
  wechatAddress,
  withSharer,
} from './share-address';
import { SHARE_ICONS } from './share-icons';
import type { ShareInputs, ShareKind, ShareTheme } from './share-kinds';
import { readInvitation, readProduct } from './share-texts';
import { ShareService } from './share.service';
import { ShortLinks } from './short-links';

interface Control {
  text: string;
  icon: string;
  tone?: 'wechat' | 'qq';
  run: () => unknown;
}

type Signals<Values> = { readonly [Name in keyof Values]: Signal<Values[Name]> };

/** Pages whose links aren't handed out to copy. */
const WITHOUT_LINK = [
  'new-people-must-read',
  'buyer-service',
  'share-homepage',
  'purchase-note-detail',
  'page-partner-introduction',
  'fashion-classroom',
  'college-component',
  'tabs/index',
];
const PLATFORM_LOGO = 'assets/icon/tmsr_logo.png';
const LOADING = '图片加载中...';

/** The sheet from which a page is passed on: as a card in other apps, a link, a poster, or a product's pictures. */
@Component({
  selector: 'share-component',
  imports: [DirectivesModule, GoodsPoster, InvitationPoster, IonIcon, PicturePoster, PosterRow],
  templateUrl: './share.component.html',
  styleUrl: './share.component.scss',
})
export class ShareComponent implements Signals<ShareInputs>, OnInit, OnDestroy {
  readonly url = model('');
  readonly title = input('');
  readonly digest = model('');
  readonly pic = model<string | Promise<string>>('');
  readonly shareMiniPic = model<string | Promise<string>>('');
  readonly goodPic = input<string[]>([]);
  readonly shareType = input<ShareKind>('');
  readonly userCode = input('');
  readonly detailPic = input<string[]>([]);
  readonly detailMsg = input('');
  readonly miniPath = model('');
  readonly themelist = input<ShareTheme[]>([]);

  private readonly http = inject(HttpUtil);
  private readonly events = inject(EventBus);
  private readonly dialogs = inject(Dialogs);
  private readonly modals = inject(ModalController);
  private readonly constants = inject(ServerConstants);
  private readonly shares = inject(ShareService);
  private readonly shortLinks = inject(ShortLinks);
  private readonly downloads = inject(PictureDownloads);
  private readonly copier = inject(Copier);
  private readonly sent = this.events.subscribe('shareWXSuccess', () => this.dismiss());
  private readonly posters = viewChild(PosterRow);

  protected view: 'targets' | 'posters' | 'invitation' | 'download' = 'targets';
  protected shareTitle = '';
  protected sharer?: Sharer;
  protected shareName = '';
  protected userPhoto = '';
  /** The codes of the posters, as pictures. Empty until their short links are there. */
  protected qrImg = '';
  protected qrImgHomePage = '';
  protected product?: ReturnType<typeof readProduct>;
  protected myAllProduct: ListedItem[] = [];
  protected specialTopImage = '';
  protected newUserRegAmount = '';
  protected invitationName = '';
  protected downloadPicList: Download[] = [];
  protected isSelectAll = true;

  private codeUrl: string | Promise<string> = '';

  constructor() {
    addIcons({
      ...SHARE_ICONS,
      apertureOutline,
      checkmarkCircle,
      close,
      downloadOutline,
      ellipseOutline,
      linkOutline,
      logoWechat,
      qrCodeOutline,
    });
  }

  ngOnInit(): void {
    const user = this.http.getUserAccess();
    this.sharer = sharerOf(user);
    this.shareName = user?.userName || user?.fullName || '';
    this.userPhoto = user?.userPhoto ?? '';
    const shareType = this.shareType();
    if (shareType === 'product') this.product = readProduct(this.title(), this.digest());
    this.shareTitle = titleOf(this.title(), shareType, this.url(), this.sharer);
    this.url.update((url) => withSharer(url, this.sharer));
    this.miniPath.update((path) => path && withSharer(path, this.sharer));
    this.downloadPicList = [...this.goodPic(), ...this.detailPic()].map((url) => ({ url, isSelect: true }));

    void Promise.resolve(this.pic()).then((picture) => this.pic.set(picture));
    void Promise.resolve(this.shareMiniPic()).then((picture) => this.shareMiniPic.set(picture));
    if (this.isInvitation) this.prepareInvitation();
    if (shareType || this.isInvitation) void this.loadCode();
    void this.loadGoods();
    void this.loadBanner();
  }

  ngOnDestroy(): void {
    this.sent.unsubscribe();
  }

  protected get isInvitation(): boolean {
    return !this.shareType() && isInvitation(this.url());
  }

  /** A company's posters carry its own logo. */
  protected get companyLogo(): string {
    return (this.sharer?.isCompany && this.sharer.photo) || '';
  }

  protected get logo(): string {
    return (this.shareType() !== 'info' && this.companyLogo) || PLATFORM_LOGO;
  }

  protected get controls(): Control[] {
    const wechat = { text: '微信好友', icon: 'logo-wechat', tone: 'wechat' } as const;
    const timeline = { text: '微信朋友圈', icon: 'aperture-outline', tone: 'wechat' } as const;
    if (this.view !== 'targets') {
      return [
        { text: '保存图片', icon: 'download-outline', run: () => this.cacheImg() },
        { ...wechat, run: () => this.shareWxSessionWithImg() },
        { ...timeline, run: () => this.shareWechatTimelineWithImg() },
      ];
    }
    const poster = { icon: 'qr-code-outline' };
    const shareType = this.shareType();
    const all: (Control | false)[] = [
      { ...wechat, run: () => this.shareWechatSession() },
      { ...timeline, run: () => this.shareWechatTimeline() },
      { text: '小程序', icon: 'share-mini', tone: 'wechat', run: () => this.openShareMini() },
      this.isInvitation && { ...poster, text: '邀请二维码', run: () => (this.view = 'invitation') },
      shareType === 'product' && {
        text: '下载图片',
        icon: 'download-outline',
        run: () => (this.view = 'download'),
      },
      !!shareType && { ...poster, text: '二维码图片', run: () => (this.view = 'posters') },
      this.hasLink && { text: '复制链接', icon: 'link-outline', run: () => this.copyLink() },
      { text: 'QQ好友', icon: 'share-qq', tone: 'qq', run: () => this.shareQQ() },
    ];
    return all.filter((control) => !!control);
  }

  dismiss(): void {
    void this.modals.dismiss();
  }

  protected async shareWechatSession(): Promise<void> {
    await this.shares.shareWxSession(
      this.shareTitle,
      await this.arrived(this.pic()),
      this.digest(),
      wechatAddress(this.url()),
    );
  }

  protected async shareWechatTimeline(): Promise<void> {
    const title = timelineTitle(this.shareTitle, this.digest(), this.shareType(), this.url());
    await this.shares.shareWxTimeLine(title, await this.arrived(this.pic()), this.digest(), wechatAddress(this.url()));
  }

  protected async shareQQ(): Promise<void> {
    await this.shares.shareQQ(this.shareTitle, await this.arrived(this.pic()), this.digest(), this.url());
  }

  protected async openShareMini(): Promise<void> {
    const miniPath = this.miniPath();
    if (!miniPath) return this.dialogs.toast('此页面暂不支持分享小程序');
    const path = miniProgramPage(miniPath);
    return this.shares.shareMini(this.shareTitle, await this.arrived(this.shareMiniPic()), this.digest(), path);
  }

  protected async copyLink(): Promise<void> {
    const link = await this.arrived(this.shortLink());
    if (link && this.shareTitle) {
      await this.copier.copy(`${this.shareTitle}\n抢购：${link}`, '商品标题与链接已复制成功');
    }
  }

  /** Saves the poster in view to the gallery. */
  protected async cacheImg(): Promise<void> {
    await this.withPoster(async (picture) => {
      if (await saveToGallery(picture)) await this.dialogs.toast('保存成功');
    });
  }

  protected async shareWxSessionWithImg(): Promise<void> {
    await this.withPoster((picture) => this.shares.shareWxSessionWithImg(picture));
  }

  protected async shareWechatTimelineWithImg(): Promise<void> {
    await this.withPoster((picture) => this.shares.shareWxTimelineWithImg(picture));
  }

  protected checkAll(): void {
    this.isSelectAll = !this.isSelectAll;
    for (const picture of this.downloadPicList) picture.isSelect = this.isSelectAll;
  }

  protected async downloadAllPicture(): Promise<void> {
    if (await this.downloads.save(this.downloadPicList, this.detailMsg())) this.dismiss();
  }

  /** A card's picture, or the link. The screen is covered while it is still on its way. */
  private async arrived(thing: string | Promise<string>): Promise<string> {
    if (typeof thing === 'string') return thing;
    const uncover = await this.dialogs.loading(10_000);
    return thing.finally(uncover);
  }

  private get hasLink(): boolean {
    return !!this.shareType() || !WITHOUT_LINK.some((page) => this.url().includes(page));
  }

  /** Asked for once; a failed one is asked for again. */
  private shortLink(): string | Promise<string> {
    return (this.codeUrl ||= this.shortLinks.make(this.url()).then((link) => (this.codeUrl = link)));
  }

  private async loadCode(): Promise<void> {
    this.qrImg = await codePicture(await this.shortLink());
  }

  private prepareInvitation(): void {
    const { amount, description } = readInvitation(this.digest());
    this.newUserRegAmount = amount;
    this.digest.set(description);
    const name = queryValue(this.url(), 'name') ?? '';
    this.invitationName = name === 'new-user-registration' ? '' : name;
    void this.shortLinks
      .make(businessCardAddress(this.userCode()))
      .then(codePicture)
      .then((code) => (this.qrImgHomePage = code));
  }

  private async loadGoods(): Promise<void> {
    const query = this.goodPic().length ? goodsQuery(this.shareType(), this.url()) : undefined;
    if (!query) return;
    const { success, data } = await this.http.read(query.path, query.params);
    if (success) this.myAllProduct = data.map((row) => ({ ...row, briefPath: row.briefPath.split('?')[0] }));
  }

  private async loadBanner(): Promise<void> {
    const themelist = this.themelist();
    if (!themelist.length) return;
    const themeIds = (await this.constants.text('shareItemPosterHeader'))?.split(',') ?? [];
    const named = themelist.filter(({ themeId }) => themeIds.includes(String(themeId)));
    this.specialTopImage = named.find(({ themeBanner }) => themeBanner)?.themeBanner ?? '';
  }

  /** Makes the poster in view into a picture and hands that on. */
  private async withPoster(use: (picture: string) => Promise<unknown>): Promise<void> {
    const isBusinessCard = this.view === 'invitation' && this.posters()?.activeIndex === 1;
    const posters = this.posters();
    if (!posters || !(isBusinessCard ? this.qrImgHomePage : this.qrImg)) return this.dialogs.toast(LOADING);
    const closeLoading = await this.dialogs.loading(20_000);
    try {
      const picture = await pictureOf(posters.active.firstElementChild as HTMLElement);
      closeLoading();
      await use(picture);
    } catch (error) {
      console.warn('The poster can’t be handed on', error);
      await this.dialogs.toast('保存失败');
    } finally {
      closeLoading();
    }
  }
}

/** The code that leads to a short link. The highest correction level lets it be read from a photographed screen. */
async function codePicture(link: string): Promise<string> {
  if (!link) return '';
  const { default: QRCode } = await import('qrcode');
  return QRCode.toDataURL(link, { errorCorrectionLevel: 'H', margin: 0, width: 480 });
}
