import type { RouteTable } from '../navigation/table';

declare module '~/core/routes' {
  interface RouteParams {
    PushCenter: object;
    /** 0: promotions, 1: service notices. */
    PushList: { messageType: 0 | 1 };
    PushSetting: object;
    RecommendSetting: object;
  }
}

export const messagesRoutes = {
  PushCenter: () => import('~/src/pages/message-push/center'),
  PushList: () => import('~/src/pages/message-push/list'),
  PushSetting: () => import('~/src/pages/message-push/setting'),
  RecommendSetting: () => import('~/src/pages/message-push/setting/RecommendSetting'),
} satisfies RouteTable;
