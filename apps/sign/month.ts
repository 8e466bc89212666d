import { calendarAt, dayAt } from '~/core/util/date';

/** The month of a time in weeks that begin on Monday: its days, after as many empty places as the first week has before them. */
export function monthCells(time: number): (number | undefined)[] {
  const { year, month } = calendarAt(time);
  const before = (calendarAt(dayAt(year, month, 1)).weekday + 6) % 7;
  const length = calendarAt(dayAt(year, month + 1, 0)).day;
  return Array.from({ length: before + length }, (_, at) => (at < before ? undefined : at - before + 1));
}
