import { computed, Directive, inject, linkedSignal, type Signal, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import type { Followable } from '../../../api/commons';
import { HttpUtil } from '../../core/http-util';
import { OneAtATime } from '../../core/one-at-a-time';
import { Pages } from '../../core/pages';
import { hasCompany } from '../../core/session/user-access';
import { CommonUtil } from '../../shared/common-util';
import { companyProfileRoute } from '../../shared/companies/company-profile-route';
import { LoadState } from '../../shared/loading/load-state';
import type { Loaded } from '../../shared/loading/loaded';
import { fromTopForEach } from '../../shared/loading/shown-again';
import { OpenChat } from '../../shared/messages/open-chat';
import { PageHeader } from '../../shared/page-header/page-header';
import { CompanySections } from '../sections/company-sections';
import { type ContactKind, ContactUnlock } from './contacts/contact-unlock';
import type { Profile } from './profile';
import { ProfileActions } from './profile-actions';
import { ProfileBanner } from './profile-banner';
import { ProfileBar } from './profile-bar';
import { RecentPublications } from './recent-publications';

/** So many characters of a name fit between the buttons of the title bar. */
const TITLE_LENGTH = 15;

/** In what the public pages of the company types differ, beyond what they show. */
export interface ProfileTraits {
  companyType: 1 | 2 | 3 | 4 | 9;
  contacts: ContactKind;
  /** Only people of companies are offered the contacts. */
  contactsForCompanies?: true;
  /** So much of the name stands in the title bar, if not as much as usual. */
  titleLength?: number;
  /** Says of trainings in its latest publications that they are some. */
  namesTrainings?: true;
}

/** What the pages are drawn with that consist of sections alone: `profile.page.html`. */
export const profileParts = [
  CompanySections,
  IonContent,
  LoadState,
  PageHeader,
  ProfileActions,
  ProfileBanner,
  ProfileBar,
  RecentPublications,
];

/** What all public pages of companies do. A page says what is read, and how that becomes a `Profile`. */
@Directive()
export abstract class ProfilePage {
  protected abstract readonly traits: ProfileTraits;
  /** The company, by the id of its type or by its own. */
  protected abstract readonly id: Signal<string>;
  protected abstract readonly profile: Loaded<Profile>;

  protected readonly http = inject(HttpUtil);
  protected readonly pages = inject(Pages);
  private readonly common = inject(CommonUtil);
  private readonly chat = inject(OpenChat);
  private readonly unlock = inject(ContactUnlock);
  protected readonly content = viewChild(IonContent);
  /** Another one for each company: what is asked about one keeps nobody from the next. */
  private readonly asking = linkedSignal({ source: () => this.id(), computation: () => new OneAtATime() });

  protected readonly viewer = computed(() => (this.http.viewer() ? this.http.getUserAccess() : null));
  protected readonly companyId = computed(() => this.profile.value()?.companyId || this.id());
  protected readonly isOwn = computed(() => this.viewer()?.companyId === this.companyId());
  protected readonly hasContacts = computed(
    () => !this.traits.contactsForCompanies || (!!this.viewer() && hasCompany(this.viewer()!)),
  );
  protected readonly title = computed(
    () => this.profile.value()?.name.slice(0, this.traits.titleLength ?? TITLE_LENGTH) ?? '',
  );

  protected readonly followed = computed((): Followable | undefined => {
    const profile = this.profile.value();
    if (!profile) return undefined;
    const { caredId, ...known } = profile.followed;
    return { caredId: caredId || this.id(), caredType: this.traits.companyType, ...known };
  });

  constructor() {
    fromTopForEach(() => this.id(), this.content);
  }

  protected sharePage(): void {
    const profile = this.profile.value();
    if (profile) void this.common.sharePage({ title: profile.name, digest: profile.digest, picture: profile.logo });
  }

  protected goToWebChat(): void {
    const talk = this.profile.value()?.talk ?? { companyId: this.id() };
    const item = { nickName: talk.companyName, avatar: talk.logoPath ?? undefined };
    const { idType, url } = companyProfileRoute(this.traits.companyType)!;
    void this.chat.openChat(talk, { only: 'companies', source: { chatSourceType: 1, idType, url, item } });
  }

  protected contact(): void {
    void this.asking().run(() => this.unlock.open(this.companyId(), this.traits.contacts));
  }
}
