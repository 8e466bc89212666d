/*
 * Turns a view time into the heading of its day: 今天, 昨天, or a date that names the year only if it
 * isn't the current one.
 */
import { serverNow } from '~/api/serverClock';
import { calendarAt, formatBy } from '~/core/util/date';

const DAY = 24 * 3_600_000;

/** The heading for a day in the list. */
export function dayOf(time = '', now = serverNow()): string {
  const day = formatBy(time, 'yyyy-MM-dd');
  if (day === formatBy(now, 'yyyy-MM-dd')) return '今天';
  if (day === formatBy(now - DAY, 'yyyy-MM-dd')) return '昨天';
  return formatBy(time, calendarAt(time).year === calendarAt(now).year ? 'M月d日' : 'yyyy年M月d日');
}
