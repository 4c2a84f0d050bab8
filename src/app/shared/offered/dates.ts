import { dateDiff, type DateValue, formatStrDate } from '../text/dates';

export const getCurrentDatetime = (): string => formatStrDate(new Date(), 'YYYY/M/D H:m:s');

/** Whether the first date is later. */
export const compareDate = (first: DateValue, second: DateValue): boolean => dateDiff(first, second).total > 0;
