import { type ApiResponse, NETWORK_FAILURE, succeeded } from '../core/request/answer';
import { Fetch, type RequestOptions } from '../core/request/fetch';
import { segment } from '../core/request/path';
import { type AnswerTo, type BodyOf, type Endpoint, type Names, requests } from './records';
import type { Id } from './records/common';
import type { Request } from './records/request';

/** Paths of POST requests that take nothing but a body, as those of lists do. */
export type ListPath = {
  [E in Endpoint]: E extends `POST ${infer Path}` ? ([Names<E>] extends [never] ? Path : never) : never;
}[Endpoint];

type Sent<Body> = [Body] extends [undefined] ? object : object extends Body ? { body?: Body } : { body: Body };
type Given<E extends Endpoint> = { [Name in Names<E>]: Id | boolean } & Sent<BodyOf<E>>;
/** `reads`: the request changes nothing, whatever its row says. Lists set it. */
type Options = Pick<RequestOptions, 'ignoreCode' | 'reads'>;
type Rest<E extends Endpoint> =
  object extends Given<E> ? [given?: Given<E>, options?: Options] : [given: Given<E>, options?: Options];

/** Stand-ins for a context that the server did not send, by the `holds` of the request. */
const absent = { record: () => ({}), list: () => [], page: () => ({}), value: () => undefined };

const isPage = (value: unknown): boolean => Array.isArray((value as { content?: unknown } | null | undefined)?.content);
/** The context itself if it is a page of a list, otherwise the page in one of its fields. */
const pageIn = (context: object): unknown => [context, ...Object.values(context)].find(isPage) ?? context;

/**
 * Sends a request to the server: `ask('PUT /customer/address/:addressId', { addressId, body })`. It never rejects. Only
 * an answer that `succeeded` is sure to have a context.
 */
export async function ask<E extends Endpoint>(endpoint: E, ...rest: Rest<E>): Promise<ApiResponse<AnswerTo<E>>> {
  const { holds }: Request<unknown, unknown> = requests[endpoint];
  // A value that would change the path ("..") is refused before anything is sent.
  const answer = await send(endpoint, ...(rest as Parts)).catch(() => NETWORK_FAILURE);
  if (!succeeded(answer)) return answer as ApiResponse<never>;
  const context = holds === 'page' && answer.context ? pageIn(answer.context) : answer.context;
  return { ...answer, context: context ?? absent[holds]() } as ApiResponse<AnswerTo<E>>;
}

type Parts = [given?: { body?: object } & Record<string, Id>, options?: Options];

async function send(endpoint: Endpoint, { body, ...values }: Parts[0] = {}, options?: Options): Promise<ApiResponse> {
  const { nature, isBare, isExtra }: Request<unknown, unknown> = requests[endpoint];
  const [method = '', place = ''] = endpoint.split(' ');
  const hasBody = !['GET', 'HEAD', 'PATCH'].includes(method);
  return Fetch(addressOf(place, values), {
    reads: nature ? nature === 'reads' : method === 'GET',
    ...options,
    method,
    isBare,
    isExtra,
    ...(hasBody && { body: body instanceof FormData ? body : JSON.stringify(body ?? {}) }),
  });
}

/** Gives only the context. A failed answer usually has none. */
export const contextOf = async <T>(answer: Promise<ApiResponse<T>>): Promise<T | undefined> => (await answer).context;

function addressOf(place: string, values: Record<string, Id>): string {
  const [path = '', query] = place.split('?');
  const address = path.replace(/:(\w+)/g, (_, name: string) => segment(values[name]));
  if (!query) return address;
  const pairs = query.split('&').map((name) => `${name}=${name === 'req' ? Date.now() : segment(values[name])}`);
  return `${address}?${pairs.join('&')}`;
}
