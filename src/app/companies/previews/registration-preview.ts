/*
 * Loads the user's company registration through the call named by the given `Preview`, and derives
 * from it the view, the review state and the permitted actions. Everything shown is computed from
 * `info` and the stored user access, so a change to either has to reach those signals. Taps go
 * through `act`, which opens a form or runs `revoke` or `discard` one at a time and then tells the
 * outcome in a toast. A refused registration also raises an alert, at most once per component
 * instance.
 */
import { Component, computed, effect, inject, input, untracked } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { shareSocialOutline } from 'ionicons/icons';
import { CompanyState, RightCode } from '../../../api/user';
import type { CompanyInfo } from '../../../api/company';
import { mapped } from '../../core/api-result';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { Identity } from '../../core/identity';
import { OneAtATime } from '../../core/one-at-a-time';
import { Pages } from '../../core/pages';
import { pause } from '../../core/pause';
import { reasonOf } from '../../core/reason-of';
import { hasCompany, hasRight, isApproved } from '../../core/session/user-access';
import { CommonUtil } from '../../shared/common-util';
import { RestingButton } from '../../shared/forms/resting-button.directive';
import { LoadState } from '../../shared/loading/load-state';
import { loaded } from '../../shared/loading/loaded';
import { onShownAgain } from '../../shared/loading/shown-again';
import { ResizeImgFullDirective } from '../../shared/media/resize-img-full.directive';
import { PageHeader } from '../../shared/page-header/page-header';
import { reviewStateLabel } from '../../shared/text/labels';
import { SignInFirst } from '../../shared/widgets/sign-in-first';
import { StateWord } from '../../shared/widgets/state-word';
import { CompanySections } from '../sections/company-sections';
import { type Action, actionsIn, discarding, isUnfinished } from './actions';
import type { Preview } from './preview';

const REST_TIME = 4000;
/** The platform's records follow a moment after it has taken a registration back. */
const REVOKED_AFTER = 500;

/**
 * Named because two places need it: the table below for discarding, and `revoke`, which lets a
 * preview replace the words.
 */
const UNSAVED = 'company_data_update_sys';
const DATABASE_ERROR = '数据库操作异常';

/** Why a registration couldn't be given up, by the platform's codes. */
const undiscarded: Record<string, string> = {
  companyinfo_state_error: '企业状态错误',
  [UNSAVED]: DATABASE_ERROR,
  company_update_error_busi: '撤销修改失败！',
};

/**
 * How a company sees what it has registered, how far its review is, and what it can do about that:
 * `<app-registration-preview [of]="brand" />`
 */
@Component({
  selector: 'app-registration-preview',
  imports: [
    CompanySections,
    IonContent,
    IonIcon,
    LoadState,
    PageHeader,
    ResizeImgFullDirective,
    RestingButton,
    SignInFirst,
    StateWord,
  ],
  templateUrl: './registration-preview.html',
  styleUrl: './registration-preview.scss',
})
export class RegistrationPreview {
  readonly of = input.required<Preview>();

  private readonly http = inject(HttpUtil);
  private readonly pages = inject(Pages);
  private readonly dialogs = inject(Dialogs);
  private readonly identity = inject(Identity);
  private readonly common = inject(CommonUtil);

  /**
   * An empty viewer is passed on as undefined. The request takes its path from the preview and its
   * company from the `companyId` getter, which also works before a first record has come.
   */
  protected readonly info = loaded(
    () => this.http.viewer() || undefined,
    () => this.http.getData(this.of().path, { companyId: this.companyId }),
  );
  /** As it is stored by the time the registration is asked for, and when that has come. */
  private readonly user = computed(() => {
    // The value is thrown away; reading the signal makes this computed run again when loading
    // starts or ends, and so read the stored access anew.
    this.info.loading();
    return this.http.getUserAccess();
  });

  protected readonly view = computed(() => {
    const info = this.info.value();
    return info && this.of().view(info);
  });
  protected readonly state = computed(() => this.info.value()?.companyState);
  protected readonly stateLabel = computed(() => reviewStateLabel(this.state()));
  protected readonly isUnfinished = computed(() => isUnfinished(this.state()));
  protected readonly isShared = computed(() => isApproved(this.user()));
  /**
   * Without the company right there are no actions at all. 'introduce' is dropped where the
   * preview names no introduction form, which `act` relies on when it opens that page.
   */
  protected readonly actions = computed(() =>
    hasRight(this.user(), RightCode.COMPANY)
      ? actionsIn(this.state()).filter((action) => action !== 'introduce' || this.of().introduction)
      : [],
  );
  protected readonly discarding = computed(() => discarding(this.info.value()?.passDate));
  /**
   * `??` keeps a rest time of 0, which `||` would replace by 4000.
   */
  protected readonly restTime = computed(() => this.of().restTime ?? REST_TIME);
  protected readonly changing = new OneAtATime();
  private isExplained = false;

