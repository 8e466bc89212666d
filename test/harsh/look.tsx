import { cleanup, screen } from '@testing-library/react-native';
import { requests } from '~/api/records';
import type { Request } from '~/api/records/request';
import type { RouteName } from '~/core/events/router';
import { asExpected } from '~/core/request/expected';
import { resetSlices } from '~/core/state/slice';
import { ownJson } from '~/core/util/text';
import type { Call, Reply } from '~/sandbox';
import { liveIn } from '~/sandbox/livedIn';
import { OpenScreen } from '~/shell/navigation/OpenScreen';
import { openScreen } from '../openScreen';
import { beginAnew, emitted, holdClock, logIn, pass, world } from '../world';

// Rows as high as the window, so that lists draw only a few. Further rows would show no further faults.
jest.mock('@shopify/flash-list/dist/recyclerview/utils/measureLayout', () => {
  const size = () => ({ x: 0, y: 0, width: 400, height: 900 });
  return {
    ...jest.requireActual('@shopify/flash-list/dist/recyclerview/utils/measureLayout'),
    measureParentSize: size,
    measureFirstChildLayout: size,
    measureItemLayout: size,
  };
});

type Change = (value: unknown, name?: string) => unknown;

const isRecord = (value: unknown) => typeof value === 'object' && value !== null && !Array.isArray(value);
/** Splits field names into two halves. */
const isOdd = (name: string) => [...name].reduce((sum, letter) => sum + letter.charCodeAt(0), 0) % 2 === 1;

/** Ways to damage an answer's context. The change is called for every value in it, from the outside in. */
const harms: Record<string, Change> = {
  'nothing in it': () => null,
  'nulls for values': (value) => (typeof value === 'object' ? value : null),
  'nulls for lists': (value) => (Array.isArray(value) ? null : value),
  'nulls for records': (value, name) => (name && isRecord(value) ? null : value),
  'nulls for half of its fields': (value, name) => (name && isOdd(name) ? null : value),
  'nulls for the other half': (value, name) => (name && !isOdd(name) ? null : value),
  'digits for yes and no': (value) => (typeof value === 'boolean' ? Number(value) : value),
  // The app recognises a store's top categories by the number 0.
  'numbers as text': (value, name) => (typeof value === 'number' && name !== 'cateParentId' ? String(value) : value),
  'numbers for texts': (value) => (typeof value === 'string' && /^[1-9]\d{0,14}$/.test(value) ? Number(value) : value),
  'its lists turned round': (value) => (Array.isArray(value) ? value.toReversed() : value),
  // Steps and levels may come in any order, because their prices and thresholds give the order.
  'its steps and levels turned round': (value, name) =>
    Array.isArray(value) && /level|interval/i.test(name ?? '') ? value.toReversed() : value,
};

