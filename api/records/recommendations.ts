import type { Id } from './common';
import type { GoodsBrandVO, GoodsCateVO } from './discovery';
import type { GoodsInfoVO, GoodsVO } from './goods';
import { extra, record, value } from './request';

/** Asks for the entries of a place in the app. */
export interface RecommendationRequest {
  /** The place: "0" the cart, "1" a group purchase, "6" an order of the points mall, "7" a category, "9" all of them. */
  type: string;
  /** The first row wanted, from 0. */
  pageIndex?: number;
  pageSize?: number;
  /** 0 goods, 1 categories and brands. */
  recommendType: number;
  relationCateIdList?: readonly Id[];
  relationGoodsIdList?: readonly Id[];
}

/** The settings of a place in the app that shows recommendations. */
export interface RecommendConfig {
  /** 1: it is switched on. */
  isOpen?: number;
  title?: string;
  /** The code of the way in which the entries were chosen. Reports of clicks contain it. */
  tacticsType?: number;
}

/** Recommended goods with their SKUs, of which the first is shown. */
export interface RecommendedGoods extends Partial<GoodsInfoVO & GoodsVO> {
  /** 0: goods that are delivered. */
  goodsType?: number;
  goodsInfoList?: Partial<GoodsInfoVO>[];
}

export interface Recommendation {
  recommendPositionConfigurationVO?: RecommendConfig;
  goodsList?: RecommendedGoods[];
  goodsCateVOList?: GoodsCateVO[];
  goodsBrandVOList?: GoodsBrandVO[];
}

/** Reports that a user has followed a recommendation. */
export interface RecommendationClick {
  /** The place, and the way in which its entries were chosen. */
  type?: Id;
  recommendType?: Id;
  goodsId?: Id;
  cateId?: Id;
  eventType?: number;
}

export const recommendationsRequests = {
  'GET /intelligent-recommendation/queryOpenStatus': extra(record<{ isOpen?: boolean | number; title?: string }>()),
  'POST /intelligent-recommendation/goods-list/get': extra(record<Recommendation, RecommendationRequest>('reads')),
  'POST /intelligent-recommendation/goods-list/get/unLogin': extra(
    record<Recommendation, RecommendationRequest>('reads'),
  ),
  'POST /intelligent-recommendation/goods/click': extra(value<unknown, RecommendationClick>()),
  'POST /intelligent-recommendation/goods/click/unLogin': extra(
    value<unknown, RecommendationClick & { customerId: string }>(),
  ),
};
