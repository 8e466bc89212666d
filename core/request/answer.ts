import { config } from '../config';
import { tip } from '../msg';

/**
 * What comes of a request. No connection and a time-out are answers too. What the server leaves empty (null) is absent, so
 * that defaults in the code stand in for it.
 */
export interface ApiResponse<T = unknown> {
  /** "K000000" is success. */
  code: string;
  /** Text for the user; absent when he has been told already. */
  message?: string;
  context?: T;
  /** SKU ids, on some failures of the cart and the checkout. */
  errorData?: string[];
  /** "STOP_1" while the service is stopped. */
  status?: string;
  /** The user knows: of what has gone wrong, or of what he has to do now. */
  isTold?: boolean;
}

/** Whether the request did what it should. */
export function succeeded<Answer extends ApiResponse>(
  answer: Answer,
): answer is Answer & { context: Answer extends ApiResponse<infer Context> ? Context : never } {
  return answer.code === config.SUCCESS_CODE;
}

const BUSY = '系统繁忙，请稍后再试';

/** Tells the user why a request failed, unless he has been told. `otherwise` stands in for a reason that is missing. */
export function tipFailure({ message, isTold }: ApiResponse, otherwise = BUSY): void {
  if (!isTold) tip(message ?? otherwise);
}

export const NETWORK_FAILURE = { code: 'K000001', message: '网络错误' } as const satisfies ApiResponse;
export const TIME_OUT = { code: 'S-000002', message: '网络超时' } as const satisfies ApiResponse;

/** Whether the server has said anything at all. */
export const isAnswered = ({ code }: ApiResponse): boolean => code !== NETWORK_FAILURE.code && code !== TIME_OUT.code;

/** A reason without a Chinese character comes from the server's inside and is no text for a user. */
const readable = (message: string) => (/\p{Script=Han}/u.test(message) ? message : BUSY);

/** The value without what is empty in it, as a copy of its caller's own. */
export function withoutNulls(value: unknown): unknown {
  if (Array.isArray(value)) return value.filter((item) => item != null).map(withoutNulls);
  if (typeof value !== 'object' || value === null) return value ?? undefined;
  const copy: Record<string, unknown> = {};
  for (const [key, item] of Object.entries(value)) if (item != null) copy[key] = withoutNulls(item);
  return copy;
}

/** Reads what has come in; what is no answer counts as none. A bare one is the context itself. */
export function answerIn(body: unknown, isBare = false): ApiResponse {
  const answer = body as ApiResponse | null | undefined;
  if (typeof answer?.code !== 'string') {
    const isContext = isBare && typeof body === 'object' && body !== null;
    return isContext ? { code: config.SUCCESS_CODE, context: body } : { ...NETWORK_FAILURE };
  }
  if (succeeded(answer) || typeof answer.message !== 'string') return answer;
  return { ...answer, message: readable(answer.message) };
}
