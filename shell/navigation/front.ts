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

/** Screens on which users log in, register or leave. They are not restarted when the login changes. */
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

/** Counts the logins and logouts of this run. */
let logins = 0;

interface Shown {
  logins: number;
  /** Empty for a visitor. */
  customerId: string;
  /** The data that the screen shows has changed since. */
  isStale?: boolean;
}
/** The login for which each open screen was last in front, by route key. */
const shown = new Map<string, Shown>();
let front = '';
const { watch, drawAll } = drawing();
/** The key of the screen in front. Views that use it are drawn again when it changes. */
export const useFront = (): string => useSyncExternalStore(watch, () => front);

/**
 * Called when the screen in front has to be up to date again. It renews itself; if it can't, it is restarted when its
 * data is stale or another user's.
 */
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
  // A customer whose login had only expired keeps what he has begun on the screen.
  const isForAnother = news.isAnother && (before?.customerId !== customerId || !isUsed(route.key));
  if (isStale || before?.isStale || isForAnother) startAgain([route.key]);
}

/** Called when the data of these screens has changed. Covered screens are renewed when the user returns to them. */
export function renew(keys: readonly string[]): void {
  for (const key of keys) {
    const before = shown.get(key);
    if (key === getActiveRoute(rootState())?.key) tellFront(true);
    else if (before) shown.set(key, { ...before, isStale: true });
  }
}

/** Called whenever the navigator's state has changed. */
export function noteFront(): void {
  const state = rootState();
  const route = getActiveRoute(state);
  const key = route?.key ?? '';
  if (key === front) return;
  const open = new Set(openRoutes(state).map((one) => one.key));
  // Going back is no page view: the screen that was in front has closed, and the one below it was counted before.
  const isBack = shown.has(key) && !open.has(front);
  front = key;
  drawAll();
  if (route && !isBack) reportScreen(route.name);
  for (const one of shown.keys()) if (!open.has(one)) shown.delete(one);
  if (shown.has(key)) tellFront();
  else shown.set(key, { logins, customerId: session.customerId });
}

/** Renews the screen in front after a login above it and on returning to the app. Returns a function that stops it. */
export function watchWhoIsThere(): () => void {
  let wasAway = false;
  const app = AppState.addEventListener('change', (state) => {
    if (state === 'active' && wasAway) tellFront();
    // `inactive` alone is no absence: phones also report it while a system dialog lies over the app.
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
