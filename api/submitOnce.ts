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

/** Something that must happen once: an order, a payment, an application, a cancellation. */
export interface Submission<Made, Seen> {
  /**
   * What it is for: its kind, then whatever makes it another one (the order's number, the amount, the goods). By this it is
   * known again on a screen that is opened anew, and after a restart.
   */
  what: readonly [kind: string, ...rest: Id[]];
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
  const key = keyOf(submission.what);
  await oneAtATime(
    key,
    () => attempt(key, submission),
    () => tip('正在提交，请稍候'),
  );
}

const keyOf = (what: readonly Id[]): string => ['unanswered', session.customerId, ...what].join('@');

/** Somebody else has carried it out, and the mall will hear of it: until then nothing takes its place. */
export const noteAwaited = (what: readonly Id[]): Promise<void> =>
  storage.setJson(keyOf(what), { since: serverNow() - TOLERANCE - clockDoubt(), sent: serverNow() } satisfies Open);

/** Whether the mall may still be working on an earlier try. Then the user is told so, and nothing takes its place. */
export async function isAwaited(one: Pick<Submission<unknown, unknown>, 'what' | 'place' | 'route'>): Promise<boolean> {
  const kept = await storage.getJson<Open>(keyOf(one.what));
  const isOpen = Boolean(kept) && Math.abs(serverNow() - Number(kept?.sent)) < AT_WORK;
  if (isOpen) tellUnknown(one, EARLY);
  return isOpen;
}

/** Whether it has been carried out; nothing when it has not, or nobody can say. */
async function attempt<Made, Seen>(key: string, submission: Submission<Made, Seen>): Promise<true | undefined> {
  const { send, done, isHarmless, refused = tipFailure } = submission;
  const lost = isHarmless ? undefined : await readLost(key);
  const earlier = lost && (await findEarlier(submission, lost));
  if (earlier === 'unclear') return undefined;
  if (earlier) {
    await storage.remove(key);
    await done(earlier.made);
    // Who wanted one more has to know that this was the one before.
    if (earlier.isOneOfMany) tip('上次的提交已成功，没有重复提交');
    return true;
  }

  await noteSent(key, lost);
  const answer = await send();
  if (answer && mayBeDone(answer)) {
    // The mall may say itself what is wrong. Whether it has worked all the same is found out by the next try.
    if (!reasonOf(answer)) return tellUnknown(submission);
    tipFailure(answer);
    renewFront();
    return undefined;
  }
  await storage.remove(key);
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

/** An earlier try whose answer was lost. */
async function readLost(key: string): Promise<Open | undefined> {
  const kept = await storage.getJson<Open>(key);
  return kept && serverNow() - kept.since < DAY ? kept : undefined;
}

/** Notes a try before it is sent: the app may be closed before the answer comes. */
async function noteSent(key: string, lost?: Open): Promise<void> {
  const now = serverNow();
  // A phone that doesn't say holds nothing up.
  const sent = (await inTime(isOffline(), SOON)) ? 0 : now;
  await storage.setJson(key, { since: now - TOLERANCE - clockDoubt(), ...lost, sent } satisfies Open);
}

/** What the earlier try has made; nothing when it has made nothing. Where nobody can say, the user has been told so. */
async function findEarlier<Made, Seen>(submission: Submission<Made, Seen>, lost: Open) {
  const seen = await submission.lookUp();
  if (!succeeded(seen)) {
    if (!seen.isTold) tellUnknown(submission);
    return 'unclear';
  }
  const found = find(submission, seen.context as Seen, lost.since);
  if (found !== 'unclear') {
    const { made, isOneOfMany } = found;
    if (Array.isArray(made) ? made.length : made) return { made: made as Made, isOneOfMany };
    if (Math.abs(serverNow() - lost.sent) >= AT_WORK) return undefined;
  }
  tellUnknown(submission, found === 'unclear' ? LOST : EARLY);
  return 'unclear';
}

/** Looks for what was sent. What goes by a time can be done again and again: another coupon, another withdrawal. */
function find<Made, Seen>(submission: Submission<Made, Seen>, seen: Seen, since: number) {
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
