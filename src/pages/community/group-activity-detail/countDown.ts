import type { CommunityActivityVO } from '~/api/records/community';
import { timeOf } from '~/tykit/biz/choose/spu/phases';
import { RUNNING, TO_COME } from '~/tykit/biz/community/signs';

const SECOND = 1_000;
const HOUR = 3_600 * SECOND;
const DAY = 24 * HOUR;

/** Time until the activity ends or, before its start, until it begins, in days and hours. Empty when it is over. */
export function countDownText({ activityStatus, startTime, endTime }: CommunityActivityVO, now: number): string {
  const isRunning = activityStatus === RUNNING;
  if (!isRunning && activityStatus !== TO_COME) return '';
  const left = timeOf((isRunning ? endTime : startTime) || now) - now;
  const days = Math.trunc(left / DAY);
  const hours = Math.trunc(left / HOUR) % 24;
  const inDays = days > 0 ? `${days}天` : '';
  const inHours = left >= SECOND ? `${hours || 1}小时` : '';
  return `${inDays}${inHours}${isRunning ? '后结束' : '后开始'}`;
}
