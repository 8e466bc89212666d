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

// A row as high as the window: what holds for two rows of a list holds for twenty.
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
/** Sorts the names of fields into two halves. */
const isOdd = (name: string) => [...name].reduce((sum, letter) => sum + letter.charCodeAt(0), 0) % 2 === 1;

/** What may have become of an answer's context: each value in it is handed to the change, from the whole down. */
const harms: Record<string, Change> = {
  'nothing in it': () => null,
  'nulls for values': (value) => (typeof value === 'object' ? value : null),
  'nulls for lists': (value) => (Array.isArray(value) ? null : value),
  'nulls for records': (value, name) => (name && isRecord(value) ? null : value),
  'nulls for half of its fields': (value, name) => (name && isOdd(name) ? null : value),
  'nulls for the other half': (value, name) => (name && !isOdd(name) ? null : value),
  'digits for yes and no': (value) => (typeof value === 'boolean' ? Number(value) : value),
  // Only the number 0 marks a store's upper categories.
  'numbers as text': (value, name) => (typeof value === 'number' && name !== 'cateParentId' ? String(value) : value),
  'numbers for ids': (value, name) =>
    typeof value === 'string' && isId(name) && /^[1-9]\d{0,14}$/.test(value) ? Number(value) : value,
  'its lists turned round': (value) => (Array.isArray(value) ? value.toReversed() : value),
  // What they cost or give says which comes after which.
  'its steps and levels turned round': (value, name) =>
    Array.isArray(value) && /level|interval/i.test(name ?? '') ? value.toReversed() : value,
};
const isId = (name = '') => /ids?$/i.test(name);

/** Some fields hold JSON as text: it is changed like all else. */
function changed(value: unknown, change: Change, name?: string): unknown {
  const now = change(value, name);
  const inside = typeof now === 'string' && /^[[{]/.test(now) ? ownJson(now) : undefined;
  if (inside) return JSON.stringify(changed(inside, change));
  // A list that is turned round is a new one: what stands in it is changed as well.
  if (Array.isArray(now)) return now.map((item) => changed(item, change, isId(name) ? name : undefined));
  if (now !== value || typeof value !== 'object' || value === null) return now;
  return Object.fromEntries(Object.entries(value).map(([key, item]) => [key, changed(item, change, key)]));
}

/** The harms that such answers can take, of those that look alike to the app only the first. */
export function harmsTo(contexts: readonly unknown[]): [what: string, harm: Change][] {
  const seen = (harm: Change) => JSON.stringify(contexts.map((context) => asExpected(changed(context, harm)) ?? {}));
  const known = new Set([seen((value) => value)]);
  return Object.entries(harms).filter(([, harm]) => {
    const text = seen(harm);
    return !known.has(text) && known.add(text);
  });
}

declare global {
  /** Filled by the test environment. */
  var uncaught: unknown[] | undefined;
}

const start = Date.now();

type Drawn = ReturnType<typeof screen.toJSON>;

/** What stands on the screen or is read out, a text, a field or a label each. */
function textsIn(drawn: Drawn | string): string[] {
  if (!drawn || typeof drawn === 'string') return [];
  if (Array.isArray(drawn)) return drawn.flatMap(textsIn);
  const { accessibilityRole, accessibilityLabel, value, placeholder } = drawn.props;
  // A clock shows another time.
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

/** What a mistake leaves where a value belongs. */
const NONSENSE = /undefined|NaN|\bnull\b|\[object|Invalid Date/;

/** A zero, or an amount: nobody can know one before the mall has said it. What one has typed is counted from 0. */
const FIGURE = /[¥￥]\s?-?\d|(?<![\d.:\-/])0(\.0+)?(?![\d.:\-/])/;

/** By then the app has given up, one question after another. */
const GIVEN_UP = 45_000;

/** Opens the screen on a line on which some requests hang: they are never answered. */
async function openHanging(name: RouteName, way: undefined | (() => object), hangs: (request: string) => boolean) {
  await prepare();
  const params = way?.();
  const { answer } = world.sandbox;
  world.sandbox.answer = (call) => (hangs(requestOf(call)) ? new Promise(() => {}) : answer(call));
  openScreen(() => <OpenScreen route={{ key: 'r1', name, params }} operateBtnName="刷新页面" />, {}, name);
  return params;
}

/** Opens the screen without a single answer. Gives what is wrong with it in the end. */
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
/** Whether it only adds to a page. */
export const isExtra = (request: string): boolean => extras.some((name) => name.test(request));

/** Whether the screen waits for what only adds to it for more than a moment. */
export async function waitsForExtras(name: RouteName, way?: () => object): Promise<boolean> {
  await openHanging(name, way, isExtra);
  // Two of them may follow each other. What comes is drawn after each step.
  for (let seconds = 0; seconds < 5; seconds++) await pass(1_000);
  const waits = isWaiting();
  await pass(GIVEN_UP);
  // What is an extra elsewhere may be all that this screen shows: then there is another try.
  const isAll = Boolean(screen.queryByText('刷新重试'));
  cleanup();
  return waits && !isAll;
}

/** A mall that has been lived in, and a customer who is logged in. */
async function prepare(): Promise<void> {
  holdClock();
  // Orders made at the same time have the same numbers.
  jest.setSystemTime(start);
  await beginAnew();
  resetSlices();
  await liveIn(world.sandbox);
  await logIn();
}

const FILTERS = /^POST \/goods\/(unLogin\/)?selectOptions$/;
const OF_GOODS = /^POST .*(goods|sku)/i;

/**
 * Opens the screen in a mall that has been lived in. Gives what was asked, the texts that stand there, and what is wrong with
 * the screen.
 */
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
  // Longer than any answer is kept, or waited for before something else is shown.
  await pass(6_000);
  // Code that is only loaded now has taken none of that time, and a list draws its later rows after the first ones.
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

/** Comes back to a screen that shows something, while the mall refuses whatever it is asked: that leads nobody away. */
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
/** Turns, or keeps a place for what is to come. A bar that shows how far something has come does neither. */
const isWaiting = () =>
  [{ accessibilityRole: 'progressbar' }, { 'aria-busy': true }, { refreshing: true }].some((sign) =>
    screen.UNSAFE_queryAllByProps(sign).some(({ props }) => !props.accessibilityValue && !('aria-valuenow' in props)),
  );
