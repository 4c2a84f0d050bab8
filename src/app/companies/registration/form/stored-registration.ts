import { inject, signal } from '@angular/core';
import type { CompanyInfo, RegistrationIds, SavedRegistration } from '../../../../api/company';
import { EventBus } from '../../../core/event-bus';
import { HttpUtil } from '../../../core/http-util';
import { Identity } from '../../../core/identity';
import { isDone, readReply, refusalOf, type ServerReply } from '../../../core/requests/server-reply';
import { hasCompany } from '../../../core/session/user-access';
import { problemOf } from '../../../shared/forms/field';
import { storedFields } from './fields';
import type { Registration } from './registration';

export const UNREACHABLE = '网络异常，请重新尝试';

/** What the user is told when something can't be done. */
type Problem = string | undefined;

/** What the platform holds of the company that a form is about, and the way there. */
export class StoredRegistration {
  private readonly http = inject(HttpUtil);
  private readonly identity = inject(Identity);
  private readonly events = inject(EventBus);

  readonly info = signal<Partial<CompanyInfo>>({});
  readonly loading = signal(false);
  /** The company whose records the form knows. */
  private knownId = '';
  private asked?: Promise<Problem>;
  /** A new company has been sent: the platform may have it although no answer told its id. */
  private isBegun = false;
  private lastSave: Promise<unknown> = Promise.resolve();

  constructor(private readonly registration: () => Registration) {}

  /** Brings what is stored into the form, once. What didn't come is asked for again. */
  async load(): Promise<Problem> {
    const { companyId } = this;
    if (!companyId || companyId === this.knownId) return undefined;
    this.loading.set(true);
    this.asked ??= this.ask(companyId);
    const problem = await this.asked;
    this.asked = undefined;
    this.loading.set(false);
    return problem;
  }

  /** Needs no more than the company's name. */
  saveDraft(): Promise<Problem> {
    return this.inTurn(async () => {
      const { name, nameless, draftPath, refusedBy } = this.registration();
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
      this.takeIds(saved.data as object);
      const { companyId } = saved.data as Partial<RegistrationIds>;
      if (companyId) {
        this.knownId = companyId;
        this.http.patchUserAccess(userId, { companyId });
      }
      this.actAsRegistered();
      return undefined;
    });
  }

  /** Hands the registration to the platform's reviewers. */
  submit(): Promise<Problem> {
    return this.inTurn(async () => {
      const { form, submitPath } = this.registration();
      const problem = problemOf(form);
      if (problem) return problem;
      const userId = this.http.viewer();
      const { success, data } = await this.http.getData(submitPath, this.payload());
      if (!success) return data.errorMessage || UNREACHABLE;
      this.http.patchUserAccess(userId, { companyState: '2' });
      return undefined;
    });
  }

  /**
   * One after another, and each with what is known by then: otherwise a new company would arise twice, and what the
   * platform holds would be saved over before anybody has seen it.
   */
  private inTurn(save: () => Promise<Problem>): Promise<Problem> {
    const saved = this.lastSave.then(async () => (await this.findCompany()) ?? (await this.load()) ?? (await save()));
    this.lastSave = saved.catch(() => undefined);
    return saved;
  }

  private async findCompany(): Promise<Problem> {
    if (this.companyId || !this.isBegun) return undefined;
    const { success, data } = await this.http.refreshUserAccess();
    return success ? undefined : data.errorMessage || UNREACHABLE;
  }

  /** Empty for a company that the platform hasn't heard of. */
  private get companyId(): string {
    const user = this.http.getUserAccess();
    return user && hasCompany(user) ? user.companyId! : '';
  }

  private async ask(companyId: string): Promise<Problem> {
    const { load, form, stored } = this.registration();
    const { success, data } = await load(companyId);
    if (!success) return data.errorMessage || UNREACHABLE;
    this.knownId = companyId;
    this.info.set(data);
    this.takeIds(data);
    const values = { ...storedFields(Object.keys(form.controls), data), ...stored?.(data) };
    // What the user has changed meanwhile stays.
    for (const [name, control] of Object.entries(form.controls)) if (control.pristine) control.setValue(values[name]);
    return undefined;
  }

  private payload(): SavedRegistration {
    const { ids, payload } = this.registration();
    this.isBegun = true;
    return { companyId: this.companyId, ...ids, ...payload() };
  }

  /** By which the platform knows the records of the registration. */
  private takeIds(record: object): void {
    const { ids } = this.registration();
    for (const [name, id] of Object.entries(record)) if (name in ids && id) ids[name] = id;
  }

  /** Whoever has begun to register sees the client as such a company does. */
  private actAsRegistered(): void {
    const { companyType, showsSpotGoods } = this.registration();
    if (this.identity.companyType === companyType) return;
    this.identity.set(companyType, showsSpotGoods);
    this.events.publish('setHomePage');
  }
}
