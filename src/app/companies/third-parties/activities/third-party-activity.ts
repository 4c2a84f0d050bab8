import { Component, computed, inject, signal } from '@angular/core';
import { CompanyType } from '../../../../api/user';
import type { CompanyInfoSearch, InfoItem } from '../../../../api/infomanage';
import type { ApiResult } from '../../../core/api-result';
import { HttpUtil } from '../../../core/http-util';
import type { FoundKeyword } from '../../../core/picked';
import { ListEnd } from '../../../shared/lists/list-end';
import { RegionTable } from '../../../shared/regions/region-table';
import { OptionFilter, RegionFilter } from '../narrowing/filter';
import { ListHead } from '../narrowing/list-head';
import { ThirdPartyList } from '../narrowing/third-party-list';
import { intentionTypeData, kindFor, timeData } from './activity-filters';
import { ActivityAnswers } from './activity-answers';
import { ActivityRow } from './activity-row';

type Query = Omit<CompanyInfoSearch, 'pageNum'>;

/** What third parties publish: activities, and whom they look for. */
@Component({
  selector: 'app-third-party-activity',
  imports: [ActivityRow, ListEnd, ListHead],
  template: `
    <app-list-head
      [adverts]="adverts"
      [memory]="memory"
      [filters]="filters"
      [(keyword)]="keyWord"
      (narrowed)="mySearch()"
      (found)="callBackTest($event)"
    />
    <div class="rows">
      @for (info of infos.rows; track info.infoId) {
        <app-activity-row
          [info]="info"
          [canAnswer]="!!myCompanyId() && !!info.companyId && info.companyId !== myCompanyId()"
          (chosen)="answers.goDemandDetailPage(info)"
          (unfolded)="answers.read(info)"
          (contact)="answers.goContact(info)"
          (enrol)="answers.goEnrollment(info)"
        />
      }
    </div>
    <app-list-end [list]="infos" [empty]="infos.nothing" [end]="infos.end" (next)="infos.next()" />
  `,
  styles: `
    .rows {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--gap);
      padding: var(--gap) var(--edge) 0;
      // A narrowed list begins at its top, wherever the row in view has gone.
      overflow-anchor: none;
    }
  `,
})
export class ThirdPartyActivityComponent {
  private readonly http = inject(HttpUtil);
  protected readonly answers = inject(ActivityAnswers);

  protected readonly adverts = {
    channelSign: 'mall_channel',
    pageSign: 'activity_page',
    resourceSign: 'carousel_figure',
  };
  protected readonly memory = { searchStr: 'thirdparty_info_search', searchPage: 13 };
  protected readonly keyWord = signal('');
  protected readonly myCompanyId = computed(() => this.http.viewer() && this.http.getUserAccess()?.companyId);
  private readonly region = new RegionFilter(new RegionTable().data);
  private readonly kind = new OptionFilter('类型', intentionTypeData, kindFor(this.http.getUserAccess()?.companyType));
  private readonly time = new OptionFilter('时间', timeData);
  protected readonly filters = [this.region, this.kind, this.time];

  /** Asked for until the viewer has chosen something himself. */
  private readonly opening: Query = { companyType: CompanyType.THIRD_PARTY, secondType: this.kind.value };
  private query = this.opening;
  protected readonly infos = new ThirdPartyList<InfoItem, Query>((pageNum, _, query) => this.fetchPage(pageNum, query));

  constructor() {
    void this.refreshData();
  }

  /** The rows stay until the new ones are here. */
  refreshData(): Promise<unknown> {
    return this.infos.restart(this.query);
  }

  protected mySearch(): void {
    this.search({
      searchTerm: this.keyWord(),
      companyType: CompanyType.THIRD_PARTY,
      ...this.region.place,
      secondType: this.kind.value,
      timeSort: this.time.value,
      pageSize: 9,
    });
  }

  protected callBackTest({ searchTerm }: FoundKeyword): void {
    this.search({ searchTerm, companyType: CompanyType.THIRD_PARTY, secondType: '', pageSize: 9 });
  }

  private search(query: Query): void {
    this.query = query;
    this.infos.clear();
    void this.refreshData();
  }

  /** Where nobody looks for companies like the viewer's, he sees all there is. */
  private async fetchPage(pageNum: number, query: Query): Promise<ApiResult<InfoItem[]>> {
    const page = await this.http.getData('infomanage/infomanage/infosearch', { ...query, pageNum });
    const isChosen = query !== this.opening || this.query !== this.opening;
    if (isChosen || !page.success || page.data.length || pageNum > 1 || !query.secondType) return page;
    this.kind.clear();
    // For the pages that follow, too.
    query.secondType = '';
    return this.fetchPage(pageNum, query);
  }
}
