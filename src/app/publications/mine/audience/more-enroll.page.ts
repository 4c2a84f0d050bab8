/*
 * Fills the shared audience list with enrolments: `AudienceList` is the base, and this subclass
 * adds the title, the dialling flag and the request that fetches one page of rows for an `infoId`.
 */
import { Component } from '@angular/core';
import type { Paged } from '../../../../api/call';
import type { EnrolledUser } from '../../../../api/own-publications';
import type { ApiResult } from '../../../core/api-result';
import { AudienceList, audienceListParts } from './audience-list';

/** Who has enrolled in an activity, or answered a demand. */
@Component({ selector: 'app-more-enroll', imports: audienceListParts, templateUrl: './audience-list.html' })
export default class MoreEnrollPage extends AudienceList<EnrolledUser> {
  protected readonly title = '报名列表';
  protected readonly dialsAtOnce = false;

  protected ask(page: Paged & { infoId: string }): Promise<ApiResult<EnrolledUser[]>> {
    return this.http.getData('infomanage/infoenroll/showinfoenrolls', page);
  }
}
