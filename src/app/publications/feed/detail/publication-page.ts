/*
 * Loads one publication by its id and does for demands and activities alike what readers do with
 * it: share, collect, chat, enrol, call and open others. What is shown is computed from the loaded
 * record and the viewer. A subclass supplies isDemand, traits, card, bar and goContact. Its fields
 * are set only after this constructor has run, so the code here may read them in computed signals
 * and handlers, but not in the constructor or directly in a field's initial value.
 */
import { computed, Directive, inject, input, type Signal, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import type { Code } from '../../../../api/call';
import type { Collectable } from '../../../../api/commons';
import type { InfoItem } from '../../../../api/infomanage';
import { type UserAccess, UserType } from '../../../../api/user';
import { isSame } from '../../../shared/is-same';
import { isOperator } from '../../../core/session/user-access';
import { Dialogs } from '../../../core/dialogs';
import { HttpUtil } from '../../../core/http-util';
import { OneAtATime } from '../../../core/one-at-a-time';
import { Pages } from '../../../core/pages';
import { reasonOf } from '../../../core/reason-of';
import { dial } from '../../../phone/dialler';
import { CommonUtil } from '../../../shared/common-util';
import { CompanyProfile } from '../../../shared/companies/company-profile';
import { LoadState } from '../../../shared/loading/load-state';
import { loaded } from '../../../shared/loading/loaded';
import { fromTopForEach, onShownAgain } from '../../../shared/loading/shown-again';
import { ResizeImgFullDirective } from '../../../shared/media/resize-img-full.directive';
import { OpenChat } from '../../../shared/messages/open-chat';
import { infoDetailRoute } from '../../../shared/publications/info-detail-route';
import { InfoTypeConversionPipe } from '../../../shared/text/pipes';
import { type FootBar, isNotice, isOwn } from './enrolling';
import { PublicationBar } from './publication-bar';
import { type PublicationCard, PublicationCardLines } from './publication-card';
import { PublicationContent } from './publication-content';
import { PublicationEnd } from './publication-end';
import { PublicationHeader } from './publication-header';
import { sharedPublication } from './sharing';

/** In what a demand and an activity differ where they are collected, shared and talked about. */
export interface PublicationTraits {
  collectionType: '8' | '9';
  targetUrl: string;
  collectionTitle(kind: Code): string;
  /** The company that a collection is kept under, and the date that it shows. */
  keptUnder(info: InfoItem, viewer: UserAccess | null): { companyId?: string; date?: string };
  talk: { idType: string; url: string };
  enrollType: '1' | '2';
}

/** What both pages are drawn with: `publication.page.html`. */
export const publicationParts = [
  InfoTypeConversionPipe,
  IonContent,
  LoadState,
  PublicationBar,
  PublicationCardLines,
  PublicationContent,
  PublicationEnd,
  PublicationHeader,
  ResizeImgFullDirective,
];

/** What both pages do that show a publication to its readers. */
@Directive()
export abstract class PublicationPage {
  readonly infoId = input('');
  readonly defaultHref = input<string>();

  protected readonly http = inject(HttpUtil);
  protected readonly pages = inject(Pages);
  protected readonly dialogs = inject(Dialogs);
  private readonly common = inject(CommonUtil);
  private readonly profile = inject(CompanyProfile);
  private readonly chat = inject(OpenChat);
  /**
   * Undefined until the template has been drawn, so whoever scrolls must allow for that.
   */
  protected readonly content = viewChild(IonContent);

  protected abstract readonly isDemand: boolean;
  protected abstract readonly traits: PublicationTraits;
  /** Who has published it, or how it stands, and what else is known in a word. */
  protected abstract readonly card: Signal<PublicationCard | undefined>;
  /** What stands at the foot; nothing for the publisher's own people. */
  protected abstract readonly bar: Signal<FootBar | undefined>;
  /**
   * A subclass may return a promise here, as the demand page does; the void type means that
   * callers don't wait for it.
   */
  protected abstract goContact(): void;

  /**
   * The one source of the record: the computed signals read its value, and reload() renews it when
   * the page is shown again or a phone number is lacking.
   */
  protected readonly info = loaded(
    this.infoId,
    (infoId) => this.http.getData('infomanage/infomanage/showinfodetails', { infoId }),
    (failure) => this.dialogs.showToast(reasonOf(failure, '查询失败')),
  );
  /**
   * An empty defaultHref falls back as well as a missing one, hence || and not ??.
   */
  protected readonly backTo = computed(() => this.defaultHref() || '/tabs/information');
  protected readonly viewer = computed(() => (this.http.viewer() ? this.http.getUserAccess() : null));
  protected readonly isNotice = isNotice;
  /**
   * Compared as a number because codes may come as text. Before the record is here the number is
   * NaN, which equals nothing, so this is false.
   */
  protected readonly isCompanys = computed(() => Number(this.info.value()?.userType) === UserType.COMPANY);
  /**
   * Also false while the record is missing, so false alone doesn't prove that somebody else has
   * published it.
   */
  protected readonly isOwn = computed(() => !!this.info.value() && isOwn(this.info.value()!, this.viewer()));
  protected readonly collectable = computed(() => this.info.value() && this.collectableOf(this.info.value()!), {
    // The same record, read again, isn't another thing.
    equal: isSame,
  });

  /**
   * Shared by the requests for contacts and the question before a call, so that these take turns
   * with each other and not just with themselves.
   */
  protected readonly asking = new OneAtATime();

  /**
   * When the page is shown again, a true loading() cuts the || short, and no second request starts
   * beside the first.
   */
  constructor() {
    // Somebody may have enrolled in between.
    onShownAgain(() => this.info.loading() || void this.info.reload());
    fromTopForEach(this.infoId, this.content);
  }

  protected refuseOwn(): void {
    void this.dialogs.showToast('不能收藏自己的发布哦！');
  }

  protected sharePage(): void {
    const info = this.info.value();
    if (!info) return;
    void this.common.sharePage(sharedPublication(info, this.isDemand));
  }

  /** The publisher's page. The platform has none. */
  protected goHomePage(): void {
    // The handlers that read the record with "!" need it to be loaded, so they may be bound only
    // to what is drawn after that.
    const info = this.info.value()!;
    // The operator is ruled out first, so that a publication of the platform's doesn't raise a
    // login alert for a page that doesn't exist.
    if (!isOperator(info) && this.http.loginAlert()) void this.profile.open(info);
  }

  /**
   * Only traits.talk differs between the two pages: a demand puts taskId and TaskDetailPage into
   * the chat's source, an activity activitiesId and ActivityDetailPage.
   */
  protected goWebChat(): void {
    const info = this.info.value()!;
    const item = { nickName: info.companyName, avatar: info.logoPath ?? undefined };
    void this.chat.openChat(info, { only: 'companies', source: { chatSourceType: 1, ...this.traits.talk, item } });
  }

  protected goEnrollment(): void {
    const info = this.info.value()!;
    const { enrollType } = this.traits;
    // The id travels as activitiesId for a demand too; enrollType, "2" for a demand and "1" for an
    // activity, tells them apart.
    void this.pages.open('/infomodule/Enrollment', { activitiesId: info.infoId, enrollType, info });
  }

  /** The platform says whom to call to those alone who may know: whoever could not when the page opened may by now. */
  protected async showContact(): Promise<void> {
    // Marked before the wait, so that a reader who leaves during the reload isn't pulled to the
    // contact page.
    const isThere = this.pages.mark();
    if (!this.info.value()!.contactPhone) await this.info.reload();
    if (!isThere()) return;
    // Read anew, since the record from before the reload may lack the number. If it is still
    // lacking, the contact page opens without it.
    const { contactName, contactPhone } = this.info.value()!;
    const contactsData = { contactName, contactPhone };
    void this.pages.open('/company-info/contact-information', { contactsData });
  }

  protected async phoneClick(phone: string): Promise<void> {
    await this.asking.run(async () => {
      if (await this.dialogs.confirm({ header: '提示', message: '是否拨打电话?', short: true })) dial(phone);
    });
  }

  /**
   * Serves any kind of publication, whatever the name says: infoDetailRoute picks the page, and
   * without a route nothing happens.
   */
  protected goDemandDetailPage(info: InfoItem): void {
    const page = infoDetailRoute(info);
    const defaultHref = this.defaultHref();
    // defaultHref is passed on only when it is set, as spreading an empty text or undefined adds
    // no key.
    if (page) void this.pages.open(page, { infoId: info.infoId, ...(defaultHref && { defaultHref }) });
  }

  /**
   * The cast isn't checked, so the event must come from an image. The selector covers the banner
   * as well as the pictures in the body.
   */
  protected enlarge({ target }: Event): void {
    void this.common.photoSwipe('.banner > img, .ql-img', target as HTMLImageElement);
  }

  /**
   * A missing province or city counts as empty text, so that the address never contains the word
   * "null" or "undefined".
   */
  private collectableOf(info: InfoItem): Collectable {
    // Both functions are taken off traits and called without it, so a subclass must not use "this"
    // in them to mean the traits.
    const { collectionType, targetUrl, collectionTitle, keptUnder } = this.traits;
    // Reading viewer() inside the computed signal makes collectable follow the viewer too: an
    // activity is kept under the reader's company, which changes with the reader.
    const { companyId, date } = keptUnder(info, this.viewer());
    return {
      beColId: info.infoId,
      companyId,
      collectionType,
      targetUrl,
      remarks: {
        title: collectionTitle(info.secondType),
        des: info.infoName,
        address: (info.province ?? '') + (info.city ?? ''),
        picturePath: info.companyLogo,
        date,
      },
    };
  }
}
