/*
 * Carries out what a reader does with a publication, checking his rights first where he wants
 * contact or enrolment. Contact takes up to two requests, one for permission and one for the
 * details, and ends either on the contact page or in an explained refusal. Enrolment only leads to
 * the detail page.
 */
import { inject, Injectable } from '@angular/core';
import type { InfoItem } from '../../../../api/infomanage';
import { Dialogs } from '../../../core/dialogs';
import { HttpUtil } from '../../../core/http-util';
import { OneAtATime } from '../../../core/one-at-a-time';
import { Pages } from '../../../core/pages';
import { isApproved, isIndividual } from '../../../core/session/user-access';
import { ContactRefusal } from '../../../shared/companies/contact-refusal';
import { briefInfoRoute } from '../../../shared/publications/info-detail-route';

/** What a reader does with a publication in the list: he opens it, reads it there, or gets in touch. */
@Injectable({ providedIn: 'root' })
export class ActivityAnswers {
  private readonly http = inject(HttpUtil);
  private readonly pages = inject(Pages);
  private readonly dialogs = inject(Dialogs);
  private readonly refusal = inject(ContactRefusal);
  /**
   * Shared by all rows, as the service exists once, so contact requests go through one gate
   * whichever row they come from.
   */
  private readonly asking = new OneAtATime();

  goDemandDetailPage(info: InfoItem): void {
    void this.pages.open(briefInfoRoute(info), { infoId: info.infoId });
  }

  /** The platform counts readers by who asks for the whole. */
  read({ infoId }: InfoItem): void {
    // Sent for its effect on the count; the answer is not used.
    void this.http.getData('infomanage/infomanage/showinfodetails', { infoId });
  }

  async goContact({ infoId }: InfoItem): Promise<void> {
    if (!isApproved(this.http.getUserAccess())) {
      return this.dialogs.showToast('请继续完善企业信息并通过审核');
    }
    await this.asking.run(() => this.askContact(infoId));
  }

  async goEnrollment(info: InfoItem): Promise<void> {
    const user = this.http.getUserAccess();
    if (!isApproved(user) || isIndividual(user)) {
      return this.dialogs.showToast('请完善企业信息！');
    }
    // Number makes '0', '', null and undefined all count as closed.
    if (!Number(info.enrollType)) return this.dialogs.showToast('当前活动不允许报名');
    // Its page knows until when, and for which sessions.
    this.goDemandDetailPage(info);
  }

  private async askContact(infoId: string): Promise<void> {
    // Taken before the first request, to tell afterwards whether the reader is still on the page.
    const isThere = this.pages.mark();
    const allowed = await this.http.getData('infomanage/infomanage/queryinfocontactsimplify', { infoId });
    // The details are asked for only with permission. A refusal takes their place, so one test
    // below covers the failure of either request.
    const answer = allowed.success
      ? await this.http.getData('infomanage/infomanage/showinfodetails', { infoId })
      : allowed;
    // Whoever has left meanwhile gets neither a dialog nor another page.
    if (!isThere()) return;
    if (!answer.success) return this.refusal.explain(answer.data, '我知道了', '温馨提示');
    const { contactName, contactPhone } = answer.data as InfoItem;
    const contactsData = { contactName, contactPhone };
    await this.pages.open('/company-info/contact-information', { contactsData });
  }
}
