/*
 * Fills the shared audience list with the readers of a publication, one page at a time. It differs
 * from the list of enrolments in its title, its row type, its request and `dialsAtOnce`, which is
 * true here.
 */
import { Component } from '@angular/core';
import type { Paged } from '../../../../api/call';
import type { InfoBrowseUser } from '../../../../api/own-publications';
import type { ApiResult } from '../../../core/api-result';
import { AudienceList, audienceListParts } from './audience-list';

/** Who has looked at a publication. */
@Component({
  selector: 'app-promotion-activites-view-list',
  imports: audienceListParts,
  templateUrl: './audience-list.html',
})
export default class PromotionActivitesViewListPage extends AudienceList<InfoBrowseUser> {
  protected readonly title = '浏览列表';
  protected readonly dialsAtOnce = true;

  protected ask(page: Paged & { infoId: string }): Promise<ApiResult<InfoBrowseUser[]>> {
    return this.http.getData('infomanage/infomanage/queryinfobrowseusers', page);
  }
}
