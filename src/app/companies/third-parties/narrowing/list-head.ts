import { Component, type ElementRef, inject, input, model, output, viewChild } from '@angular/core';
import type { AdPosition } from '../../../../api/advertise';
import { Pages } from '../../../core/pages';
import type { FoundKeyword } from '../../../core/picked';
import { KeywordBox } from '../../keyword-box';
import { SignInOffer } from '../sign-in-offer';
import { TopBannerSlide } from '../top-banner-slide';
import type { Filter } from './filter';
import { FilterBar } from './filter-bar';

/** What stands over a list of what third parties offer: adverts, the way to a keyword, and filters. */
@Component({
  selector: 'app-list-head',
  imports: [FilterBar, KeywordBox, TopBannerSlide],
  template: `
    <top-banner-slide [place]="adverts()" />
    <div #search class="search"><button appKeywordBox [keyword]="keyword()" (click)="goSearchTwoPage()"></button></div>
    <app-filter-bar [filters]="filters()" (narrowed)="narrow()" />
  `,
  styles: `
    // The filters stay at the top of the whole list.
    :host {
      display: contents;
    }
    .search {
      padding: 0 var(--edge);
      background: var(--card);
    }
    button {
      width: 100%;
    }
  `,
})
export class ListHead {
  readonly adverts = input.required<AdPosition>();
  /** Under which name earlier keywords are kept, and where the platform counts them. */
  readonly memory = input.required<{ searchStr: string; searchPage: number }>();
  readonly filters = input.required<Filter[]>();
  readonly keyword = model.required<string>();

  /** The list is to be searched by what the filters say. */
  readonly narrowed = output<void>();
  /** The list is to be searched by a keyword alone. */
  readonly found = output<FoundKeyword>();

  private readonly pages = inject(Pages);
  private readonly offer = inject(SignInOffer);
  private readonly bar = viewChild.required(FilterBar);
  private readonly search = viewChild.required<ElementRef<HTMLElement>>('search');

  protected narrow(): void {
    // Whoever chooses further down sees the new list from its top.
    this.search().nativeElement.scrollIntoView({ block: 'nearest' });
    this.narrowed.emit();
  }

  protected async goSearchTwoPage(): Promise<void> {
    // Earlier keywords are kept for each user.
    if (!this.offer.loginAttention()) return;
    const searchTerm = this.keyword();
    const query = { companyType: 9, ...this.memory(), ...(searchTerm && { searchTerm }) };
    const found = await this.pages.ask('/company-info/studio/find-desine-studio', query, 'callBackTest');
    this.bar().close();
    for (const filter of this.filters()) filter.clear();
    this.keyword.set(found.searchTerm);
    this.found.emit(found);
  }
}
