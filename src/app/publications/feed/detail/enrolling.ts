import type { Code } from '../../../../api/call';
import { type InfoItem, InfoSecondType, InfoState, InfoType } from '../../../../api/infomanage';
import { CompanyType, type UserAccess } from '../../../../api/user';
import { isOf, isOfOwnCompany } from '../../../core/session/user-access';
import { parseDate } from '../../../shared/text/dates';

const DAY = 86_400_000;

/** Kinds that are read like an article: they take place nowhere and at no time. */
export const isArticle = (secondType: Code | undefined): boolean =>
  [
    InfoSecondType.INDUSTRY_NEWS,
    InfoSecondType.TRADE_BULLETIN,
    InfoSecondType.OUTFITS,
    InfoSecondType.SALES_SKILLS,
  ].includes(Number(secondType));

/** The platform's notices: nobody stands behind them. */
export const isNotice = ({ secondType }: InfoItem): boolean => Number(secondType) === InfoSecondType.PLATFORM_NOTICE;

/** The button by which people take part. Without an action it is greyed. */
export interface Enrolling {
  text: '我要报名' | '报名结束' | '我已报名' | '我要合作';
  action?: 'enrol' | 'refuse';
}

/** What stands at the foot of a publication. The platform's own activities have the one button alone. */
export interface FootBar {
  hasPublisher: boolean;
  enrolling?: Enrolling;
}

type Times = Pick<InfoItem, 'startDate' | 'endDate' | 'infoState'>;

/** Days from now until an activity begins, and until the end of its last day. Nothing without a last day. */
export function daysLeft({ startDate, endDate }: Times, now: number): { start: number; end: number } | undefined {
  const last = parseDate(endDate)?.setHours(0, 0, 0, 0);
  if (last === undefined) return undefined;
  const start = parseDate(startDate)?.getTime() ?? NaN;
  return { start: (start - now) / DAY, end: (last + DAY - now) / DAY };
}

/** Its publisher has ended it, or called it off: nobody takes part any more. */
const isClosed = ({ infoState }: Times): boolean => [InfoState.ENDED, InfoState.CANCELLED].includes(Number(infoState));

/** What those who have taken part are told of something that is closed; nothing otherwise. */
export function closedText(info: Times, now: number): '已取消' | '已结束' | '' {
  if (!isClosed(info)) return '';
  // On its last day it has taken place.
  const isAhead = (daysLeft(info, now)?.end ?? 0) > 1;
  return isAhead || Number(info.infoState) === InfoState.CANCELLED ? '已取消' : '已结束';
}

/** Where an activity stands: "倒计时：3天", "进行中...", "已结束" or "已取消". */
export function progressText(info: InfoItem, now: number): string {
  const left = daysLeft(info, now);
  if (!left || isArticle(info.secondType)) return '';
  if (isClosed(info)) return closedText(info, now);
  if (left.start > 0) return `倒计时：${Math.ceil(left.start)}天`;
  if (Number(info.infoState) !== InfoState.PUBLISHED) return '';
  return left.end >= 0 ? '进行中...' : '已结束';
}

/** People don't take part in what their own company has published. */
export const isOwn = (info: InfoItem, viewer: UserAccess | null): boolean => isOfOwnCompany(info, viewer);

/** Studios meet each other in forums and other activities only. */
const isBarred = (info: InfoItem, viewer: UserAccess | null): boolean =>
  isOf(info, CompanyType.STUDIO) &&
  isOf(viewer, CompanyType.STUDIO) &&
  ![InfoSecondType.FORUM, InfoSecondType.OTHER_ACTIVITY].includes(Number(info.secondType));

export function activityBar(info: InfoItem, viewer: UserAccess | null, now: number): FootBar | undefined {
  if (isOwn(info, viewer) || isArticle(info.secondType) || Number(info.secondType) === InfoSecondType.FESTIVAL)
    return undefined;
  const left = daysLeft(info, now);
  const isOpen = !!left && left.end > 0 && !isClosed(info);
  const hasEnrolled = Number(info.isErolled) === 1;
  const takesEnrolments = Number(info.enrollType) === 1;
  const enrol: Enrolling = { text: '我要报名', action: 'enrol' };
  const over: Enrolling = { text: '报名结束' };

  if (Number(info.infoType) === InfoType.OFFICIAL) {
    if (!takesEnrolments) return undefined;
    if (hasEnrolled) return { hasPublisher: false, enrolling: { text: '我已报名' } };
    return left && { hasPublisher: false, enrolling: isOpen ? enrol : over };
  }
  const isForNobody = String(info.enrollType) === '0' && !hasEnrolled;
  if (isBarred(info, viewer) || isForNobody) {
    return { hasPublisher: true, enrolling: { text: '我要报名', action: 'refuse' } };
  }
  // Whoever has enrolled may change it as long as the activity lasts.
  if (takesEnrolments && isOpen) return { hasPublisher: true, enrolling: enrol };
  return { hasPublisher: true, enrolling: takesEnrolments && left && !hasEnrolled ? over : undefined };
}

export function demandBar(info: InfoItem, viewer: UserAccess | null): FootBar | undefined {
  if (isOwn(info, viewer)) return undefined;
  const hasAnswered = Number(info.isErolled) === 1;
  const answer: Enrolling = isClosed(info) ? { text: '报名结束' } : { text: '我要合作', action: 'enrol' };

  if (Number(info.infoType) === InfoType.OFFICIAL) {
    if (Number(info.enrollType) !== 1) return undefined;
    if (hasAnswered) return { hasPublisher: false, enrolling: { text: '我已报名' } };
    return isBarred(info, viewer) ? undefined : { hasPublisher: false, enrolling: answer };
  }
  const isGrey = hasAnswered || isBarred(info, viewer);
  return { hasPublisher: true, enrolling: isGrey ? { text: '我要合作' } : answer };
}
