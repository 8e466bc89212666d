import { requests } from '../api/records';
import type { Request } from '../api/records/request';
import { areas } from './areas';
import { type Area, type Mall, Refusal, tokenOf, transaction, type Visit } from './mall';
import { firstCustomer, people } from './people';
import { operator } from './settings';

export interface Call {
  method: string;
  /** Includes the query. */
  url: string;
  headers?: Record<string, string>;
  body?: unknown;
}
export interface Reply {
  status: number;
  body: unknown;
}

/** The fault that a request meets instead of its real answer. */
export type Fault =
  | { code: string; message?: string; status?: number; context?: unknown }
  | 'nonsense'
  | 'no connection'
  | 'no answer'
  /** The mall carries the request out, but the answer never arrives. */
  | 'lost answer'
  | { late: number };

interface Route {
  parts: string[];
  /** The answer is sent without the envelope of code and message. */
  isBare?: boolean;
  /** If the request is refused, its changes to the mall's state are undone. */
  changes: boolean;
  answer: (visit: Visit<never>) => unknown;
}

const TUNNELED: Record<string, string> = { putMethod: 'PUT', delMethod: 'DELETE' };
const split = (path: string) => path.split('/').slice(1);
/** The path with its parameters' names removed. */
const form = (parts: string[]) => parts.map((part) => (part.startsWith(':') ? ':' : part)).join('/');
const variables = (parts: string[]) => parts.filter((part) => part.startsWith(':')).length;
/** A part such as ":id" matches any text. */
const fits = (pattern: string[], parts: string[]) =>
  pattern.length === parts.length && pattern.every((part, at) => part.startsWith(':') || part === parts[at]);

/** Routes by method and number of path parts. Made once for all malls, because the areas never change. */
const routes = new Map<string, Route[]>();
const shelf = (method: string, parts: string[]) => `${method} ${parts.length}`;
const add = (rows: Record<string, (question: never) => unknown> = {}, open: boolean, isForeign = false) => {
  for (const [name, row] of Object.entries(rows)) {
    const [method = '', path = ''] = name.split(' ');
    const parts = split(path);
    const request: Partial<Request<unknown, unknown>> = requests[name as keyof typeof requests] ?? {};
    const answer = (visit: Visit<never>) => {
      if (!open && !visit.me) throw new Refusal('K000015', '登录已失效，请重新登录');
      return row(visit as never);
    };
    const { nature = method === 'GET' ? 'reads' : 'changes' } = request;
    const isBare = isForeign || request.isBare;
    const key = shelf(method, parts);
    const others = routes.get(key) ?? [];
    if (others.some((other) => form(other.parts) === form(parts))) throw new Error(`${name} is answered twice`);
    routes.set(key, [...others, { parts, isBare, changes: nature === 'changes', answer }]);
  }
};
for (const area of areas as Area[]) {
  add(area.customers, false);
  add(area.everybody, true);
  add(area.elsewhere, true, true);
}

/** Finds the route of a path. Of several that match, the one with the fewest parameters wins. */
function find(method: string, parts: string[]): { route: Route; params: Record<string, string> } | undefined {
  const [route] = (routes.get(shelf(method, parts)) ?? [])
    .filter((route) => fits(route.parts, parts))
    .sort((a, b) => variables(a.parts) - variables(b.parts));
  if (!route) return undefined;
  const params = Object.fromEntries(
    route.parts.flatMap((part, at) =>
      part.startsWith(':') ? [[part.slice(1), decodeURIComponent(parts[at] ?? '')]] : [],
    ),
  );
  return { route, params };
}

export interface Sandbox {
  mall: Mall;
  /** All requests so far, in order. */
  calls: Call[];
  /** Requests without a route. */
  unknown: string[];
  answer(call: Call): Promise<Reply>;
  /** Lets requests ("GET /goods/:id", or a path for all methods) fail until `mend` is called, or only `times` times. */
  fail(name: string, fault: Fault, times?: number): void;
  mend(name?: string): void;
  /** Logs a customer in as the login screens would: the first customer, unless another phone number is given. */
  login(account?: string): string;
  control(name: string, values?: Record<string, string>): unknown;
}

