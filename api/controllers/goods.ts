import type { ApiResponse } from '../../core/request/answer';
import { path, segment } from '../../core/request/path';
import { front } from '../guest';
import { context, copy, get, post, whole } from '../operation';
import type { Id } from '../records/common';
import type { GoodsCouponsResponse } from '../records/coupons';
import type {
  DistributorGoodsRequest,
  GoodsBrandByIdResponse,
  GoodsDescription,
  GoodsInfoPageResponse,
  GoodsPropVO,
  GoodsTemplateResponse,
  SkuDetail,
  SpuSpec,
} from '../records/goods';
import type { GrouponDetail } from '../records/promotions';
import type { StoreVO } from '../records/stores';
import { unconfirmed } from '../unconfirmed';

const firstOf = <T>({ context }: ApiResponse<T | T[]>) => (Array.isArray(context) ? context[0] : context);

/** Goods and what they are described by. */
export const goods = {
  goodsInfoBaseController: {
    newDetail: get((skuId: Id) => path`/goods/new/sku/${skuId}`, context<SkuDetail>),
    unloginNewDetail: get((skuId: Id) => path`/goods/unLogin/new/sku/${skuId}`, context<SkuDetail>),
    spuSpec: post((goodsId: Id) => path`/goods/spuSpecInfo/${goodsId}`, {}, context<SpuSpec>),
    spuUnLoginSpec: get((goodsId: Id) => path`/goods/unLogin/spuSpecInfo/${goodsId}`, context<SpuSpec>),
    o2oSpuSpec: get(
      (goodsId: Id, storeId: Id) => path`/o2o/goods/unLogin/spuSpecInfo/${goodsId}/${storeId}`,
      context<SpuSpec>,
    ),
    findStoreInfoBySkuId: post('/store/storeInfoBySkuId', (skuId: Id) => ({ skuId }), whole<StoreVO>),
    findUnloginStoreInfoBySkuId: post('/store/unLogin/storeInfoBySkuId', (skuId: Id) => ({ skuId }), whole<StoreVO>),
    propsList: get((cateId: Id) => path`/goods/props/all/${cateId}`, context<GoodsPropVO[]>),
    getShopInfo: get((distributorId: Id) => path`/goods/shop-info/${distributorId}`, context<unknown>),
    addDistributorGoods: post(
      '/goods/shop/add-distributor-sku-list',
      copy<DistributorGoodsRequest>,
      context<GoodsInfoPageResponse>,
    ),
  },
  goodsBaseController: {
    goodsDetailProper: get((skuId: Id) => path`/goods/goodsDetailProper/${skuId}/MOBILE`, firstOf<GoodsDescription>),
    queryGoodsTemplate: get((goodsId: Id) => path`/goodstemplate/goods/${goodsId}`, context<GoodsTemplateResponse>),
    fetchCouponInfos: get(
      (skuId: Id) => `/coupon-info${front()}/goods-detail/${segment(skuId)}`,
      whole<GoodsCouponsResponse>,
    ),
    fetchCouponInfosBySkuList: post(
      () => `/coupon-info${front()}/goods-list`,
      (skuIds: string[]) => skuIds,
      whole<GoodsCouponsResponse>,
    ),
    receiveCoupon: post(
      '/coupon-code/fetch-coupon',
      (couponInfoId: Id, couponActivityId: Id) => ({ couponInfoId, couponActivityId }),
      whole<unknown>,
    ),
    grouponDetailByGrouponNo: get(unconfirmed.grouponDetailByGrouponNo, context<GrouponDetail>),
  },
  goodsCateController: {
    list: get((id: Id) => path`/goods/parentGoodsCates/${id}`, context<unknown>),
    listFromCache: get('/goods/allGoodsCates', context<unknown>),
  },
  goodsBrandBaseController: {
    getListByBrandId: get((brandId: Id) => path`/goods/goodsBrand/${brandId}`, context<GoodsBrandByIdResponse>),
  },
  goodsDisplayConfigController: {
    getSkuQrCode: get((skuId: Id) => path`/config/getSkuQrCode/${skuId}`, context<string>),
    listConfigs: get('/config/goodsDisplayDefault', context<unknown>),
  },
  tovelSkuController: {
    skuList: post('/tovel/skusForTovel', copy<object>, context<unknown>),
  },
};
