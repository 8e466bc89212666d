import { session } from '../core/session';
import { storage } from '../core/storage/storage';
import type { Id } from './records/common';
import { clockDoubt, serverNow } from './serverClock';

/** Identifies a submission: its kind, then the values that tell it from others, such as an order's number or an amount. */
type What = readonly [kind: string, ...rest: Id[]];

/** Describes a try, so that it is recognised on a screen that is opened anew, and after a restart. */
export interface Tried {
  what: What;
  /** Other things that the same try does: orders that are paid together. A try for one holds back the others. */
  alsoFor?: readonly What[];
  /** When the try before it was answered, in the server's time. Needed where tries follow each other within seconds. */
  after?: number;
  /** The way of doing it, if there are several. When the mall reports a fault of one way, the others stay open. */
  way?: string;
}

/** A try whose answer has not come, as the device stores it. Its times are the server's. */
export interface Try {
  /** Everything that the mall has created for this try has a later time than this. */
  since: number;
  /** When the request last left the phone; 0 if it can't have left. */
  sent: number;
  /** The way that the mall has reported as out of order. */
  failedWay?: string;
  /** Another app carries the try out. After a minute the mall knows the result, so this note no longer counts. */
  isElsewhere?: boolean;
}

/** In milliseconds: the server's times have no fractions of a second, and clocks differ. */
const TOLERANCE = 5_000;
/** In milliseconds: for so long the mall may still be working on a request, and a missing result says nothing. */
const AT_WORK = 60_000;
/** After a day the user has long seen the result, and means a new submission. */
const DAY = 24 * 3_600_000;

const NOTE = 'unanswered';
export const keyOf = (what: What, customerId = session.customerId): string => [NOTE, customerId, ...what].join('@');
const keysOf = ({ what, alsoFor = [] }: Tried, customerId?: string) =>
  [what, ...alsoFor].map((one) => keyOf(one, customerId));

const wasJustSent = ({ sent }: Try) => Math.abs(serverNow() - sent) < AT_WORK;
const counts = (one: Try) => (one.isElsewhere ? wasJustSent(one) : serverNow() - Math.max(one.since, one.sent) < DAY);

async function read(key: string): Promise<Try | undefined> {
  const kept = await storage.getJson<Try>(key);
  return kept && counts(kept) ? kept : undefined;
}

/** The earlier tries for the same submission whose answers were lost. */
export async function findTries(one: Tried): Promise<Try[]> {
  const found = await Promise.all(keysOf(one).map(read));
  return found.flatMap((kept) => kept ?? []);
}

/** Whether the mall, or another app, may still be working on one of these tries. */
export const mayBeAtWork = (tries: readonly Try[], way?: string): boolean =>
  tries.some((one) => wasJustSent(one) && (one.failedWay ?? way) === way);

/** Stores a try, or replaces the stored one. The stored times are kept, unless `news` has new ones. */
export async function noteTry(one: Tried, news: Partial<Try>): Promise<void> {
  const now = Math.max(serverNow() - TOLERANCE - clockDoubt(), one.after ?? 0);
  await Promise.all(
    keysOf(one).map(async (key) => {
      const { since = now, sent = 0 } = (await read(key)) ?? {};
      await storage.setJson(key, { since, sent, ...news } satisfies Try);
    }),
  );
}

/** Deletes the tries of this customer, since their result is known. He may have logged out by now. */
export const forgetTries = (one: Tried, customerId?: string): Promise<void> =>
  storage.remove(...keysOf(one, customerId));

/** Deletes all customers' tries that no longer count. Runs at the start, before anybody can begin a new one. */
export async function forgetOldTries(): Promise<void> {
  const notes = (await storage.keys()).filter((key) => key.startsWith(`${NOTE}@`));
  for (const key of notes) if (!(await read(key))) await storage.remove(key);
}

/** Another app is carrying it out, or says that it has: for a minute no other try may begin. */
export const noteElsewhere = (one: Tried): Promise<void> => noteTry(one, { sent: serverNow(), isElsewhere: true });

/** Deletes the tries of another app, since its result is known. A try that was sent to the mall since then stays. */
export async function forgetElsewhere(one: Tried): Promise<void> {
  const keys = keysOf(one);
  const kept = await Promise.all(keys.map((key) => storage.getJson<Try>(key)));
  await storage.remove(...keys.filter((_, at) => kept[at]?.isElsewhere));
}
