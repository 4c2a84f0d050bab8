/*
 * Requests a company's latest publications and shows them as rows that lead to their detail pages.
 * There are three states: a filled list draws the section, an empty one draws what the page has
 * projected, and no value yet draws the loading or retry line. Before display, the second type is
 * blanked for kinds that shouldn't be named.
 */
import { booleanAttribute, Component, computed, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { chevronForward } from 'ionicons/icons';
import { type InfoItem, InfoSecondType } from '../../../api/infomanage';
import { mapped } from '../../core/api-result';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { Pages } from '../../core/pages';
import { asList } from '../../shared/lists/as-list';
import { ListEnd } from '../../shared/lists/list-end';
import { loaded } from '../../shared/loading/loaded';
import { BriefRow } from '../../shared/publications/brief-row';
import { briefInfoRoute } from '../../shared/publications/info-detail-route';

/** So many are shown; whoever has published as many may have published more. */
const SHOWN = 5;
/** What the platform itself publishes isn't named here, nor are trainings on most pages. */
const NAMELESS = [InfoSecondType.PLATFORM_NEWS, InfoSecondType.PLATFORM_POST, InfoSecondType.PLATFORM_NOTICE];

/** What a company has published lately, and the way to all of it. Where there is none, what the page puts inside. */
@Component({
  selector: 'app-recent-publications',
  imports: [BriefRow, IonIcon, ListEnd],
  template: `
    @if (infoList.value()?.length) {
      <section>
        <button type="button" class="title" (click)="goMorePage()">
          <h2>最近发布 <small>RELEASE</small></h2>
          @if (infoList.value()!.length >= shown) {
            <span>更多<ion-icon name="chevron-forward" /></span>
          }
        </button>
        @for (info of infoList.value()!.slice(0, shown); track info.infoId) {
          <button appBriefRow [info]="info" (click)="goDemandDetailPage(info)"></button>
        }
      </section>
    } @else if (infoList.value()) {
      <ng-content />
    } @else {
      <app-list-end [list]="state()" (next)="infoList.reload()" />
    }
  `,
  styleUrl: './recent-publications.scss',
})
export class RecentPublications {
  /** The company's id. */
  readonly of = input.required<string>();

  /**
   * With the boolean transform the bare attribute counts as true. It takes trainings off the list
   * of nameless kinds.
   */
  readonly namesTrainings = input(false, { transform: booleanAttribute });

  private readonly http = inject(HttpUtil);
  private readonly pages = inject(Pages);
  private readonly dialogs = inject(Dialogs);
  /**
   * Templates can reach only members of the class, so the constant is repeated here.
   */
  protected readonly shown = SHOWN;

  protected readonly infoList = loaded(
    this.of,
    async (companyId) => {
      // Only one page of five is asked for, so a full page is the sole hint that there may be
      // more: four rows show no 更多, five do.
      const page = { companyId, pageNum: 1, pageSize: SHOWN };
      const result = await this.http.getData('infomanage/infomanage/showcompanyinfolist', page);
      // The input is read after the await, so the value at the time of the answer counts.
      const nameless = this.namesTrainings() ? NAMELESS : [...NAMELESS, InfoSecondType.TRAINING];
      // secondType is converted before the comparison because the list holds numbers. A matching
      // row is copied with an empty type, and the others pass through as they are.
      return mapped(result, (rows) =>
        rows.map((info) => (nameless.includes(Number(info.secondType)) ? { ...info, secondType: '' } : info)),
      );
    },
    ({ data }) => data.errorMessage && this.dialogs.showToast(data.errorMessage),
  );

  protected readonly state = computed(() => asList(this.infoList));

  constructor() {
    addIcons({ chevronForward });
  }

  protected goMorePage(): void {
    void this.pages.open('/more-info-list/more-publish-demand', { companyId: this.of() });
  }

  /**
   * The row is the one displayed, so briefInfoRoute may get it with its secondType already
   * blanked.
   */
  protected goDemandDetailPage(info: InfoItem): void {
    void this.pages.open(briefInfoRoute(info), { infoId: info.infoId });
  }
}
