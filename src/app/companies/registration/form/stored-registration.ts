import { inject } from '@angular/core';
import { CompanyState } from '../../../../api/user';
import type { RegistrationIds } from '../../../../api/company';
import { EventBus } from '../../../core/event-bus';
import { Identity } from '../../../core/identity';
import { reasonOf, UNREACHABLE } from '../../../core/reason-of';
import { isDone, readReply, refusalOf, type ServerReply } from '../../../core/requests/server-reply';
import { problemOf } from '../../../shared/forms/field';
import type { Registration } from './registration';
import { type Problem, StoredCompany } from './stored-company';

const INDIVIDUAL = '8';
/** Factories and suppliers register as studios do. */
const asStudios = ['5', '6', '7'];

/** A company's registration, as drafts and submissions change it. */
export class StoredRegistration extends StoredCompany<Registration> {
  private readonly identity = inject(Identity);
  private readonly events = inject(EventBus);

  /** A company isn't saved over by the form of another type: it may have been begun while the user went on. */
  override async load(): Promise<Problem> {
    const type = this.companyId && String(this.http.getUserAccess()?.companyType ?? '');
    const isOther =
      type && type !== INDIVIDUAL && (asStudios.includes(type) ? '2' : type) !== this.fields().companyType;
    return isOther ? '您已有所属企业' : super.load();
  }

  /** Needs no more than the company's name. */
  saveDraft(): Promise<Problem> {
    return this.inTurn(async () => {
      const { name, nameless, draftPath, refusedBy } = this.fields();
      if (!name.value.trim()) return nameless;
      const userId = this.http.viewer();
      const reply = await this.http.post(draftPath, this.payload()).then(
        ({ _body }) => JSON.parse(_body) as ServerReply,
        () => undefined,
      );
      if (reply && !isDone(reply)) {
        const { errorMessage } = refusalOf(reply);
        return (refusedBy === 'message' && reply.message) || errorMessage || reply.message || UNREACHABLE;
      }
      const saved = reply && readReply(reply, 'maybe');
      if (!saved?.success) return UNREACHABLE;
      this.takeSaved(saved.data as Partial<RegistrationIds>, userId);
      this.actAsRegistered();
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
      const reply = await this.http.getData(submitPath, this.payload());
      if (!reply.success) return reasonOf(reply);
      this.http.patchUserAccess(userId, { companyState: CompanyState.HANDED_IN });
      return undefined;
    });
  }

  private takeSaved(ids: Partial<RegistrationIds>, userId: string): void {
    this.takeIds(ids);
    const { companyId } = ids;
    if (!companyId) return;
    this.knownId = companyId;
    if (companyId === this.companyId) return;
    this.http.patchUserAccess(userId, { companyId, companyType: this.fields().companyType });
    this.events.publish('companyBegun');
  }

  /** Whoever has begun to register sees the client as such a company does. */
  private actAsRegistered(): void {
    const { companyType, showsSpotGoods } = this.fields();
    if (this.identity.companyType === companyType) return;
    this.identity.set(companyType, showsSpotGoods);
  }
}
