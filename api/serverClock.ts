import { config } from '../core/config';
import { toDate } from '../core/util/date';
import { inTime } from '../core/util/inTime';
import { ask } from './ask';

/** How far the server's clock is ahead of the device's, in milliseconds, and by how much that may be wrong. */
let ahead = 0;
let doubt = 0;
let isKnown = false;
const watchers = new Set<() => void>();

/** Takes the time that came with an answer, which may have been on its way for as long as the app waits for one. */
export function noteServerTime(
  time: string | number | undefined,
  receivedAt = Date.now(),
  mayBeWrongBy = config.HTTP_TIME_OUT * 1_000,
): void {
  const milliseconds = time ? toDate(time).getTime() : Number.NaN;
  if (Number.isNaN(milliseconds)) return;
  const before = ahead;
  const found = milliseconds - receivedAt;
  // A vaguer reading that agrees with the one before says nothing new.
  if (isKnown && mayBeWrongBy > doubt && Math.abs(found - before) <= mayBeWrongBy) return;
  ahead = found;
  doubt = mayBeWrongBy;
  isKnown = true;
  if (Math.abs(ahead - before) >= 1_000) for (const run of [...watchers]) run();
}

/** Nobody waits longer than this for the server's time: most phones have the right one. A later answer still counts. */
const PATIENCE = 1_000;

/** Asks what time it is at the server, where deadlines and phases of activities are decided. */
export const readServerClock = (): Promise<void> => inTime(read(), PATIENCE);

async function read(): Promise<void> {
  const asked = Date.now();
  const { context } = await ask('GET /system/queryServerTime');
  // The answer was given on the way, nobody knows when.
  const half = (Date.now() - asked) / 2;
  noteServerTime(context && Number(context), asked + half, half);
}

/** Runs whenever the server's time turns out to be another. Who follows it first has it asked for. Gives what ends that. */
export function followServerClock(run: () => void): () => void {
  if (!isKnown && !watchers.size) void readServerClock();
  watchers.add(run);
  return () => watchers.delete(run);
}

/** The server's time in milliseconds, as far as it is known; otherwise the device's. */
export const serverNow = (): number => Math.round(Date.now() + ahead);

/** By how many milliseconds that may be wrong: the time was asked for through a tunnel. */
export const clockDoubt = (): number => doubt;
