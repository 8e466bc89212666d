import type { RouteTable } from '../navigation/table';

declare module '~/core/routes' {
  interface RouteParams {
    GoodsDetail: {
      skuId: string;
      /** Shows the goods as the points mall offers them. */
      pointsGoodsId?: string;
      /** These three name the recommendation that led here. */
      goodsId?: string;
      type?: string | number;
      recommendType?: number;
    };
    /** `goods` is the id of the goods, not of one SKU. */
    GoodsDetailEvaluationList: { goods: string };
  }
}

export const goodsRoutes = {
  GoodsDetail: () => import('~/apps/goods-detail'),
  GoodsDetailEvaluationList: () => import('~/src/pages/goods-detail/evaluation-list'),
} satisfies RouteTable;
