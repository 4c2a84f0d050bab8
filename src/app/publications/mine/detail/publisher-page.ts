/*
 * Loads a publication with its first enrolments and carries out what its publisher taps at the
 * foot of the page. Subclasses supply the card, the buttons, the path and the messages; loading,
 * changes of state and the news of them through `MsgChangeService` are handled here. A tapped
 * button goes through `act` to a change of state, to the form, or to a scroll down to the
 * audience. A successful change of state is announced first, and then the page goes back to
 * `/tabs/my` if the user is still on it.
 */
import {
  computed,
  Directive,
  effect,
  ElementRef,
  inject,
  input,
  type Signal,
  untracked,
  viewChild,
} from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { eyeOutline, megaphoneOutline, peopleOutline, shareSocialOutline } from 'ionicons/icons';
import { InfoState } from '../../../../api/infomanage';
import { mapped } from '../../../core/api-result';
import type { Code } from '../../../../api/call';
import type { OwnInfo } from '../../../../api/own-publications';
import { Dialogs } from '../../../core/dialogs';
import { HttpUtil } from '../../../core/http-util';
import { MsgChangeService } from '../../../core/msg-change.service';
import { OneAtATime } from '../../../core/one-at-a-time';
import { Pages } from '../../../core/pages';
import { reasonOf } from '../../../core/reason-of';
import { CommonUtil } from '../../../shared/common-util';
import { LoadState } from '../../../shared/loading/load-state';
import { loaded } from '../../../shared/loading/loaded';
import { onShownAgain } from '../../../shared/loading/shown-again';
import { ResizeImgFullDirective } from '../../../shared/media/resize-img-full.directive';
import { PageHeader } from '../../../shared/page-header/page-header';
import { BadgeCountPipe, InfoTypeConversionPipe } from '../../../shared/text/pipes';
import { StateWord } from '../../../shared/widgets/state-word';
import { type PublicationCard, PublicationCardLines } from '../../feed/detail/publication-card';
import { PublicationContent } from '../../feed/detail/publication-content';
import { sharedPublication } from '../../feed/detail/sharing';
import { isGone } from '../../lost-answers';
import { CounterpartRow } from '../audience/counterpart-row';
import { infoStateLabel } from '../info-state';
import type { FootAction, StateChange } from './foot-actions';

/**
 * Both the page size asked for enrolments and the cut made in the readers, so the two lists stay
 * equally short.
 */
const SHOWN_FIRST = 3;

/** What both pages are drawn with: `publisher.page.html`. */
export const publisherParts = [
  BadgeCountPipe,
  CounterpartRow,
  InfoTypeConversionPipe,
  IonContent,
  IonIcon,
  LoadState,
  PageHeader,
  PublicationCardLines,
  PublicationContent,
  ResizeImgFullDirective,
  StateWord,
];

/** What both pages do that show a publication to its own publisher. */
@Directive()
export abstract class PublisherPage {
  readonly infoId = input<string>();

  protected readonly http = inject(HttpUtil);
  protected readonly pages = inject(Pages);
  protected readonly dialogs = inject(Dialogs);
  private readonly changes = inject(MsgChangeService);
  private readonly common = inject(CommonUtil);
  protected readonly content = viewChild(IonContent);
  /**
   * Either list may be absent from the view; `registrationListC` tries this one first and then the
   * readers.
   */
  private readonly enrolled = viewChild<ElementRef<HTMLElement>>('enrolled');
  private readonly readers = viewChild<ElementRef<HTMLElement>>('readers');

  protected abstract readonly path:
    '/company-demand-publish/demand-publish-detail' | '/company-demand-publish/new-activity-publish-detail';
  protected abstract readonly isDemand: boolean;
  protected abstract readonly card: Signal<PublicationCard | undefined>;
  protected abstract readonly actions: Signal<FootAction[]>;
  /** States in which it can be shared, with the numbers of those whom it has reached beside that. */
  protected abstract readonly floatsIn: number[];
  /** Said of what can't be had where the platform gives no reason. */
  protected abstract readonly missing: { info: string; enrolls: string };
  /**
   * Called by `act` with the `changeType` of the tapped button; a subclass may leave that out, as
   * the one for demands does.
   */
  protected abstract edit(infoId: string, changeType: 0 | 1): void;

  /**
   * An empty id is treated like a missing one. `this.missing` has to be read inside the callback:
   * a subclass sets its fields after those of this class, so it would still be undefined here.
   */
  protected readonly info = loaded(
    () => this.infoId() || undefined,
    (infoId) => this.http.getData('infomanage/infomanage/querymyinfodetails', { infoId }),
    (failure) => this.dialogs.showToast(reasonOf(failure, this.missing.info)),
  );
  /** The latest of them. */
  protected readonly enrolls = loaded(
    () => this.infoId() || undefined,
    (infoId) =>
      this.http.getData('infomanage/infoenroll/showinfoenrolls', { infoId, pageNum: 1, pageSize: SHOWN_FIRST }),
    (failure) => this.dialogs.showToast(reasonOf(failure, this.missing.enrolls)),
  );
  /**
   * Readers come along with the publication itself, whereas enrolments need a request of their
   * own.
   */
  protected readonly userList = computed(() => (this.info.value()?.userList ?? []).slice(0, SHOWN_FIRST));
  /**
   * The state may arrive as text, hence `Number`. Before anything is loaded it is NaN, which is in
   * no list, so nothing floats.
   */
  protected readonly hasFloating = computed(() => this.floatsIn.includes(Number(this.info.value()?.infoState)));
  /**
   * A default, like the two signals below: subclasses override those that differ for their kind.
   */
  protected readonly hasContact = computed(() => true);
  /** Whether people can enrol; undefined where that is no question. */
  protected readonly takesEnrolments = computed<boolean | undefined>(() => undefined);
  /** How many partners the platform knows for a demand: 0 where it doesn't say, undefined where there are none. */
  protected readonly recommended = computed<number | undefined>(() => undefined);

