import type { DrawDetailVO } from '~/api/records/games';
import { toDate } from '~/core/util/date';

/** The state of an activity: 0 not begun, 1 paused, 2 over, 3 running. */
export function activityState({ startTime, endTime, pauseFlag }: DrawDetailVO, now: number): 0 | 1 | 2 | 3 {
  if (endTime && now > toDate(endTime).getTime()) return 2;
  if (pauseFlag === 1) return 1;
  return startTime && now > toDate(startTime).getTime() ? 3 : 0;
}
