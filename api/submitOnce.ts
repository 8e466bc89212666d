import type { Destination } from '../core/events/router';
import { msg, tip } from '../core/msg';
import { oneAtATime } from '../core/oneAtATime';
import { type ApiResponse, isDecided, mayBeDone, reasonOf, succeeded, tipFailure } from '../core/request/answer';
import { session } from '../core/session';
import { storage } from '../core/storage/storage';
import { toDate } from '../core/util/date';
import { inTime } from '../core/util/inTime';
import { showAlert } from '../platform/alert';
import { isOffline } from '../platform/network';
import type { Id } from './records/common';
import { clockDoubt, serverNow } from './serverClock';

type What = readonly [kind: string, ...rest: Id[]];

/** Something that must happen once: an order, a payment, an application, a cancellation. */
export interface Submission<Made, Seen> {
  /**
   * What it is for: its kind, then whatever makes it another one (the order's number, the amount, the goods). By this it is
   * known again on a screen that is opened anew, and after a restart.
   */
  what: What;
  /** What else it does at the same time: orders that are paid together. A try for one of them holds back the others. */
  alsoFor?: readonly What[];
  /** How it is done, where there are several ways. One that the mall itself calls out of order leaves the others open. */
  way?: string;
  /** Gives nothing when it has held the request back, and has told the user why. */
  send: () => Promise<ApiResponse<Made> | undefined>;
  /** It does no harm a second time, since it sets what is there to the same again: nobody has to look first. */
  isHarmless?: boolean;
  /** Asks the server how things stand. This is sent only when an earlier answer has been lost. */
  lookUp: () => Promise<ApiResponse<Seen>>;
  /**
   * Finds there what was sent: what its answer would have held, or `true` where that is nothing. Nothing, or an empty list,
   * says that it was not carried out. `isNew` tells of a time whether this had been sent by then. Where it goes by a list
   * of the answer, it asks `known` for it: as of a time that is missing, nobody can then say.
   */
  find: (seen: Seen, isNew: (time?: string | number) => boolean) => NoInfer<Made> | false | undefined;
  /** Where the user can see for himself: "请先查看…", and the screen that shows it, unless he is on it. */
  place: string;
  route?: Destination;
  /** It has been carried out, now or by an earlier try. Until this has ended, no further press counts. */
  done: (made: NoInfer<Made>) => unknown;
  /** The server has said no. Unless told otherwise, the user reads why. */
  refused?: (answer: ApiResponse) => unknown;
}

/** Nobody can say whether it was carried out. */
const UNCLEAR = new Error('the answer lacks what would tell');

/** What the answer to a look-up has to hold for anybody to say what became of the first try. */
export function known<T>(value: T | undefined): T {
  if (value === undefined) throw UNCLEAR;
  return value;
}

/** A try whose answer has not come, as the device keeps it: in the server's time. */
interface Open {
  /** Whatever the mall has made of it was written down later than that. */
  since: number;
  /** When it left the phone last; 0 where it can't have. */
  sent: number;
  /** The way by which the mall has said that it can't be done now. */
  failedWay?: string;
  /** Another app carries it out. Once the mall has had the time to hear of it, the mall's word is enough. */
  isElsewhere?: boolean;
}

/** What the phone itself knows, it says at once. */
const SOON = 500;
/** Times that the server writes down have no fractions, and clocks differ. */
const TOLERANCE = 5_000;
/** So long after it was sent the mall may still be working on it: that it isn't there yet says nothing. */
const AT_WORK = 60_000;
/** Later the user has long seen what has become of it, and means a new one. */
const DAY = 24 * 3_600_000;

/**
 * Submits something once, however often a button is pressed. When no answer comes, nobody knows whether it has worked: the
 * user is told so, and the next attempt, on whatever screen, finds out first. As long as nobody can say, nothing is sent a
 * second time.
 */
export async function submitOnce<Made, Seen>(submission: Submission<Made, Seen>): Promise<void> {
  await oneAtATime(
    keyOf(submission.what),
    () => attempt(submission),
    () => tip('正在提交，请稍候'),
  );
}

const keyOf = (what: What): string => ['unanswered', session.customerId, ...what].join('@');

type Named = Pick<Submission<unknown, unknown>, 'what' | 'alsoFor' | 'way'>;
const keysOf = ({ what, alsoFor = [] }: Named) => [what, ...alsoFor].map(keyOf);

/** Whether it has been carried out; nothing when it has not, or nobody can say. */
async function attempt<Made, Seen>(submission: Submission<Made, Seen>): Promise<true | undefined> {
  const { send, done, isHarmless, way, refused = tipFailure } = submission;
  const earlier = isHarmless ? undefined : await endEarlier<Made, Seen>(submission);
  if (earlier) return earlier === 'done' || undefined;

  // A phone that doesn't say whether it has a line holds nothing up.
  const isUnsent = await inTime(isOffline(), SOON);
  // Noted before it is sent: the app may be closed before the answer comes.
  await note(submission, { sent: isUnsent ? 0 : serverNow() });
  const answer = await send();
  if (answer && mayBeDone(answer)) {
    // The mall may say itself what is wrong. Whether it has worked all the same is found out by the next try.
    if (!reasonOf(answer)) return tellUnknown(submission);
    if (way) await note(submission, { failedWay: way });
    tipFailure(answer);
    renewFront();
    return undefined;
  }
  await storage.remove(...keysOf(submission));
  if (!answer) return undefined;
  if (succeeded(answer)) {
    await done(answer.context as Made);
    return true;
  }
  (isDecided(answer) ? refused : tipFailure)(answer);
  // Something has changed meanwhile: in another tab, by somebody else.
  renewFront();
  return undefined;
}

