import { toDate } from '../core/util/date';
import { ask } from './ask';

/** How far the server's clock is ahead of the device's, in milliseconds. */
let ahead = 0;

/** Takes the time that came with an answer. */
export function noteServerTime(time: string | number | undefined, receivedAt = Date.now()): void {
  const milliseconds = time ? toDate(time).getTime() : Number.NaN;
  if (!Number.isNaN(milliseconds)) ahead = milliseconds - receivedAt;
}

/** Asks what time it is at the server, where deadlines and phases of activities are decided. */
export async function readServerClock(): Promise<void> {
  const asked = Date.now();
  const { context } = await ask('GET /system/queryServerTime');
  // The answer was given about half-way.
  noteServerTime(context && Number(context), (asked + Date.now()) / 2);
}

/** The server's time in milliseconds, as far as it is known; otherwise the device's. */
export const serverNow = (): number => Math.round(Date.now() + ahead);
