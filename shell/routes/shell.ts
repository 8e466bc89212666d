import type { RouteTable } from '../navigation/table';

declare module '~/core/routes' {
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
    /** The kit's components in their states: one `area` of them, or those whose title holds `at`. */
    Gallery: { area?: string; at?: string };
  }
}

export const shellRoutes = {
  // The app begins with it, so it comes with the app.
  Main: async () => require('~/apps/main') as typeof import('~/apps/main'),
  Notice: () => import('~/apps/notice'),
  Sentinel: () => import('~/src/pages/sentinel'),
  Error: () => import('~/apps/error'),
  NetBreak: () => import('~/apps/net-break'),
  GoodsEmpty: () => import('~/apps/goods-empty'),
  // A shipped build does not even hold its code.
  Gallery: __DEV__ ? () => import('~/apps/gallery') : () => import('~/apps/error'),
} satisfies RouteTable;
