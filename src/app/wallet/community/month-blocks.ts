import type { CommunityMonth } from '../../../api/community';

/** A month's figures, as the platform sends them. */
export interface MonthBlock {
  key: string;
  /** "2024年02月" */
  month: string;
  year: number;
  monthNumber: number;
  msg: CommunityMonth;
}

/** The months of a record such as {"202402": …}, the newest first. Some come without a leading zero: "20242". */
export const monthBlocks = (months: Partial<Record<string, CommunityMonth>>): MonthBlock[] =>
  Object.entries(months)
    .flatMap(([key, msg]) => {
      const [, year, month] = /^(\d{4})(\d{1,2})$/.exec(key) ?? [];
      return msg && month
        ? { key, month: `${year}年${month}月`, year: Number(year), monthNumber: Number(month), msg }
        : [];
    })
    .sort((one, other) => other.year - one.year || other.monthNumber - one.monthNumber);
