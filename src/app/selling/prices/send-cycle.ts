import type { Code } from '../../../api/call';

// One number says when goods leave: up to 100 it is a count of days, above it the day itself. That is written as its
// year, two digits of its month, and its day without a leading zero: 2027-03-05 is 2027035.

export const MOST_DAYS = 100;

export interface Sending {
  /** Empty where nothing is said of it. */
  sendCycle: Code;
  /** "YYYY-MM-DD", empty without one. */
  sendDate: string;
}

export function readSendCycle(cycle: Code | null | undefined): Sending {
  if (!(Number(cycle) > MOST_DAYS)) return { sendCycle: Number(cycle) || '', sendDate: '' };
  const [, year, month, day] = /^(\d{4})(\d{2})(\d+)$/.exec(String(cycle)) ?? [];
  return { sendCycle: '', sendDate: day ? `${year}-${month}-${day.padStart(2, '0')}` : '' };
}

export function sendCycleOf({ sendCycle, sendDate }: Sending): number {
  if (!sendDate) return Number(sendCycle) || 0;
  const [year, month, day] = sendDate.split('-');
  return Number(year + month + Number(day));
}
