/*
 * Fills in the shared publication page for an activity or an article. Card and bar are computed
 * from the loaded record and the current time, and a function below the class turns the record
 * into the card's lines. The clock is no signal, so the passing of time alone redraws nothing: a
 * countdown moves on when something they read changes, such as the record that the base class
 * reloads when the page is shown again.
 */
import { Component, computed } from '@angular/core';
import { type InfoItem, InfoSecondType } from '../../../../api/infomanage';
import { onShownAgain } from '../../../shared/loading/shown-again';
import { formatStrDate } from '../../../shared/text/dates';
import { activityBar, closedText, daysLeft, isArticle, progressText } from './enrolling';
import type { PublicationCard } from './publication-card';
import { PublicationPage, publicationParts, type PublicationTraits } from './publication-page';
import { activityCollectionTitle } from './titles';

/** An activity that people can take part in, or an article. */
@Component({
  selector: 'app-new-activity-detail',
  imports: publicationParts,
  templateUrl: './publication.page.html',
  styleUrl: './detail.scss',
})
export default class NewActivityDetailPage extends PublicationPage {
  protected readonly card = computed(() => this.info.value() && activityCard(this.info.value()!, Date.now()));
  protected readonly bar = computed(
    () => this.info.value() && activityBar(this.info.value()!, this.viewer(), Date.now()),
  );

  protected readonly isDemand = false;
  protected readonly traits: PublicationTraits = {
    collectionType: '8',
    targetUrl: 'newActivityDetailPage',
    collectionTitle: activityCollectionTitle,
    // Kept under the reader's company, not the publisher's, and without one for a reader who isn't
    // signed in.
    keptUnder: ({ passDate }, viewer) => ({ companyId: viewer?.companyId, date: passDate ?? undefined }),
    talk: { idType: 'activitiesId', url: 'ActivityDetailPage' },
    enrollType: '1',
  };

  constructor() {
    super();
    // The base constructor has already set its reload for the same occasion; this adds only the
    // way back to the top.
    onShownAgain(() => this.content()?.scrollToTop());
  }

  /** Whoever wants to take part may ask, signed in or not. */
  protected goContact(): void {
    void this.asking.run(() => this.showContact());
  }
}

/** Activities tell when and where they are; articles whose they are. */
function activityCard(info: InfoItem, now: number): PublicationCard {
  if (isArticle(info.secondType))
    return { name: Number(info.secondType) === InfoSecondType.TRADE_BULLETIN ? '' : info.companyAbbr, dates: '' };
  const { startDate, endDate, province, city, region, address } = info;
  const name = progressText(info, now);
  // A closed activity is over whatever its dates say, an open one once its last day has passed:
  // with 3 May as the last day, 08:00 on 4 May gives -0.33. A missing endDate counts as 0 and so
  // doesn't make it over.
  const isOver = !!closedText(info, now) || (daysLeft(info, now)?.end ?? 0) < 0;
  return {
    name,
    progress: isOver ? 'over' : 'running',
    dates: startDate ? [startDate, endDate].map((date) => formatStrDate(date, 'YYYY.MM.DD')).join('~') : '',
    place: province ? [province, city, region, address].join('') : '',
  };
}
