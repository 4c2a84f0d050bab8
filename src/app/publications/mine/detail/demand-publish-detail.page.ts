/*
 * Adds to `PublisherPage` what is particular to a demand. The base loads the publication into
 * `info`; the card, the foot buttons and the number of partners are computed from it and follow
 * each reload.
 */
import { Component, computed } from '@angular/core';
import { InfoSecondType, InfoState } from '../../../../api/infomanage';
import { UNREACHABLE } from '../../../core/reason-of';
import { formatStrDate } from '../../../shared/text/dates';
import type { PublicationCard } from '../../feed/detail/publication-card';
import { demandActions } from './foot-actions';
import { PublisherPage, publisherParts } from './publisher-page';

/** A demand, or something official, as its publisher sees it. */
@Component({
  selector: 'app-demand-publish-detail',
  imports: publisherParts,
  templateUrl: './publisher.page.html',
  styleUrl: './publisher.scss',
})
export default class DemandPublishDetailPage extends PublisherPage {
  protected readonly path = '/company-demand-publish/demand-publish-detail';
  protected readonly isDemand = true;
  protected readonly missing = { info: UNREACHABLE, enrolls: '网络异常！' };
  protected readonly floatsIn = [InfoState.PUBLISHED, InfoState.CANCELLED];
  protected readonly actions = computed(() => (this.info.value() ? demandActions(this.info.value()!) : []));
  /**
   * Undefined until `info` is there. An empty `passDate` gives way to `createDate`.
   */
  protected readonly card = computed<PublicationCard | undefined>(() => {
    const info = this.info.value();
    return info && { name: info.companyName, dates: formatStrDate(info.passDate || info.createDate, 'YYYY.MM.DD') };
  });
  /**
   * The order of the tests counts: a mall seeker gets 0 even without an invitation. Otherwise '3'
   * gives 3, '0' gives undefined, and an invitation without the number gives 0, since NaN passes
   * the test for zero.
   */
  protected override readonly recommended = computed(() => {
    const { secondType, infoInvite } = this.info.value() ?? {};
    if (Number(secondType) === InfoSecondType.SEEKS_MALL) return 0;
    if (!infoInvite || Number(infoInvite.recommendNum) === 0) return undefined;
    return Number(infoInvite.recommendNum ?? 0);
  });

  protected edit(infoId: string): void {
    void this.pages.open('/company-demand-publish/demand-pulish', { infoId });
  }
}
