/*
 * Offers the targets a page can be shared to, and swaps them for posters, an invitation or a
 * picture download when such a control is tapped. The inputs feed computed signals that add the
 * sharer to the address and word the title, and ShareService gets the results. Opening the sheet
 * starts the short link, the goods and the banner side by side, without waiting for them. Cards
 * and the copied link pass through `handOn`, finished posters through `withPoster`; both drop the
 * result when the sheet was closed meanwhile. The event "shareWXSuccess" closes the sheet.
 */
import {
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  type OnInit,
  type Signal,
  signal,
  viewChild,
} from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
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
import { Dialogs } from '../../core/dialogs';
import { EventBus } from '../../core/event-bus';
import { HttpUtil } from '../../core/http-util';
import { modalCloser } from '../../core/modal-closer';
import { OneAtATime } from '../../core/one-at-a-time';
import { pause } from '../../core/pause';
import { ServerConstants } from '../../core/server-constants';
import { saveToGallery } from '../../phone/gallery';
import { Copier } from '../copier';
import { DirectivesModule } from '../media/directives.module';
import { pictureOf } from './element-picture';
import { goodsQuery } from './goods-query';
import { GoodsPoster } from './goods-poster';
import { InvitationPoster } from './invitation-poster';
import { LinkCode } from './link-code';
import { type Download, PictureDownloads } from './picture-downloads';
import { PicturePoster } from './picture-poster';
import { PosterRow } from './poster-row';
import {
  businessCardAddress,
  hasLink,
  inviterOf,
  isInvitation,
  miniProgramPage,
  sharerOf,
  timelineTitle,
  titleOf,
  wechatAddress,
  withSharer,
} from './share-address';
import { SHARE_ICONS } from './share-icons';
import type { ShareInputs, ShareType, ShareTheme } from './share-kinds';
import { readInvitation, readProduct } from './share-texts';
import { ShareService } from './share.service';
import { ShortLinks } from './short-links';

/**
 * One button of the sheet. `tone` is left out where the action belongs to no other app, such as
 * saving or copying.
 */
interface Control {
  text: string;
  icon: string;
  tone?: 'wechat' | 'qq';
  run: () => unknown;
}

/**
 * Ties the component to ShareInputs: a field added there doesn't compile here until there is a
 * signal of the same name and value type.
 */
type Signals<Values> = { readonly [Name in keyof Values]: Signal<Values[Name]> };

const PLATFORM_LOGO = 'assets/icon/tmsr_logo.png';
/** Taps within so many ms are one. */
const ONE_TAP = 300;
/** What is here within so many ms needs no cover over the screen. */
const SHORT_WAIT = 100;

/** The sheet from which a page is passed on: as a card in other apps, a link, a poster, or a product's pictures. */
@Component({
  selector: 'share-component',
  imports: [DirectivesModule, GoodsPoster, InvitationPoster, IonIcon, PicturePoster, PosterRow],
  templateUrl: './share.component.html',
  styleUrl: './share.component.scss',
  // Fills the sheet that has awaited it.
  host: { style: 'display: contents' },
})
export class ShareComponent implements Signals<ShareInputs>, OnInit {
  /**
   * The sheet passes a Partial<ShareInputs>, so each input needs a default: what is left out there
   * reads as empty here.
   */
  readonly url = input('');
  readonly title = input('');
  readonly digest = input('');
  /**
   * May still be a promise. It is passed on as it is and awaited in `handOn`, after a tap.
   */
  readonly pic = input<string | Promise<string>>('');
  readonly shareMiniPic = input<string | Promise<string>>('');
  readonly goodPic = input<string[]>([]);
  readonly shareType = input<ShareType>('');
  readonly userCode = input('');
  readonly detailPic = input<string[]>([]);
  readonly detailMsg = input('');
  readonly miniPath = input('');
  readonly themelist = input<ShareTheme[]>([]);

  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  readonly dismiss = modalCloser();
  private readonly constants = inject(ServerConstants);
  private readonly shares = inject(ShareService);
  private readonly shortLinks = inject(ShortLinks);
  private readonly downloads = inject(PictureDownloads);
  private readonly copier = inject(Copier);
  private readonly sheet = inject(DestroyRef);
  protected readonly tapped = new OneAtATime();

