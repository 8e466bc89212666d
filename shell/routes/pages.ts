import type { Id } from '~/api/records/common';
import type { RouteTable } from '../navigation/table';

declare module '~/core/routes' {
  interface RouteParams {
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

/** Pages of the page builder. */
const topicPage = () => import('~/apps/tovel/page-link');
const webPage = () => import('~/apps/web-page');

export const pagesRoutes = {
  PageLink: topicPage,
  PageLinkWithTabbar: topicPage,
  Live: () => import('~/apps/placeholder'),
  LogisticLink: webPage,
  ArLink: webPage,
  CustomLink: webPage,
  DgssHome: webPage,
  DgssOrder: webPage,
  PinNuo: webPage,
  PinNuoDangao: webPage,
  JlMovie: webPage,
  Michelin: webPage,
  MyMovieList: () => import('~/src/pages/movie/my-movie-list'),
  MovieBuy: webPage,
  MovieRecord: webPage,
  FinclipList: () => import('~/apps/finclip-list'),
} satisfies RouteTable;
