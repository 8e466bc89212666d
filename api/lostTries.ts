import { session } from '../core/session';
import { storage } from '../core/storage/storage';
import type { Id } from './records/common';
import { clockDoubt, ensureServerClock, serverNow } from './serverClock';

/** Identifies a submission: its kind, then the values that tell it from others, as in `['return', tid]`. */
type What = readonly [kind: string, ...rest: Id[]];

/** Identifies what is submitted, so that an earlier try is found again: on another screen, and after a restart. */
export interface SubmissionKey {
  what: What;
  /** Other things that the same try does: orders that are paid together. A try for one holds back the others. */
  alsoFor?: readonly What[];
  /** When the try before it was answered, in the server's time. Needed where tries follow each other within seconds. */
  after?: number;
  /** The way of doing it, if there are several. */
  way?: string;
}

/** A try whose result is unknown, as the device stores it. Its times are the server's. */
export interface Try {
  /** Everything that the mall has created for this try has a later time than this. */
  since: number;
  /** When it was last sent, or handed to another app; 0 if it was sent offline, or the mall has reported a fault. */
  sent: number;
  /** The way to pay whose app was opened and has reported nothing yet. The same app may be opened again meanwhile. */
  way?: string;
}

/** In milliseconds: the server's times have no fractions of a second, and clocks differ. */
const TOLERANCE = 5_000;
/** In milliseconds: for so long the mall may still be working on a try, and a missing result says nothing. */
const AT_WORK = 60_000;
/** After a day the user has long seen the result, and means a new submission. */
const DAY = 24 * 3_600_000;
/** Notes are deleted much later: at the start the server's time may be unknown, and the phone's some days ahead. */
const MONTH = 30 * DAY;

const NOTE = 'unanswered';
export const keyOf = (what: What, customerId = session.customerId): string => [NOTE, customerId, ...what].join('@');
const keysOf = ({ what, alsoFor = [] }: SubmissionKey, customerId?: string) =>
  [what, ...alsoFor].map((one) => keyOf(one, customerId));

async function read(key: string, lifetime = DAY): Promise<Try | undefined> {
  const earlier = await storage.getJson<Try>(key);
  return earlier && serverNow() - Math.max(earlier.since, earlier.sent) < lifetime ? earlier : undefined;
}

/** The earlier tries for the same submission whose results are unknown. */
export async function findTries(submission: SubmissionKey): Promise<Try[]> {
  // With a wrong clock a new try could seem old, or its result older than the try.
  await ensureServerClock();
  const tries = await Promise.all(keysOf(submission).map((key) => read(key)));
  return tries.flatMap((one) => one ?? []);
}

/** Whether the mall, or another app, may still be working on one of these tries, so that this way has to wait. */
export const mayBeAtWork = (tries: readonly Try[], way?: string): boolean =>
  tries.some((one) => Math.abs(serverNow() - one.sent) < AT_WORK && !(one.way && one.way === way));

/** Stores a try, or replaces the stored one, whose `since` is kept. */
export async function noteTry(submission: SubmissionKey, news: Omit<Try, 'since'>): Promise<void> {
  const now = Math.max(serverNow() - TOLERANCE - clockDoubt(), submission.after ?? 0);
  await Promise.all(
    keysOf(submission).map(async (key) => {
      const { since = now } = (await read(key)) ?? {};
      await storage.setJson(key, { since, ...news } satisfies Try);
    }),
  );
}

/** Deletes the tries of this customer, since their result is known. He may have logged out by now. */
export const forgetTries = (submission: SubmissionKey, customerId?: string): Promise<void> =>
  storage.remove(...keysOf(submission, customerId));

/** Deletes all customers' tries that have long ceased to count. Runs at the start, before anybody can begin a new one. */
export async function forgetOldTries(): Promise<void> {
  const notes = (await storage.keys()).filter((key) => key.startsWith(`${NOTE}@`));
  for (const key of notes) if (!(await read(key, MONTH))) await storage.remove(key);
}
