import type { Payable } from '../src/api/pay';
import { type Context, refuse } from './api';
import { addBill } from './bills';
import type { Data } from './data';
import { daysAgo } from './data/ids';
import type { HeldPackage } from './data/service-packages';

type Opened = Omit<HeldPackage, 'termEndDate'>;

/** Gives a company a package, or more time with it. From then on it can look up whom to call. */
export function openPackage({ companyId, packageId }: Opened, data: Data): void {
  const { effectiveTime } = data.servicePackages.find((row) => row.packageId === packageId)!;
  const held = data.heldPackages.find((row) => row.companyId === companyId && row.packageId === packageId);
  const begin = held ? new Date(held.termEndDate) : new Date();
  const termEndDate = daysAgo(-effectiveTime, begin);
  if (held) held.termEndDate = termEndDate;
  else data.heldPackages.push({ companyId, packageId, termEndDate });
  data.companiesWithoutPackage = data.companiesWithoutPackage.filter((id) => id !== companyId);
}

/** What a company has to pay for a package. A free one is its own at once. */
export function orderPackage(packageId: string, data: Data, { user }: Context): Payable {
  const wanted = data.servicePackages.find((row) => row.packageId === packageId);
  if (!wanted) throw refuse('marketing_package_notexist_busi', '没有这个套餐');
  const { companyId, userId } = user;
  if (!companyId) throw refuse('marketing_package_nocompany_busi', '请先注册或加入企业');
  const { packageName: itemName, packagePrice } = wanted;
  const payAbleAmount = Number(packagePrice);
  if (payAbleAmount) return addBill({ userId, itemName, payAbleAmount, opens: { companyId, packageId } }, data);
  if (data.heldPackages.some((row) => row.companyId === companyId && row.packageId === packageId)) {
    throw refuse('marketing_package_exist_busi', '贵企业已领取过该套餐');
  }
  openPackage({ companyId, packageId }, data);
  return { payId: '', itemName, payAbleAmount };
}
