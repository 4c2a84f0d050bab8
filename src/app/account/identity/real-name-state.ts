import { RealNameState } from '../../../api/pay';
import type { Code } from '../../../api/call';

/** How far the platform's check of a user's name is; empty for one who hasn't told it. */
export function realNameLabel(state: Code | undefined): string {
  if (state === undefined) return '';
  if ([RealNameState.HANDED_IN, RealNameState.AGREEMENT_OPEN].includes(Number(state))) return '待审核';
  return Number(state) === RealNameState.REFUSED ? '实名认证不通过' : '实名认证通过';
}

/** A name that is refused or missing can be told anew. */
export const canTellName = (state: Code | undefined): boolean =>
  state === undefined || Number(state) === RealNameState.REFUSED;