  protected readonly SHOWN_FIRST = SHOWN_FIRST;
  protected readonly infoStateLabel = infoStateLabel;
  protected readonly changing = new OneAtATime();

  constructor() {
    addIcons({ eyeOutline, megaphoneOutline, peopleOutline, shareSocialOutline });
    // Its form may have changed it.
    onShownAgain(() => this.info.loading() || void this.info.reload());
    // Runs for each value that `info` takes, reloads included. `untracked` keeps signals read
    // within `arrived` from becoming further triggers.
    effect(() => {
      const info = this.info.value();
      if (info) untracked(() => this.arrived(info));
    });
  }

  /**
   * The kinds of action are told apart by their keys: `call` marks a change of state, `changeType`
   * the form, and neither of them the audience. The id can be relied on because the buttons come
   * from a loaded publication.
   */
  protected act(action: FootAction): void {
    if ('call' in action) void this.changing.run(() => this.changeState(action));
    else if ('changeType' in action) this.edit(this.infoId()!, action.changeType);
    else void this.registrationListC();
  }

  /**
   * The lists get the publication's id under the name `activitiesId`.
   */
  protected goMorePage(page: 'more-enroll' | 'promotion-activites-view-list'): void {
    void this.pages.open(`/company-demand-publish/${page}`, { activitiesId: this.infoId()! });
  }

  /**
   * Both 0 and undefined give the sentence without a number.
   */
  protected tellRecommended(): void {
    const number = this.recommended();
    void this.dialogs.showToast(number ? `平台已为您匹配${number}家意向企业` : '平台会为您匹配意向企业');
  }

  /**
   * Needs a loaded publication, as it reads `info` without a check.
   */
  protected sharePage(): void {
    void this.common.sharePage(sharedPublication(this.info.value()!, this.isDemand));
  }

  protected enlarge({ target }: Event): void {
    void this.common.enlarge(target as HTMLImageElement);
  }

  /** To those whom the publication has reached. */
  private async registrationListC(): Promise<void> {
    const list = (this.enrolled() ?? this.readers())?.nativeElement;
    const scroller = await this.content()?.getScrollElement();
    if (!list || !scroller) return;
    // Both tops are measured from the window, so their difference is the way to go: a list at 700
    // in a scroller at 60 moves by 640. A list above the top edge gives a negative number and
    // scrolls up.
    const distance = list.getBoundingClientRect().top - scroller.getBoundingClientRect().top;
    scroller.scrollBy({ top: distance, behavior: 'smooth' });
  }

  /**
   * Passes on a shallow copy, so that a listener setting a field doesn't change the loaded value.
   * The reason for a refusal is shown only if there is one and this page is open, since an answer
   * can come after the user has gone on.
   */
  private arrived(info: OwnInfo): void {
    this.changes.setChange('myDetail', 'change', { ...info });
    if (Number(info.infoState) !== InfoState.REFUSED || !info.failReasion || !this.pages.isOpen(this.path)) return;
    const message = `审核不通过：${info.modifyDate ?? ''}\n原因：${info.failReasion}`;
    void this.dialogs.alert({ header: '提示', message, buttons: ['我知道了'] });
  }

  /**
   * Without a `question`, as when an activity's application is taken back, the request goes out at
   * once.
   */
  private async changeState({ question, call, done, failed, unanswered, state }: StateChange): Promise<void> {
    if (question && !(await this.dialogs.confirm({ header: question, short: true }))) return;
    const infoId = this.infoId()!;
    // Taken before the request, because the user may leave while it runs.
    const isThere = this.pages.mark();
    // Finds out from the platform whether the change has taken effect. With a target `state` the
    // stored one is compared with it; a deletion has none, so there the publication must be gone.
    const look = async () => {
      const stored = this.http.getData('infomanage/infomanage/querymyinfodetails', { infoId });
      return state ? mapped(await stored, ({ infoState }) => reached(state, infoState)) : isGone(stored);
    };
    const reply = await this.dialogs.covered(() => this.http.doOnce(`infomanage/infomanage/${call}`, { infoId }, look));
    if (!reply.success) return this.dialogs.showToast(reasonOf(reply, failed, unanswered));
    void this.dialogs.showToast(done);
    // Announced even if the user has left meanwhile; going back, in contrast, depends on
    // `isThere`.
    if (state) this.changes.setChange('myDetail', 'changeState', { infoId, state });
    else this.changes.setChange('myDetail', 'delete');
    if (isThere()) await this.pages.back('/tabs/my');
  }
}

/** What has ended may also count as cancelled. */
const reached = (state: InfoState, infoState: Code | undefined) =>
  state === InfoState.ENDED ? Number(infoState) >= InfoState.ENDED : Number(infoState) === state;