/** Applies a change to a value and everything in it, including JSON in text fields. */
function changed(value: unknown, change: Change, name?: string): unknown {
  const now = change(value, name);
  const inside = typeof now === 'string' && /^[[{]/.test(now) ? ownJson(now) : undefined;
  if (inside) return JSON.stringify(changed(inside, change));
  // A reversed list is a new list, so its items still have to be changed.
  if (Array.isArray(now)) return now.map((item) => changed(item, change));
  if (now !== value || typeof value !== 'object' || value === null) return now;
  return Object.fromEntries(Object.entries(value).map(([key, item]) => [key, changed(item, change, key)]));
}

/** The changes that make a difference to these answers. Changes with the same effect on the app are listed once. */
export function harmsTo(contexts: readonly unknown[]): [what: string, harm: Change][] {
  const seen = (harm: Change) => JSON.stringify(contexts.map((context) => asExpected(changed(context, harm)) ?? {}));
  const known = new Set([seen((value) => value)]);
  return Object.entries(harms).filter(([, harm]) => {
    const text = seen(harm);
    return !known.has(text) && known.add(text);
  });
}

declare global {
  /** Set by `environment.js`. */
  var uncaught: unknown[] | undefined;
}

const start = Date.now();

type Drawn = ReturnType<typeof screen.toJSON>;

/** All texts, field values and labels on the screen. */
function textsIn(drawn: Drawn | string): string[] {
  if (!drawn || typeof drawn === 'string') return [];
  if (Array.isArray(drawn)) return drawn.flatMap(textsIn);
  const { accessibilityRole, accessibilityLabel, value, placeholder } = drawn.props;
  // Clocks show a different time in each run.
  if (accessibilityRole === 'timer') return [];
  const own = [accessibilityLabel, value, placeholder].filter((text) => typeof text === 'string');
  const inside = drawn.type === 'Text' ? [wholeText(drawn)] : (drawn.children ?? []).flatMap(textsIn);
  return [...own, ...inside];
}
const wholeText = (drawn: NonNullable<Drawn> | string): string =>
  typeof drawn === 'string'
    ? drawn
    : [drawn]
        .flat()
        .map(({ children }) => (children ?? []).map(wholeText).join(''))
        .join('');

/** The texts of buttons inside of other buttons. Browsers forbid them, and screen readers find only the outer one. */
function buttonsInButtons(drawn: Drawn | string, isInside = false): string[] {
  if (!drawn || typeof drawn === 'string') return [];
  if (Array.isArray(drawn)) return drawn.flatMap((part) => buttonsInButtons(part, isInside));
  const isButton = drawn.props.accessibilityRole === 'button';
  if (isButton && isInside) return [textsIn(drawn).join(' ')];
  return (drawn.children ?? []).flatMap((part) => buttonsInButtons(part, isInside || isButton));
}

/** Traces of a missing or wrong value in a text. */
const NONSENSE = /undefined|NaN|\bnull\b|\[object|Invalid Date/;

/** A zero or an amount, which only the server can know. Counters of typed text, as in "0/200", are allowed. */
const FIGURE = /[¥￥]\s?-?\d|(?<![\d.:\-/])0(\.0+)?(?![\d.:\-/])/;

/** After this time the app has given up on requests that hang, even on several in a row. */
const GIVEN_UP = 45_000;

/** Opens the screen while some requests hang and are never answered. */
async function openHanging(name: RouteName, way: undefined | (() => object), hangs: (request: string) => boolean) {
  await prepare();
  const params = way?.();
  const { answer } = world.sandbox;
  world.sandbox.answer = (call) => (hangs(requestOf(call)) ? new Promise(() => {}) : answer(call));
  openScreen(() => <OpenScreen route={{ key: 'r1', name, params }} operateBtnName="刷新页面" />, {}, name);
  return params;
}

/** Opens the screen while all requests hang. Returns its faults after the app has given up. */
export async function faultsUnheard(name: RouteName, way?: () => object): Promise<string[]> {
  const params = await openHanging(name, way, () => true);
  const given = new Set((JSON.stringify(params ?? '').match(/\d+(\.\d+)?/g) ?? []).map(Number));
  await pass(GIVEN_UP);
  const figures = textsIn(screen.toJSON()).filter(
    (text) => FIGURE.test(text) && !given.has(Number(/\d+(\.\d+)?/.exec(text)?.[0])),
  );
  const faults = figures.map((text) => `without an answer it says ${text}`);
  if (isWaiting()) faults.push('waits for ever for an answer');
  cleanup();
  return faults;
}

const extras = Object.entries<Request<unknown, unknown>>(requests)
  .filter(([, { isExtra }]) => isExtra)
  .map(([name]) => new RegExp(`^${name.split('?')[0]?.replace(/:\w+/g, '[^/]+')}$`));
/** Whether the request is marked as an `extra`: the page can do without its answer. */
export const isExtra = (request: string): boolean => extras.some((name) => name.test(request));

/** Whether the screen waits more than a few seconds for `extra` requests. */
export async function waitsForExtras(name: RouteName, way?: () => object): Promise<boolean> {
  await openHanging(name, way, isExtra);
  // Two such requests may follow each other. Passing single seconds lets the screen draw in between.
  for (let seconds = 0; seconds < 5; seconds++) await pass(1_000);
  const waits = isWaiting();
  await pass(GIVEN_UP);
  // On some screens the `extra` request is all there is to show. They offer another try instead.
  const isAll = Boolean(screen.queryByText('刷新重试'));
  cleanup();
  return waits && !isAll;
}

/** Starts a lived-in mall and logs its first customer in. */
async function prepare(): Promise<void> {
  holdClock();
  // Order numbers depend on the time. A fixed start gives the same numbers in each run.
  jest.setSystemTime(start);
  await beginAnew();
  resetSlices();
  await liveIn(world.sandbox);
  await logIn();
}

const FILTERS = /^POST \/goods\/(unLogin\/)?selectOptions$/;
const OF_GOODS = /^POST .*(goods|sku)/i;

/** Opens the screen in a lived-in mall. Returns its requests with their answers, its texts and its faults. */
export async function look(name: RouteName, way?: () => object, harmed?: string, harm?: Change) {
  await prepare();
  const params = way?.();
  const asked = new Map<string, unknown[]>();
  const { answer } = world.sandbox;
  world.sandbox.answer = async (call) => {
    const request = requestOf(call);
    const reply = await answer(call);
    asked.set(request, [...(asked.get(request) ?? []), (reply.body as { context?: unknown }).context]);
    return request === harmed && harm ? hurt(reply, harm) : reply;
  };

  globalThis.uncaught = [];
  const errors: unknown[] = [];
  const log = jest.spyOn(console, 'error').mockImplementation((...said) => void errors.push(...said));
  const view = openScreen(() => <OpenScreen route={{ key: 'r1', name, params }} operateBtnName="刷新页面" />, {}, name);
  // Longer than answers are cached, and longer than the app waits before it shows something else.
  await pass(6_000);
  // Only the first look loads the screen's code, during which no time passes. Long lists also draw later rows now.
  await pass(harm ? 0 : 6_000);
  log.mockRestore();

  const faults = globalThis.uncaught.map((error) => `rejected: ${messageOf(error)}`);
  const hasLeft = world.opened.some(({ by }) => by === 'replace') || emitted('router: back').length > 0;
  if (screen.queryByText('刷新页面'))
    faults.push(`crashed: ${messageOf(errors.find((said) => said instanceof Error))}`);
  else if (!hasLeft && isWaiting()) faults.push('waits without end');
  else if (!hasLeft && !screen.toJSON()) faults.push('shows nothing');
  faults.push(...world.sandbox.unknown.map((request) => `asks what nobody answers: ${request}`));
  if (harmed && !asked.has(harmed)) faults.push('was not asked again: what has kept the answer?');
  if (!harmed && asked.size && screen.queryByText('刷新重试')) faults.push('does not load: how is it opened?');
  const texts = new Set(textsIn(screen.toJSON()));
  faults.push(...[...texts].filter((text) => NONSENSE.test(text)).map((text) => `says ${text}`));
  faults.push(...buttonsInButtons(screen.toJSON()).map((text) => `has a button in a button: ${text}`));
  const requests = [...asked.keys()];
  if (!harm && !hasLeft) faults.push(...(await refusedOnReturn(view)));
  if (
    requests.some((request) => FILTERS.test(request)) &&
    !requests.some((request) => !FILTERS.test(request) && OF_GOODS.test(request))
  )
    faults.push('asks for filters of goods, and lists none: a forgotten isOrder?');
  cleanup();
  return { asked, faults, texts };
}

/** Comes back to the screen while the server refuses all requests. Returns a fault if the buyer is led away. */
async function refusedOnReturn({ leave, comeBack }: ReturnType<typeof openScreen>): Promise<string[]> {
  const moves = () => [
    ...world.opened.map(({ routeName }) => routeName),
    ...emitted('router: back').map(() => 'the screen before'),
    ...emitted('store-close:visible').map(() => 'a closed store'),
    ...world.alerts,
  ];
  const before = moves().length;
  world.sandbox.answer = async () => ({ status: 200, body: { code: 'K-1', message: '不行' } });
  await leave();
  await comeBack();
  await pass(3_000);
  return moves()
    .slice(before)
    .map((place) => `a refusal on the way back leads to ${place}`);
}

const TUNNELED: Record<string, string> = { putMethod: 'PUT', delMethod: 'DELETE' };
const requestOf = ({ method, url, headers }: Call) =>
  `${TUNNELED[headers?.originalmethod ?? ''] ?? method} ${url.split('?')[0]}`;
const hurt = (reply: Reply, harm: Change): Reply => {
  const body = reply.body as { context?: unknown };
  return { ...reply, body: { ...body, context: changed(body.context, harm) } };
};
const messageOf = (error: unknown) => (error instanceof Error ? error.message : JSON.stringify(error));
/** Whether the screen shows a spinner or a placeholder. A bar with a value shows progress, and doesn't count. */
const isWaiting = () =>
  [{ accessibilityRole: 'progressbar' }, { 'aria-busy': true }, { refreshing: true }].some((sign) =>
    screen.UNSAFE_queryAllByProps(sign).some(({ props }) => !props.accessibilityValue && !('aria-valuenow' in props)),
  );