  constructor() {
    addIcons({ shareSocialOutline });
    // A load that is already running isn't started a second time.
    onShownAgain(() => this.info.loading() || this.info.reload());
    effect(() => {
      const info = this.info.value();
      // `untracked` keeps the signals read in `explain` from becoming dependencies, so the effect
      // follows the record alone.
      if (Number(info?.companyState) === CompanyState.REJECTED) untracked(() => this.explain(info!));
    });
  }

  protected act(action: Action): void {
    const { registration, introduction } = this.of();
    if (action === 'revoke') void this.change(() => this.revoke());
    else if (action === 'discard') void this.change(() => this.discard());
    else void this.pages.open(action === 'register' ? registration : introduction!);
  }

  protected textOf(action: Action): string {
    return { revoke: '撤销审核', discard: this.discarding().text, introduce: '介绍信息', register: '注册信息' }[action];
  }

  protected enlarge({ target }: Event): void {
    void this.common.enlarge(target as HTMLImageElement);
  }

  /**
   * Needs a loaded registration, since `view()` is undefined before that. A missing title is
   * shared as ''.
   */
  protected share(): void {
    const { title = '', ...shared } = this.view()!.shared;
    void this.common.sharePage({ title, ...shared });
  }

  private get companyId(): string {
    // `||` lets an empty id fall through as well: first the record's company, then the one in the
    // user access, then ''. With `isAskedByUser` the record's is skipped.
    const known = this.of().isAskedByUser ? undefined : this.info.value()?.companyId;
    return known || this.http.getUserAccess()?.companyId || '';
  }

  /** Tells how it went once the next change can begin: a tap while the toast comes in isn't lost. */
  private async change(work: () => Promise<string | undefined>): Promise<void> {
    // `work` gives the words to show; undefined, as after a declined question, shows no toast.
    const said = await this.changing.run(work);
    if (said) await this.dialogs.showToast(said);
  }

  private async revoke(): Promise<string> {
    // User and company are read before the first await, so the whole change stays with those it
    // began with.
    const userId = this.http.viewer();
    const { companyId } = this;
    // The last argument looks the registration up again and counts it as taken back if its state
    // is DRAFT. It then gives the new state in the shape that is read from `reply.data` below.
    const reply = await this.http.doOnce('company/companyinfo/cancelexaminecompany', { companyId }, async () =>
      mapped(
        await this.http.getData(this.of().path, { companyId }),
        ({ companyState }) => Number(companyState) === CompanyState.DRAFT && { companyState: CompanyState.DRAFT },
      ),
    );
    // The wait comes before the outcome is looked at, so the reload after a state error is delayed
    // as well as the one after success.
    await pause(REVOKED_AFTER);
    if (reply.success) {
      const { companyState } = reply.data;
      // The new state goes into the stored access and the shown record first; the reload that
      // follows isn't waited for.
      this.http.patchUserAccess(userId, { companyState });
      this.info.change({ companyState });
      void this.info.reload();
      return '撤销审核成功';
    }
    if (reply.data.errorCode === 'companyinfo_state_error') void this.info.reload();
    return reply.data.errorCode === UNSAVED ? (this.of().unrevoked ?? DATABASE_ERROR) : reasonOf(reply);
  }

  private async discard(): Promise<string | undefined> {
    // Taken before the question is put, so that the access patched at the end belongs to the user
    // who was asked.
    const userId = this.http.viewer();
    if (!(await this.dialogs.confirm({ header: '提示', message: this.discarding().question, short: true })))
      return undefined;
    const { companyId } = this;
    // The check reads the user's access anew: the discard counts as done if the user has no
    // company any more or has an approved one. These are the two ways it can end, deletion or
    // return to the passed version.
    const reply = await this.http.doOnce('company/companyinfo/cancelupdatecompany', { companyId, userId }, async () =>
      mapped(await this.http.refreshUserAccess(), (user) => !hasCompany(user) || isApproved(user)),
    );
    if (!reply.success) return undiscarded[reply.data.errorCode ?? ''] ?? reasonOf(reply);
    this.identity.set('', true);
    // A company that is gone has nothing for the next registration to begin with.
    const isGone = !this.info.value()?.passDate;
    // With a `passDate` the company lives on in its earlier form, so its access is fetched again
    // instead of being emptied.
    if (isGone) this.http.patchUserAccess(userId, { companyType: '', companyId: '' });
    else void this.http.refreshUserAccess();
    // The request may outlast the user's stay, so the move to '/tabs/my' happens only if this
    // preview is still open.
    if (this.pages.isOpen(this.of().page)) await this.pages.beginWith('/tabs/my');
    return '操作成功';
  }

  /** Tells once why the registration was refused, as soon as the user looks at it. */
  private explain({ modifyDate, reasonType, reason }: Partial<CompanyInfo>): void {
    // The flag is set only when the alert is shown. If the page isn't open at the time, a later
    // record can still bring the explanation.
    if (this.isExplained || !this.pages.isOpen(this.of().page)) return;
    this.isExplained = true;
    void this.dialogs.alert({
      header: '提示',
      message: `审核不通过：${modifyDate ?? ''}\n原因：${reasonType || '暂无'}\n审核意见：${reason || '暂无'}`,
      buttons: ['我知道了'],
    });
  }
}
