import type { Destination } from '../core/events/router';
import { msg, tip } from '../core/msg';
import { oneAtATime } from '../core/oneAtATime';
import { type ApiResponse, isDecided, mayBeDone, reasonOf, succeeded, tipFailure } from '../core/request/answer';
import { session } from '../core/session';
import { toDate } from '../core/util/date';
import { inTime } from '../core/util/inTime';
import { showAlert } from '../platform/alert';
import { isOffline } from '../platform/network';
import { findTries, forgetTries, keyOf, mayBeAtWork, noteTry, type SubmissionKey, type Try } from './lostTries';
import { serverNow } from './serverClock';

/** Where the user can look for himself whether something has worked: "请先查看…". */
export interface WhereToLook {
  place: string;
  /** The screen that shows it, unless he is on it. */
  route?: Destination;
}

/** A submission that must happen only once: an order, a payment, an application, a cancellation. */
export interface Submission<Made, Seen> extends SubmissionKey, WhereToLook {
  /** Gives nothing if it has held the request back, and has told the user why. */
  send: () => Promise<ApiResponse<Made> | undefined>;
  /** Sending it twice does no harm, since it sets the same values again: no result has to be looked up first. */
  isHarmless?: boolean;
  /** Asks the server for the present state. This is sent only when an earlier answer has been lost. */
  lookUp: () => Promise<ApiResponse<Seen>>;
  /**
   * Finds the result of an earlier try in that state, and gives what the lost answer would have held, or `true` if that
   * is nothing. `undefined`, `false` or an empty list mean that the try was not carried out. `isNew` tells whether a time
   * is later than the try. A list that may be missing in the state must go through `known`: without the list, as without
   * a time, the result stays unknown.
   */
  find: (seen: Seen, isNew: (time?: string | number) => boolean) => NoInfer<Made> | false | undefined;
  /** Called when it has been carried out, now or by an earlier try. Until this ends, further presses are ignored. */
  done: (made: NoInfer<Made>) => unknown;
  /** Called when the server has refused. By default the user is told the reason. */
  refused?: (answer: ApiResponse) => unknown;
}

/** Thrown when an answer lacks the data that would show the result. */
const UNCLEAR = new Error('the answer lacks the data that would show the result');

/** Marks a value that the look-up must contain. If it is missing, the result of the first try stays unknown. */
export function known<T>(value: T | undefined): T {
  if (value === undefined) throw UNCLEAR;
  return value;
}

/** In milliseconds: a phone that knows whether it is offline says so at once. */
const SOON = 500;

/**
 * Submits something once, however often a button is pressed. If no answer comes, the user is told that the result is
 * unknown. The next attempt, on whatever screen, looks up the result first. Nothing is sent again while the result
 * stays unknown.
 */
export async function submitOnce<Made, Seen>(submission: Submission<Made, Seen>): Promise<void> {
  await oneAtATime(
    keyOf(submission.what),
    () => attempt(submission),
    () => tip('正在提交，请稍候'),
  );
}

/** True if it has been carried out; nothing if it has not, or if the result is unknown. */
async function attempt<Made, Seen>(submission: Submission<Made, Seen>): Promise<true | undefined> {
  const { send, done, isHarmless, way, refused = tipFailure } = submission;
  const earlier = isHarmless ? undefined : await endEarlier<Made, Seen>(submission);
  if (earlier === 'done') return true;
  if (earlier === 'unclear') return undefined;

  // A phone that doesn't say whether it is offline must not hold the submission up.
  const isUnsent = await inTime(isOffline(), SOON);
  // Stored before the request is sent, as the app may be closed before the answer comes.
  await noteTry(submission, { sent: isUnsent ? 0 : serverNow() });
  const { customerId } = session;
  const answer = await send();
  if (answer && mayBeDone(answer)) {
    // The next customer is told nothing about it.
    if (session.customerId !== customerId) return undefined;
    // The mall itself may say what is wrong. The next try finds out whether this one has worked all the same.
    if (!reasonOf(answer)) return tellUnknown(submission);
    // Where there are several ways, the user may try another at once.
    if (way) await noteTry(submission, { sent: 0 });
    tipFailure(answer);
    renewFront();
    return undefined;
  }
  await forgetTries(submission, customerId);
  if (!answer) return undefined;
  if (succeeded(answer)) {
    await done(answer.context as Made);
    return true;
  }
  (isDecided(answer) ? refused : tipFailure)(answer);
  // The refusal may come from a change made elsewhere: in another tab, or by another person.
  renewFront();
  return undefined;
}

/**
 * Whether something may begin that is sent later, or carried out by another app. False if the result of an earlier try is
 * unknown (the user is told so), or if that try has succeeded (then `done` has been called).
 */
export const mayBegin = async <Made, Seen>(submission: Omit<Submission<Made, Seen>, 'send'>): Promise<boolean> =>
  !(await endEarlier<Made, Seen>(submission));

/** Continues with the result of an earlier try, if there is one. If that is unknown, the user is told so. */
async function endEarlier<Made, Seen>(
  submission: Omit<Submission<Made, Seen>, 'send'>,
): Promise<'done' | 'unclear' | undefined> {
  const tries = await findTries(submission);
  if (!tries.length) return undefined;
  const answer = await submission.lookUp();
  if (answer.isTold && !succeeded(answer)) return 'unclear';
  const result = succeeded(answer) ? resultIn<Made, Seen>(submission, answer.context as Seen, tries) : 'unclear';
  if (result === 'unclear') {
    tellUnknown(submission);
    return 'unclear';
  }
  if (result) {
    await forgetTries(submission);
    await submission.done(result.made);
    // A user who wanted one more has to know that this was the one before.
    if (result.isOneOfMany) tip('上次的提交已成功，没有重复提交');
    return 'done';
  }
  if (!mayBeAtWork(tries, submission.way)) return undefined;
  tellUnknown(submission, EARLY);
  return 'unclear';
}

/** The result of the tries, if there is one. `isOneOfMany`: it was recognised by its time among others of its kind. */
function resultIn<Made, Seen>(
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
    // The answer lacks a record that `find` needs, or `find` has a bug that would hold this back for a day.
    console.error(error);
    return 'unclear';
  }
}

/** Has the screen in front load the present state. */
const renewFront = () => msg.emit('router: renewFront');

const LOST = '没有收到结果，可能已经成功，请';
const EARLY = '上次的提交还没有结果，请一分钟后再试，或';

function tellUnknown({ place, route }: WhereToLook, why = LOST): undefined {
  const look = route && { text: `查看${place}`, onPress: () => msg.emit('router: push', route) };
  // Not `showDialog`, whose buttons work only while this screen is in front: the user may want to look from any screen.
  showAlert({
    text: `${why}先查看${place}`,
    // A user who goes to look elsewhere finds this screen up to date when he comes back.
    buttons: [{ text: '知道了', style: 'cancel', onPress: renewFront }, ...(look ? [look] : [])],
  });
}
