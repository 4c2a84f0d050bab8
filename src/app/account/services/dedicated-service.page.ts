/*
 * Finds the advisers meant for the user and shows their phone numbers as links to dial, their QR
 * codes with a button to save each, and a chat button at the bottom. One request feeds it all:
 * phones and codes are two readings of the same adviser list, filtered by one helper. The chat
 * button doesn't depend on that list but on the settings and on the user's own company, so it can
 * stand there even if no adviser was found.
 */
import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { callOutline } from 'ionicons/icons';
import { settings } from '../../../settings/settings';
import type { Adviser } from '../../../api/company';
import { HttpUtil } from '../../core/http-util';
import { Identity } from '../../core/identity';
import { Advisers } from '../../shared/companies/advisers';
import { asList } from '../../shared/lists/as-list';
import { ListEnd } from '../../shared/lists/list-end';
import { loaded } from '../../shared/loading/loaded';
import { ResizeImgFullDirective } from '../../shared/media/resize-img-full.directive';
import { OpenChat } from '../../shared/messages/open-chat';
import { PageHeader } from '../../shared/page-header/page-header';
import { PictureDownloads } from '../../shared/sharing/picture-downloads';

/** Whom of the platform's people the user can call or write to. */
@Component({
  selector: 'app-dedicated-service',
  imports: [IonContent, IonIcon, ListEnd, PageHeader, ResizeImgFullDirective],
  template: `
    <app-page-header title="专属客服" backTo="/tabs/my" />
    <ion-content>
      @if (phones().length) {
        <section class="card">
          <h2>电话咨询</h2>
          @for (phone of phones(); track phone) {
            <a [href]="'tel:' + phone">{{ phone }}<ion-icon name="call-outline" /></a>
          }
        </section>
      }
      @for (code of codes(); track code) {
        <section class="card code">
          <h2>微信咨询</h2>
          <span><img [resizeImgFull]="code" isResize="false" alt="微信二维码" /></span>
          <p class="note">保存二维码，在微信“扫一扫”中从相册选取</p>
          <button class="button main" (click)="downloads.saveOne(code)">保存二维码</button>
        </section>
      }
      <app-list-end [list]="state()" empty="暂无客服信息" end="" (next)="advisers.reload()" />
    </ion-content>
    @if (hasChat()) {
      <div class="dock"><button class="button full" (click)="write()">在线咨询</button></div>
    }
  `,
  styles: `
    h2 {
      font-size: 0.3rem;
      font-weight: 600;
    }
    a {
      display: flex;
      align-items: center;
      justify-content: space-between;
      min-height: 0.96rem;
      font-size: var(--text-title);
    }
    a + a {
      border-top: 1px solid var(--line);
    }
    ion-icon {
      color: var(--accent);
      font-size: 0.4rem;
    }
    .code {
      display: grid;
      justify-items: center;
      padding-bottom: 0.32rem;
    }
    .code h2 {
      justify-self: start;
    }
    .code span {
      width: 3.2rem;
      height: 3.2rem;
    }
    .code img {
      width: 100%;
      height: 100%;
      object-fit: contain;
    }
    .code .button {
      margin-top: 0.2rem;
    }
  `,
})
export default class DedicatedServicePage {
  private readonly http = inject(HttpUtil);
  private readonly chat = inject(OpenChat);
  private readonly finder = inject(Advisers);
  private readonly identity = inject(Identity);
  protected readonly downloads = inject(PictureDownloads);

  /**
   * The company type isn't passed to find(); it is the key, so that a change of the type under
   * which the user acts brings a new search.
   */
  protected readonly advisers = loaded(
    () => this.identity.companyType,
    () => this.finder.find(),
  );
  /**
   * Lets the end of the list tell loading, failure and emptiness apart; the request to go on from
   * there reloads the advisers.
   */
  protected readonly state = computed(() => asList(this.advisers, this.advisers.value()));
  /**
   * An adviser may have a phone but no code, or the reverse, so each list drops its own gaps and
   * their lengths can differ.
   */
  protected readonly phones = computed(() => this.known(({ adviserPhone }) => adviserPhone));
  protected readonly codes = computed(() => this.known(({ weixinPath }) => weixinPath));
  /** The platform's own people don't write to themselves. */
  protected readonly hasChat = computed(() => {
    // Without a configured company there is nobody to write to, and the button stays away.
    const { selfOperatedCompanyId } = settings;
    // Whoever isn't signed in has no company id here, which differs from the configured one, so he
    // does get the button.
    const companyId = this.http.viewer() && this.http.getUserAccess()?.companyId;
    return !!selfOperatedCompanyId && companyId !== selfOperatedCompanyId;
  });

  constructor() {
    addIcons({ callOutline });
  }

  /**
   * Relies on hasChat, which shows the button only if the configured id is there; a new caller has
   * to check that too.
   */
  protected write(): void {
    void this.chat.openChat({ companyId: settings.selfOperatedCompanyId, companyName: 'Tamsora客服' });
  }

  /**
   * Reads one field from each adviser, drops missing and empty texts and keeps the first of equal
   * ones in their order: "111", undefined, "222", "111" become "111", "222". The template tracks
   * the rows by the text itself, so duplicates would give two rows the same key. Before the answer
   * the result is an empty list.
   */
  private known(read: (adviser: Adviser) => string | undefined): string[] {
    return [...new Set((this.advisers.value() ?? []).map(read).filter((text) => !!text))] as string[];
  }
}
