// Runs in the phone's bundle. Opens each screen as a customer who has used the mall for some days.
import '~/index';
import { NavigationContext } from '@react-navigation/native';
import { AppRegistry } from 'react-native';
import { Provider } from 'react-redux';
import { create, type ReactTestRendererJSON } from 'react-test-renderer';
import type { RouteName } from '~/core/events/router';
import { msg } from '~/core/msg';
import { session } from '~/core/session';
import { store } from '~/core/state/slice';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { createSandbox } from '~/sandbox';
import { liveIn } from '~/sandbox/livedIn';
import { OpenScreen } from '~/shell/navigation/OpenScreen';
import { areas, world } from './areas';

/** Provided by native.js and run.ts. */
declare const phone: {
  errors: string[];
  pass(milliseconds: number): Promise<void>;
  forget(): void;
  isDone: boolean;
  tell(screen: string, faults: string[]): void;
  /** Limits the run to these routes; empty: all routes. */
  routes: string[];
};
declare const require: {
  context(folder: string, isDeep: boolean, files: RegExp): { (file: string): unknown; keys(): string[] };
};

const harsh = require.context('../harsh', false, /^(?!.*areas).*\.test\.tsx?$/);
harsh.keys().forEach(harsh);

async function answer(
  address: string,
  { method = 'GET', headers = {}, body }: { method?: string; headers?: Record<string, string>; body?: unknown } = {},
) {
  const sent = typeof body === 'string' ? JSON.parse(body) : undefined;
  const url = address.replace(/^https?:\/\/[^/]+/, '');
  const reply = await world.sandbox.answer({ method, url, headers, body: sent });
  const text = typeof reply.body === 'string' ? reply.body : JSON.stringify(reply.body);
  return { status: reply.status, ok: reply.status < 300, json: async () => JSON.parse(text), text: async () => text };
}
Object.defineProperty(globalThis, 'fetch', { value: answer });

type Drawn = ReactTestRendererJSON | string | null;
const textOf = (drawn: Drawn | Drawn[]): string =>
  Array.isArray(drawn)
    ? drawn.map(textOf).join(' ')
    : typeof drawn === 'string'
      ? drawn
      : textOf(drawn?.children ?? []);

const untouched = { ...session };
const navigation = { isFocused: () => true, addListener: () => () => undefined, getState: () => ({ type: 'stack' }) };

/** Opens a screen for some seconds. Returns its faults. */
async function faultsOf(name: string, way?: () => object): Promise<string[]> {
  phone.forget();
  world.sandbox = createSandbox();
  await liveIn(world.sandbox);
  Object.assign(session, untouched, { token: world.sandbox.login(), currentRouteName: name });
  void storage.setJson(cache.LOGIN_DATA, { token: session.token, customerId: 'c1001' });
  const params = way?.();
  let hasLeft = false;
  const leave = () => {
    hasLeft = true;
  };
  const offs = [msg.on('router: replace', leave), msg.on('router: back', leave)];
  phone.errors.length = 0;
  const tree = create(
    <Provider store={store}>
      <NavigationContext.Provider value={navigation as never}>
        <OpenScreen route={{ key: name, name, params }} operateBtnName="刷新页面" />
      </NavigationContext.Provider>
    </Provider>,
  );
  await phone.pass(4_000);
  const text = textOf(tree.toJSON());
  tree.unmount();
  for (const off of offs) off();
  const isWrong = (!hasLeft && !text.trim()) || /刷新页面|undefined|NaN/.test(text);
  return [...phone.errors, ...(isWrong ? [`it reads "${text.slice(0, 100)}"`] : [])];
}

async function openAll(): Promise<void> {
  for (const [routes, ways] of areas) {
    for (const name of Object.keys(routes) as RouteName[]) {
      // The gallery shows failing states on purpose.
      const isWanted = phone.routes.length ? phone.routes.includes(name) : name !== 'Gallery';
      if (!isWanted) continue;
      phone.tell(name, await faultsOf(name, ways?.[name]).catch((error) => [String(error?.stack)]));
    }
  }
}

// Expo's native side starts the component of this name.
if (!AppRegistry.getAppKeys().includes('main')) phone.errors.push('"main" is not registered');
void openAll().then(() => {
  phone.isDone = true;
});
