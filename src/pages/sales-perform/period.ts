import { calendarAt, dayAt } from '~/core/util/date';

export interface MonthOption {
  /** "2025年9月" */
  value: string;
  year: number;
  month: number;
}

const MONTHS = 6;

/** The last `MONTHS` months before the current one, the newest first. */
export function monthsBefore(now: number): MonthOption[] {
  const today = calendarAt(now);
  return Array.from({ length: MONTHS }, (_, at) => {
    const { year, month } = calendarAt(dayAt(today.year, today.month - 1 - at, 1));
    return { value: `${year}年${month}月`, year, month };
  });
}

/** The period of the figures: the last days, the days of one month, or the last months. */
export type Period = { tab: 'day'; days: '0' | '1' } | { tab: 'day'; month: MonthOption } | { tab: 'month' };

export const LAST_7_DAYS: Period = { tab: 'day', days: '0' };
export const LAST_30_DAYS: Period = { tab: 'day', days: '1' };
const ONE_MONTH = '2';

/** The period as fields of the request. */
export function questionOf(period: Period): object {
  if (period.tab === 'month') return {};
  if (!('month' in period)) return { dateCycleEnum: period.days, month: null, year: null };
  const { month, year } = period.month;
  return { dateCycleEnum: ONE_MONTH, month, year };
}
