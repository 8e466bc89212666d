import type { RouteParams } from '../routes';

/** A route and its parameters in one record. */
export type Destination = { [Name in keyof RouteParams]: { routeName: Name } & RouteParams[Name] }[keyof RouteParams];
export type RouteName = keyof RouteParams;
/** Routes that open without parameters. */
export type PlainRoute = { [Name in RouteName]: object extends RouteParams[Name] ? Name : never }[RouteName];

/** A screen is in front again: the user has come back to it or to the app, or has logged in above it. */
export interface InFront {
  /** A customer has logged in or out since the screen was last in front. */
  isAnother: boolean;
  /** Set by a listener that brings the screen up to date. */
  isRenewed?: boolean;
}

/** Navigation events. The shell carries them out. */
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
  /** The data on the screen has changed: the screen renews itself (`onReturn`), or starts again if it can't. */
  'router: refresh': undefined;
  /**
   * The same for all open screens of the route. `isAnew`: a form that is now about something else, so it starts again.
   */
  'router: refreshRoute': { routeName: RouteName; isAnew?: boolean };
  'router: refreshRoutes': { routeNames: RouteName[] };
  /** The screen in front is out of date: it renews itself if it can (`onReturn`). */
  'router: renewFront': undefined;
  /** Sent by the shell to the screen in front, and received by `onReturn`. */
  'router: inFront': InFront;
  /** The customer has logged out or changed: his screens close. */
  'router: clear': undefined;
  /**
   * A login has succeeded: the login screens close. If only the tabs are left, the home tab opens, unless a task waits
   * for the login (`isAwaited`).
   */
  'router: afterLogin': { isAwaited: boolean };
  /** `Main` with `Login` above it. */
  'router: reset': undefined;
  'router: cancellation': undefined;
}
