import { config } from '../config';
import { showDialog } from '../dialog';
import { errand } from '../errand';
import { tip } from '../msg';
import { inTime } from '../util/inTime';

/**
 * The result of a request. A missing connection and a timeout are answers too. Fields that the server sends as null are
 * absent, so that default values in the code apply.
 */
export interface ApiResponse<T = unknown> {
  /** "K000000" is success. */
  code: string;
  /** Some answers carry this flag, too. With `false` they are a failure, whatever their code. */
  success?: boolean;
  /** A text for the user; absent when he has been told already. */
  message?: string;
  context?: T;
  /** SKU ids, on some failures of the cart and the checkout. */
  errorData?: string[];
  /** "STOP_1" while the service is stopped. */
  status?: 'STOP_1';
  /** The user has been told what went wrong, or what to do now. */
  isTold?: boolean;
  /**
   * The mall has not decided about the request: it was rejected unprocessed ("not done"), or may have been carried out
   * all the same ("unclear"). Set by the app, never by the server. Read it through `isDecided` and `mayBeDone`.
   */
  undecided?: 'not done' | 'unclear';
  /**
   * Set beside `undecided` when the mall itself has answered: the connection is not to blame. Read it through
   * `hasAnswered`.
   */
  isFromMall?: true;
}

/** Whether the request did what it should. */
export function succeeded<Answer extends ApiResponse>(
  answer: Answer,
): answer is Answer & { context: Answer extends ApiResponse<infer Context> ? Context : never } {
  return answer.code === config.SUCCESS_CODE && answer.success !== false;
}

export const BUSY = '系统繁忙，请稍后再试';

/** Reads a value from an answer. After a failure it is still the value known `before`. */
export const heard = <Context, Value>(
  answer: ApiResponse<Context> | undefined,
  read: (context: Context) => Value,
  before: Value,
) => (answer && succeeded(answer) ? read(answer.context as Context) : before);

/** Tells the user why a request failed, unless he has been told. `otherwise` stands in for a reason that is missing. */
export function tipFailure({ message, isTold }: ApiResponse, otherwise = BUSY): void {
  if (!isTold) tip(message ?? otherwise);
}

/** The same in a dialog, for a failure that the user must acknowledge. `then` runs after he has. */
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
/** The texts of all tips about a failed connection. */
export const networkTips = [NETWORK_FAILURE.message, TIME_OUT.message, NO_NETWORK];

/**
 * Whether the mall has decided about the request: only then is something gone, over or not allowed. A broken
 * connection, a server error, a busy or stopped mall and an expired login decide nothing.
 */
export const isDecided = ({ undecided }: ApiResponse): boolean => !undecided;

/** Whether the mall has answered at all, even if only with an error of its own or that it doesn't know the path. */
export const hasAnswered = (answer: ApiResponse): boolean => isDecided(answer) || Boolean(answer.isFromMall);

/** The mall has refused the request, and the user has not been told yet. */
export const isRefused = (answer: ApiResponse): boolean => !succeeded(answer) && isDecided(answer) && !answer.isTold;

/**
 * For records that a buyer may not have yet: the mall may refuse the request instead of sending an empty record. The
 * screen then gets `nothing`, an empty list or form.
 */
export const orNothing = <Context>(answer: ApiResponse<Context>, nothing: Context): ApiResponse<Context> =>
  isRefused(answer) ? { code: config.SUCCESS_CODE, context: nothing } : answer;

/** Whether the request may have been carried out although it failed: look for its result before sending it again. */
export const mayBeDone = ({ undecided }: ApiResponse): boolean => undecided === 'unclear';

/** The mall's own reason for a failure; absent if only the connection failed, or if the user has been told. */
export const reasonOf = ({ message }: ApiResponse): string | undefined =>
  message && !networkTips.includes(message) ? message : undefined;

/** Takes a page's part from an answer. A failed answer gives nothing, so the page keeps what it shows. */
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

/** Milliseconds that a user waits for an answer that isn't needed. Services that are merely slow take less. */
const BRIEF = 8_000;

/**
 * For an answer that the user waits for but can do without, such as the coupons of an order: a service that hangs must
 * not hold him up for as long as a request may take, unless he has tapped to repeat the request.
 */
export const soon = <Context>(answer: Promise<ApiResponse<Context>>): Promise<ApiResponse<Context>> =>
  errand().isPatient ? answer : inTime(answer, BRIEF, TIME_OUT);

/** Combines several answers into one, with their contexts in a list. The first failed answer stands for all. */
export async function together<Contexts extends readonly unknown[]>(
  ...questions: { [At in keyof Contexts]: Promise<ApiResponse<Contexts[At]>> }
): Promise<ApiResponse<Contexts>> {
  const answers: ApiResponse[] = await Promise.all(questions);
  const failed = answers.find((answer) => !succeeded(answer));
  return (failed ?? { ...answers[0], context: answers.map(({ context }) => context) }) as ApiResponse<Contexts>;
}

/** A message without a Chinese character is an internal text of the server, not meant for users. */
const isReadable = (message: unknown): message is string =>
  typeof message === 'string' && /\p{Script=Han}/u.test(message);

/** HTTP status of a server that is overloaded or limits the rate of requests. */
export const TOO_MANY = 429;
const NO_SUCH_PATH = 404;
/** The token of the request is no longer valid. */
export const LOGIN_ENDED = 'K000015';

/**
 * Reads the body of a response. With `isBare`, a success is the context itself. Any other body without an envelope
 * comes from a gateway, which has rejected the request if the status is 4xx.
 */
export function answerIn(body: unknown, status: number, isBare = false): ApiResponse {
  const sent = body as ApiResponse | null | undefined;
  // Neither a stopped service nor an HTTP error is a success, even if the body has the code of one.
  const hasFailed = sent?.status === 'STOP_1' || status > 299;
  const answer = hasFailed && sent && succeeded(sent) ? { ...sent, code: NETWORK_FAILURE.code } : sent;
  // A stopped service may send nothing but this status.
  if (answer?.status === 'STOP_1')
    return { ...answer, code: answer.code ?? NETWORK_FAILURE.code, undecided: 'not done' };
  if (typeof answer?.code !== 'string') {
    // Some services report success or refusal by this field alone. With an error status the body comes from a gateway.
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
  // The server's general code only says that something failed there, perhaps after the work was done.
  if (answer.code === NETWORK_FAILURE.code || status >= 500)
    return { ...answer, message: reason ?? NETWORK_FAILURE.message, undecided: 'unclear', isFromMall: true };
  return { ...answer, message: reason ?? (answer.message ? BUSY : undefined) };
}
