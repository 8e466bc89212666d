import type { NavigationState, PartialState } from '@react-navigation/native';
import { deepEqual } from '~/core/util/equal';

type State = NavigationState | PartialState<NavigationState>;
type Route = State['routes'][number];

/** The path to the screen in front: its card in the stack and, for the lowest card, the tab. */
export function pathTo(state: State | undefined): Route[] {
  const route = state?.routes[state.index ?? state.routes.length - 1];
  return route ? [route, ...pathTo(route.state)] : [];
}

/** The screen in front. */
export const getActiveRoute = (state: State | undefined): Route | undefined => pathTo(state).at(-1);

/** All open screens, including the tabs. */
export const openRoutes = (state: State | undefined): Route[] =>
  state?.routes.flatMap((route) => (route.state ? [route, ...openRoutes(route.state)] : route)) ?? [];

/** Whether a screen is of this route, and has all of these parameters with equal values. */
const shows = (route: Route, name: string, params: object) =>
  route.name === name &&
  Object.entries(params).every(([key, value]) => deepEqual((route.params as Record<string, unknown>)?.[key], value));

/**
 * How many screens to close to return to this one; undefined if it isn't open. A screen of the same route with other
 * parameters doesn't count: other goods open a new screen.
 */
export function distanceTo(state: State, name: string, params: object): number | undefined {
  const at = state.routes.findLastIndex((route) => shows(route, name, params));
  return at < 0 ? undefined : state.routes.length - 1 - at;
}
