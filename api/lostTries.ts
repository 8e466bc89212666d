import { session } from '../core/session';
import { storage } from '../core/storage/storage';
import type { Id } from './records/common';
import { clockDoubt, serverNow } from './serverClock';

/** Its kind, then whatever makes it another one (the order's number, the amount, the goods). */
export type What = readonly [kind: string, ...rest: Id[]];

/** What a try is for. By this it is known again on a screen that is opened anew, and after a restart. */
export interface Tried {
  what: What;
  /** What else it does at the same time: orders that are paid together. A try for one of them holds back the others. */
  alsoFor?: readonly What[];
  /** When the one before it was answered, in the server's time, where they follow each other within seconds. */
  after?: number;
  /** How it is done, where there are several ways. One that the mall itself calls out of order leaves the others open. */
  way?: string;
}

/** A try whose answer has not come, as the device keeps it: in the server's time. */
export interface Try {
  /** Whatever the mall has made of it was written down later than that. */
  since: number;
  /** When it left the phone last; 0 where it can't have. */
  sent: number;
  /** The way by which the mall has said that it can't be done now. */
  failedWay?: string;
  /** Another app carries it out. Once the mall has had the time to hear of it, the mall's word is enough. */
  isElsewhere?: boolean;
}

/** Times that the server writes down have no fractions, and clocks differ. */
const TOLERANCE = 5_000;
/** So long after it was sent the mall may still be working on it: that it isn't there yet says nothing. */
const AT_WORK = 60_000;
/** Later the user has long seen what has become of it, and means a new one. */
const DAY = 24 * 3_600_000;

export const keyOf = (what: What): string => ['unanswered', session.customerId, ...what].join('@');
const keysOf = ({ what, alsoFor = [] }: Tried) => [what, ...alsoFor].map(keyOf);

const wasJustSent = ({ sent }: Try) => Math.abs(serverNow() - sent) < AT_WORK;
const counts = (one: Try) => (one.isElsewhere ? wasJustSent(one) : serverNow() - one.since < DAY);

async function read(key: string): Promise<Try | undefined> {
  const kept = await storage.getJson<Try>(key);
  return kept && counts(kept) ? kept : undefined;
}

/** The earlier tries for the same whose answers were lost. */
export async function findTries(one: Tried): Promise<Try[]> {
  const found = await Promise.all(keysOf(one).map(read));
  return found.flatMap((kept) => kept ?? []);
}

/** Whether the mall, or another app, may still be working on one of these tries. */
export const mayBeAtWork = (tries: readonly Try[], { way }: Pick<Tried, 'way'>): boolean =>
  tries.some((one) => wasJustSent(one) && (one.failedWay ?? way) === way);

/** Keeps what is new of a try. */
export async function noteTry(one: Tried, news: Partial<Try>): Promise<void> {
  const now = Math.max(serverNow() - TOLERANCE - clockDoubt(), one.after ?? 0);
  await Promise.all(
    keysOf(one).map(async (key) => {
      const { since = now, sent = 0 } = (await read(key)) ?? {};
      await storage.setJson(key, { since, sent, ...news } satisfies Try);
    }),
  );
}

/** It is known what has become of the tries. */
export const forgetTries = (one: Tried): Promise<void> => storage.remove(...keysOf(one));

/** Another app carries it out now, or says that it has: for a minute nothing takes its place. */
export const noteElsewhere = (one: Tried): Promise<void> => noteTry(one, { sent: serverNow(), isElsewhere: true });

/** It is known what the other app has done. A try that was sent to the mall since then stays noted. */
export async function forgetElsewhere(one: Tried): Promise<void> {
  const keys = keysOf(one);
  const kept = await Promise.all(keys.map((key) => storage.getJson<Try>(key)));
  await storage.remove(...keys.filter((_, at) => kept[at]?.isElsewhere));
}
