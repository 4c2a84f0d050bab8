/*
 * Shows the members of the user's company next to the open requests to join it, and lets the user
 * answer those. Both lists hang on the company id, which comes from the signed-in user, so another
 * user or company brings other lists. Answering a request may alter both, so they are loaded again
 * afterwards. Adding and editing members happens on a page of its own, and the members are
 * reloaded on the return from it.
 */
import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { chevronForward } from 'ionicons/icons';
import type { InnerUser } from '../../../api/user';
import type { JoinAnswer, JoinRequest } from '../../../api/company';
import { type ApiResult, mapped } from '../../core/api-result';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { OneAtATime } from '../../core/one-at-a-time';
import { Pages } from '../../core/pages';
import { reasonOf } from '../../core/reason-of';
import { hasCompany } from '../../core/session/user-access';
import { asList } from '../../shared/lists/as-list';
import { ListEnd } from '../../shared/lists/list-end';
import { loaded } from '../../shared/loading/loaded';
import { onShownAgain } from '../../shared/loading/shown-again';
import { ResizeImgFullDirective } from '../../shared/media/resize-img-full.directive';
import { PageHeader } from '../../shared/page-header/page-header';
import { SignInFirst } from '../../shared/widgets/sign-in-first';
import { rightNames } from './rights';

/** The people of the user's company, and those who want to be among them. */
@Component({
  selector: 'app-internal-users',
  imports: [IonContent, IonIcon, ListEnd, PageHeader, ResizeImgFullDirective, SignInFirst],
  templateUrl: './internal-users.page.html',
  styleUrl: './internal-users.page.scss',
})
export default class InternalUsersPage {
  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);
  protected readonly working = new OneAtATime();
  protected readonly rightNames = rightNames;

  protected readonly isSignedIn = computed(() => !!this.http.viewer());
  /**
   * Undefined for a guest and for a user without a company alike. Both lists take it as their key,
   * and their loaders rely on it being set by the time they run.
   */
  private readonly companyId = computed(() => {
    const user = this.http.userAccess();
    return user && hasCompany(user) ? user.companyId : undefined;
  });
  protected readonly people = loaded(
    this.companyId,
    () => this.members(),
    (failure) => this.dialogs.showToast(reasonOf(failure)),
  );
  /**
   * Unlike the members, this list is given no handler for a failure, so no toast is raised from
   * here when it can't be loaded.
   */
  protected readonly requests = loaded(this.companyId, () => this.waiting());
  protected readonly state = computed(() => {
    // For a user without a company the list is marked as ended, so that its end can be shown
    // instead of a wait for rows that won't come.
    const list = asList(this.people, this.people.value());
    // Whoever belongs to no company has nobody to manage.
    return this.companyId() ? list : { ...list, ended: true };
  });

  constructor() {
    addIcons({ chevronForward });
    // Leaves a load that is already under way alone and starts a new one otherwise, so changes
    // made on the member's page show up here.
    onShownAgain(() => this.people.loading() || void this.people.reload());
  }

  /** Who asks to belong to the company and has got no answer yet. */
  private waiting(): Promise<ApiResult<JoinRequest[]>> {
    return this.http.getData('company/joincompany/queryapplylist', { companyId: this.companyId()! });
  }

  private members(): Promise<ApiResult<InnerUser[]>> {
    const query = { userId: this.http.viewer(), companyId: this.companyId()! };
    return this.http.getData('user/userinfo/queryinneruser', query);
  }

  protected edit(user?: InnerUser): void {
    // Without a user no parameters are passed, and the page that opens adds somebody instead of
    // editing.
    void this.pages.open('/internal-users/inner-user', user && { innerUserId: user.userId });
  }

  protected async answer({ applyId, phone }: JoinRequest, isWelcome: boolean): Promise<void> {
    await this.working.run(async () => {
      // 2 accepts the request and 3 turns it down; the check further down tells the two apart by
      // the 2.
      const answer: JoinAnswer = { applyId, applyState: isWelcome ? 2 : 3 };
      const reply = await this.http.doOnce('company/joincompany/answerapply', answer, {
        of: applyId,
        // An accepted request counts as answered when it has left the waiting list and its phone
        // is among the members: true === true. A refused one has to be gone with no such member:
        // false === false. A request that is gone while its phone is a member therefore doesn't
        // pass for a refusal.
        see: () => this.everybody(),
        // Only who asks no more has an answer: whether he belongs to the company by now tells which.
        made: ({ applyState }, { waiting, members }) =>
          !waiting.some((row) => row.applyId === applyId) &&
          members.some((member) => member.phone === phone) === (applyState === 2),
        unseen: { waiting: [], members: [] },
      });
      // Not awaited, so the lists reload while the toast is still up.
      void this.dialogs.showToast(reply.success ? (isWelcome ? '已同意加入' : '已拒绝') : reasonOf(reply));
      // Somebody else of the company may have been quicker. Without a line, or where a list can't be had, nothing takes the
      // place of what the user reads.
      if (reply.success || !reply.isUnknown)
        await Promise.all([this.requests.reload(), this.people.value() && this.people.reload()]);
    });
  }

  private async everybody(): Promise<ApiResult<{ waiting: JoinRequest[]; members: InnerUser[] }>> {
    // Fetched side by side, as neither list needs the other. Both must succeed: with one missing,
    // an answer couldn't be told from a request that is still open.
    const [waiting, members] = await Promise.all([this.waiting(), this.members()]);
    if (!waiting.success) return waiting;
    return mapped(members, (data) => ({ waiting: waiting.data, members: data }));
  }
}
