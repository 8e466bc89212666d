import type { RouteParams } from '../routes';

/** A route and its parameters in one record. */
export type Destination = { [Name in keyof RouteParams]: { routeName: Name } & RouteParams[Name] }[keyof RouteParams];
export type RouteName = keyof RouteParams;
/** Routes that open without parameters. */
export type PlainRoute = { [Name in RouteName]: object extends RouteParams[Name] ? Name : never }[RouteName];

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
  /** The screen in front starts again. */
  'router: refresh': undefined;
  /** Every open screen of the route starts again. */
  'router: refreshRoute': { routeName: RouteName };
  'router: refreshRoutes': { routeNames: RouteName[] };
  /** A customer is back whose login had expired: what he has begun stays as it is, the rest loads again. */
  'router: resume': undefined;
  /** The customer has left or changed: no open screen outlives that. */
  'router: clear': undefined;
  /** `Main` with `Login` above it. */
  'router: reset': undefined;
  'router: cancellation': undefined;
}
