import { serverNow } from '~/api/serverClock';
import { calendarAt, dayAt, formatBy, formatDay, toDate } from '~/core/util/date';

const daysBefore = (days: number, now: number): Date => {
  const { year, month, day } = calendarAt(now);
  return dayAt(year, month, day - days);
};

/** When a message was sent: the time for today's messages, otherwise the day. */
export function sentLabel(time = '', now = serverNow()): string {
  if (!time) return '';
  const day = formatDay(time);
  if (day === formatDay(now)) return formatBy(time, 'hh:mm');
  return day === formatDay(daysBefore(1, now)) ? '昨天' : formatBy(time, 'MM/dd');
}

/** Whether the message was sent before the day two weeks ago. */
export const isOld = (time = '', now = serverNow()): boolean => toDate(time) <= daysBefore(14, now);
