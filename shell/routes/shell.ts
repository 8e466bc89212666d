import { type RouteTable, soon } from '../navigation/table';

declare module '../../core/routes' {
  interface RouteParams {
    /** The tabs, with the home tab in front. */
    Main: { showRegisterModel?: boolean };
    /** The service is stopped. */
    Notice: object;
    /** Too many people at once. */
    Sentinel: object;
    Error: object;
    NetBreak: object;
    GoodsEmpty: object;
  }
}

export const shellRoutes = {
  Notice: soon,
  Sentinel: soon,
  Error: soon,
  NetBreak: soon,
  GoodsEmpty: soon,
} satisfies RouteTable;
