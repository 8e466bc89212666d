import { toDate } from '../core/util/date';
import { ask } from './ask';

/** How far the server's clock is ahead of the device's, in milliseconds. */
let ahead = 0;
let isKnown = false;
const watchers = new Set<() => void>();

/** Takes the time that came with an answer. */
export function noteServerTime(time: string | number | undefined, receivedAt = Date.now()): void {
  const milliseconds = time ? toDate(time).getTime() : Number.NaN;
  if (Number.isNaN(milliseconds)) return;
  const before = ahead;
  ahead = milliseconds - receivedAt;
  isKnown = true;
  if (Math.abs(ahead - before) >= 1_000) for (const run of [...watchers]) run();
}

/** Asks what time it is at the server, where deadlines and phases of activities are decided. */
export async function readServerClock(): Promise<void> {
  const asked = Date.now();
  const { context } = await ask('GET /system/queryServerTime');
  // The answer was given about half-way.
  noteServerTime(context && Number(context), (asked + Date.now()) / 2);
}

/** Runs whenever the server's time turns out to be another. Who follows it first has it asked for. Gives what ends that. */
export function followServerClock(run: () => void): () => void {
  if (!isKnown && !watchers.size) void readServerClock();
  watchers.add(run);
  return () => watchers.delete(run);
}

/** The server's time in milliseconds, as far as it is known; otherwise the device's. */
export const serverNow = (): number => Math.round(Date.now() + ahead);
