/*
 * Registers the customer service, help and wish screens. Four of the service routes end in one web
 * page screen, and the others have a screen each.
 */
import type { Id } from '~/api/records/common';
import type { RouteTable } from '../navigation/table';
import type { UserCentre } from './user';

declare module '~/core/routes' {
  interface RouteParams {
    /** The platform's own customer service without a store. */
    ChoseService: { storeId?: Id; whereFrom?: UserCentre };
    OnlineService: { aliChatUrl: string };
    QiYuKeFu: { storeId?: Id; skuId?: string; orderId?: string };
    QiYuMessageList: object;
    Kefu: object;
    HelpCenter: object;
    HelpDetail: { id: Id };
    /** `tabKey` is a state of wishes. */
    WishList: { tabKey?: '0' | '1' | '2' | '5'; orderPay?: boolean };
    /**
     * `wishIdNo` is optional here but required by `WishDetail`, which can't be opened without a
     * wish.
     */
    WishAdd: { wishIdNo?: Id };
    WishDetail: { wishIdNo: Id };
  }
}

/**
 * Shared by four routes with different parameters: `OnlineService` brings a URL, `QiYuKeFu`
 * optional ids, the other two nothing. A change to that screen affects all four.
 */
const webPage = () => import('~/apps/web-page');

export const helpRoutes = {
  ChoseService: () => import('~/apps/chose-service'),
  OnlineService: webPage,
  QiYuKeFu: webPage,
  QiYuMessageList: webPage,
  Kefu: webPage,
  HelpCenter: () => import('~/src/pages/help/help-center'),
  HelpDetail: () => import('~/src/pages/help/help-detail'),
  WishList: () => import('~/apps/wish-list'),
  WishAdd: () => import('~/apps/wish-add'),
  WishDetail: () => import('~/apps/wish-detail'),
} satisfies RouteTable;
