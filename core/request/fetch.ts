import { config } from '../config';
import { everywhere } from '../errand';
import { expireLogin } from '../login';
import { msg, tip } from '../msg';
import { session } from '../session';
import { storage } from '../storage/storage';
import { inTime } from '../util/inTime';
import {
  type ApiResponse,
  answerIn,
  BUSY,
  LOGIN_ENDED,
  NETWORK_FAILURE,
  NO_NETWORK,
  succeeded,
  TIME_OUT,
  TOO_MANY,
} from './answer';
import { asExpected } from './expected';
import { LatestAnswers } from './latest';
import { questionOf, RequestPool } from './pool';

export interface RequestOptions {
  method?: string;
  headers?: Record<string, string>;
  body?: string | FormData;
  /** The request changes nothing: it may share an answer. */
  reads?: boolean;
  /**
   * Failing codes that the caller tells the user itself; all others are told here. Without a list it tells them all.
   */
  ignoreCode?: readonly string[];
  /** The server sends a success without an envelope. */
  isBare?: boolean;
  /** The user is not told when it fails. */
  isExtra?: boolean;
}

/** A response as it came in. */
interface Received {
  body: ApiResponse;
  /** The HTTP status; absent if no response came. */
  status?: number;
}

/** A request as it goes out, with the options for reading its answer. */
interface Sent extends Pick<RequestOptions, 'ignoreCode' | 'isBare' | 'isExtra'> {
  address: string;
  method: string;
  headers: Record<string, string>;
  body?: string | FormData;
  token: string;
  /** The id of the customer who sent the request; empty for a visitor. */
  customer: string;
}

/** In seconds: a photo takes longer than other requests on a slow connection. */
const UPLOAD_TIME_OUT = 120;

export const requestPool = new RequestPool<ApiResponse>();
const latest = new LatestAnswers<ApiResponse>(succeeded);

/** The host for a `url` that is a whole address: that server gets no login token, and doesn't steer the app. */
export const WHOLE_ADDRESS = -1;

const TUNNELED: Record<string, string> = { PUT: 'putMethod', DELETE: 'delMethod' };
const bearer = () => session.token || session.accountToken;

/**
 * Sends every request of the app to its server; screens use `ask`. It never rejects: failures are answers, too. Each
 * caller gets a copy of its own.
 */
export async function Fetch<T = unknown>(
  url: string,
  { headers: more, method = 'GET', body, reads = method === 'GET', ...reading }: RequestOptions = {},
  host: string | number = config.BFF_HOST,
): Promise<ApiResponse<T>> {
  const isForeign = String(host) === String(WHOLE_ADDRESS);
  const token = isForeign ? '' : bearer();
  const originalmethod = TUNNELED[method.toUpperCase()];
  const headers: Record<string, string> = {
    terminal: 'APP',
    Accept: 'application/json',
    // Only the HTTP client knows the boundary between the parts of a form, so it writes this header itself.
    ...(!(body instanceof FormData) && { 'Content-Type': 'application/json' }),
    ...(!isForeign && { Authorization: `Bearer ${token}` }),
    'distribute-channel': '{"channelType":1}',
    ...(originalmethod && { originalmethod }),
    ...more,
  };
  const address = isForeign ? url : `${host}${url}`;
  const { customerId: customer } = session;
  const request = { address, method: originalmethod ? 'POST' : method, headers, body, token, customer, ...reading };
  const answer = await (isForeign ? sendForeign(request) : reads ? readShared(request) : sendChange(request));
  return asExpected(hasLeft(customer) ? ABANDONED : answer) as ApiResponse<T>;
}

const sendForeign = (request: Sent): Promise<ApiResponse> =>
  limited(
    request,
    send(request).then(({ body }) => body),
  );

/** A change makes earlier answers out of date, and also those that were requested while it was under way. */
function sendChange(request: Sent): Promise<ApiResponse> {
  requestPool.forget();
  const changed = answered(request);
  void changed.then(requestPool.forget);
  return limited(request, changed);
}

