import { inject } from '@angular/core';
import { CompanyState, type UserAccess } from '../../../../api/user';
import type { RegistrationIds } from '../../../../api/company';
import { type ApiResult, mapped, succeeded } from '../../../core/api-result';
import { EventBus } from '../../../core/event-bus';
import { Identity, showsSpotGoods } from '../../../core/identity';
import { reasonOf } from '../../../core/reason-of';
import { problemOf } from '../../../shared/forms/field';
import type { Registration } from './registration';
import { type Problem, StoredCompany } from './stored-company';

const { PENDING_REVIEW, UNDER_REVIEW, APPROVED } = CompanyState;

const isWaiting = ({ companyState }: UserAccess): boolean => Number(companyState) === PENDING_REVIEW;

/** Since then the reviewers have got it; they may have begun, or be done. */
function hasArrived(now: UserAccess, before: UserAccess): boolean {
  const [state, earlier] = [now, before].map(({ companyState }) => Number(companyState));
  // The state of one that they had already says nothing of what it was sent now.
  const isNews = state !== earlier && ![PENDING_REVIEW, UNDER_REVIEW].includes(earlier);
  return isNews && [PENDING_REVIEW, UNDER_REVIEW, APPROVED].includes(state);
}

/** A company's registration, as drafts and submissions change it. */
export class StoredRegistration extends StoredCompany<Registration> {
  private readonly identity = inject(Identity);
  private readonly events = inject(EventBus);

  /** Needs no more than the company's name. */
  saveDraft(): Promise<Problem> {
    return this.inTurn(async () => {
      const { name, nameless, draftPath, refusedBy } = this.fields();
      if (!name.value.trim()) return nameless;
      const userId = this.http.viewer();
      const isNew = !this.companyId;
      // The same once more does a known company no harm.
      const look = isNew ? () => this.begun() : async () => succeeded<false>(false);
      const reply = await this.http.doOnce(draftPath, this.payload(), look);
      if (!reply.success) return (refusedBy === 'message' && reply.data.message) || reasonOf(reply);
      // Before the My tab hears of the company, which takes over its type as well.
      this.actAsRegistered();
      this.takeSaved(reply.data, isNew ? userId : '');
      return undefined;
    });
  }

  /** Hands the registration to the platform's reviewers. */
  submit(): Promise<Problem> {
    return this.inTurn(async () => {
      const { form, submitPath } = this.fields();
      const problem = problemOf(form);
      if (problem) return problem;
      const userId = this.http.viewer();
      const reply = await this.http.doOnce(submitPath, this.payload(), {
        of: form,
        says: form.getRawValue(),
        see: () => this.http.refreshUserAccess(),
        made: (_, now, before) => hasArrived(now, before) && now,
        corrected: (made) => this.submitAgain(made),
        unseen: this.http.getUserAccess() ?? undefined,
      });
      if (!reply.success) return reasonOf(reply);
      this.http.patchUserAccess(userId, { companyState: String(PENDING_REVIEW) });
      return undefined;
    });
  }

  /** What waits for its review can't be changed: it is taken back first. */
  private async submitAgain(user: UserAccess): Promise<ApiResult<unknown>> {
    if (isWaiting(user)) {
      const { companyId } = this;
      const back = await this.http.doOnce('company/companyinfo/cancelexaminecompany', { companyId }, async () =>
        mapped(await this.http.refreshUserAccess(), (now) => !isWaiting(now) && { companyState: CompanyState.DRAFT }),
      );
      if (!back.success) return back;
    }
    return this.http.doOnce(this.fields().submitPath, this.payload(), async () =>
      mapped(await this.http.refreshUserAccess(), isWaiting),
    );
  }

  /** The company that a first draft has begun although its answer was lost. */
  private async begun(): Promise<ApiResult<Partial<RegistrationIds> | false>> {
    const reply = await this.http.refreshUserAccess();
    return mapped(reply, () => !!this.companyId && { companyId: this.companyId });
  }

  /** `founder` has had no company before. */
  private takeSaved(ids: Partial<RegistrationIds>, founder: string): void {
    this.takeIds(ids);
    const { companyId } = ids;
    if (!companyId) return;
    // Its other ids are still to be loaded where only this one was found.
    if (Object.keys(ids).length > 1) this.knownId = companyId;
    if (!founder) return;
    this.http.patchUserAccess(founder, { companyId, companyType: this.fields().companyType });
    this.events.publish('companyBegun');
  }

  /** Whoever has begun to register sees the client as such a company does. */
  private actAsRegistered(): void {
    const { companyType } = this.fields();
    if (this.identity.companyType === companyType) return;
    this.identity.set(companyType, showsSpotGoods(companyType));
    this.events.publish('setHomePage');
  }
}
