import type { Id } from '~/api/records/common';
import type { RouteTable } from '../navigation/table';

declare module '~/core/routes' {
  interface RouteParams {
    /** `id` is the draw activity. */
    PrizeDraw: { id: Id };
    PrizeDrawRule: object;
    /** The prizes of one activity, or of all. */
    PrizeList: { id?: Id };
    /** `id` is the prize won, here and below. */
    PrizeDetails: { id: Id };
    PrizeReceive: { id: Id };
    PrizeSuccess: { drawRecord: { id?: Id; prizeName?: string; prizeUrl?: string; prizeType?: number } };
    /** Only one store's goods with `storeId`. */
    BargainHome: { storeId?: Id };
    MyBargain: object;
    /** `id` is the bargain that has been started. */
    BargainShare: { id: Id };
    /** `id` is the offer, `goodsId` its SKU. */
    BargainGoodsDetail: { id: Id; goodsId?: string };
  }
}

export const gamesRoutes = {
  PrizeDraw: () => import('~/src/pages/lottery/prize-draw'),
  PrizeDrawRule: () => import('~/src/pages/lottery/prize-draw-rule'),
  PrizeList: () => import('~/src/pages/lottery/prize-list'),
  PrizeDetails: () => import('~/src/pages/lottery/prize-details'),
  PrizeReceive: () => import('~/src/pages/lottery/prize-receive'),
  PrizeSuccess: () => import('~/src/pages/lottery/prize-success'),
  BargainHome: () => import('~/src/pages/bargaining/bargain-home'),
  MyBargain: () => import('~/src/pages/bargaining/bargain-my'),
  BargainShare: () => import('~/src/pages/bargaining/bargain-share'),
  BargainGoodsDetail: () => import('~/src/pages/bargaining/goods-detail'),
} satisfies RouteTable;
