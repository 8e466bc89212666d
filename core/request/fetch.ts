import { config } from '../config';
import { msg, tip } from '../msg';
import { session } from '../session';
import { cache } from '../storage/keys';
import { storage } from '../storage/storage';
import { type ApiResponse, NETWORK_FAILURE, succeeded, TIME_OUT } from './answer';
import { RequestPool } from './pool';

/**
 * What happens to answers of 2xx with a failing code. By default they resolve without a tip. A list of codes: a tip
 * for every failing code outside the list. True: a tip, and the promise rejects.
 */
export type IgnoreCode = boolean | readonly string[] | null;

export interface RequestOptions extends Omit<RequestInit, 'headers' | 'body'> {
  headers?: Record<string, string>;
  body?: string | FormData | null;
}

/** An answer as it came in, with the token it was asked for with. */
interface Received {
  body: ApiResponse;
  ok: boolean;
  token: string;
}
interface Settled {
  resolved: boolean;
  body: ApiResponse;
}

export const requestPool = new RequestPool<Received, Settled>();

/** The host that sends the address as it is: another server, which gets no login token and does not steer the app. */
export const WHOLE_ADDRESS = -1;

const TUNNELED: Record<string, string> = { PUT: 'putMethod', DELETE: 'delMethod' };
const bearer = () => session.token || session.accountToken;
const copy = <T>(value: T): T => JSON.parse(JSON.stringify(value)) as T;

/** Every request of the app to its server. */
export async function Fetch<T = unknown>(
  url: string,
  { headers: more, method = 'GET', body, ...rest }: RequestOptions = {},
  host: string | number = config.BFF_HOST,
  ignoreCode: IgnoreCode = false,
): Promise<ApiResponse<T>> {
  const foreign = String(host) === String(WHOLE_ADDRESS);
  const token = foreign ? '' : bearer();
  const address = foreign ? url : `${host}${url}`;
  const originalmethod = TUNNELED[method.toUpperCase()];
  const upload = typeof body === 'object' && body !== null;
  const headers: Record<string, string> = {
    terminal: 'APP',
    Accept: 'application/json',
    'Content-Type': url.indexOf('uploadResource') > 0 ? 'multipart/form-data' : 'application/json',
    ...(!foreign && { Authorization: `Bearer ${token}` }),
    'distribute-channel': '{"channelType":1}',
    ...(originalmethod && { originalmethod }),
    ...more,
  };
  // The boundary between the parts of a form is known only to the HTTP client, which then writes the header itself.
  if (upload) delete headers['Content-Type'];
  const request = { ...rest, method: originalmethod ? 'POST' : method.toUpperCase(), headers, body };

  if (foreign) return settle<T>(await sendAbroad(address, request));

  const key = requestPool.hex({ url: address, method: request.method, body, originalmethod, token });
  const kept = upload ? undefined : requestPool.dataFromCache(key);
  if (kept) return settle<T>(await conclude(kept, ignoreCode));
  const flying = upload ? undefined : requestPool.inFlight(key);
  if (flying) return settle<T>(await flying);

  const sent = send(address, request, token, (received) => {
    // A failure is not kept: who tries again wants to know anew.
    if (!upload && received.ok && succeeded(received.body)) requestPool.setDataCache(key, received);
    return conclude(received, ignoreCode);
  });
  if (!upload) requestPool.append(key, sent);
  return settle<T>(await withTimeOut(sent));
}

async function send(
  address: string,
  request: RequestInit,
  token: string,
  onAnswer: (received: Received) => Promise<Settled>,
): Promise<Settled> {
  let received: Received;
  try {
    const response = await fetch(address, request);
    if (response.status === 429) {
      msg.emit('loginModal:toggleVisible', { visible: false });
      msg.emit('router: goToNext', { routeName: 'Sentinel' });
    }
    received = { ok: response.ok, body: await read(response), token };
  } catch {
    return { resolved: false, body: NETWORK_FAILURE };
  }
  return onAnswer(received);
}

async function read(response: Response): Promise<ApiResponse> {
  const body: unknown = await response.json();
  if (typeof body !== 'object' || body === null) throw new TypeError('not an answer');
  return body as ApiResponse;
}

async function sendAbroad(address: string, request: RequestInit): Promise<Settled> {
  try {
    const response = await fetch(address, request);
    return { resolved: response.ok, body: await read(response) };
  } catch {
    return { resolved: false, body: NETWORK_FAILURE };
  }
}

/** Only the one who sent the request stops waiting; the answer still counts for everybody else. */
function withTimeOut(sent: Promise<Settled>): Promise<Settled> {
  return new Promise((resolve) => {
    const timer = setTimeout(() => resolve({ resolved: true, body: TIME_OUT }), config.HTTP_TIME_OUT * 1_000);
    sent.then((settled) => {
      clearTimeout(timer);
      resolve(settled);
    });
  });
}

/** Every caller gets a copy of its own. */
function settle<T>({ resolved, body }: Settled): Promise<ApiResponse<T>> {
  const answer = copy(body) as ApiResponse<T>;
  return resolved ? Promise.resolve(answer) : Promise.reject(answer);
}

/** The rules that hold for every answer, whoever asked. */
async function conclude({ body, ok, token }: Received, ignoreCode: IgnoreCode): Promise<Settled> {
  if (body.status === 'STOP_1') {
    await storage.setJson('app:notice', body.message ?? []);
    msg.emit('router: goToNext', { routeName: 'Notice' });
    return { resolved: true, body };
  }
  if (body.code === 'K000015') {
    expire(token);
    return { resolved: ok && ignoreCode !== true, body };
  }
  if (!ok) {
    tip(body.code === 'K000001' ? '您的网络不给力:(' : body.message);
    return { resolved: false, body };
  }
  if (body.code === 'K999996') tip(body.message);
  if (!ignoreCode || succeeded(body)) return { resolved: true, body };
  if (ignoreCode === true || !ignoreCode.includes(body.code)) tip(body.message);
  return { resolved: ignoreCode !== true, body };
}

/** The server no longer takes the token. A late answer to an earlier login's request leaves the present one alone. */
function expire(token: string): void {
  if (token !== bearer()) return;
  Object.assign(session, { token: '', accountToken: '' });
  void storage.set(cache.LOGIN_DATA, '');
  // The cart is now the visitor's own.
  msg.emit('purchaseNum:refresh');
  msg.emit('loginModal:toggleVisible', {
    callBack: () => msg.emit('router: refresh'),
    needLogin: session.needLogin,
  });
}
