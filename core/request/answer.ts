import { showAlert } from '~/platform/alert';
import { config } from '../config';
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
  /** Nothing came, or nothing that can be read. Only the app itself says so: the server has codes of the same name. */
  isLost?: boolean;
}

/** Whether the request did what it should. */
export function succeeded<Answer extends ApiResponse>(
  answer: Answer,
): answer is Answer & { context: Answer extends ApiResponse<infer Context> ? Context : never } {
  return answer.code === config.SUCCESS_CODE && answer.success !== false;
}

const BUSY = '系统繁忙，请稍后再试';

/** Tells the user why a request failed, unless he has been told. `otherwise` stands in for a reason that is missing. */
export function tipFailure({ message, isTold }: ApiResponse, otherwise = BUSY): void {
  if (!isTold) tip(message ?? otherwise);
}

/** The same in a dialog, where the user has to take note of it; `then` follows when he has. */
export function alertFailure({ message, isTold }: ApiResponse, then?: () => void): void {
  if (!isTold) showAlert({ text: message ?? BUSY, buttons: [{ text: '确定', onPress: then }] });
}

export const NETWORK_FAILURE = { code: 'K000001', message: '网络错误', isLost: true } as const satisfies ApiResponse;
export const TIME_OUT = { code: 'S-000002', message: '网络超时', isLost: true } as const satisfies ApiResponse;
/** The same where something else than the server has answered. */
export const NO_NETWORK = '您的网络不给力:(';
/** Whatever a tip can say of a request that did not get through. */
export const networkTips = [NETWORK_FAILURE.message, TIME_OUT.message, NO_NETWORK];

/** Whether the server has said anything at all. */
export const isAnswered = ({ isLost }: ApiResponse): boolean => !isLost;

/** Several answers as one, with their contexts in a row. The first that failed speaks for all. */
export async function together<Contexts extends readonly unknown[]>(
  ...asked: { [At in keyof Contexts]: Promise<ApiResponse<Contexts[At]>> }
): Promise<ApiResponse<Contexts>> {
  const answers: ApiResponse[] = await Promise.all(asked);
  const failed = answers.find((answer) => !succeeded(answer));
  return (failed ?? { ...answers[0], context: answers.map(({ context }) => context) }) as ApiResponse<Contexts>;
}

/** A reason without a Chinese character comes from the server's inside and is no text for a user. */
const readable = (message: string) => (/\p{Script=Han}/u.test(message) ? message : BUSY);

/**
 * Reads what has come in under an HTTP status. Without an envelope it is a refusal where the status says so, and else no
 * answer: nobody knows what became of the request. A bare success is the context itself.
 */
export function answerIn(body: unknown, status: number, isBare = false): ApiResponse {
  const answer = body as ApiResponse | null | undefined;
  // A stopped service need not say more than that.
  if (answer?.status === 'STOP_1') return { ...answer, code: answer.code ?? NETWORK_FAILURE.code };
  if (typeof answer?.code !== 'string') {
    if (status >= 400 && status < 500) return { code: `HTTP ${status}`, message: BUSY };
    const isContext = isBare && status < 300 && typeof body === 'object' && body !== null;
    return isContext ? { code: config.SUCCESS_CODE, context: body } : { ...NETWORK_FAILURE };
  }
  if (succeeded(answer) || typeof answer.message !== 'string') return answer;
  return { ...answer, message: readable(answer.message) };
}
