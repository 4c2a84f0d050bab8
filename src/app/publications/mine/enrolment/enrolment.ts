import type { Code } from '../../../../api/call';
import { type InfoEnroll, InfoSecondType, InfoType, type KeptEnroll } from '../../../../api/infomanage';
import { parseDate } from '../../../shared/text/dates';
import { closedText, daysLeft } from '../../feed/detail/enrolling';

/** Enrolments in activities tell who comes; all others answer a demand. What the platform knows holds over the query. */
export function isActivityEnrolment(infoType: Code | undefined, enroll: InfoEnroll | undefined): boolean {
  const kind = Number(enroll?.infoSecondType);
  if (kind === InfoSecondType.PLATFORM_NEWS) return true;
  return kind !== InfoSecondType.PLATFORM_POST && Number(enroll?.infoType || infoType) === InfoType.ACTIVITY;
}

/** "已取消" or "已结束" once the publisher of what somebody has enrolled in has closed it. */
export const closedEnrolment = ({ infoState, infoStartDate, infoEndDate }: KeptEnroll): string =>
  closedText({ infoState, startDate: infoStartDate, endDate: infoEndDate }, Date.now());

/** How an enrolment in an activity is taken back: not while the activity runs, or when its dates aren't known. */
export function withdrawal(
  start: string | undefined,
  end: string | undefined,
  now: number,
): '取消报名' | '删除' | undefined {
  if ((parseDate(start)?.getTime() ?? NaN) > now) return '取消报名';
  // It runs to the end of its last day.
  return (daysLeft({ endDate: end }, now)?.end ?? NaN) <= 0 ? '删除' : undefined;
}
