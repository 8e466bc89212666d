/*
 * Registers the screens for flash sales, advance purchases and group buying, with their parameters
 * and lazy loaders.
 */
import type { Id } from '~/api/records/common';
import type { RouteTable } from '../navigation/table';

declare module '~/core/routes' {
  interface RouteParams {
    /**
     * `object` stands for a screen that declares no parameters of its own.
     */
    FlashSale: object;
    /** The queue for flash-sale goods. */
    FlashSaleGoodsPanicBuying: { flashSaleGoodsId: Id; flashSaleGoodsNum?: number };
    RushToBuy: object;
    PreBuyList: object;
    GrouponCenter: object;
    GrouponSelection: object;
    /**
     * Both fields are optional, so the search list can be opened before there is a text to search
     * for.
     */
    GrouponSearchList: { queryString?: string; showGoBack?: boolean };
    GrouponRule: object;
    /** Goods offered to groups. */
    SpellGroupDetail: { skuId: string };
    /** One group. */
    GroupBuyDetail: { grouponNo: string };
    /** `payload`: opened from the order list. */
    GroupOrderList: { payload?: 1 };
  }
}

/**
 * The two detail screens are not interchangeable: `SpellGroupDetail` is found by `skuId`,
 * `GroupBuyDetail` by `grouponNo`.
 */
export const groupsRoutes = {
  FlashSale: () => import('~/src/pages/flash-sale'),
  FlashSaleGoodsPanicBuying: () => import('~/src/pages/flash-sale-goods-panic-buying'),
  RushToBuy: () => import('~/src/pages/rush-to-buy'),
  PreBuyList: () => import('~/apps/pre-buy-list'),
  GrouponCenter: () => import('~/src/pages/groupon-center'),
  GrouponSelection: () => import('~/src/pages/groupon-selection'),
  GrouponSearchList: () => import('~/src/pages/groupon-search-list'),
  GrouponRule: () => import('~/src/pages/groupon-rule'),
  SpellGroupDetail: () => import('~/apps/spellgroup-detail'),
  GroupBuyDetail: () => import('~/src/pages/group-buy-detail'),
  GroupOrderList: () => import('~/src/pages/group-order-list'),
} satisfies RouteTable;
