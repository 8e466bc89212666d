import { config } from '../config';
import { showDialog } from '../dialog';
import { tip } from '../msg';

/**
 * What comes of a request. No connection and a time-out are answers too. What the server leaves empty (null) is absent, so
 * that defaults in the code stand in for it.
 */
export interface ApiResponse<T = unknown> {
  /** "K000000" is success. */
  code: string;
  /** Some answers say besides whether they are one. */
  success?: boolean;
  /** Text for the user; absent when he has been told already. */
  message?: string;
  context?: T;
  /** SKU ids, on some failures of the cart and the checkout. */
  errorData?: string[];
  /** "STOP_1" while the service is stopped. */
  status?: string;
  /** The user knows: of what has gone wrong, or of what he has to do now. */
  isTold?: boolean;
  /**
   * The mall has decided nothing about what it was asked for: it has turned it away unread ("not done"), or may have carried
   * it out all the same ("unclear"). Only the app itself says so: `isDecided` and `mayBeDone` ask for it.
   */
  undecided?: 'not done' | 'unclear';
  /** It has decided nothing, but it was the mall that has said so: the connection is not to blame. `hasAnswered` asks for it. */
  isFromMall?: true;
}

/** Whether the request did what it should. */
export function succeeded<Answer extends ApiResponse>(
  answer: Answer,
): answer is Answer & { context: Answer extends ApiResponse<infer Context> ? Context : never } {
  return answer.code === config.SUCCESS_CODE && answer.success !== false;
}

export const BUSY = '系统繁忙，请稍后再试';

/** What an answer says of something, or what was known of it before where it says nothing. */
export const heard = <Context, Value>(
  answer: ApiResponse<Context> | undefined,
  read: (context: Context) => Value,
  before: Value,
) => (answer && succeeded(answer) ? read(answer.context as Context) : before);

/** Tells the user why a request failed, unless he has been told. `otherwise` stands in for a reason that is missing. */
export function tipFailure({ message, isTold }: ApiResponse, otherwise = BUSY): void {
  if (!isTold) tip(message ?? otherwise);
}

/** The same in a dialog, where the user has to take note of it; `then` follows when he has. */
export function alertFailure({ message, isTold }: ApiResponse, then?: () => void): void {
  if (!isTold) showDialog({ text: message ?? BUSY, buttons: [{ text: '确定', onPress: then }] });
}

export const NETWORK_FAILURE = {
  code: 'K000001',
  message: '网络错误',
  undecided: 'unclear',
} as const satisfies ApiResponse;
export const TIME_OUT = {
  code: 'S-000002',
  message: '网络超时',
  undecided: 'unclear',
} as const satisfies ApiResponse;
/** Shown when a gateway has answered instead of the mall. */
export const NO_NETWORK = '您的网络不给力:(';
/** All that tips say of requests that did not get through. */
export const networkTips = [NETWORK_FAILURE.message, TIME_OUT.message, NO_NETWORK];

/**
 * Whether the mall has decided about what it was asked for: only then is something gone, over or not allowed. A broken
 * connection, trouble at the server, a busy or stopped mall and a login that has ended say nothing of it.
 */
export const isDecided = ({ undecided }: ApiResponse): boolean => !undecided;

/** Whether the mall has answered the question at all, be it with trouble of its own, or that it doesn't know the path. */
export const hasAnswered = (answer: ApiResponse): boolean => isDecided(answer) || Boolean(answer.isFromMall);

/** The mall has said no, and nobody has told the user yet. */
export const isRefused = (answer: ApiResponse): boolean => !succeeded(answer) && isDecided(answer) && !answer.isTold;

/**
 * For what a buyer may not have yet: the mall may refuse to show him nothing. Then he finds the empty list or form, as if it
 * had said so.
 */
export const orNothing = <Context>(answer: ApiResponse<Context>, nothing: Context): ApiResponse<Context> =>
  isRefused(answer) ? { code: config.SUCCESS_CODE, context: nothing } : answer;

/** Whether it may have been carried out though no success came: look before it is sent again. */
export const mayBeDone = ({ undecided }: ApiResponse): boolean => undecided === 'unclear';

/** What the mall itself says of a failure; nothing where only the connection is to blame, or the user knows. */
export const reasonOf = ({ message }: ApiResponse): string | undefined =>
  message && !networkTips.includes(message) ? message : undefined;

/** What an answer tells a page. One that fails tells nothing: what was on show stays. */
export async function partOf<Answer extends ApiResponse, Part>(
  question: Promise<Answer>,
  take: (context: NonNullable<Answer['context']>) => Part,
  tell?: (failure: ApiResponse) => void,
): Promise<Part | undefined> {
  const answer = await question;
  if (succeeded(answer)) return take(answer.context as NonNullable<Answer['context']>);
  tell?.(answer);
  return undefined;
}

/** Several answers as one, with their contexts in a row. The first that failed speaks for all. */
export async function together<Contexts extends readonly unknown[]>(
  ...asked: { [At in keyof Contexts]: Promise<ApiResponse<Contexts[At]>> }
): Promise<ApiResponse<Contexts>> {
  const answers: ApiResponse[] = await Promise.all(asked);
  const failed = answers.find((answer) => !succeeded(answer));
  return (failed ?? { ...answers[0], context: answers.map(({ context }) => context) }) as ApiResponse<Contexts>;
}

/** A text without a Chinese character comes from the server's inside and is none for a user. */
const isReadable = (message: unknown): message is string =>
  typeof message === 'string' && /\p{Script=Han}/u.test(message);

/** HTTP's for a server that has too much to do. */
export const TOO_MANY = 429;
const NO_SUCH_PATH = 404;
/** The token that the request has carried is no longer good. */
export const LOGIN_ENDED = 'K000015';

/**
 * Reads what has come in under an HTTP status. A bare success is the context itself; anything else without an envelope comes
 * from a gateway, which has turned the request away where the status says so.
 */
export function answerIn(body: unknown, status: number, isBare = false): ApiResponse {
  const answer = body as ApiResponse | null | undefined;
  // A stopped service need not say more than that.
  if (answer?.status === 'STOP_1')
    return { ...answer, code: answer.code ?? NETWORK_FAILURE.code, undecided: 'not done' };
  if (typeof answer?.code !== 'string') {
    // Some services tell success and refusal by this field alone. Under another status it is a gateway's.
    if (typeof answer?.success === 'boolean' && !isBare && status < 300)
      return answerIn({ ...answer, code: answer.success ? config.SUCCESS_CODE : 'REFUSED' }, status);
    if (status >= 400 && status < 500) {
      const refused = { code: `HTTP ${status}`, message: BUSY, undecided: 'not done' } as const;
      return status === NO_SUCH_PATH ? { ...refused, isFromMall: true } : refused;
    }
    const isContext = isBare && status < 300 && typeof body === 'object' && body !== null;
    return isContext ? { code: config.SUCCESS_CODE, context: body } : { ...NETWORK_FAILURE };
  }
  if (succeeded(answer)) return answer;
  const reason = isReadable(answer.message) ? answer.message : undefined;
  if (status === TOO_MANY || answer.code === LOGIN_ENDED) return { ...answer, message: reason, undecided: 'not done' };
  // The server's general code says only that something has gone wrong there, perhaps after the work was done.
  if (answer.code === NETWORK_FAILURE.code || status >= 500)
    return { ...answer, message: reason ?? NETWORK_FAILURE.message, undecided: 'unclear', isFromMall: true };
  return { ...answer, message: reason ?? (answer.message ? BUSY : undefined) };
}
