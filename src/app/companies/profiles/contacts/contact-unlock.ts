import { inject, Injectable } from '@angular/core';
import { Dialogs } from '../../../core/dialogs';
import { HttpUtil } from '../../../core/http-util';
import { Pages } from '../../../core/pages';
import { isApproved } from '../../../core/session/user-access';
import { ContactRefusal } from '../../../shared/companies/contact-refusal';

/** How the page with the contacts knows the company types. */
export type ContactKind = 'brand' | 'studio' | 'channel' | 'mall' | 'thirdparty';

const [HEADER, OK] = ['温馨提示', '我知道了'];
/** Of these the platform tells when it hands out nobody's contacts; of the others packages are all it speaks of. */
const TOLD_OF_LIMIT: ContactKind[] = ['channel', 'studio'];

/** Looks up how to reach a company. The platform lets approved companies do so, as far as their packages reach. */
@Injectable({ providedIn: 'root' })
export class ContactUnlock {
  private readonly http = inject(HttpUtil);
  private readonly pages = inject(Pages);
  private readonly dialogs = inject(Dialogs);
  private readonly refusal = inject(ContactRefusal);

  async open(companyId: string, companyType: ContactKind): Promise<void> {
    if (!this.http.loginAlert()) return;
    if (!isApproved(this.http.getUserAccess())) {
      return this.dialogs.showToast('请继续完善企业信息并通过审核');
    }
    const isThere = this.pages.mark();
    const { success, data } = await this.http.getData('company/companyinfo/querycontactsimplify', { companyId });
    if (!isThere()) return;
    if (success) {
      const query = { isHasRead: true, contactsData: data, companyId, companyType };
      return this.pages.open('/company-info/contact-information', query);
    }
    const isLimited = data.errorCode === 'company_contact_plateformlimit_busi' && TOLD_OF_LIMIT.includes(companyType);
    if (!isLimited) return this.refusal.explain(data, OK, HEADER);
    await this.dialogs.alert({ header: HEADER, message: '暂时不能查看该联系信息', short: true, buttons: [OK] });
  }
}
