import type { Id } from '../../api/records/common';
import type { RouteTable } from '../navigation/table';
import type { UserCentre } from './user';

declare module '../../core/routes' {
  interface RouteParams {
    PushCenter: object;
    /** 0: promotions, 1: service notices. */
    PushList: { messageType: 0 | 1 };
    PushSetting: object;
    RecommendSetting: object;
    /** The platform's own customer service without a store. */
    ChoseService: { storeId?: Id; whereFrom?: UserCentre };
    OnlineService: { aliChatUrl: string };
    QiYuKeFu: { storeId?: Id; skuId?: string; orderId?: string };
    QiYuMessageList: object;
    Kefu: object;
    /** `tabKey` is a state of wishes. */
    WishList: { tabKey?: 0 | 1 | 2 | 5; orderPay?: boolean };
    WishAdd: { wishIdNo?: Id };
    WishDetail: { wishIdNo: Id };
    HelpCenter: object;
    HelpDetail: { id: Id };
    CameraSearch: object;
    /** A page of the page builder. */
    PageLink: { pageType?: string; pageCode: string; storeId?: Id };
    PageLinkWithTabbar: object;
    Live: object;
    LogisticLink: { outOrderId: string };
    /** Tries shoes on through the camera. */
    ArLink: { url: string };
    CustomLink: { title: string; url: string };
    DgssHome: { type?: number };
    /** The version of the partner's shop that the orders are from. */
    DgssOrder: { type: 1 | 2 };
    PinNuo: object;
    PinNuoDangao: object;
    JlMovie: object;
    Michelin: object;
    MyMovieList: object;
    MovieBuy: { url: string };
    MovieRecord: { url: string };
    FinclipList: object;
  }
}

const topicPage = () => import('../../apps/tovel/page-link');
const webPage = () => import('../../apps/web-page');

export const messagesRoutes = {
  PushCenter: () => import('../../src/pages/message-push/center'),
  PushList: () => import('../../src/pages/message-push/list'),
  PushSetting: () => import('../../src/pages/message-push/setting'),
  RecommendSetting: () => import('../../src/pages/message-push/setting/RecommendSetting'),
  ChoseService: () => import('../../apps/chose-service'),
  OnlineService: webPage,
  QiYuKeFu: webPage,
  QiYuMessageList: webPage,
  Kefu: webPage,
  WishList: () => import('../../apps/wish-list'),
  WishAdd: () => import('../../apps/wish-add'),
  WishDetail: () => import('../../apps/wish-detail'),
  HelpCenter: () => import('../../src/pages/help/help-center'),
  HelpDetail: () => import('../../src/pages/help/help-detail'),
  CameraSearch: () => import('../../apps/camera-search'),
  PageLink: topicPage,
  PageLinkWithTabbar: topicPage,
  Live: () => import('../../apps/placeholder'),
  LogisticLink: webPage,
  ArLink: webPage,
  CustomLink: webPage,
  DgssHome: webPage,
  DgssOrder: webPage,
  PinNuo: webPage,
  PinNuoDangao: webPage,
  JlMovie: webPage,
  Michelin: webPage,
  MyMovieList: () => import('../../src/pages/movie/my-movie-list'),
  MovieBuy: webPage,
  MovieRecord: webPage,
  FinclipList: () => import('../../apps/finclip-list'),
} satisfies RouteTable;
