import { CommonActions, StackActions } from '@react-navigation/native';
import { noteClosing } from '~/apps/user-account-cancellation/closing';
import { errand, followFront, isInFront } from '~/core/errand';
import type { Events } from '~/core/events';
import type { Destination, RouteName } from '~/core/events/router';
import { msg } from '~/core/msg';
import { session } from '~/core/session';
import { backBeforeReload } from '~/platform/backKey';
import { cartRoute } from '~/tykit/biz/cart/openCart';
import { reportScreen } from '~/tykit/biz/statistics/pageViews';
import { askVisitorRule } from '../login';
import { routes } from '../routes';
import { mayOpen } from './access';
import { closeForGood } from './closed';
import { container, rootState } from './container';
import { DOORS, renew, tellFront } from './front';
import { startAgain } from './OpenScreen';
import { distanceTo, getActiveRoute, openRoutes, pathTo } from './state';
import { currentTabs, nameNow } from './tabs';

type How = 'goToNext' | 'push' | 'replace';

/** Pages, adverts and messages may name screens that exist only in a later version of the app. */
const screenFor = (name: RouteName): RouteName => (Object.hasOwn(routes, String(name)) ? name : 'Error');

/** The parameters that decide what a screen shows. `orderPay` only decides where its back button leads. */
const shownBy = ({ orderPay: _, ...shown }: Record<string, unknown>) => shown;

function open(destination: Destination, how: How): void {
  const state = rootState();
  if (!state) return;
  const { routeName, ...rest } = destination;
  const screen = screenFor(routeName);
  const name = nameNow(screen);
  const params = rest as Record<string, unknown>;
  const isTab = currentTabs().includes(name);
  // The tabs have a rule of their own: see `askVisitorRule`.
  if (!isTab && !mayOpen(screen)) {
    msg.emit('loginModal:toggleVisible', { callBack: () => open(destination, how) });
    return;
  }
  if (how !== 'push') session.historyRootState = state.routes;
  if (how === 'goToNext') leaveFor(name, params);

  // The home screen exists once, at the bottom of the stack, and is never replaced.
  if (name === 'Main' || (isTab && how === 'goToNext')) return openTab(name, params);
  if (how === 'replace' && state.routes.length > 1) {
    // If the screen lies right below, return to it: otherwise the user would meet it twice on his way back.
    const isBelow = distanceTo(state, name, shownBy(params)) === 1;
    return isBelow ? returnTo(name, 1) : container.dispatch(StackActions.replace(name, params));
  }
  if (how === 'push' || name === 'PageLink') return container.dispatch(StackActions.push(name, params));
  const distance = distanceTo(state, name, params);
  if (distance === undefined) container.dispatch(StackActions.push(name, params));
  else if (distance > 0) returnTo(name, distance);
}

/** Leads to an open screen by its name. Unlike going back, that is a page view. */
function returnTo(name: RouteName, distance: number): void {
  reportScreen(name);
  container.dispatch(StackActions.pop(distance));
}

/** Whether the tab with the goods list was opened for some of the goods only: a category, a brand or a search. */
let showsSome = false;

/** Tells other screens that the user moves on. */
function leaveFor(name: RouteName, params: Record<string, unknown>): void {
  if (name !== 'GoodsDetail') msg.emit('swiper:closeVideo', false);
  if (name !== 'PageLink') session.routerParams = name === 'GoodsList' ? { routeName: name, params } : {};
  if (name === 'GoodsList') showsSome = Object.keys(params).some((key) => key !== 'showGoBack');
}

/**
 * Called when the "all goods" tab is pressed: restarts its list if it was opened for some goods only. A list that the
 * buyer has filtered himself stays as it is.
 */
export function showAllGoods(): void {
  if (!showsSome) return;
  showsSome = false;
  session.routerParams = {};
  startAgain(keysOf('GoodsList'));
}

/** The tabs lie at the bottom of the stack. Only the home tab takes parameters. */
function openTab(name: RouteName, params: Record<string, unknown>): void {
  const tab = { screen: name, params: name === 'Main' ? params : undefined };
  const state = rootState();
  // A tab reads its parameters only when it starts.
  if (name !== 'Main' && Object.keys(params).length) startAgain(keysOf(name));
  // After an account was cancelled, the stack has no home screen.
  if (state?.routes[0]?.name !== 'Main') resetTo({ name: 'Main', params: tab });
  else container.dispatch({ ...CommonActions.navigate('Main', tab, { pop: true }), target: state.key });
  // The new tab is in front only once it is drawn: until then the errand belongs to the card of the tabs.
  errand().screen = rootState()?.routes[0]?.key;
  void askVisitorRule();
}

