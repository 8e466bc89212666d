import type { Id, PageRequest, PageResult } from './common';
import { list, record, value } from './request';
import type { StoreVO } from './stores';

/** One activity or special price of a SKU. */
export interface MarketingPluginLabelVO {
  /** The server's code of the activity. */
  marketingType?: number;
  marketingId?: Id;
  /** Yuan; 0 is a price. */
  pluginPrice?: number;
  marketingDesc?: string;
  startTime?: string;
  endTime?: string;
}

/** A SKU: what is put into the cart. */
export interface GoodsInfoVO {
  goodsInfoId: string;
  goodsId?: string;
  goodsInfoName?: string;
  goodsInfoImg?: string;
  goodsSubtitle?: string;
  specText?: string;
  mockSpecDetailIds?: number[];
  /** Yuan, like all prices. */
  marketPrice?: number | null;
  salePrice?: number | null;
  linePrice?: number | null;
  /** 1: prices by count. */
  priceType?: number;
  intervalPriceIds?: number[];
  intervalMinPrice?: number | null;
  intervalMaxPrice?: number | null;
  stock?: number;
  flashStock?: number;
  /** The smallest and the largest count of an order. */
  count?: number | null;
  maxCount?: number | null;
  startSaleNum?: number | null;
  buyPoint?: number;
  companyType?: number;
  pluginType?: number;
  followFlag?: boolean;
  marketingPluginLabels?: MarketingPluginLabelVO[];
}

/** Goods: one or more SKUs under one name. */
export interface GoodsVO {
  goodsId: string;
  goodsName?: string;
  goodsImg?: string;
  goodsUnit?: string;
  cateId?: Id;
  brandId?: Id | null;
  /** 0: wholesale. */
  saleType?: number;
  priceType?: number;
  allowPriceSet?: number | string;
  linePrice?: number | null;
}

export interface GoodsSpecVO {
  specId: Id;
  specName?: string;
}
export interface GoodsSpecDetailVO {
  specId: Id;
  specDetailId: Id;
  detailName?: string;
}
export interface GoodsInfoSpecDetailRelVO {
  goodsInfoId: string;
  specDetailId: Id;
}
export interface GoodsIntervalPriceVO {
  intervalPriceId?: number;
  price?: number;
  /** The least count that the price is for. */
  count?: number;
  /** 0: for all SKUs of the goods. */
  type?: number;
}

/** The specs of goods, and which SKU is which choice. */
export interface SpuSpec {
  goodsSpecList?: GoodsSpecVO[];
  goodsSpecDetailList?: GoodsSpecDetailVO[];
  goodsInfoSpecDetailRelList?: GoodsInfoSpecDetailRelVO[];
}

/** A SKU with all that belongs to its goods. */
export interface SkuDetail {
  goodsInfo?: GoodsInfoVO;
  goods?: GoodsVO;
  goodsInfos?: GoodsInfoVO[];
  goodsSpecs?: GoodsSpecVO[];
  goodsSpecDetails?: GoodsSpecDetailVO[];
  goodsIntervalPrices?: GoodsIntervalPriceVO[];
  images?: { artworkUrl?: string }[];
}

/** A property of goods, by which they can be found. */
export interface GoodsPropVO {
  propId: Id;
  propName?: string;
  sort?: number;
  goodsPropDetails?: readonly { detailId: Id; detailName?: string }[];
  /** The names of the same values by their ids; some answers hold only these. */
  detailMap?: { [detailId: string]: string };
}
export interface GoodsPropDetailRelVO {
  propId?: Id;
  detailId?: Id;
}

/** The seller's description of goods. */
export interface GoodsDescription {
  /** Rich text. */
  goodsDetail?: string;
  goodsPropDetailRels?: GoodsPropDetailRelVO[];
}

/** What a store shows around the descriptions of its goods. */
export interface GoodsTemplateResponse {
  goodsTemplateVO?: { position?: number | string; topContent?: string; downContent?: string } | null;
}

export interface DistributorGoodsRequest extends PageRequest {
  /** 0: the newest first. */
  sortFlag?: number;
}
export interface GoodsInfoPageResponse {
  goodsInfoPage?: PageResult<GoodsInfoVO>;
}

export const goodsRequests = {
  'POST /goods/new/sku/byAddress/:skuId': record<SkuDetail, object>('reads'),
  'GET /goods/props/:cateId': list<GoodsPropVO>(),
  'GET /goods/goodsFollowNum': value<number>(),
  'POST /goods/goodsFollows': value<unknown, PageRequest>('reads'),
  'GET /customer/goodsfootmark/browseNum': value<number>(),
  'DELETE /customer/goodsfootmark/:footmarkId': value(),
  'GET /goods/new/sku/:skuId': record<SkuDetail>(),
  'GET /goods/unLogin/new/sku/:skuId': record<SkuDetail>(),
  'POST /goods/spuSpecInfo/:goodsId': record<SpuSpec, { flashStockFlag?: boolean }>('reads'),
  'GET /goods/unLogin/spuSpecInfo/:goodsId': record<SpuSpec>(),
  'GET /o2o/goods/unLogin/spuSpecInfo/:goodsId/:storeId': record<SpuSpec>(),
  'POST /store/storeInfoBySkuId': record<StoreVO, { skuId: Id }>('reads'),
  'POST /store/unLogin/storeInfoBySkuId': record<StoreVO, { skuId: Id }>('reads'),
  'GET /goods/props/all/:cateId': list<GoodsPropVO>(),
  'GET /goods/shop-info/:distributorId': value(),
  'POST /goods/shop/add-distributor-sku-list': record<GoodsInfoPageResponse, DistributorGoodsRequest>('reads'),
  'GET /goods/goodsDetailProper/:skuId/MOBILE': value<GoodsDescription | GoodsDescription[]>(),
  'GET /goodstemplate/goods/:goodsId': record<GoodsTemplateResponse>(),
  'GET /config/getSkuQrCode/:skuId': value<string>(),
  'POST /tovel/skusForTovel': value<unknown, object>('reads'),
};
