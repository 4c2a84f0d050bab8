import { inject, signal } from '@angular/core';
import type { CompanyInfo } from '../../../../api/company';
import { HttpUtil } from '../../../core/http-util';
import { reasonOf } from '../../../core/reason-of';
import { hasCompany } from '../../../core/session/user-access';
import { fillIn } from '../../../shared/forms/field';
import type { CompanyFields } from './company-form';
import { storedFields } from './fields';

/** What the user is told when something can't be done; nothing when it is done. */
export type Problem = string | undefined;

/** What the platform holds of the company that a form is about. */
export class StoredCompany<Fields extends CompanyFields = CompanyFields> {
  protected readonly http = inject(HttpUtil);

  readonly info = signal<Partial<CompanyInfo>>({});
  readonly loading = signal(false);
  /** The company whose records the form knows. */
  protected knownId = '';
  private asked?: Promise<Problem>;
  /** A new company has been sent: the platform may have it although no answer told its id. */
  private isBegun = false;
  private lastSave: Promise<unknown> = Promise.resolve();

  constructor(protected readonly fields: () => Fields) {}

  /** Empty for a company that the platform hasn't heard of. */
  get companyId(): string {
    const user = this.http.getUserAccess();
    return user && hasCompany(user) ? user.companyId! : '';
  }

  /** Brings what is stored into the form, once. What didn't come is asked for again. */
  async load(): Promise<Problem> {
    const { companyId } = this;
    if (!companyId || companyId === this.knownId) return undefined;
    this.loading.set(true);
    try {
      return await (this.asked ??= this.ask(companyId));
    } finally {
      this.asked = undefined;
      this.loading.set(false);
    }
  }

  /**
   * One after another, and each with what is known by then: otherwise a new company would arise twice, and what the
   * platform holds would be saved over before anybody has seen it.
   */
  inTurn(save: () => Promise<Problem>): Promise<Problem> {
    const saved = this.lastSave.then(async () => (await this.findCompany()) ?? (await this.load()) ?? (await save()));
    this.lastSave = saved.catch(() => undefined);
    return saved;
  }

  /** All that is saved: for `inTurn`. */
  payload(): { companyId: string } & ReturnType<Fields['payload']> {
    const { ids, payload } = this.fields();
    this.isBegun = true;
    return { companyId: this.companyId, ...ids, ...(payload() as ReturnType<Fields['payload']>) };
  }

  /** By which the platform knows the company's records. */
  protected takeIds(record: object): void {
    const { ids } = this.fields();
    for (const [name, id] of Object.entries(record)) if (name in ids && id) ids[name] = id;
  }

  private async findCompany(): Promise<Problem> {
    if (this.companyId || !this.isBegun) return undefined;
    const reply = await this.http.refreshUserAccess();
    return reply.success ? undefined : reasonOf(reply);
  }

  private async ask(companyId: string): Promise<Problem> {
    const { load, form, stored } = this.fields();
    const reply = await load(companyId);
    if (!reply.success) return reasonOf(reply);
    fillIn(form, { ...storedFields(Object.keys(form.controls), reply.data), ...stored?.(reply.data) });
    this.info.set(reply.data);
    this.takeIds(reply.data);
    // Not before all of it is in the form: from now on the form may be saved.
    this.knownId = companyId;
    return undefined;
  }
}
