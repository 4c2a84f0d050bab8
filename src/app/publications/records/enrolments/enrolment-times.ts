import { EnrollPayState, EnrollState, type SentEnroll, type SpecialActivityEnroll } from '../../../../api/infomanage';
import { parseDate } from '../../../shared/text/dates';
import { daysLeft } from '../../feed/detail/enrolling';

const DAY = 86_400_000;
const RUNNING = '进行中';
const OVER = '已结束';

/** How far an activity is: the days until it begins, or a word. */
export type Progress = number | typeof RUNNING | typeof OVER;

type Times = Pick<SentEnroll, 'infoStartDate' | 'infoEndDate'>;

const untilDate = (date: string | undefined, now: number): number => (parseDate(date)?.getTime() ?? NaN) - now;
/** It runs to the end of its last day. An activity without one goes on. */
const sinceStart = (endDate: string | undefined, now: number): Progress =>
  (daysLeft({ endDate }, now)?.end ?? 0) < 0 ? OVER : RUNNING;

/** Of activities and demands: begun days count. Nothing without a start. */
export function activityProgress({ infoStartDate, infoEndDate }: Times, now = Date.now()): Progress | undefined {
  if (!parseDate(infoStartDate)) return undefined;
  const days = Math.ceil(untilDate(infoStartDate, now) / DAY);
  return days >= 1 ? days : sinceStart(infoEndDate, now);
}

/** Of the platform's own activities: whole days count. */
export function platformProgress({ infoStartDate, infoEndDate }: Times, now = Date.now()): Progress | undefined {
  if (!parseDate(infoStartDate)) return undefined;
  const left = untilDate(infoStartDate, now);
  return left > 0 ? Math.floor(left / DAY) : sinceStart(infoEndDate, now);
}

export const progressText = (progress: Progress | undefined): string =>
  typeof progress === 'number' ? `倒计时: ${progress + 1}天` : (progress ?? '');

/** What an enrolment in a sale of goods says of its time, and what can be done with it. */
export interface GoodsTimes {
  text: string;
  isPayable: boolean;
  isOver: boolean;
}

/** Nothing is said on the last day before the start, and on the last day before the end. */
export function goodsTimes(
  { startDate, endDate, state, payState }: SpecialActivityEnroll,
  now = Date.now(),
): GoodsTimes {
  const untilStart = Math.floor(untilDate(startDate, now) / DAY);
  const untilEnd = Math.floor(untilDate(endDate, now) / DAY);
  const isOver = untilEnd < 0;
  const isRunning = untilStart < 0 && untilEnd > 0;
  return {
    text: progressText(untilStart > 0 ? untilStart : isRunning ? RUNNING : isOver ? OVER : undefined),
    isPayable:
      Number(payState) === EnrollPayState.UNPAID &&
      untilDate(endDate, now) > 0 &&
      Number(state) !== EnrollState.CANCELLED,
    isOver,
  };
}
