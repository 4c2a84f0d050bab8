import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { callOutline, megaphoneOutline, refreshOutline } from 'ionicons/icons';
import type { ServicePackage } from '../../../api/marketing';
import type { Payable } from '../../../api/pay';
import { succeeded } from '../../core/api-result';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { OneAtATime } from '../../core/one-at-a-time';
import { Pages } from '../../core/pages';
import { reasonOf } from '../../core/reason-of';
import { ServerConstants } from '../../core/server-constants';
import { hasCompany } from '../../core/session/user-access';
import { isIOS } from '../../phone/system';
import { asList } from '../../shared/lists/as-list';
import { ListEnd } from '../../shared/lists/list-end';
import { loaded } from '../../shared/loading/loaded';
import { PageHeader } from '../../shared/page-header/page-header';

/**
 * Packages that the platform may not have opened yet, and until when each held as it was paid for: nobody pays twice, also
 * where he has left the page meanwhile.
 */
const paid = new Map<string, string>();

const isFree = ({ packagePrice }: ServicePackage) => !Number(packagePrice);

/** What companies can take to look up whom to call, to publish, and to bring that to the top of the lists. */
@Component({
  selector: 'app-combo-home',
  imports: [IonContent, IonIcon, ListEnd, PageHeader],
  templateUrl: './combo-home.page.html',
  styleUrl: './combo-home.page.scss',
})
export default class ComboHomePage {
  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);
  private readonly constants = inject(ServerConstants);
  protected readonly working = new OneAtATime();

  protected readonly packages = loaded(
    () => (this.http.viewer() && this.http.getUserAccess()?.companyId) || '',
    (companyId) => this.http.getData('marketing/packageinfo/querypackagelist', { companyId }),
  );
  /** Apple's store decides whether iPhones may offer anything to buy. */
  protected readonly isSelling = signal(!isIOS());
  protected readonly iosHint = signal('');
  protected readonly offers = computed(() =>
    this.packages.value()?.filter((row) => this.isSelling() || isFree(row) || row.termEndDate),
  );
  protected readonly state = computed(() => asList(this.packages, this.offers()));

  protected readonly contents = [
    { icon: 'call-outline', name: '查看联系方式', use: '查看企业和活动需求发布方的联系人与电话', field: 'contactNum' },
    { icon: 'megaphone-outline', name: '发布信息', use: '发布活动与合作需求', field: 'publishNum' },
    { icon: 'refresh-outline', name: '刷新信息', use: '让已发布的活动需求重新排到前面', field: 'refreshNum' },
  ] as const;
  protected readonly isFree = isFree;

  constructor() {
    addIcons({ callOutline, megaphoneOutline, refreshOutline });
    if (isIOS()) void this.askStore();
  }

  /** What the button of a package says; nothing where there is nothing to do. */
  protected actionOf(row: ServicePackage): string {
    if (isFree(row)) return row.termEndDate ? '' : '免费领取';
    if (!this.isSelling() || paid.get(row.packageId) === (row.termEndDate ?? '')) return '';
    return row.termEndDate ? '续费' : '立即购买';
  }

  protected async take(wanted: ServicePackage): Promise<void> {
    if (!this.http.loginAlert()) return;
    const user = this.http.getUserAccess()!;
    if (!hasCompany(user)) return this.dialogs.showToast('请先注册或加入企业');
    await this.working.run(async () => {
      const isThere = this.pages.mark();
      const { userId, companyId = '' } = user;
      const { packageId } = wanted;
      const order = { userId, companyId, packageId };
      const reply = await this.http.doOnce('marketing/packageorder/addpackageorder', order, async () => {
        await this.packages.reload();
        const isHere = this.packages
          .value()
          ?.some((row) => row.packageId === packageId && isFree(row) && row.termEndDate);
        // An order that nobody pays does no harm.
        return this.packages.failure() ?? succeeded<Payable | false>(isHere ? { payId: '', payAbleAmount: 0 } : false);
      });
      if (reply.success && Number(reply.data.payAbleAmount)) {
        if (isThere()) void this.pay(wanted, reply.data);
        return;
      }
      void this.dialogs.showToast(reply.success ? '领取成功' : reasonOf(reply));
      // A free one may be the company's although the answer was lost.
      await this.packages.reload();
    });
  }

  /** Goes on when the user has paid. */
  private async pay({ packageId, termEndDate }: ServicePackage, order: Payable): Promise<void> {
    const payData = [{ ...order, payType: 1 }];
    await this.pages.ask('/place-order/payment-page', { payData }, 'paymentPageCallback');
    paid.set(packageId, termEndDate ?? '');
    await this.packages.reload();
  }

  private async askStore(): Promise<void> {
    const hint = await this.constants.text('MARKETING_CONTACTINFO_NOTIFY_CONTENT');
    if (hint === 'IOS_PAY_ACCESS') this.isSelling.set(true);
    else this.iosHint.set(hint ?? '');
  }
}
