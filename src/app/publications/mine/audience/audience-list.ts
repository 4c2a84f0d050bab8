/*
 * Base for the lists of people whom a publication has reached. A subclass supplies the title, the
 * way of dialling and the request, while this class pages through the rows and starts over when
 * the publication or the user changes.
 */
import { Directive, effect, inject, input, untracked } from '@angular/core';
import type { RefresherCustomEvent } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import type { Paged } from '../../../../api/call';
import type { EnrolledUser, InfoBrowseUser } from '../../../../api/own-publications';
import type { ApiResult } from '../../../core/api-result';
import { HttpUtil } from '../../../core/http-util';
import { ListEnd } from '../../../shared/lists/list-end';
import { PagedList } from '../../../shared/lists/paged-list';
import { PageHeader } from '../../../shared/page-header/page-header';
import { CounterpartRow } from './counterpart-row';

/** What both lists are drawn with: `audience-list.html`. */
export const audienceListParts = [CounterpartRow, IonContent, IonRefresher, IonRefresherContent, ListEnd, PageHeader];

/** Everybody whom a publication has reached in one way. */
@Directive()
export abstract class AudienceList<Row extends EnrolledUser | InfoBrowseUser> {
  readonly activitiesId = input('');

  protected readonly http = inject(HttpUtil);
  protected abstract readonly title: string;
  protected abstract readonly dialsAtOnce: boolean;
  /**
   * Called for one page at a time, with the publication's id added to the paging.
   */
  protected abstract ask(page: Paged & { infoId: string }): Promise<ApiResult<Row[]>>;

  /**
   * The last function gives each row its identity: enrollId for somebody enrolled, userId for
   * somebody who looked. If that is empty the row object itself serves, so two people without an
   * id aren't taken for one.
   */
  protected readonly registrationList = new PagedList<Row, string>(
    9,
    (pageNum, pageSize, infoId) => this.ask({ infoId, pageNum, pageSize }),
    'empty page',
    // Whoever comes while the list is open moves its pages.
    (row) => ('enrollId' in row ? row.enrollId : row.userId) || row,
  );

  constructor() {
    effect(() => {
      // Somebody else at the phone gets his own answer.
      this.http.viewer();
      // Read before untracked() so that a new id runs the effect again. The effect first runs
      // after construction, when the fields of the subclass that ask() may use are set.
      const infoId = this.activitiesId();
      untracked(() => {
        this.registrationList.clear();
        void this.registrationList.restart(infoId);
      });
    });
  }

  protected async doRefresh({ target }: RefresherCustomEvent): Promise<void> {
    await this.registrationList.restart(this.activitiesId());
    await target.complete();
  }
}