/** While a screen starts, equal questions share one request. */
async function readShared(request: Sent): Promise<ApiResponse> {
  const question = questionOf(request);
  const key = requestPool.keyOf(question, request.token);
  const shared = requestPool.dataFromCache(key) ?? requestPool.inFlight(key);
  if (shared) return shared;
  const late = latest.ask(question);
  const line = new AbortController();
  // Callers that share the request share its timeout.
  const read = limited(request, answered(request, line.signal)).then((answer) => {
    // No caller waits any longer. A phone has only five connections to a server: hanging ones would block other
    // requests.
    if (answer === TIME_OUT) line.abort();
    return late(answer);
  });
  requestPool.append(key, read);
  // Failures are not cached, so that a retry reaches the server.
  void read.then((answer) => succeeded(answer) && requestPool.setDataCache(key, answer));
  return read;
}

const limited = ({ body }: Sent, answer: Promise<ApiResponse>): Promise<ApiResponse> =>
  inTime(answer, (body instanceof FormData ? UPLOAD_TIME_OUT : config.HTTP_TIME_OUT) * 1_000, TIME_OUT);

/** Sends the request, and reads its answer as all answers are read. */
async function answered(request: Sent, signal?: AbortSignal): Promise<ApiResponse> {
  const received = await send(request, signal);
  return signal?.aborted ? TIME_OUT : conclude(received, request);
}

async function send({ address, method, headers, body, isBare }: Sent, signal?: AbortSignal): Promise<Received> {
  try {
    const response = await fetch(address, { method, headers, body, signal });
    const json = await response.json().catch(() => undefined);
    return { status: response.status, body: answerIn(json, response.status, isBare) };
  } catch {
    return { body: NETWORK_FAILURE };
  }
}

/**
 * Whether the customer who sent the request has logged out since, or another one has logged in: the answer is not for
 * the present user. A visitor who logs in is still the same user.
 */
const hasLeft = (customer: string) => customer !== '' && customer !== session.customerId;

/** Given to callers whose customer has logged out: their promises must still settle. */
const ABANDONED: ApiResponse = { code: NETWORK_FAILURE.code, isTold: true, undecided: 'unclear' };

/** The server's code for a message that the user is told whichever screen has asked. */
const NOTICE = 'K999996';

/**
 * Applies the rules that hold for every answer: who is no longer logged in, or is asked to wait, is led on from here,
 * and some failures are told here. Callers then get the answer without its message, so nobody tells it again.
 */
async function conclude({ body, status }: Received, request: Sent): Promise<ApiResponse> {
  const { token, customer, ignoreCode, isExtra } = request;
  const { message, ...told } = { ...body, isTold: true };
  if (status === TOO_MANY) {
    msg.emit('loginModal:toggleVisible', { visible: false });
    everywhere(() => msg.emit('router: goToNext', { routeName: 'Sentinel' }));
  }
  if (body.status === 'STOP_1') {
    await storage.setJson('app:notice', message ?? []);
    everywhere(() => msg.emit('router: goToNext', { routeName: 'Notice' }));
    return told;
  }
  if (body.code === LOGIN_ENDED) {
    expireLogin(token);
    return told;
  }
  const isHttpFault = status !== undefined && (status < 200 || status > 299);
  const isUnexpected = ignoreCode && !succeeded(body) && !ignoreCode.includes(body.code);
  const isToTell = isHttpFault || body.code === NOTICE || isUnexpected;
  if (!isToTell || isExtra || hasLeft(customer)) return body;
  const isNetwork = body.code === NETWORK_FAILURE.code || message === NETWORK_FAILURE.message;
  if (status !== TOO_MANY) tip(isHttpFault && isNetwork ? NO_NETWORK : (message ?? BUSY));
  return told;
}
