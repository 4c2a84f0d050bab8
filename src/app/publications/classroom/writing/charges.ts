import type { Code } from '../../../../api/call';
import { isCharged } from '../codes';

/** How an album is enrolled in and paid for, as its publisher chooses it. */
export const chargeTexts: Readonly<Record<Code, string>> = {
  1: '在线报名（线下课程无需在线支付）',
  2: '在线报名（线下课程需在线支付）',
  3: '免费订阅（在线学习内容）',
  4: '收费订阅（在线学习内容）',
};

export const programChargeTexts: Readonly<Record<Code, string>> = { 1: '免费看/听/读', 2: '收费（需订购专辑）' };

export const WRONG_PRICE = '请正确填写收费金额！';

/** Something that costs money needs a price; whatever else has one is free all the same. */
export const lacksPrice = (chargeType: Code | undefined, amount: Code | undefined): boolean =>
  isCharged(chargeType) && !(Number(amount) > 0);
