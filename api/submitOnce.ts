import type { Destination } from '../core/events/router';
import { msg, tip } from '../core/msg';
import { oneAtATime } from '../core/oneAtATime';
import { type ApiResponse, isAnswered, succeeded, tipFailure } from '../core/request/answer';
import { session } from '../core/session';
import { storage } from '../core/storage/storage';
import { toDate } from '../core/util/date';
import { showAlert } from '../platform/alert';
import type { Id } from './records/common';
import { serverNow } from './serverClock';

/** Something that must happen once: an order, a payment, an application, a cancellation. */
export interface Submission<Made, Seen> {
  /**
   * What it is for: its kind, then whatever makes it another one (the order's number, the amount, the goods). By this it is
   * known again on a screen that is opened anew, and after a restart.
   */
  what: readonly [kind: string, ...rest: Id[]];
  /** Gives nothing when it has held the request back, and has told the user why. */
  send: () => Promise<ApiResponse<Made> | undefined>;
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

/** Times that the server writes down have no fractions, and clocks differ. */
const TOLERANCE = 5_000;
/** Later the user has long seen what has become of it, and means a new one. */
const DAY = 24 * 3_600_000;

/**
 * Submits something once, however often a button is pressed. When no answer comes, nobody knows whether it has worked: the
 * user is told so, and the next attempt, on whatever screen, finds out first. As long as nobody can say, nothing is sent a
 * second time.
 */
export async function submitOnce<Made, Seen>(submission: Submission<Made, Seen>): Promise<void> {
  const key = ['unanswered', session.customerId, ...submission.what].join('@');
  await oneAtATime(
    key,
    () => attempt(key, submission),
    () => tip('正在提交，请稍候'),
  );
}

/** Whether it has been carried out; nothing when it has not, or nobody can say. */
async function attempt<Made, Seen>(key: string, submission: Submission<Made, Seen>): Promise<true | undefined> {
  const { send, lookUp, done, refused = tipFailure } = submission;
  const first = await storage.getJson<number>(key);
  const since = first && serverNow() - first < DAY ? first : undefined;
  const seen = since ? await lookUp() : undefined;
  if (seen && !succeeded(seen)) return seen.isTold ? undefined : tellUnknown(submission);
  const before = seen && find(submission, seen.context as Seen, Number(since));
  if (before === 'unclear') return tellUnknown(submission);
  const made = before?.made;
  const isMade = Array.isArray(made) ? made.length > 0 : Boolean(made);
  // The app may be closed before the answer comes.
  if (!isMade) await storage.setJson(key, since ?? serverNow() - TOLERANCE);
  const answer = isMade ? ({ ...seen, context: made } as ApiResponse<Made>) : await send();
  if (answer && !isAnswered(answer)) return tellUnknown(submission);
  await storage.remove(key);
  if (answer && succeeded(answer)) {
    await done(answer.context as Made);
    // Who wanted one more has to know that this was the one before.
    if (isMade && before?.isOneOfMany) tip('上次的提交已成功，没有重复提交');
    return true;
  }
  if (answer) {
    refused(answer);
    // Something has changed meanwhile: in another tab, by somebody else.
    renewFront();
  }
  return undefined;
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
    // A record that is missing, where one of its fields was to tell, says as little.
    if (error === UNCLEAR || error instanceof TypeError) return 'unclear';
    throw error;
  }
}

/** The screen shows how things stand now. */
const renewFront = () => msg.emit('router: renewFront');

function tellUnknown({ place, route }: Pick<Submission<unknown, unknown>, 'place' | 'route'>): undefined {
  const look = route && { text: `查看${place}`, onPress: () => msg.emit('router: push', route) };
  showAlert({
    text: `没有收到结果，可能已经成功，请先查看${place}`,
    // Who looks elsewhere finds this screen up to date when he comes back.
    buttons: [{ text: '知道了', style: 'cancel', onPress: renewFront }, ...(look ? [look] : [])],
  });
}
