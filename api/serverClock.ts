import { config } from '../core/config';
import { toDate } from '../core/util/date';
import { inTime } from '../core/util/inTime';
import { ask } from './ask';

/** How far the server's clock is ahead of the device's, in milliseconds, and the possible error of this. */
let ahead = 0;
let doubt = 0;
let isKnown = false;
const watchers = new Set<() => void>();

/** Takes the server's time from an answer. By default the answer may have been under way for as long as the timeout. */
export function noteServerTime(
  time: string | number | undefined,
  receivedAt = Date.now(),
  mayBeWrongBy = config.HTTP_TIME_OUT * 1_000,
): void {
  const milliseconds = time ? toDate(time).getTime() : Number.NaN;
  if (Number.isNaN(milliseconds)) return;
  const before = ahead;
  const difference = milliseconds - receivedAt;
  // A less exact reading that agrees with the one before is no news.
  if (isKnown && mayBeWrongBy > doubt && Math.abs(difference - before) <= mayBeWrongBy) return;
  ahead = difference;
  doubt = mayBeWrongBy;
  isKnown = true;
  if (Math.abs(ahead - before) >= 1_000) for (const run of [...watchers]) run();
}

/** In milliseconds: most phones have the right time, so the app doesn't wait long. A later answer still counts. */
const PATIENCE = 1_000;

/** Asks for the server's time, which decides about deadlines and phases of activities. */
export const readServerClock = (): Promise<void> => inTime(read(), PATIENCE);

/** Asks for the server's time only if it isn't known yet, for instance because the app was started without a network. */
export const ensureServerClock = async (): Promise<void> => {
  if (!isKnown) await readServerClock();
};

async function read(): Promise<void> {
  const askedAt = Date.now();
  const { context } = await ask('GET /system/queryServerTime');
  // The server read its clock at an unknown moment between the request and the answer.
  const half = (Date.now() - askedAt) / 2;
  noteServerTime(context && Number(context), askedAt + half, half);
}

/**
 * Calls `run` whenever the known server time changes. If that time is unknown, the first caller requests it. Returns
 * the function that stops this.
 */
export function followServerClock(run: () => void): () => void {
  if (!isKnown && !watchers.size) void readServerClock();
  watchers.add(run);
  return () => watchers.delete(run);
}

/** The server's time in milliseconds, as far as it is known; otherwise the device's. */
export const serverNow = (): number => Math.round(Date.now() + ahead);

/** The possible error of `serverNow`, in milliseconds: large if the answer with the time was slow. */
export const clockDoubt = (): number => doubt;
