import { inject, signal } from '@angular/core';
import type { CompanyInfo } from '../../../../api/company';
import { CompanyType } from '../../../../api/user';
import { HttpUtil } from '../../../core/http-util';
import { reasonOf, UNREACHABLE } from '../../../core/reason-of';
import { hasCompany } from '../../../core/session/user-access';
import { fillIn } from '../../../shared/forms/field';
import { reader } from '../../../shared/text/labels';
import type { CompanyFields } from './company-form';
import { storedFields } from './fields';

/** What the user is told when something can't be done; nothing when it is done. */
export type Problem = string | undefined;

/** By whose form a company is registered: factories and suppliers have that of studios, individuals any. */
const formTypes: Record<CompanyType, CompanyType | 'any'> = {
  [CompanyType.BRAND]: CompanyType.BRAND,
  [CompanyType.STUDIO]: CompanyType.STUDIO,
  [CompanyType.RETAILER]: CompanyType.RETAILER,
  [CompanyType.MALL]: CompanyType.MALL,
  [CompanyType.FACTORY]: CompanyType.STUDIO,
  [CompanyType.FABRIC_SUPPLIER]: CompanyType.STUDIO,
  [CompanyType.TRIMS_SUPPLIER]: CompanyType.STUDIO,
  [CompanyType.INDIVIDUAL]: 'any',
  [CompanyType.THIRD_PARTY]: CompanyType.THIRD_PARTY,
};
const formType = reader(formTypes, undefined);

/** What the platform holds of the company that a form is about. */
export class StoredCompany<Fields extends CompanyFields = CompanyFields> {
  protected readonly http = inject(HttpUtil);

  readonly info = signal<Partial<CompanyInfo>>({});
  readonly loading = signal(false);
  /** The record couldn't be had: an empty form would say that there is none. */
  readonly failed = signal(false);
  /** The company whose records the form knows. */
  protected knownId = '';
  private asked?: Promise<Problem>;
  /** A new company has been sent: the platform may have it although no answer told its id. */
  private isBegun = false;
  private lastSave: Promise<unknown> = Promise.resolve();
  /** What the form held when it was last sent, and when the platform last took it. */
  private sent = '';
  private saved = '';

  constructor(protected readonly fields: () => Fields) {}

  /** Something of the form isn't on the platform yet. */
  get isUnsaved(): boolean {
    return this.fields().form.dirty && this.filledIn !== this.saved;
  }

  /** Empty for a company that the platform hasn't heard of. */
  get companyId(): string {
    const user = this.http.getUserAccess();
    return user && hasCompany(user) ? user.companyId! : '';
  }

  /** Brings what is stored into the form, once. What didn't come is asked for again. */
  async load(): Promise<Problem> {
    const { companyId } = this;
    if (companyId && this.isOfAnotherType) return '您已有所属企业';
    if (!companyId || companyId === this.knownId) return undefined;
    this.loading.set(true);
    try {
      const problem = await (this.asked ??= this.ask(companyId));
      this.failed.set(!!problem);
      return problem;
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
    const saving = this.lastSave.then(async () => {
      const problem = (await this.findCompany()) ?? (await this.load()) ?? (await save());
      if (!problem) this.saved = this.sent;
      return problem;
    });
    this.lastSave = saving.catch(() => undefined);
    return saving;
  }

  /** All that is saved: for `inTurn`. */
  payload(): { companyId: string } & ReturnType<Fields['payload']> {
    const { ids, payload } = this.fields();
    this.isBegun = true;
    this.sent = this.filledIn;
    return { companyId: this.companyId, ...ids, ...(payload() as ReturnType<Fields['payload']>) };
  }

  /** Its form would save over what this one doesn't show. It may have been begun while the user went on. */
  private get isOfAnotherType(): boolean {
    const type = String(this.http.getUserAccess()?.companyType ?? '');
    return !!type && !['any', this.fields().companyType].includes(String(formType(type)));
  }

  private get filledIn(): string {
    return JSON.stringify(this.fields().form.getRawValue());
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
    try {
      const reply = await load(companyId);
      if (!reply.success) return reasonOf(reply);
      fillIn(form, { ...storedFields(Object.keys(form.controls), reply.data), ...stored?.(reply.data) });
      this.info.set(reply.data);
      this.takeIds(reply.data);
      // Not before all of it is in the form: from now on the form may be saved.
      this.knownId = companyId;
      return undefined;
    } catch (error) {
      console.error(error);
      return UNREACHABLE;
    }
  }
}
