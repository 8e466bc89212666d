import type { GoodsInfoVO, GoodsVO, SkuDetail } from '../../../api/records/goods';
import type { FlashSaleInProgressResponse } from '../../../api/records/promotions';
import { Fetch } from '../../../core/request/fetch';
import { path } from '../../../core/request/path';
import { isLoginOrNotOpen } from '../account/loggedIn';

const post = <T>(address: string, body: object) => Fetch<T>(address, { method: 'POST', body: JSON.stringify(body) });

/** The settings of a place in the app that shows recommendations. */
export interface RecommendConfig {
  /** 1: it is switched on. */
  isOpen?: number;
  title?: string | null;
  /** How the entries were chosen; reports of clicks name it. */
  tacticsType?: number;
}

export interface RecommendCate {
  cateId: number;
  cateName?: string;
}

/** Recommended goods with their SKUs, of which the first is shown. */
export interface RecommendedGoods extends Partial<GoodsInfoVO & GoodsVO> {
  /** 0: goods that are delivered. */
  goodsType?: number;
  goodsInfoList?: Partial<GoodsInfoVO>[];
}

export interface Recommendation {
  recommendPositionConfigurationVO?: RecommendConfig | null;
  goodsList?: RecommendedGoods[] | null;
  goodsCateVOList?: RecommendCate[] | null;
}

export const getRecommendation = (body: object = {}) =>
  post<Recommendation>('/intelligent-recommendation/goods-list/get', body);
export const getUnLoginRecommendation = (body: object = {}) =>
  post<Recommendation>('/intelligent-recommendation/goods-list/get/unLogin', body);

const click = (body: object = {}) => post('/intelligent-recommendation/goods/click', body);

export { click as clickCates, click as clickGoods };

/** The SKU's detail with all that belongs to its goods. */
export const querySpu = (skuId: string) =>
  Fetch<SkuDetail>(isLoginOrNotOpen() ? path`/goods/new/sku/${skuId}` : path`/goods/unLogin/new/sku/${skuId}`);

export const isFlashSale = (goodsId: string) =>
  Fetch<FlashSaleInProgressResponse>(path`/flashsalebase/${goodsId}/isInProgress`);

export const findStoreBySkuId = (skuId: string) =>
  post(isLoginOrNotOpen() ? '/store/storeInfoBySkuId' : '/store/unLogin/storeInfoBySkuId', { skuId });