  private readonly user = this.http.getUserAccess();
  /**
   * Worked out once, when the component is built. The address, the mini program's page and the
   * title all use this one sharer, so they can't name different people.
   */
  private readonly sharer = sharerOf(this.user);
  protected readonly shareName = this.user?.userName || this.user?.fullName || '';
  protected readonly userPhoto = this.user?.userPhoto ?? '';
  /** A company's posters carry its own logo. */
  protected readonly companyLogo = (this.sharer?.isCompany && this.sharer.photo) || '';
  /**
   * An "info" page keeps the platform's logo even when a company shares it. Other kinds fall back
   * to it when the company has no photo.
   */
  protected readonly logo = computed(() => (this.shareType() !== 'info' && this.companyLogo) || PLATFORM_LOGO);

  // What goes out: it names the sharer.
  private readonly address = computed(() => withSharer(this.url(), this.sharer));
  /**
   * Without a mini path this stays empty, because `&&` stops before a sharer is added.
   * `openShareMini` relies on that to refuse.
   */
  private readonly miniPage = computed(
    () => this.miniPath() && miniProgramPage(withSharer(this.miniPath(), this.sharer)),
  );
  protected readonly shareTitle = computed(() => titleOf(this.title(), this.shareType(), this.url(), this.sharer));

  /**
   * Only a page without a kind can be an invitation, so invitation and poster controls never stand
   * side by side.
   */
  private readonly isInvitation = computed(() => !this.shareType() && isInvitation(this.url()));
  protected readonly invitation = computed(() => readInvitation(this.digest()));
  protected readonly invitationName = computed(() => inviterOf(this.url()));
  /**
   * Keeps the voucher's amount out of the cards: of "30|一件起批" an invitation's card says only
   * "一件起批". Elsewhere the digest goes out whole, even with a "|" in it.
   */
  private readonly description = computed(() => (this.isInvitation() ? this.invitation().description : this.digest()));
  protected readonly product = computed(() =>
    this.shareType() === 'product' ? readProduct(this.title(), this.digest()) : undefined,
  );

  protected readonly view = signal<'targets' | 'posters' | 'invitation' | 'download'>('targets');
  /**
   * The address is read inside the function, when a link is made. While the fields are set up, the
   * inputs don't have their values yet.
   */
  protected readonly qrImg = new LinkCode((isRetry) => this.shortLinks.make(this.address(), isRetry));
  /** Of the sharer's business card. */
  protected readonly qrImgHomePage = new LinkCode((isRetry) =>
    this.shortLinks.make(businessCardAddress(this.userCode()), isRetry),
  );
  protected readonly myAllProduct = signal<ListedItem[]>([]);
  protected readonly specialTopImage = signal('');
  protected downloadPicList: Download[] = [];
  /**
   * Starts as true to match `ngOnInit`, which selects each picture.
   */
  protected isSelectAll = true;

  /**
   * Undefined as long as the view in use has no poster row; `withPoster` checks for that.
   */
  private readonly posters = viewChild(PosterRow);

  protected readonly controls = computed((): Control[] => {
    const wechat = { text: '微信好友', icon: 'logo-wechat', tone: 'wechat' } as const;
    const timeline = { text: '微信朋友圈', icon: 'aperture-outline', tone: 'wechat' } as const;
    // Once a poster has been chosen the picture itself is shared, so the targets for links and
    // cards give way to these three.
    if (this.view() !== 'targets') {
      return [
        { text: '保存图片', icon: 'download-outline', run: () => this.cacheImg() },
        { ...wechat, run: () => this.shareWxSessionWithImg() },
        { ...timeline, run: () => this.shareWechatTimelineWithImg() },
      ];
    }
    const poster = { icon: 'qr-code-outline' };
    const shareType = this.shareType();
    // Conditions leave `false` in the list. A product gets both the download and the poster
    // control, a theme only the poster, and an invitation, whose kind is empty, only "邀请二维码".
    const all: (Control | false)[] = [
      { ...wechat, run: () => this.shareWechatSession() },
      { ...timeline, run: () => this.shareWechatTimeline() },
      { text: '小程序', icon: 'share-mini', tone: 'wechat', run: () => this.openShareMini() },
      this.isInvitation() && { ...poster, text: '邀请二维码', run: () => this.view.set('invitation') },
      shareType === 'product' && { text: '下载图片', icon: 'download-outline', run: () => this.view.set('download') },
      !!shareType && { ...poster, text: '二维码图片', run: () => this.view.set('posters') },
      hasLink(shareType, this.url()) && { text: '复制链接', icon: 'link-outline', run: () => this.copyLink() },
      { text: 'QQ好友', icon: 'share-qq', tone: 'qq', run: () => this.shareQQ() },
    ];
    // Takes out the `false` entries, so that the result holds controls only.
    return all.filter((control) => !!control);
  });

