/*
 * Lists companies page by page for a keyword and lets the user apply to one of them. The list
 * starts over whenever the viewer changes or a search is made, because each row also tells how
 * that viewer's own application stands. Applying asks for a sign-in and a confirmation first, then
 * sends the request and marks the row as waiting without loading the list again.
 */
import { Component, effect, inject, signal, untracked } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import type { OpenCompany } from '../../../api/company';
import { type ApiResult, mapped } from '../../core/api-result';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { OneAtATime } from '../../core/one-at-a-time';
import { reasonOf } from '../../core/reason-of';
import { ListEnd } from '../../shared/lists/list-end';
import { PagedList } from '../../shared/lists/paged-list';
import { ResizeImgFullDirective } from '../../shared/media/resize-img-full.directive';
import { PageHeader } from '../../shared/page-header/page-header';
import { SearchBar } from '../../shared/search-bar/search-bar';
import { companyTypeLabel } from '../../shared/text/labels';

/** Companies that somebody without one can ask to belong to. */
@Component({
  selector: 'app-company-list',
  imports: [IonContent, ListEnd, PageHeader, ResizeImgFullDirective, SearchBar],
  template: `
    <app-page-header title="加入企业" backTo="/tabs/my">
      <app-search-bar hint="输入企业名称" maxlength="30" [(keyword)]="keyword" (find)="search()" />
    </app-page-header>
    <ion-content>
      @for (company of companies.rows; track company.companyId) {
        <div class="row">
          <span class="pic round"
            ><img src="assets/icon/tmsr_logo.png" [resizeImgFull]="company.companyLogo" alt=""
          /></span>
          <span>
            <b>{{ company.companyName }}</b>
            <small>{{ detailOf(company) }}</small>
          </span>
          @if (isWaiting(company)) {
            <i>待审核</i>
          } @else {
            <button class="button main" [disabled]="working.busy()" (click)="join(company)">申请加入</button>
          }
        </div>
      }
      <app-list-end [list]="companies" empty="没有找到相关企业" (next)="companies.next()" />
    </ion-content>
  `,
})
export default class CompanyListPage {
  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  protected readonly working = new OneAtATime();
  protected readonly keyword = signal('');
  /**
   * Fifteen rows a page. The third argument is the keyword given to restart, so further pages keep
   * the name that was searched for, even if the search bar has been edited since.
   */
  protected readonly companies = new PagedList<OpenCompany, string>(15, (pageNum, pageSize, companyName) =>
    this.find(companyName, pageNum, pageSize),
  );

  constructor() {
    // Runs once at the start and again when the viewer changes. Since search reads the keyword, it
    // has to be untracked: otherwise each typed letter would start a search.
    effect(() => {
      this.http.viewer();
      untracked(() => this.search());
    });
  }

  protected search(): void {
    // Emptied first, so that rows of the previous keyword or viewer don't stand there while the
    // new ones load.
    this.companies.clear();
    void this.companies.restart(this.keyword().trim());
  }

  private find(companyName: string, pageNum: number, pageSize: number): Promise<ApiResult<OpenCompany[]>> {
    const query = { userId: this.http.viewer(), companyName, pageNum, pageSize };
    return this.http.getData('company/joincompany/querycompanylist', query);
  }

  protected detailOf({ companyType, province, city }: OpenCompany): string {
    // A city named like its province is written once: 上海市 and 上海市 give 上海市, while 广东省 and 深圳市 give
    // 广东省深圳市. Missing parts drop out, and so does the dot when only the type or only the place is
    // left.
    const place = [province, city === province ? '' : city].filter(Boolean).join('');
    return [companyTypeLabel(companyType), place].filter(Boolean).join(' · ');
  }

  protected isWaiting({ applyState }: OpenCompany): boolean {
    // Takes 1 as a number or as a string; a missing state becomes NaN and counts as not waiting.
    return Number(applyState) === 1;
  }

  protected async join({ companyId, companyName }: OpenCompany): Promise<void> {
    if (!this.http.loginAlert()) return;
    await this.working.run(async () => {
      const message = `确定申请加入“${companyName}”吗？`;
      if (!(await this.dialogs.confirm({ header: '提示', message, short: true }))) return;
      const wish = { userId: this.http.viewer(), companyId };
      // The last argument finds out from the list itself whether the application has been made: it
      // searches the company's full name and looks for its id in a waiting state among the first
      // 15 rows.
      const reply = await this.http.doOnce('company/joincompany/addapply', wish, async () =>
        mapped(await this.find(companyName, 1, 15), (rows) =>
          rows.some((row) => row.companyId === companyId && this.isWaiting(row)),
        ),
      );
      void this.dialogs.showToast(reply.success ? '申请已提交，请等待企业审核' : reasonOf(reply));
      if (!reply.success) return;
      // The row is replaced by a copy with applyState 1, which isWaiting accepts, so the button
      // gives way to 待审核. The other rows and the pages already loaded stay.
      this.companies.rows = this.companies.rows.map((row) =>
        row.companyId === companyId ? { ...row, applyState: 1 } : row,
      );
    });
  }
}
