import type { ApiResponse } from '../core/request/answer';
import { Fetch, type IgnoreCode } from '../core/request/fetch';

interface HostOption {
  host?: string;
}
type Verb = <T = unknown>(
  path: string,
  body?: unknown,
  option?: HostOption,
  ignoreCode?: IgnoreCode,
) => Promise<ApiResponse<T>>;

function verb(
  method: string,
  { sendsBody, passesIgnoreCode }: { sendsBody: boolean; passesIgnoreCode: boolean },
): Verb {
  return <T>(path: string, body?: unknown, option?: HostOption, ignoreCode?: IgnoreCode) =>
    Fetch<T>(
      path,
      { method, mode: 'cors', body: sendsBody && body != null ? JSON.stringify(body) : null },
      option?.host,
      passesIgnoreCode ? ignoreCode : undefined,
    );
}

/** The server's verbs. `post` and `head` always leave failing codes to their callers. */
export const apiHttp = {
  get: verb('GET', { sendsBody: false, passesIgnoreCode: true }),
  post: verb('POST', { sendsBody: true, passesIgnoreCode: false }),
  put: verb('PUT', { sendsBody: true, passesIgnoreCode: true }),
  deleteF: verb('DELETE', { sendsBody: true, passesIgnoreCode: true }),
  patch: verb('PATCH', { sendsBody: false, passesIgnoreCode: true }),
  head: verb('HEAD', { sendsBody: false, passesIgnoreCode: false }),
  options: verb('OPTIONS', { sendsBody: true, passesIgnoreCode: true }),
};
