import { Directive, effect, inject, input, viewChild } from '@angular/core';
import type { FormGroup } from '@angular/forms';
import type { CompanyInfo } from '../../../../api/company';
import type { ApiResult } from '../../../core/api-result';
import { DEFAULT_COMPANY_ID } from '../../../core/constants';
import { Dialogs } from '../../../core/dialogs';
import { HttpUtil } from '../../../core/http-util';
import { OneAtATime } from '../../../core/one-at-a-time';
import { type PagePath, Pages } from '../../../core/pages';
import { hasCompany } from '../../../core/session/user-access';
import { DemandPopComponent } from '../../../shared/demand-pop/demand-pop.component';
import { loaded } from '../../../shared/loading/loaded';
import { StaticLists } from '../../../shared/static-lists';
import type { Row } from '../rows/row';
import { storedFields } from './fields';

export const UNREACHABLE = '网络异常，请重新尝试';

/** What companies of one type fill in on one page. */
export interface CompanyFields<Info extends Partial<CompanyInfo> = Partial<CompanyInfo>> {
  title: string;
  /** The page that shows the form. */
  page: PagePath;
  /** Its fields are called as the platform calls them. */
  form: FormGroup;
  /** In the order in which it is seen. */
  rows: Row[];

  load(companyId: string): Promise<ApiResult<Info>>;
  /** What fields take over from what is stored where `storedFields` doesn't know better. */
  stored?(info: Info): object;
  /** The records that the platform keeps of the company. They are empty until it names them. */
  ids: Record<string, string>;
  /** The company type under which its files are kept, if not that of the user. */
  filedUnder?: string;
}

/**
 * What the forms of a company do alike: they begin with what the platform holds of it, and save nothing over what they
 * haven't seen.
 */
@Directive()
export abstract class CompanyForm<Fields extends CompanyFields> {
  readonly of = input.required<Fields>();

  protected readonly http = inject(HttpUtil);
  protected readonly dialogs = inject(Dialogs);
  protected readonly pages = inject(Pages);
  private readonly lists = inject(StaticLists);
  private readonly pop = viewChild.required(DemandPopComponent);
  private readonly opening = new OneAtATime();

  /** The company that the user came with. */
  private readonly companyIdBefore = this.companyId || undefined;
  protected readonly info = loaded(
    () => this.companyIdBefore,
    (companyId) => this.of().load(companyId),
    ({ data }) => this.dialogs.toast(data.errorMessage || UNREACHABLE),
  );

  constructor() {
    effect(() => this.fillIn());
  }

  /** Lets the user fill a row in. True when it has got something. */
  protected async fill(row: Row): Promise<boolean> {
    const isReady = await this.opening.run(() => this.isKnown());
    if (!isReady || !this.isShown) return false;
    const { pages, lists } = this;
    const companyType = this.of().filedUnder ?? String(this.http.getUserAccess()?.companyType ?? '');
    const company = { companyId: this.companyId || DEFAULT_COMPANY_ID, companyType };
    return row.fill({ pages, lists, pop: this.pop(), company });
  }

  /** What didn't come is asked for again before anything is saved over it. */
  protected async isKnown(): Promise<boolean> {
    if (!this.companyIdBefore || this.info.value()) return true;
    await this.info.reload();
    if (this.info.value()) this.fillIn();
    return !!this.info.value();
  }

  protected takeIds(record: object): void {
    const { ids } = this.of();
    for (const [name, value] of Object.entries(record)) if (name in ids && value) ids[name] = value;
  }

  /** Empty for a company that the platform hasn't heard of. */
  protected get companyId(): string {
    const user = this.http.getUserAccess();
    return user && hasCompany(user) ? user.companyId! : '';
  }

  protected get isShown(): boolean {
    return this.pages.isOpen(this.of().page);
  }

  protected leave(): void {
    if (this.isShown) void this.pages.back('/tabs/my');
  }

  /** Puts in what is stored, but nothing over what the user has changed. */
  private fillIn(): void {
    const info = this.info.value();
    if (!info) return;
    const { form, stored } = this.of();
    this.takeIds(info);
    const values = { ...storedFields(Object.keys(form.controls), info), ...stored?.(info) };
    for (const [name, control] of Object.entries(form.controls)) if (control.pristine) control.setValue(values[name]);
  }
}
