import { Component, inject, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { locationOutline } from 'ionicons/icons';
import type { ThirdPartyRow, ThirdPartySearch } from '../../../../api/third-parties';
import { Dialogs } from '../../../core/dialogs';
import { HttpUtil } from '../../../core/http-util';
import { Pages } from '../../../core/pages';
import { ListEnd } from '../../../shared/lists/list-end';
import { ResizeImgFullDirective } from '../../../shared/media/resize-img-full.directive';
import { RegionTable } from '../../../shared/regions/region-table';
import { businessTypeLine } from '../../company-texts';
import { ThirdPartyBusinessType } from '../../registration/third-party/business-type';
import { OptionFilter, RegionFilter } from '../narrowing/filter';
import { ListHead } from '../narrowing/list-head';
import { ThirdPartyList } from '../narrowing/third-party-list';
import { SignInOffer } from '../sign-in-offer';

/** Nothing for all of them. */
type Query = (ThirdPartySearch & { pageSize?: number }) | undefined;

/** The firms that serve the trade. */
@Component({
  selector: 'app-third-party-company',
  imports: [IonIcon, ListEnd, ListHead, ResizeImgFullDirective],
  templateUrl: './third-party-company.html',
  styleUrl: './third-party-company.scss',
})
export class ThirdPartyCompanyComponent {
  private readonly http = inject(HttpUtil);
  private readonly pages = inject(Pages);
  private readonly dialogs = inject(Dialogs);
  private readonly offer = inject(SignInOffer);

  protected readonly adverts = {
    channelSign: 'thirdparty_channel',
    pageSign: 'whole_page',
    resourceSign: 'carousel_figure',
  };
  protected readonly memory = { searchStr: 'thirdparty_search', searchPage: 12 };
  protected readonly keyWord = signal('');
  private readonly businessType = new OptionFilter('业务类型', ThirdPartyBusinessType);
  private readonly region = new RegionFilter(new RegionTable().data);
  protected readonly filters = [this.businessType, this.region];
  protected readonly businessTypeLine = businessTypeLine;

  private query: Query;
  protected readonly companies = new ThirdPartyList<ThirdPartyRow, Query>((pageNum, pageSize, query) =>
    query
      ? this.http.getData('company/thirdparty/thirdpartysearch', { ...query, pageNum })
      : this.http.getData('company/thirdparty/showthirdpartylist', { pageNum, pageSize }),
  );

  constructor() {
    addIcons({ locationOutline });
    void this.refreshData();
  }

  /** The rows stay until the new ones are here. */
  async refreshData(): Promise<void> {
    const answer = await this.companies.restart(this.query);
    if (!answer.success && answer.data.errorMessage) void this.dialogs.showToast(answer.data.errorMessage);
  }

  protected mySearch(): void {
    const searchTerm = this.keyWord();
    const { value } = this.businessType;
    this.search({ ...(searchTerm && { searchTerm }), ...this.region.place, businessType: String(value) });
  }

  protected search(query: Query): void {
    this.query = query;
    this.companies.clear();
    void this.refreshData();
  }

  protected goDetailPage({ companyId }: ThirdPartyRow): void {
    if (this.offer.loginAttention()) void this.pages.open('/third-party/third-party-detail', { companyId });
  }
}
