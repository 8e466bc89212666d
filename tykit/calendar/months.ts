import { type Calendar, calendarAt, dayAt, formatDay, toDate } from '~/core/util/date';

export interface Month<Day> {
  year: number;
  /** From 1 to 12. */
  month: number;
  /** Weeks begin on Sunday: the cells before the first day are empty. */
  days: (Day | undefined)[];
}

/** All months from one date to another, with a value for each day. `dayOf` gets the day as "2027-01-08". */
export function monthsBetween<Day>(
  from: string,
  to: string,
  dayOf: (date: string, calendar: Calendar) => Day,
): Month<Day>[] {
  const months: Month<Day>[] = [];
  const { year, month: first } = calendarAt(from);
  for (let month = first; dayAt(year, month, 1) <= toDate(to); month++) {
    const start = calendarAt(dayAt(year, month, 1));
    const before = Array.from({ length: start.weekday }, () => undefined);
    const days = Array.from({ length: calendarAt(dayAt(year, month + 1, 0)).day }, (_, at) => {
      const day = dayAt(year, month, at + 1);
      return dayOf(formatDay(day), calendarAt(day));
    });
    months.push({ year: start.year, month: start.month, days: [...before, ...days] });
  }
  return months;
}
