/*
 * Fills in the shared publication page for a demand, giving the base class its card, its foot bar
 * and the traits that collecting, chat and enrolment read. Card and bar are computed from the
 * loaded record, so both are undefined until it arrives. Asking for contacts passes the login
 * alert, then the approval check, then the platform's own answer, and ends either in the base
 * class's contact page or in an explanation of the refusal.
 */
import { Component, computed, inject } from '@angular/core';
import { isApproved } from '../../../core/session/user-access';
import { ContactRefusal } from '../../../shared/companies/contact-refusal';
import { formatStrDate } from '../../../shared/text/dates';
import { demandBar } from './enrolling';
import type { PublicationCard } from './publication-card';
import { PublicationPage, publicationParts, type PublicationTraits } from './publication-page';
import { demandTitle } from './titles';

/** A company looks for partners. */
@Component({
  selector: 'demand-detail',
  imports: publicationParts,
  templateUrl: './publication.page.html',
  styleUrl: './detail.scss',
})
export default class DemandDetailPage extends PublicationPage {
  private readonly refusal = inject(ContactRefusal);

  protected readonly card = computed<PublicationCard | undefined>(() => {
    const info = this.info.value();
    // An empty passDate falls back to createDate just as null does, since || passes over both.
    return info && { name: info.companyName, dates: formatStrDate(info.passDate || info.createDate, 'YYYY.MM.DD') };
  });
  protected readonly bar = computed(() => this.info.value() && demandBar(this.info.value()!, this.viewer()));

  protected readonly isDemand = true;
  protected readonly traits: PublicationTraits = {
    collectionType: '9',
    targetUrl: 'DemandDetailPage',
    collectionTitle: demandTitle,
    // Only the day is kept: "2024-05-01 08:30:00" becomes "2024-05-01", and a demand without a
    // passDate keeps no date.
    keptUnder: ({ companyId, passDate }) => ({ companyId, date: passDate?.slice(0, 10) }),
    talk: { idType: 'taskId', url: 'TaskDetailPage' },
    enrollType: '2',
  };

  /** Only approved companies reach the publisher, and only as far as their service package goes. */
  protected async goContact(): Promise<void> {
    if (!this.http.loginAlert()) return;
    if (!isApproved(this.viewer())) {
      return this.dialogs.showToast('请继续完善企业信息并通过审核');
    }
    await this.asking.run(async () => {
      const infoId = this.infoId();
      const isThere = this.pages.mark();
      const { success, data } = await this.http.getData('infomanage/infomanage/queryinfocontactsimplify', { infoId });
      // The answer may come after the reader has left; then neither the contacts nor the refusal
      // may turn up.
      if (!isThere()) return;
      if (success) await this.showContact();
      else await this.refusal.explain(data);
    });
  }

  /** Answers to a demand are for signed-in users. */
  protected override goEnrollment(): void {
    if (this.http.loginAlert()) super.goEnrollment();
  }
}