/**
 * For what another app is to carry out: whether it may begin. Not as long as nobody knows what became of an earlier try, which
 * the user is told, and not when that one has succeeded after all: then `done` has followed.
 */
export const mayBegin = async <Made, Seen>(one: Omit<Submission<Made, Seen>, 'send'>): Promise<boolean> =>
  !(await endEarlier<Made, Seen>(one));

/** Another app has it now, or says that it has done it: for a minute nothing takes its place. */
export const noteElsewhere = (one: Named): Promise<void> => note(one, { sent: serverNow(), isElsewhere: true });

/** It is known what the other app has done. */
export async function forgetElsewhere(one: Named): Promise<void> {
  const keys = keysOf(one);
  const kept = await Promise.all(keys.map((key) => storage.getJson<Open>(key)));
  await storage.remove(...keys.filter((_, at) => kept[at]?.isElsewhere));
}

/** Earlier tries whose answer was lost. */
async function readLost(keys: readonly string[]): Promise<Open[]> {
  const kept = await Promise.all(keys.map((key) => storage.getJson<Open>(key)));
  const now = serverNow();
  return kept.flatMap((one) =>
    one && (one.isElsewhere ? Math.abs(now - one.sent) < AT_WORK : now - one.since < DAY) ? one : [],
  );
}

async function note(one: Named, news: Partial<Open>): Promise<void> {
  const since = serverNow() - TOLERANCE - clockDoubt();
  await Promise.all(
    keysOf(one).map(async (key) => {
      const [{ since: first = since, sent = 0 } = {}] = await readLost([key]);
      await storage.setJson(key, { since: first, sent, ...news } satisfies Open);
    }),
  );
}

/** Goes on with what an earlier try has made; nothing when it has made nothing. Where nobody can say, the user is told so. */
async function endEarlier<Made, Seen>(
  submission: Omit<Submission<Made, Seen>, 'send'>,
): Promise<'done' | 'unclear' | undefined> {
  const lost = await readLost(keysOf(submission));
  if (!lost.length) return undefined;
  const seen = await submission.lookUp();
  if (!succeeded(seen)) {
    if (!seen.isTold) tellUnknown(submission);
    return 'unclear';
  }
  const found = find(submission, seen.context as Seen, Math.min(...lost.map(({ since }) => since)));
  if (found === 'unclear') {
    tellUnknown(submission);
    return found;
  }
  const { made, isOneOfMany } = found;
  if (Array.isArray(made) ? made.length : made) {
    await storage.remove(...keysOf(submission));
    await submission.done(made as Made);
    // Who wanted one more has to know that this was the one before.
    if (isOneOfMany) tip('上次的提交已成功，没有重复提交');
    return 'done';
  }
  const isAtWork = ({ sent, failedWay = submission.way }: Open) =>
    failedWay === submission.way && Math.abs(serverNow() - sent) < AT_WORK;
  if (!lost.some(isAtWork)) return undefined;
  tellUnknown(submission, EARLY);
  return 'unclear';
}

/** Looks for what was sent. What goes by a time can be done again and again: another coupon, another withdrawal. */
function find<Made, Seen>(submission: Pick<Submission<Made, Seen>, 'find'>, seen: Seen, since: number) {
  let isOneOfMany = false;
  const isNew = (time?: string | number) => {
    isOneOfMany = true;
    return toDate(known(time)).getTime() >= since;
  };
  try {
    return { made: submission.find(seen, isNew), isOneOfMany };
  } catch (error) {
    if (error === UNCLEAR) return 'unclear';
    if (!(error instanceof TypeError)) throw error;
    // The answer lacks a record that was to tell, or `find` has a fault of its own, which would hold this back for a day.
    console.error(error);
    return 'unclear';
  }
}

/** The screen shows how things stand now. */
const renewFront = () => msg.emit('router: renewFront');

const LOST = '没有收到结果，可能已经成功，请';
const EARLY = '上次的提交还没有结果，请一分钟后再试，或';

function tellUnknown({ place, route }: Pick<Submission<unknown, unknown>, 'place' | 'route'>, why = LOST): undefined {
  const look = route && { text: `查看${place}`, onPress: () => msg.emit('router: push', route) };
  // No `showDialog`: whoever wants to look is led there from wherever he is by now.
  showAlert({
    text: `${why}先查看${place}`,
    // Who looks elsewhere finds this screen up to date when he comes back.
    buttons: [{ text: '知道了', style: 'cancel', onPress: renewFront }, ...(look ? [look] : [])],
  });
}
