import { config } from '../config';

/** What the server answers to every request. */
export interface ApiResponse<T = unknown> {
  /** "K000000" is success. */
  code: string;
  /** Text for the user. */
  message?: string;
  context?: T | null;
  /** SKU ids, on some failures of the cart and the checkout. */
  errorData?: string[];
  /** "STOP_1" while the service is stopped; `message` then holds the notice's lines. */
  status?: string;
}

/** Whether the request did what it should; its `context` can then be read. */
export function succeeded<T>(answer: ApiResponse<T>): answer is ApiResponse<T> & { context: T } {
  return answer.code === config.SUCCESS_CODE;
}

export const NETWORK_FAILURE: ApiResponse<never> = { code: 'K000001', message: '网络错误' };
export const TIME_OUT: ApiResponse<never> = { code: 'S-000002', message: '网络超时' };
