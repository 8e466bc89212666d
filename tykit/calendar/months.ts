import { formatDay, toDate } from '~/core/util/date';

export interface Month<Day> {
  year: number;
  /** From 1 to 12. */
  month: number;
  /** Weeks begin on Sunday: the cells before the first day are empty. */
  days: (Day | undefined)[];
}

/** The whole months from one date to another, with what `dayOf` makes of each day ("2027-01-08"). */
export function monthsBetween<Day>(from: string, to: string, dayOf: (date: string, day: Date) => Day): Month<Day>[] {
  const months: Month<Day>[] = [];
  const [first, last] = [toDate(from), toDate(to)];
  for (
    let start = new Date(first.getFullYear(), first.getMonth(), 1);
    start <= last;
    start = new Date(start.getFullYear(), start.getMonth() + 1, 1)
  ) {
    const [year, month] = [start.getFullYear(), start.getMonth()];
    const days = Array.from({ length: new Date(year, month + 1, 0).getDate() }, (_, at) => {
      const day = new Date(year, month, at + 1);
      return dayOf(formatDay(day), day);
    });
    months.push({
      year,
      month: month + 1,
      days: [...Array.from({ length: start.getDay() }, () => undefined), ...days],
    });
  }
  return months;
}
