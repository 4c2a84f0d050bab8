import { Directive, inject, input, type OnInit, viewChild } from '@angular/core';
import type { FormGroup } from '@angular/forms';
import type { CompanyInfo } from '../../../../api/company';
import type { ApiResult } from '../../../core/api-result';
import { DEFAULT_COMPANY_ID } from '../../../core/constants';
import { Dialogs } from '../../../core/dialogs';
import { HttpUtil } from '../../../core/http-util';
import { OneAtATime } from '../../../core/one-at-a-time';
import { type PagePath, Pages } from '../../../core/pages';
import { holdsInput } from '../../../core/unsaved-input';
import { DemandPopComponent } from '../../../shared/demand-pop/demand-pop.component';
import type { ListState } from '../../../shared/lists/list-end';
import { onShownAgain } from '../../../shared/loading/shown-again';
import { StaticLists } from '../../../shared/static-lists';
import type { StoredCompany } from './stored-company';
import type { CompanyRow } from '../rows/ways';

/** What companies of one type fill in on one page. */
export interface CompanyFields<Info extends Partial<CompanyInfo> = Partial<CompanyInfo>> {
  companyType: string;
  title: string;
  /** The page that shows the form. */
  page: PagePath;
  /** Its fields are called as the platform calls them, and stand in the order in which they are checked. */
  form: FormGroup;
  /** In the order in which it is seen. */
  rows: CompanyRow[];

  load(companyId: string): Promise<ApiResult<Info>>;
  /** What fields take over from what is stored where `storedFields` doesn't know better. */
  stored?(info: Info): object;
  /** The records that the platform keeps of the company. They are empty until it names them. */
  ids: Record<string, string>;
  /** What is saved beside the ids. Null leaves what is stored. */
  payload(): object;
  /** The company type under which its files are kept, if not that of the user. */
  filedUnder?: string;
}

/** In ms. */
const LONGEST_SUBMISSION = 60_000;

/** What the forms of a company do alike: they begin with what is stored, and lead to the pages that fill their rows. */
@Directive()
export abstract class CompanyForm<Fields extends CompanyFields> implements OnInit {
  readonly of = input.required<Fields>();

  protected readonly http = inject(HttpUtil);
  protected readonly dialogs = inject(Dialogs);
  protected readonly pages = inject(Pages);
  private readonly lists = inject(StaticLists);
  private readonly pop = viewChild.required(DemandPopComponent);
  private readonly opening = new OneAtATime();

  protected abstract readonly company: StoredCompany<Fields>;

  constructor() {
    onShownAgain(() => this.company.failed() && this.company.load());
    holdsInput(() => this.company.isUnsaved);
  }

  ngOnInit(): void {
    void this.isLoaded();
  }

  /** In place of the rows, where what is stored couldn't be had. */
  protected get missing(): ListState {
    const loading = this.company.loading();
    return { rows: [], loading, ended: false, failed: !loading };
  }

  /** Lets the user fill a row in. True when it has got something. */
  protected async fill(row: CompanyRow): Promise<boolean> {
    // What comes back from a page would take the place of what is stored and wasn't shown there.
    const isReady = await this.opening.run(() => this.isLoaded());
    if (!isReady || !this.isShown) return false;
    const { pages, lists } = this;
    const companyType = this.of().filedUnder ?? String(this.http.getUserAccess()?.companyType ?? '');
    const company = { companyId: this.company.companyId || DEFAULT_COMPANY_ID, companyType };
    return row.fill({ pages, lists, pop: this.pop(), company });
  }

  /** Covers the form while all of it is on its way: what is changed meanwhile would be lost. */
  protected covered<T>(send: () => Promise<T>): Promise<T> {
    return this.dialogs.covered(send, LONGEST_SUBMISSION);
  }

  protected get isShown(): boolean {
    return this.pages.isOpen(this.of().page);
  }

  protected leave(): void {
    if (this.isShown) void this.pages.back('/tabs/my');
  }

  private async isLoaded(): Promise<boolean> {
    const problem = await this.company.load();
    if (problem) await this.dialogs.showToast(problem);
    return !problem;
  }
}
