import type { NavigationState, PartialState } from '@react-navigation/native';
import { deepEqual } from '~/core/util/equal';

type State = NavigationState | PartialState<NavigationState>;
type Route = State['routes'][number];

/** The way down to the screen in front: the card, and in the lowest one the tab. */
export function pathTo(state: State | undefined): Route[] {
  const route = state?.routes[state.index ?? state.routes.length - 1];
  return route ? [route, ...pathTo(route.state)] : [];
}

/** The screen in front. */
export const getActiveRoute = (state: State | undefined): Route | undefined => pathTo(state).at(-1);

/** Every open screen, the tabs' among them. */
export const openRoutes = (state: State | undefined): Route[] =>
  state?.routes.flatMap((route) => (route.state ? [route, ...openRoutes(route.state)] : route)) ?? [];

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
