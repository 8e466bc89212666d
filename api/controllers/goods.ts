import { ask, contextOf } from '../ask';
import { front } from '../guest';
import type { Id } from '../records/common';
import type { DistributorGoodsRequest } from '../records/distribution';
import type { GoodsDescription } from '../records/goods';

/** The server sends the description either alone or in a list. */
async function descriptionOf(skuId: Id): Promise<GoodsDescription | undefined> {
  const context = await contextOf(ask('GET /goods/goodsDetailProper/:skuId/MOBILE', { skuId }));
  return Array.isArray(context) ? context[0] : context;
}

/** Goods, with their descriptions and categories. */
export const goods = {
  goodsInfoBaseController: {
    newDetail: (skuId: Id) => contextOf(ask('GET /goods/new/sku/:skuId', { skuId })),
    unloginNewDetail: (skuId: Id) => contextOf(ask('GET /goods/unLogin/new/sku/:skuId', { skuId })),
    spuSpec: (goodsId: Id) => contextOf(ask('POST /goods/spuSpecInfo/:goodsId', { goodsId })),
    spuUnLoginSpec: (goodsId: Id) => contextOf(ask('GET /goods/unLogin/spuSpecInfo/:goodsId', { goodsId })),
    o2oSpuSpec: (goodsId: Id, storeId: Id) =>
      contextOf(ask('GET /o2o/goods/unLogin/spuSpecInfo/:goodsId/:storeId', { goodsId, storeId })),
    findStoreInfoBySkuId: (skuId: Id) => ask('POST /store/storeInfoBySkuId', { body: { skuId } }),
    findUnloginStoreInfoBySkuId: (skuId: Id) => ask('POST /store/unLogin/storeInfoBySkuId', { body: { skuId } }),
    propsList: (cateId: Id) => contextOf(ask('GET /goods/props/all/:cateId', { cateId })),
    getShopInfo: (distributorId: Id) => contextOf(ask('GET /goods/shop-info/:distributorId', { distributorId })),
    addDistributorGoods: (request?: DistributorGoodsRequest) =>
      contextOf(ask('POST /goods/shop/add-distributor-sku-list', { body: request })),
  },
  goodsBaseController: {
    goodsDetailProper: descriptionOf,
    queryGoodsTemplate: (goodsId: Id) => contextOf(ask('GET /goodstemplate/goods/:goodsId', { goodsId })),
    fetchCouponInfos: (skuId: Id) => ask(`GET /coupon-info${front()}/goods-detail/:skuId`, { skuId }),
    fetchCouponInfosBySkuList: (skuIds: string[]) => ask(`POST /coupon-info${front()}/goods-list`, { body: skuIds }),
    receiveCoupon: (couponInfoId: Id, couponActivityId: Id) =>
      ask('POST /coupon-code/fetch-coupon', { body: { couponInfoId, couponActivityId } }),
    grouponDetailByGrouponNo: (grouponNo: Id) => contextOf(ask('GET /goods/groupon/detail/:grouponNo', { grouponNo })),
  },
  goodsCateController: {
    list: (id: Id) => contextOf(ask('GET /goods/parentGoodsCates/:id', { id })),
    listFromCache: () => contextOf(ask('GET /goods/allGoodsCates')),
  },
  goodsBrandBaseController: {
    getListByBrandId: (brandId: Id) => contextOf(ask('GET /goods/goodsBrand/:brandId', { brandId })),
  },
  goodsDisplayConfigController: {
    getSkuQrCode: (skuId: Id) => contextOf(ask('GET /config/getSkuQrCode/:skuId', { skuId })),
    listConfigs: () => contextOf(ask('GET /config/goodsDisplayDefault')),
  },
  tovelSkuController: {
    skuList: (request?: object) => contextOf(ask('POST /tovel/skusForTovel', { body: request })),
  },
};
