/*
 * Leads from a row to a phone call or to the details of an enrolment. Both ways pass through
 * lookUp(), which checks the approval, asks the platform and either goes on with the contact or
 * explains the refusal. Dialling ends in call(), which can ask for consent first.
 */
import { inject, Injectable } from '@angular/core';
import type { EnrolledUser, InfoBrowseUser } from '../../../../api/own-publications';
import type { ApiResult } from '../../../core/api-result';
import { Dialogs } from '../../../core/dialogs';
import { HttpUtil } from '../../../core/http-util';
import { OneAtATime } from '../../../core/one-at-a-time';
import { Pages } from '../../../core/pages';
import { UNREACHABLE } from '../../../core/reason-of';
import { isApproved } from '../../../core/session/user-access';
import { dial } from '../../../phone/dialler';
import { ContactRefusal } from '../../../shared/companies/contact-refusal';

/**
 * The way from a publication to those whom it has reached. Only approved companies get there, and only as far as their
 * service package goes: the platform decides at every tap.
 */
@Injectable({ providedIn: 'root' })
export class ContactAccess {
  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);
  private readonly refusal = inject(ContactRefusal);
  private readonly looking = new OneAtATime();
  /**
   * Separate from looking, because phoneClick() also runs inside a look-up: there the first guard
   * is still taken, and the question could not be asked through it.
   */
  private readonly asking = new OneAtATime();

  /** Calls somebody who has looked at the publication. */
  async contact({ userId, companyType }: InfoBrowseUser, asksFirst = true): Promise<void> {
    await this.lookUp(
      () => this.http.getData('infomanage/infomanage/querybrowsercontactsimplify', { userId, companyType }),
      ({ phone }) => this.call(phone, asksFirst),
    );
  }

  /** Shows what somebody has enrolled with, or calls him. */
  async hasGoDetails(row: EnrolledUser, mode: 'detail' | 'phone'): Promise<void> {
    const { companyId, companyType, enrollId, infoType } = row;
    // Sends just these four fields and not the whole row.
    const sent = { companyId, companyType, enrollId, infoType };
    await this.lookUp(
      () => this.http.getData('infomanage/infoenroll/queryenrolledusercontactsimplify', sent),
      ({ contactPhone }) => (mode === 'phone' ? this.call(contactPhone) : this.showDetails(row)),
    );
  }

  async phoneClick(phone: string): Promise<void> {
    // Without a clear yes nothing is dialled.
    const agrees = await this.asking.run(() => this.dialogs.confirm({ header: '是否拨打电话?', short: true }));
    if (agrees) dial(phone);
  }

  private async call(phone: string | undefined, asksFirst = true): Promise<void> {
    // A look-up may succeed and still bring no number.
    if (!phone) return this.dialogs.showToast(UNREACHABLE);
    if (asksFirst) await this.phoneClick(phone);
    else dial(phone);
  }

  private async lookUp<T>(ask: () => Promise<ApiResult<T>>, then: (contact: T) => unknown): Promise<void> {
    // Checked before the guard and the request, so a company that isn't approved costs no call to
    // the platform.
    if (!isApproved(this.http.getUserAccess())) {
      return this.dialogs.showToast('请继续完善企业信息并通过审核');
    }
    await this.looking.run(async () => {
      // Has to be taken before the request. If the user has left the page by the time the answer
      // comes, no call, page or message follows.
      const isThere = this.pages.mark();
      const { success, data } = await ask();
      if (!isThere()) return;
      // Awaited so that the guard stays taken until the dialog or the call is dealt with, and
      // further taps on rows start no second look-up.
      await (success ? then(data) : this.refusal.explain(data, '我知道了', '温馨提示'));
    });
  }

  /**
   * Works from the row, not from the contact that was looked up: for the details, the successful
   * answer serves only as permission.
   */
  private showDetails({ enrollId, infoType = '' }: EnrolledUser): Promise<void> {
    const query = { enrollId, editFlag: true, infoType };
    return this.pages.open('/company-demand-publish/promotion-activities-edit-list', query);
  }
}
