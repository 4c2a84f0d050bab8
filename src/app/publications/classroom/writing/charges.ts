import type { Code } from '../../../../api/call';
import { ChargeType, ProgramCharge } from '../../../../api/classroom';
import { isCharged } from '../codes';

/** How an album is enrolled in and paid for, as its publisher chooses it. */
export const chargeTexts: Record<ChargeType, string> = {
  [ChargeType.COURSE]: '在线报名（线下课程无需在线支付）',
  [ChargeType.PAID_COURSE]: '在线报名（线下课程需在线支付）',
  [ChargeType.FREE]: '免费订阅（在线学习内容）',
  [ChargeType.PAID]: '收费订阅（在线学习内容）',
};

export const programChargeTexts: Record<ProgramCharge, string> = {
  [ProgramCharge.FREE]: '免费看/听/读',
  [ProgramCharge.PAID]: '收费（需订购专辑）',
};

export const WRONG_PRICE = '请正确填写收费金额！';

/** Something that costs money needs a price; whatever else has one is free all the same. */
export const lacksPrice = (chargeType: Code | undefined, amount: Code | undefined): boolean =>
  isCharged(chargeType) && !(Number(amount) > 0);
