import type { NavigationState, PartialState } from '@react-navigation/native';
import { deepEqual } from '../../core/util/equal';

type State = NavigationState | PartialState<NavigationState>;
type Route = State['routes'][number];

const ALPHABET = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-_';

/** A new key for a route. A screen whose route gets one starts again. */
export function generateKey(name: string): string {
  const random = Array.from({ length: 21 }, () => ALPHABET[Math.floor(Math.random() * ALPHABET.length)]);
  return `${name}-${random.join('')}`;
}

/** The screen in front, down through the tabs. */
export function getActiveRoute(state: State | undefined): Route | undefined {
  const route = state?.routes[state.index ?? state.routes.length - 1];
  return route?.state ? (getActiveRoute(route.state) ?? route) : route;
}

/** The same screens, of which those that `which` names start again with their parameters. */
export function restart<S extends State>(state: S, which: (route: Route) => boolean): S {
  const routes = state.routes.map((route) => {
    if (which(route)) return { key: generateKey(route.name), name: route.name, params: route.params };
    return route.state ? { ...route, state: restart(route.state, which) } : route;
  });
  return { ...state, routes } as S;
}

/** Whether an open screen shows what is asked for: every parameter named is the same. */
const shows = (route: Route, name: string, params: object) =>
  route.name === name &&
  Object.entries(params).every(([key, value]) => deepEqual((route.params as Record<string, unknown>)?.[key], value));

/**
 * How many screens to close to come back to the one that is asked for; undefined when it isn't open. A screen that
 * shows something else stays below: other goods open a new screen.
 */
export function distanceTo(state: State, name: string, params: object): number | undefined {
  const at = state.routes.findLastIndex((route) => shows(route, name, params));
  return at < 0 ? undefined : state.routes.length - 1 - at;
}
