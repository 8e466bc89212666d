/*
 * Declares the routes for distribution: the shop and its goods, rewards, sales and customers'
 * orders. The interface merges with the `RouteParams` parts in the other route files, so a name
 * used here must not be declared there with another type. Each row imports its screen on demand.
 */
import type { Id } from '~/api/records/common';
import type { RouteTable } from '../navigation/table';
import type { OrderTab } from './orders';

/**
 * Shared by `DistributionGoodsList` and `ShopGoods`. Every field is optional, so an empty object
 * opens either list without a category or a search text.
 */
interface ShopQuery {
  cateId?: Id;
  cateName?: string;
  queryString?: string;
  showGoBack?: boolean;
}

declare module '~/core/routes' {
  interface RouteParams {
    DistributionShopIndex: object;
    /** `top`: opened from the distribution centre. */
    DistributionGoodsList: ShopQuery & { top?: boolean };
    /**
     * Both ids are required here, while `StoreBagsGoodsDetail` is opened with the `skuId` alone.
     */
    DistributionGoodsDetail: { goodsId: string; skuId: string };
    ShopGoods: ShopQuery;
    ShopEdit: object;
    StoreBags: object;
    StoreBagsGoodsDetail: { skuId: string };
    DistributionCenter: object;
    RewardCenter: object;
    /**
     * Loads the same page as `RewardCenter`; only the route name tells the two apart.
     */
    RewardCenterWithoutBottom: object;
    DistributionRule: object;
    SalesPerform: object;
    SalesRank: object;
    GraphicMaterial: { goodsInfoId?: string };
    MaterialCircle: object;
    InvitHome: object;
    /** 1: invited, 2: invited and bought, 3: own customers. */
    MyCustomer: { tab?: '1' | '2' | '3' };
    CustomerOrderList: { tabKey?: OrderTab };
    /**
     * Takes `oId`, but `CustomerOrderDetailSkus` takes `tId`. The parameters of one can't be
     * handed on to the other as they are: the compiler rejects the missing key.
     */
    CustomerOrderDetail: { oId: string; showCommission?: boolean };
    CustomerOrderDetailSkus: { tId: string };
  }
}

/**
 * The keys are the route names used for navigation. The import paths may be named differently, as
 * with `InvitHome`, so renaming a folder touches only the path.
 */
export const distributionRoutes = {
  DistributionShopIndex: () => import('~/apps/shop-index'),
  DistributionGoodsList: () => import('~/apps/distribution-goods-list'),
  DistributionGoodsDetail: () => import('~/apps/distribution-goods-detail'),
  ShopGoods: () => import('~/apps/shop-goods'),
  ShopEdit: () => import('~/apps/shop-edit'),
  StoreBags: () => import('~/apps/store-bags'),
  StoreBagsGoodsDetail: () => import('~/apps/store-bags-goods-detail'),
  DistributionCenter: () => import('~/src/pages/distribution-center'),
  RewardCenter: () => import('~/src/pages/reward-center'),
  RewardCenterWithoutBottom: () => import('~/src/pages/reward-center'),
  DistributionRule: () => import('~/src/pages/distribution-rule'),
  SalesPerform: () => import('~/src/pages/sales-perform'),
  SalesRank: () => import('~/src/pages/sales-rank'),
  GraphicMaterial: () => import('~/apps/graphic-material'),
  MaterialCircle: () => import('~/src/pages/material-circle'),
  InvitHome: () => import('~/apps/invit/home'),
  MyCustomer: () => import('~/src/pages/my-customer'),
  CustomerOrderList: () => import('~/apps/customer-order-list'),
  CustomerOrderDetail: () => import('~/apps/customer-order-detail'),
  CustomerOrderDetailSkus: () => import('~/apps/customer-order-detail/skus'),
} satisfies RouteTable;
