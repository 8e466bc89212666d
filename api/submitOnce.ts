import type { Destination } from '../core/events/router';
import { msg, tip } from '../core/msg';
import { oneAtATime } from '../core/oneAtATime';
import { type ApiResponse, isDecided, mayBeDone, reasonOf, succeeded, tipFailure } from '../core/request/answer';
import { toDate } from '../core/util/date';
import { inTime } from '../core/util/inTime';
import { showAlert } from '../platform/alert';
import { isOffline } from '../platform/network';
import { findTries, forgetTries, keyOf, mayBeAtWork, noteTry, type Tried, type Try } from './lostTries';
import { serverNow } from './serverClock';

/** Something that must happen once: an order, a payment, an application, a cancellation. */
export interface Submission<Made, Seen> extends Tried {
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

/** What the phone itself knows, it says at once. */
const SOON = 500;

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

/** Whether it has been carried out; nothing when it has not, or nobody can say. */
async function attempt<Made, Seen>(submission: Submission<Made, Seen>): Promise<true | undefined> {
  const { send, done, isHarmless, way, refused = tipFailure } = submission;
  const earlier = isHarmless ? undefined : await endEarlier<Made, Seen>(submission);
  if (earlier) return earlier === 'done' || undefined;

  // A phone that doesn't say whether it has a line holds nothing up.
  const isUnsent = await inTime(isOffline(), SOON);
  // Noted before it is sent: the app may be closed before the answer comes.
  await noteTry(submission, { sent: isUnsent ? 0 : serverNow() });
  const answer = await send();
  if (answer && mayBeDone(answer)) {
    // The mall may say itself what is wrong. Whether it has worked all the same is found out by the next try.
    if (!reasonOf(answer)) return tellUnknown(submission);
    if (way) await noteTry(submission, { failedWay: way });
    tipFailure(answer);
    renewFront();
    return undefined;
  }
  await forgetTries(submission);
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

/** Goes on with what an earlier try has made; nothing when it has made nothing. Where nobody can say, the user is told so. */
async function endEarlier<Made, Seen>(
  submission: Omit<Submission<Made, Seen>, 'send'>,
): Promise<'done' | 'unclear' | undefined> {
  const tries = await findTries(submission);
  if (!tries.length) return undefined;
  const seen = await submission.lookUp();
  if (seen.isTold && !succeeded(seen)) return 'unclear';
  const found = succeeded(seen) ? find<Made, Seen>(submission, seen.context as Seen, tries) : 'unclear';
  if (found === 'unclear') {
    tellUnknown(submission);
    return 'unclear';
  }
  if (found) {
    await forgetTries(submission);
    await submission.done(found.made);
    // Who wanted one more has to know that this was the one before.
    if (found.isOneOfMany) tip('上次的提交已成功，没有重复提交');
    return 'done';
  }
  if (!mayBeAtWork(tries, submission)) return undefined;
  tellUnknown(submission, EARLY);
  return 'unclear';
}

/** What the tries have made. It may be one of many, where it goes by a time: another coupon, another withdrawal. */
function find<Made, Seen>(
  submission: Pick<Submission<Made, Seen>, 'find'>,
  seen: Seen,
  tries: readonly Try[],
): { made: Made; isOneOfMany: boolean } | 'unclear' | undefined {
  const since = Math.min(...tries.map((one) => one.since));
  let isOneOfMany = false;
  const isNew = (time?: string | number) => {
    isOneOfMany = true;
    return toDate(known(time)).getTime() >= since;
  };
  try {
    const made = submission.find(seen, isNew);
    const isMade = Array.isArray(made) ? made.length > 0 : Boolean(made);
    return isMade ? { made: made as Made, isOneOfMany } : undefined;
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
