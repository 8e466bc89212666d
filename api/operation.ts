import type { ApiResponse } from '../core/request/answer';
import { apiHttp } from './http';

type Made<Args extends unknown[], Value> = Value | ((...args: Args) => Value);
type Reading<T, Result> = (answer: ApiResponse<T>) => Result;

function make<Args extends unknown[], Value>(value: Made<Args, Value>, args: Args): Value {
  return typeof value === 'function' ? (value as (...args: Args) => Value)(...args) : value;
}

/** A row that sends no body: its path, and what it hands back of the answer. */
const asking =
  (verb: 'get' | 'head' | 'patch') =>
  <T, Result, Args extends unknown[] = []>(path: Made<Args, string>, read: Reading<T, Result>) =>
  async (...args: Args): Promise<Result> =>
    read(await apiHttp[verb]<T>(make(path, args)));

/** A row that sends a body, which stands between the two. The arguments go either into the body or into the path. */
interface Sending {
  <T, Result, Args extends unknown[]>(
    path: Made<[], string>,
    body: (...args: Args) => object,
    read: Reading<T, Result>,
  ): (...args: Args) => Promise<Result>;
  <T, Result, Args extends unknown[] = []>(
    path: Made<Args, string>,
    body: Record<string, never>,
    read: Reading<T, Result>,
  ): (...args: Args) => Promise<Result>;
}
const sending =
  (verb: 'post' | 'put' | 'deleteF' | 'options'): Sending =>
  <T, Result, Args extends unknown[]>(path: Made<Args, string>, body: Made<Args, object>, read: Reading<T, Result>) =>
  async (...args: Args): Promise<Result> =>
    read(await apiHttp[verb]<T>(make(path, args), make(body, args)));

export const get = asking('get');
export const head = asking('head');
export const patch = asking('patch');
export const post = sending('post');
export const put = sending('put');
export const deleteF = sending('deleteF');
export const options = sending('options');

/** Makes an address that no cache has an answer to. */
export const fresh = (address: string): string => `${address}?req=${Date.now()}`;

/** As a body: a copy of the request record, which may be left out when none of its fields is required. */
export const copy = <R extends object>(...[request]: Partial<R> extends R ? [request?: R] : [request: R]): object => ({
  ...request,
});

/** Hands back the answer's `context`; of a failing answer that is as a rule nothing. */
export const context = <T>(answer: ApiResponse<T>) => answer.context;

/** Hands back the whole answer, for callers that look at its code. */
export const whole = <T>(answer: ApiResponse<T>) => answer;
