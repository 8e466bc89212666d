import { config } from '../config';
import { expireLogin } from '../login';
import { msg, tip } from '../msg';
import { session } from '../session';
import { storage } from '../storage/storage';
import { inTime } from '../util/inTime';
import { type ApiResponse, answerIn, BUSY, NETWORK_FAILURE, NO_NETWORK, succeeded, TIME_OUT, TOO_MANY } from './answer';
import { asExpected } from './expected';
import { LatestAnswers } from './latest';
import { questionOf, RequestPool } from './pool';

export interface RequestOptions {
  method?: string;
  headers?: Record<string, string>;
  body?: string | FormData;
  /** The request changes nothing: it may share an answer. */
  reads?: boolean;
  /** The user is told of every failing code but these. Without a list it is the caller who tells him. */
  ignoreCode?: readonly string[];
  /** A success comes without an envelope. */
  isBare?: boolean;
  /** Nobody is told when it fails. */
  isExtra?: boolean;
}

/** An answer as it came in. */
interface Received {
  body: ApiResponse;
  /** HTTP's; that of a success where nothing came. */
  status: number;
}

/** A photo is on its way for longer, on a weak line, than a question. */
const UPLOAD_TIME_OUT = 120;

export const requestPool = new RequestPool<ApiResponse>();
const latest = new LatestAnswers<ApiResponse>(succeeded);

/** The host that sends the address as it is: another server, which gets no login token and does not steer the app. */
export const WHOLE_ADDRESS = -1;

const TUNNELED: Record<string, string> = { PUT: 'putMethod', DELETE: 'delMethod' };
const bearer = () => session.token || session.accountToken;

/**
 * Every request of the app to its server; screens send theirs by `ask`. It never rejects: whatever happens is an answer,
 * and each caller gets one of his own.
 */
export async function Fetch<T = unknown>(
  url: string,
  { headers: more, method = 'GET', body, reads = method === 'GET', ignoreCode, isBare, isExtra }: RequestOptions = {},
  host: string | number = config.BFF_HOST,
): Promise<ApiResponse<T>> {
  const isForeign = String(host) === String(WHOLE_ADDRESS);
  const token = isForeign ? '' : bearer();
  const address = isForeign ? url : `${host}${url}`;
  const originalmethod = TUNNELED[method];
  const headers: Record<string, string> = {
    terminal: 'APP',
    Accept: 'application/json',
    // The boundary between the parts of a form is known only to the HTTP client, which then writes the header itself.
    ...(!(body instanceof FormData) && { 'Content-Type': 'application/json' }),
    ...(!isForeign && { Authorization: `Bearer ${token}` }),
    'distribute-channel': '{"channelType":1}',
    ...(originalmethod && { originalmethod }),
    ...more,
  };
  const request = { method: originalmethod ? 'POST' : method, headers, body };
  const customer = session.customerId;
  const handOver = (answer: ApiResponse) => asExpected(hasLeft(customer) ? NOBODYS : answer) as ApiResponse<T>;

  const seconds = body instanceof FormData ? UPLOAD_TIME_OUT : config.HTTP_TIME_OUT;
  const limited = (answer: Promise<ApiResponse>) => inTime(answer, seconds * 1_000, TIME_OUT);

  if (isForeign) return handOver(await limited(send(address, request).then((received) => received.body)));

  const answered = async (signal?: AbortSignal) => {
    const received = await send(address, { ...request, signal }, isBare);
    if (signal?.aborted) return TIME_OUT;
    if (received.status === TOO_MANY) {
      msg.emit('loginModal:toggleVisible', { visible: false });
      msg.emit('router: goToNext', { routeName: 'Sentinel' });
    }
    return conclude(received, { token, customer, ignoreCode, isExtra });
  };
  if (!reads) {
    requestPool.forget();
    const changed = answered();
    void changed.then(requestPool.forget);
    return handOver(await limited(changed));
  }

  const question = questionOf({ method, address, body, customer });
  const key = requestPool.keyOf(question, token);
  const known = requestPool.dataFromCache(key) ?? requestPool.inFlight(key);
  if (known) return handOver(await known);
  const late = latest.ask(question);
  const line = new AbortController();
  // Who shares the question shares its time limit.
  const read = limited(answered(line.signal)).then((answer) => {
    // Nobody waits any more. A phone has five lines to a server: those that hang would keep everything else from being asked.
    if (answer === TIME_OUT) line.abort();
    return late(answer);
  });
  requestPool.append(key, read);
  // A failure is not kept: who tries again wants to know anew.
  void read.then((answer) => succeeded(answer) && requestPool.setDataCache(key, answer));
  return handOver(await read);
}

async function send(address: string, request: RequestInit, isBare = false): Promise<Received> {
  try {
    const response = await fetch(address, request);
    const body = await response.json().catch(() => undefined);
    return { status: response.status, body: answerIn(body, response.status, isBare) };
  } catch {
    return { status: 200, body: NETWORK_FAILURE };
  }
}

/**
 * Whether another customer has come since, or nobody: what the server has said to this one is no business of theirs. A
 * visitor who logs in is still the same.
 */
const hasLeft = (customer: string) => customer !== '' && customer !== session.customerId;

/** For what still waits for it: whatever had to be done one after the other goes on. */
const NOBODYS: ApiResponse = { code: NETWORK_FAILURE.code, isTold: true, undecided: 'unclear' };

type Asked = { token: string; customer: string } & Pick<RequestOptions, 'ignoreCode' | 'isExtra'>;

/** The rules that hold for every answer, whoever asked. */
async function conclude(
  { body, status }: Received,
  { token, customer, ignoreCode, isExtra }: Asked,
): Promise<ApiResponse> {
  const { message, ...told } = { ...body, isTold: true };
  const ok = status >= 200 && status < 300;
  if (body.status === 'STOP_1') {
    await storage.setJson('app:notice', message ?? []);
    msg.emit('router: goToNext', { routeName: 'Notice' });
    return told;
  }
  if (body.code === 'K000015') {
    expireLogin(token);
    return told;
  }
  const isTold = !ok || body.code === 'K999996' || (ignoreCode && !succeeded(body) && !ignoreCode.includes(body.code));
  if (!isTold || isExtra || hasLeft(customer)) return body;
  const isNetwork = body.code === NETWORK_FAILURE.code || message === NETWORK_FAILURE.message;
  if (status !== TOO_MANY) tip(!ok && isNetwork ? NO_NETWORK : (message ?? BUSY));
  return told;
}
