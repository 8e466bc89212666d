import type { RouteParams } from '../routes';

/** A route and its parameters in one record. */
export type Destination = { [Name in keyof RouteParams]: { routeName: Name } & RouteParams[Name] }[keyof RouteParams];
export type RouteName = keyof RouteParams;
/** Routes that open without parameters. */
export type PlainRoute = { [Name in RouteName]: object extends RouteParams[Name] ? Name : never }[RouteName];

/** A screen is in front again: come back to, logged in over, or the whole app has been away. */
export interface InFront {
  /** Somebody has logged in or out since the screen was last in front. */
  isAnother: boolean;
  /** Set by whoever brings the screen up to date. */
  isRenewed?: boolean;
}

/** How screens move: the main app component carries these out. */
export interface RouterEvents {
  /** Back to the screen if it is on the stack with these parameters, otherwise a new one. */
  'router: goToNext': Destination;
  /** Always a new screen. */
  'router: push': Destination;
  'router: replace': Destination;
  'router: back': { routeName: RouteName } | undefined;
  'router: backKey': undefined;
  'router: backToTop': undefined;
  'router: backToLast': undefined;
  'router: setParams': Record<string, unknown>;
  /** What the screen shows has changed: it renews itself (`onReturn`), or starts again where it can't. */
  'router: refresh': undefined;
  /** The same for every open screen of the route. With `isAnew` it is a form that is about something else by now. */
  'router: refreshRoute': { routeName: RouteName; isAnew?: boolean };
  'router: refreshRoutes': { routeNames: RouteName[] };
  /** The screen in front is not as things stand: who can bring himself up to date does (`onReturn`). */
  'router: renewFront': undefined;
  /** Told to the screen in front by the shell, and heard by `onReturn`. */
  'router: inFront': InFront;
  /** The customer has left or changed: no open screen outlives that. */
  'router: clear': undefined;
  /** Somebody has logged in: back past the screens where that is done. Home, unless something has waited for it. */
  'router: afterLogin': { isAwaited: boolean };
  /** `Main` with `Login` above it. */
  'router: reset': undefined;
  'router: cancellation': undefined;
}
