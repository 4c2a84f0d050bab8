import type { Code } from '../../../api/call';
import { parseDate } from '../../shared/text/dates';

/** A point in time, as a date or in ms. */
export const timeOf = (value: Code | null | undefined): number | undefined =>
  parseDate(/^\d{12,}$/.test(String(value)) ? Number(value) : value)?.getTime();
