import AsyncStorage from '@react-native-async-storage/async-storage';
import { act } from '@testing-library/react-native';
import { Alert, type AlertButton } from 'react-native';
import type { Events } from '../core/events';
import type { Destination } from '../core/events/router';
import { isHeard, msg } from '../core/msg';
import { session } from '../core/session';
import { cache } from '../core/storage/keys';
import { storage } from '../core/storage/storage';
import { type Call, createSandbox } from '../sandbox';

let sent: { name: keyof Events; payload: unknown }[] = [];
let dialogs: { title: string; text?: string; buttons: AlertButton[] }[] = [];
const { emit } = msg;
msg.emit = (name, ...[payload]) => {
  if (isHeard(name)) sent.push({ name, payload });
  (emit as (name: keyof Events, payload: unknown) => void)(name, payload);
};

/** Payloads of all events of this name, the oldest first. */
export const emitted = <Name extends keyof Events>(name: Name) =>
  sent.filter((event) => event.name === name).map(({ payload }) => payload as Events[Name]);

/** What a test works with: its mall, and what the app has done. Reset before each test. */
export const world = {
  sandbox: createSandbox(),
  /** The short messages that the user has seen. */
  get tips(): readonly string[] {
    return emitted('app:tip').map(({ text }) => text);
  },
  /** Title and text of the system dialogs that were shown. */
  get alerts(): readonly string[] {
    return dialogs.map(({ title, text }) => [title, text].filter(Boolean).join(' '));
  },
  /** Screens that the app has opened. `by` is 'push' or 'replace', and absent for the usual 'goToNext'. */
  get opened(): readonly (Destination & { by?: string })[] {
    return sent.flatMap(({ name, payload }) => {
      const by = /^router: (goToNext|push|replace)$/.exec(name)?.[1];
      const destination = payload as Destination;
      if (!by) return [];
      return by === 'goToNext' ? destination : { by, ...destination };
    });
  },
};

const untouched = { ...session };

/** Starts again with a new mall, an empty device and no login. */
export async function beginAnew(): Promise<void> {
  world.sandbox = createSandbox();
  sent = [];
  dialogs = [];
  jest
    .spyOn(Alert, 'alert')
    .mockImplementation((title, text, buttons = []) => void dialogs.push({ title, text, buttons }));
  global.fetch = sandboxFetch;
  Object.assign(session, untouched);
  // The request pool outlives a test, with answers that it has cached for earlier screens.
  const { requestPool } = require('../core/request/fetch') as typeof import('../core/request/fetch');
  for (const mount of ['componentWillMount', 'componentDidMount', 'openCheckout']) requestPool.stopCache(mount);
  // Layers of earlier tests may still be fading out.
  require('./layers').lowest.clear();
  require('../tykit/modal/turns').lowest.clear();
  const { noteServerTime } = require('../api/serverClock') as typeof import('../api/serverClock');
  noteServerTime(Date.now(), Date.now(), 0);
  await AsyncStorage.clear();
  jest.requireMock<{ held: Map<string, string> }>('expo-secure-store').held.clear();
}

/** Presses a button of the latest system dialog. */
export const answerAlert = (button: string): Promise<void> =>
  act(async () => {
    const pressed = dialogs.at(-1)?.buttons.find(({ text }) => text === button);
    if (!pressed) throw new Error(`no dialog offers "${button}"`);
    pressed.onPress?.();
  });

/**
 * Stops the clock for the rest of the test. Time then passes only by `pass`, for the app and the mall, and in steps of
 * 50 ms while `findBy…` or `waitFor` wait.
 */
export function holdClock(): void {
  // These callbacks need no time, so they keep running.
  jest.useFakeTimers({ doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate', 'clearImmediate'] });
}

/** Lets time pass: at once if the clock is held, otherwise by waiting. */
export const pass = (milliseconds: number): Promise<void> =>
  act(async () => {
    if ('clock' in setTimeout) await jest.advanceTimersByTimeAsync(milliseconds);
    else await new Promise((resolve) => setTimeout(resolve, milliseconds));
  });

/** Replaces `fetch`: requests go straight to the sandbox, without a port. */
export const sandboxFetch = (async (input: string, init: RequestInit = {}) => {
  const url = String(input).replace(/^https?:\/\/[^/]+/, '');
  const body = typeof init.body === 'string' ? JSON.parse(init.body) : undefined;
  const call: Call = { method: init.method ?? 'GET', url, headers: init.headers as Record<string, string>, body };
  const reply = await world.sandbox.answer(call);
  return {
    status: reply.status,
    ok: reply.status >= 200 && reply.status < 300,
    json: async () => JSON.parse(typeof reply.body === 'string' ? reply.body : JSON.stringify(reply.body)),
  } as Response;
}) as typeof fetch;

/** Logs the sandbox's first customer in, on the device too. */
export async function logIn(): Promise<void> {
  const login = { token: world.sandbox.login(), customerId: 'c1001', enterpriseCheckState: 2 };
  Object.assign(session, { token: login.token, customerId: login.customerId, isEnterprise: true });
  await storage.setJson(cache.LOGIN_DATA, login);
}

/** All requests so far as "GET /path?query", the newest last. */
export const asked = (): string[] => world.sandbox.calls.map(({ method, url }) => `${method} ${url}`);
