import type { RouteTable } from '../navigation/table';

declare module '~/core/routes' {
  interface RouteParams {
    /** The tabs, with the home tab in front. */
    Main: { showRegisterModel?: boolean };
    /** The service is stopped. */
    Notice: object;
    /** The mall has too many visitors at the moment. */
    Sentinel: object;
    Error: object;
    NetBreak: object;
    GoodsEmpty: object;
    /** A catalogue of the kit's components. `area` shows one area, `at` only titles that contain this text. */
    Gallery: { area?: string; at?: string };
  }
}

export const shellRoutes = {
  // The app starts with this screen, so its code is part of the first bundle.
  Main: async () => require('~/apps/main') as typeof import('~/apps/main'),
  Notice: () => import('~/apps/notice'),
  Sentinel: () => import('~/src/pages/sentinel'),
  Error: () => import('~/apps/error'),
  NetBreak: () => import('~/apps/net-break'),
  GoodsEmpty: () => import('~/apps/goods-empty'),
  // Builds for release don't contain the code of the gallery.
  Gallery: __DEV__ ? () => import('~/apps/gallery') : () => import('~/apps/error'),
} satisfies RouteTable;
