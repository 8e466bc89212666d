import { calendarAt, dayAt } from '~/core/util/date';

/** The calendar cells of a month, in weeks from Monday: empty cells before the first day, then the days. */
export function monthCells(time: number): (number | undefined)[] {
  const { year, month } = calendarAt(time);
  const before = (calendarAt(dayAt(year, month, 1)).weekday + 6) % 7;
  const length = calendarAt(dayAt(year, month + 1, 0)).day;
  return Array.from({ length: before + length }, (_, at) => (at < before ? undefined : at - before + 1));
}