  constructor() {
    // Icons must be registered before a control can name them. Ionicons lists `apertureOutline` as
    // "aperture-outline"; the drawn icons are registered under their own keys.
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
    // The service is shared by the whole app and knows no sheet, so its success arrives as an
    // event. Unsubscribing keeps a closed sheet from being dismissed again by a later share.
    const sent = inject(EventBus).subscribe('shareWXSuccess', () => this.dismiss());
    this.sheet.onDestroy(() => sent.unsubscribe());
  }

  ngOnInit(): void {
    // Runs here because the inputs are set by now. The product's own pictures come before the
    // detail pictures, and a picture in both lists appears twice.
    this.downloadPicList = [...this.goodPic(), ...this.detailPic()].map((url) => ({ url, isSelect: true }));
    // Asks early for the links whose codes the posters show, since a short link may take seconds.
    // A plain page doesn't ask until its link is copied.
    if (this.shareType() || this.isInvitation()) void this.qrImg.link();
    if (this.isInvitation()) void this.qrImgHomePage.link();
    void this.loadGoods();
    void this.loadBanner();
  }

  /** A second tap may already lie on what the first has brought. */
  protected once(act: () => unknown): void {
    // The action isn't awaited: `tapped` gets a pause of 300 ms, however long the sharing itself
    // takes.
    void this.tapped.run(() => {
      void act();
      return pause(ONE_TAP);
    });
  }

  protected shareWechatSession(): Promise<void> {
    return this.handOn(this.pic(), (picture) =>
      this.shares.shareWxSession(this.shareTitle(), picture, this.description(), wechatAddress(this.address())),
    );
  }

  protected shareWechatTimeline(): Promise<void> {
    // The timeline may need the description in its title: "订货会" of an "info" page with "杭州"
    // becomes "订货会(杭州)", while a product's title stays as it is.
    const title = timelineTitle(this.shareTitle(), this.description(), this.shareType(), this.url());
    return this.handOn(this.pic(), (picture) =>
      this.shares.shareWxTimeLine(title, picture, this.description(), wechatAddress(this.address())),
    );
  }

  /**
   * QQ gets the address itself; only WeChat's links go through `wechatAddress`.
   */
  protected shareQQ(): Promise<void> {
    return this.handOn(this.pic(), (picture) =>
      this.shares.shareQQ(this.shareTitle(), picture, this.description(), this.address()),
    );
  }

  protected openShareMini(): Promise<void> {
    const page = this.miniPage();
    if (!page) return this.dialogs.showToast('此页面暂不支持分享小程序');
    return this.handOn(this.shareMiniPic(), (picture) =>
      this.shares.shareMini(this.shareTitle(), picture, this.description(), page),
    );
  }

  protected copyLink(): Promise<void> {
    return this.handOn(this.qrImg.link(), async (link) => {
      // An empty link means that neither service made one. ShortLinks shows its own message then,
      // so nothing is added here.
      if (!link || !this.shareTitle()) return;
      await this.copier.copy(`${this.shareTitle()}\n抢购：${link}`, '商品标题与链接已复制成功');
    });
  }

  /** Saves the poster in view to the gallery. */
  protected cacheImg(): Promise<void> {
    return this.withPoster(async (picture) => {
      // After a failure `isSaved` holds the result of the toast, which is nothing, so "保存成功" can't
      // follow "保存失败".
      const isSaved = await saveToGallery(picture).catch((error) => {
        console.warn('The poster can’t be saved', error);
        return this.dialogs.showToast('保存失败');
      });
      if (isSaved) await this.dialogs.showToast('保存成功');
    });
  }

  protected shareWxSessionWithImg(): Promise<void> {
    return this.withPoster((picture) => this.shares.shareWxSessionWithImg(picture));
  }

