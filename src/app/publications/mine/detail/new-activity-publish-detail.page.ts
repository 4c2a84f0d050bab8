/*
 * Adds to `PublisherPage` what is particular to activities and articles. The card, the foot
 * buttons and the question of enrolment are computed from the loaded `info`. Each time the page is
 * shown again it also fetches the enrolments anew and scrolls to the top, besides the base's own
 * reload of `info`.
 */
import { Component, computed } from '@angular/core';
import { InfoSecondType, InfoState } from '../../../../api/infomanage';
import { onShownAgain } from '../../../shared/loading/shown-again';
import { formatStrDate } from '../../../shared/text/dates';
import { isArticle } from '../../feed/detail/enrolling';
import type { PublicationCard } from '../../feed/detail/publication-card';
import { activityActions, takesNobody } from './foot-actions';
import { PublisherPage, publisherParts } from './publisher-page';

/** An activity or an article as its publisher sees it. */
@Component({
  selector: 'app-new-activity-publish-detail',
  imports: publisherParts,
  templateUrl: './publisher.page.html',
  styleUrl: './publisher.scss',
})
export default class NewActivityPublishDetailPage extends PublisherPage {
  protected readonly path = '/company-demand-publish/new-activity-publish-detail';
  protected readonly isDemand = false;
  protected readonly missing = { info: '查询失败', enrolls: '查询失败' };
  protected readonly floatsIn = [InfoState.PUBLISHED];
  /**
   * The clock is no signal: time passing doesn't change the buttons until `info` does.
   */
  protected readonly actions = computed(() =>
    this.info.value() ? activityActions(this.info.value()!, Date.now()) : [],
  );
  /** Articles take place nowhere and at no time. */
  protected readonly card = computed<PublicationCard | undefined>(() => {
    const info = this.info.value();
    if (!info || isArticle(info.secondType)) return info && { name: info.companyAbbr, dates: '' };
    const { companyAbbr: name, startDate, endDate, province, city, region, address } = info;
    // A start and an end give "2027.03.05~2027.03.08"; without a start the end isn't shown either.
    // Likewise the place stays empty without a province.
    const dates = startDate ? [startDate, endDate].map((date) => formatStrDate(date, 'YYYY.MM.DD')).join('~') : '';
    return { name, dates, place: province ? [province, city, region, address].join('') : '' };
  });
  protected override readonly hasContact = computed(
    () => Number(this.info.value()?.secondType) !== InfoSecondType.INDUSTRY_NEWS,
  );
  /**
   * Undefined while nothing is loaded and for what takes nobody; otherwise true for an
   * `enrollType` of 1 or '1'.
   */
  protected override readonly takesEnrolments = computed(() => {
    const info = this.info.value();
    return info && !takesNobody(info) ? Number(info.enrollType) === 1 : undefined;
  });

  constructor() {
    super();
    // A load that is still under way is left to finish rather than started again.
    onShownAgain(() => {
      if (!this.enrolls.loading()) void this.enrolls.reload();
      void this.content()?.scrollToTop();
    });
  }

  /**
   * The publication's id travels as `myActivity` here, where the demand form gets it as `infoId`.
   */
  protected edit(myActivity: string, changeType: 0 | 1): void {
    void this.pages.open('/company-demand-publish/activity-publish', { myActivity, changeType });
  }
}
