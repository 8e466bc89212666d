import type { Footprint } from '../../api/records/keepsakes';
import { formatBy, toDate } from '../../core/util/date';

export interface Day {
  title: string;
  data: Footprint[];
}

const DAY = 24 * 3_600_000;

function titleOf(time: string, now: number): string {
  const day = formatBy(time, 'yyyy-MM-dd');
  if (day === formatBy(now, 'yyyy-MM-dd')) return '今天';
  if (day === formatBy(now - DAY, 'yyyy-MM-dd')) return '昨天';
  return formatBy(time, toDate(time).getFullYear() === toDate(now).getFullYear() ? 'M月d日' : 'yyyy年M月d日');
}

/** The records of each day under one heading, also when they came on different pages. */
export function daysOf(footprints: readonly Footprint[], now = Date.now()): Day[] {
  const days = new Map<string, Footprint[]>();
  for (const footprint of footprints) {
    const title = titleOf(footprint.viewTime ?? '', now);
    days.set(title, [...(days.get(title) ?? []), footprint]);
  }
  return [...days].map(([title, data]) => ({ title, data }));
}
