import type { ServicePackage } from '../src/api/marketing';
import type { Payable } from '../src/api/pay';
import { type Context, refuse } from './api';
import type { Data } from './data';
import { daysAgo, idOf } from './data/ids';

/** Gives a company a package. From then on it can look up whom to call. */
export function openPackage(data: Data, companyId: string, { packageId, effectiveTime }: ServicePackage): void {
  data.heldPackages = data.heldPackages.filter((row) => row.companyId !== companyId || row.packageId !== packageId);
  data.heldPackages.push({ companyId, packageId, termEndDate: daysAgo(-effectiveTime) });
  data.companiesWithoutPackage = data.companiesWithoutPackage.filter((id) => id !== companyId);
}

/** What a company has to pay for a package. A free one is its own at once. */
export function orderPackage(packageId: string, data: Data, { user }: Context): Payable {
  const wanted = data.servicePackages.find((row) => row.packageId === packageId);
  if (!wanted) throw refuse('marketing_package_notexist_busi', '没有这个套餐');
  const { companyId, userId } = user;
  if (!companyId) throw refuse('marketing_package_nocompany_busi', '请先注册或加入企业');
  const isFree = !Number(wanted.packagePrice);
  if (isFree && data.heldPackages.some((row) => row.companyId === companyId && row.packageId === packageId)) {
    throw refuse('marketing_package_exist_busi', '贵企业已领取过该套餐');
  }
  const number = data.bills.length + 1;
  const bill = {
    payId: idOf(76, number),
    orderId: idOf(77, number),
    itemName: wanted.packageName,
    payAbleAmount: Number(wanted.packagePrice),
  };
  if (isFree) openPackage(data, companyId, wanted);
  else data.bills.push({ ...bill, userId, payState: 1, opens: { companyId, packageId } });
  return bill;
}