function back(): void {
  if (!container.isReady() || !container.canGoBack()) return;
  // If only the home screen lies below after a reload, the way back is in the browser's history.
  if (rootState()?.routes.length !== 2 || !backBeforeReload()) container.dispatch(StackActions.pop());
}

/**
 * Returns to the screen that asked for the login, past the screens of login and registration. Nothing moves if none of
 * these is in front. If only the tabs lie below, the app returns to the tab in use when something waits for the login,
 * otherwise to the home screen.
 */
function afterLogin(isAwaited: boolean): void {
  const screens = rootState()?.routes ?? [];
  const doors = screens.length - 1 - screens.findLastIndex(({ name }) => !DOORS.has(name));
  if (!doors) return;
  if (doors < screens.length - 1 || isAwaited) container.dispatch(StackActions.pop(doors));
  else open({ routeName: 'Main' }, 'goToNext');
}

/** Leads from a submitted order past the checkout, to the screen on which the purchase began. */
function backPastCheckout(): void {
  const target = rootState()?.routes.at(-3);
  if (!target) return open({ routeName: 'Main' }, 'goToNext');
  const routeName = target.name === 'Main' ? cartRoute() : target.name;
  open({ ...target.params, routeName } as Destination, 'goToNext');
  // Found by its name: a tab is in front only once it has been drawn.
  refresh(routeName);
}

const keysOf = (...names: string[]) =>
  openRoutes(rootState()).flatMap(({ key, name }) => (key && names.includes(name) ? key : []));
const refresh = (...names: string[]) => renew(keysOf(...names));

function resetTo(...routes: { name: string; key?: string; params?: object }[]): void {
  const state = rootState();
  if (!state) return;
  closeForGood(state);
  container.dispatch(CommonActions.reset({ index: routes.length - 1, routes }));
}

const isOpenInFront = (screen: string) => pathTo(rootState()).some(({ key }) => key === screen);

/** The key of the screen that sent an event: the one in front, unless the user has left the sender meanwhile. */
const sender = () => (isInFront() ? getActiveRoute(rootState())?.key : errand().screen);

const handlers: { [Name in keyof Events]?: (payload: Events[Name]) => void } = {
  'router: goToNext': (destination) => open(destination, 'goToNext'),
  'router: push': (destination) => open(destination, 'push'),
  'router: replace': (destination) => open(destination, 'replace'),
  'router: back': back,
  'router: backToLast': back,
  'router: backKey': backPastCheckout,
  'router: backToTop': () =>
    container.isReady() && container.canGoBack() && container.dispatch(StackActions.popToTop()),
  'router: setParams': (params) => {
    const key = sender();
    const isOpen = openRoutes(rootState()).some((route) => route.key === key);
    if (key && isOpen) container.dispatch({ ...CommonActions.setParams(params), source: key });
  },
  'router: refresh': () => renew([sender() ?? '']),
  'router: renewFront': () => tellFront(),
  'router: afterLogin': ({ isAwaited }) => afterLogin(isAwaited),
  'router: clear': () =>
    resetTo({ name: 'Main' }, ...(rootState()?.routes.filter(({ name }) => DOORS.has(name)) ?? [])),
  'router: refreshRoute': ({ routeName, isAnew }) => (isAnew ? startAgain(keysOf(routeName)) : refresh(routeName)),
  'router: refreshRoutes': ({ routeNames }) => refresh(...routeNames),
  'order:refresh': () => refresh('OrderDetail', 'PointsOrderDetail'),
  'goods-detail:msg': () => refresh('OrderDetail'),
  'router: reset': () => resetTo({ name: 'Main' }, { name: 'Login' }),
  'router: cancellation': async () => {
    await noteClosing(true);
    resetTo({ name: 'CancellationSuccess' });
  },
};

/** Carries out the route events. Returns the function that stops it. */
export function listenToRouteEvents(): () => void {
  followFront({ screen: () => getActiveRoute(rootState())?.key, isInFront: isOpenInFront });
  const offs = Object.entries(handlers).map(([name, handler]) =>
    msg.on(name as keyof Events, (payload) => {
      const work = errand();
      const wasInFront = isInFront(work);
      handler(payload as never);
      // An errand that has moved the user goes on in the screen to which it led him.
      if (wasInFront && !isInFront(work)) work.screen = rootState()?.routes.at(-1)?.key;
    }),
  );
  return () => offs.forEach((off) => off());
}