/** Switches that the server writes as 1 and 0 instead of true and false. */
const DIGITS = new Set(['isSelf', 'isSamClub', 'isJDLogistics']);

/** An answer's context as the server writes it. */
function written(value: unknown, name = ''): unknown {
  if (typeof value === 'boolean') return DIGITS.has(name) ? Number(value) : value;
  if (Array.isArray(value)) return value.map((item) => written(item));
  if (typeof value !== 'object' || value === null) return value;
  return Object.fromEntries(Object.entries(value).map(([key, item]) => [key, written(item, key)]));
}

/** Creates a new mall with its own state. */
export function createSandbox({ now = () => Date.now() }: { now?: () => number } = {}): Sandbox {
  let passed = 0;
  const mall: Mall = {
    now: () => now() + passed,
    pass: (milliseconds) => {
      passed += milliseconds;
    },
    log: [],
  };
  const faults = new Map<string, { method?: string; parts: string[]; fault: Fault; left: number }>();
  const calls: Call[] = [];
  const unknown: string[] = [];

  async function answer(call: Call): Promise<Reply> {
    calls.push(call);
    const headers = Object.fromEntries(
      Object.entries(call.headers ?? {}).map(([name, value]) => [name.toLowerCase(), value]),
    );
    const method = TUNNELED[headers.originalmethod ?? ''] ?? call.method.toUpperCase();
    const [path = '', query = ''] = call.url.split('?');
    const [broken] = [...faults.values()]
      .filter((one) => one.left > 0 && (one.method ?? method) === method && fits(one.parts, split(path)))
      .sort((a, b) => variables(a.parts) - variables(b.parts));
    if (broken) {
      broken.left--;
      const { fault } = broken;
      if (fault === 'no connection') throw new TypeError('Network request failed');
      if (fault === 'no answer') return new Promise(() => {});
      if (fault === 'nonsense') return { status: 200, body: '<html>' };
      if (typeof fault === 'object' && !('late' in fault))
        return { status: fault.status ?? 200, body: { message: '系统繁忙，请稍后再试', ...fault } };
      if (typeof fault === 'object') await new Promise((resolve) => setTimeout(resolve, fault.late));
    }
    const { stopped } = operator(mall);
    if (stopped) return { status: 200, body: { code: 'K000001', message: stopped, status: 'STOP_1' } };
    const match = find(method, split(path));
    if (!match) {
      unknown.push(`${method} ${path}`);
      return { status: 501, body: { code: 'K000001', message: `沙箱没有这个接口：${method} ${path}` } };
    }
    for (const area of areas as Area[]) area.passTime?.(mall);
    try {
      const { route, params } = match;
      const carryOut = () =>
        route.answer({
          mall,
          me: people(mall).bearer(tokenOf({ headers })),
          params,
          query: new URLSearchParams(query),
          body: (call.body ?? {}) as never,
          headers,
        });
      const context = route.changes ? transaction(carryOut) : carryOut();
      // Nonsense instead of a broken connection, because a browser would repeat the request after one.
      if (broken?.fault === 'lost answer') return { status: 200, body: '<html>' };
      const { isBare } = route;
      return {
        status: 200,
        body: isBare ? context : { code: 'K000000', message: '操作成功', context: written(context ?? null) },
      };
    } catch (error) {
      if (!(error instanceof Refusal)) throw error;
      return { status: 200, body: { code: error.code, message: error.message, context: null, ...error.more } };
    }
  }

  return {
    mall,
    calls,
    unknown,
    answer,
    fail(name, fault, times = Number.POSITIVE_INFINITY) {
      const [path = '', method] = name.split(' ').reverse();
      faults.set(name, { method, parts: split(path), fault, left: times });
    },
    mend: (name) => void (name ? faults.delete(name) : faults.clear()),
    login: (account) => people(mall).enter((account && people(mall).byAccount(account)) || firstCustomer(mall)),
    control(name, values = {}) {
      const control = areas.flatMap((area: Area) => area.controls?.[name] ?? [])[0];
      if (!control) throw new Error(`no control is named "${name}"`);
      return transaction(() => control.run(mall, values));
    },
  };
}
