import { useSyncExternalStore } from 'react';
import { AppState } from 'react-native';
import type { InFront, RouteName } from '~/core/events/router';
import { msg } from '~/core/msg';
import { requestPool } from '~/core/request/fetch';
import { session } from '~/core/session';
import { drawing } from '~/core/util/drawing';
import { reportScreen } from '~/tykit/biz/statistics/pageViews';
import { rootState } from './container';
import { isUsed, startAgain } from './OpenScreen';
import { getActiveRoute, openRoutes } from './state';

/** On these screens customers come and go. What is being done there goes on. */
export const DOORS = new Set<string>([
  'Login',
  'Register',
  'InviteCode',
  'WechatLogin',
  'ImproveInformation',
  'ImproveIepInfo',
  'ImproveResult',
  'CancellationSuccess',
] satisfies RouteName[]);

/** How often somebody has logged in or out. */
let logins = 0;

interface Shown {
  logins: number;
  /** Empty for a visitor. */
  customerId: string;
  /** Something has changed since that the screen shows. */
  isStale?: boolean;
}
/** For whom each open screen was last in front, by the keys of their routes. */
const shown = new Map<string, Shown>();
let front = '';
const { watch, drawAll } = drawing();
/** The key of the screen in front, in a view that changes with it. */
export const useFront = (): string => useSyncExternalStore(watch, () => front);

/** The screen in front is so again: it brings itself up to date, or starts again where it can't and has to. */
export function tellFront(isStale = false): void {
  const route = getActiveRoute(rootState());
  if (!route?.key || DOORS.has(route.name)) return;
  const before = shown.get(route.key);
  const { customerId } = session;
  shown.set(route.key, { logins, customerId });
  const news: InFront = { isAnother: before !== undefined && before.logins !== logins };
  requestPool.forget();
  msg.emit('router: inFront', news);
  if (news.isRenewed) return;
  // Whose login had only expired finds what he has begun in its place.
  const isForAnother = news.isAnother && (before?.customerId !== customerId || !isUsed(route.key));
  if (isStale || before?.isStale || isForAnother) startAgain([route.key]);
}

/** What these screens show has changed. Those that are covered hear of it when they are come back to. */
export function renew(keys: readonly string[]): void {
  for (const key of keys) {
    const known = shown.get(key);
    if (key === getActiveRoute(rootState())?.key) tellFront(true);
    else if (known) shown.set(key, { ...known, isStale: true });
  }
}

/** The navigator has moved. */
export function noteFront(): void {
  const state = rootState();
  const route = getActiveRoute(state);
  const key = route?.key ?? '';
  if (key === front) return;
  front = key;
  drawAll();
  if (route) reportScreen(route.name);
  const open = new Set(openRoutes(state).map((one) => one.key));
  for (const one of shown.keys()) if (!open.has(one)) shown.delete(one);
  if (shown.has(key)) tellFront();
  else shown.set(key, { logins, customerId: session.customerId });
}

/** Somebody logs in over a screen that stays, or comes back to the app. Gives the function that ends the watching. */
export function watchWhoIsThere(): () => void {
  let wasAway = false;
  const app = AppState.addEventListener('change', (state) => {
    if (state === 'active' && wasAway) tellFront();
    // A phone calls the app inactive also while one of its own questions lies over it.
    wasAway = state === 'background' || (wasAway && state !== 'active');
  });
  const off = msg.on('login:changed', ({ isCustomer }) => {
    logins += 1;
    if (isCustomer) tellFront();
  });
  return () => {
    app.remove();
    off();
  };
}