  protected shareWechatTimelineWithImg(): Promise<void> {
    return this.withPoster((picture) => this.shares.shareWxTimelineWithImg(picture));
  }

  protected checkAll(): void {
    // The switch decides, not the single choices: with the switch on, one tap deselects
    // everything, even if some pictures were already deselected by hand.
    this.isSelectAll = !this.isSelectAll;
    for (const picture of this.downloadPicList) picture.isSelect = this.isSelectAll;
  }

  protected downloadAllPicture(): void {
    this.once(async () => {
      // Closes the sheet only if the download reports success; otherwise the selection stays for
      // another try.
      if (await this.downloads.save(this.downloadPicList, this.detailMsg())) this.dismiss();
    });
  }

  /**
   * Uses a card's picture, or the link. The screen is covered while it is still on its way, and nothing goes out once
   * the sheet is closed.
   */
  private async handOn(thing: string | Promise<string>, use: (thing: string) => Promise<unknown>): Promise<void> {
    const isHere = Promise.resolve(thing).then(() => true);
    // A plain string or a picture that takes 40 ms wins the race and no cover appears. One that
    // takes 400 ms loses to the pause, and the screen is covered from then until it arrives.
    const uncover = (await Promise.race([isHere, pause(SHORT_WAIT)])) ? undefined : await this.dialogs.loading(10_000);
    const arrived = await thing;
    // Uncovers before the thing is used, so that a toast or the other app doesn't meet the loading
    // cover.
    uncover?.();
    if (!this.sheet.destroyed) await use(arrived);
  }

  private async loadGoods(): Promise<void> {
    // Without pictures of its own the page asks for no goods. `goodsQuery` also gives nothing for
    // some kinds and addresses, "info" among them.
    const query = this.goodPic().length ? goodsQuery(this.shareType(), this.url()) : undefined;
    if (!query) return;
    const { success, data } = await this.http.read(query.path, query.params);
    if (!success) return;
    // A poster with a picture that nobody has couldn't be made.
    const pictured = data.filter(({ briefPath }) => briefPath);
    // Cuts the query off each picture's path: "a.jpg?w=200" becomes "a.jpg".
    this.myAllProduct.set(pictured.map((row) => ({ ...row, briefPath: row.briefPath.split('?')[0] })));
  }

  private async loadBanner(): Promise<void> {
    const themelist = this.themelist();
    if (!themelist.length) return;
    // The constant is a list of theme ids parted by commas. A missing one counts as an empty list,
    // which leaves the banner empty.
    const themeIds = (await this.constants.text('shareItemPosterHeader'))?.split(',') ?? [];
    // Ids may be numbers, but the list holds text, hence `String`. The order of `themelist`
    // decides: with "12,5" and the themes 5 and 12, the banner of 5 is taken if it has one.
    const named = themelist.filter(({ themeId }) => themeIds.includes(String(themeId)));
    this.specialTopImage.set(named.find(({ themeBanner }) => themeBanner)?.themeBanner ?? '');
  }

  /** Makes the poster in view into a picture and hands that on. */
  private async withPoster(use: (picture: string) => Promise<unknown>): Promise<void> {
    const posters = this.posters();
    // The second poster of an invitation is the sharer's business card, which has a code of its
    // own.
    const isBusinessCard = this.view() === 'invitation' && posters?.activeIndex === 1;
    const code = isBusinessCard ? this.qrImgHomePage : this.qrImg;
    // A poster drawn now would lack its code. The link is asked for again in the background, and
    // the user has to tap once more.
    if (!posters || !code.picture()) {
      void code.link();
      return this.dialogs.showToast('图片加载中...');
    }

    const uncover = await this.dialogs.loading(20_000);
    // A failed drawing becomes `undefined`, and `finally` lifts the cover either way before
    // anything is shared or said.
    const picture = await pictureOf(posters.active.firstElementChild as HTMLElement)
      .catch((error) => void console.warn('The poster can’t be drawn', error))
      .finally(uncover);
    // Comes before both outcomes: once the sheet is closed, neither the picture nor the message
    // about a failure is wanted.
    if (this.sheet.destroyed) return;
    if (picture) await use(picture);
    else await this.dialogs.showToast('图片加载失败，请重试');
  }
}
