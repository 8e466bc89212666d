import type { Id, PageResult } from './common';
import type { GoodsInfoVO, GoodsPropVO, GoodsVO } from './goods';
import { extra, list, record, value } from './request';

/** A promotion of a SKU. */
export interface MarketingLabelVO {
  marketingId?: Id;
  marketingType?: number;
  marketingDesc?: string;
}

/** A coupon that can be taken for a SKU. */
export interface CouponLabelVO {
  couponActivityId?: string;
  couponInfoId?: string;
  couponDesc?: string;
}

/** A SKU's group purchase. */
export interface GrouponLabelVO {
  grouponActivityId?: string;
  marketingDesc?: string;
}

/** A label that the operator sets on goods. */
export interface GoodsLabelVO {
  labelName?: string;
  labelVisible?: boolean;
  labelSort?: number;
  delFlag?: boolean | number;
}

/** A label by which goods can be filtered. */
export interface OfferedLabelVO extends GoodsLabelVO {
  goodsLabelId: Id;
}

/** A SKU, as the server sends it in lists of goods. */
export interface ListedSku extends GoodsInfoVO {
  marketingLabels?: readonly MarketingLabelVO[];
  couponLabels?: readonly CouponLabelVO[];
  grouponLabel?: GrouponLabelVO;
  goodsLabelList?: readonly GoodsLabelVO[];
  /** The SKU's spec, in lists of a welfare-point card's goods. */
  goodsInfoGg?: string;
  goodsSalesNum?: number;
  goodsEvaluateNum?: number;
  goodsFavorableCommentNum?: number;
  /** Pieces in the customer's cart. */
  buyCount?: number;
  /** 1 and 2: goods without delivery. */
  goodsType?: number;
  /** 1: sold with periodic deliveries, and not through the cart. */
  isBuyCycle?: number | boolean;
  /** 0: shown, but not sold. */
  vendibility?: number;
  storeId?: Id;
  storeName?: string;
  companyInfoId?: Id;
  /** Goods of the outside source's own shops. */
  isSamClub?: boolean;
  isSelf?: boolean;
  /** Delivered by JD's own carrier. */
  isJDLogistics?: boolean;
  /** The kind of store that sells the goods, as a text of the server. */
  companyTypeDesc?: string;
}

/** Goods with the SKU that represents them, as the server sends them in lists. */
export interface ListedSpu extends GoodsVO {
  goodsInfo?: ListedSku;
}

export interface GoodsBrandVO {
  brandId: Id;
  brandName?: string;
  nickName?: string;
  /** The address of its picture. */
  logo?: string;
}
export interface GoodsCateVO {
  cateId: Id;
  cateName?: string;
}

/** The filter options for the goods that were found. */
export interface FilterOptions {
  brandMap?: { [initial: string]: GoodsBrandVO[] };
  brands?: GoodsBrandVO[];
  cateList?: GoodsCateVO[];
  goodsLabelVOList?: OfferedLabelVO[];
  goodsPropertyVOS?: GoodsPropVO[];
}
/** A page of goods. The list that requests it passes it on together with the filter options. */
export interface GoodsFound<Row> extends FilterOptions {
  goodsInfoPage?: PageResult<Row>;
}

/** The mall's settings for showing lists of goods. */
export interface GoodsDisplayConfigGetResponse {
  /** 0: every row is a SKU; otherwise goods. */
  goodsShowType?: number;
  /** 0: small pictures. */
  imageShowType?: number;
  goodsPropertyVOS?: GoodsPropVO[];
}

export const discoveryRequests = {
  'POST /goods/skuList': record<GoodsFound<ListedSku>, object>('reads'),
  'POST /goods/spuList': record<GoodsFound<ListedSpu>, object>('reads'),
  'POST /goods/unLogin/skuList': record<GoodsFound<ListedSku>, object>('reads'),
  'POST /goods/unLogin/spuList': record<GoodsFound<ListedSpu>, object>('reads'),
  'POST /goods/selectOptions': record<FilterOptions, object>('reads'),
  'POST /goods/unLogin/selectOptions': record<FilterOptions, object>('reads'),
  /** The whole tree of categories, as JSON text. */
  'GET /goods/allGoodsCates': value<string>(),
  'GET /goods/parentGoodsCates/:id': list<GoodsCateVO>(),
  /** Brands by their initials; some keys name groups of another kind. An empty text finds every brand. */
  'GET /goods/brandCenter?likeBrandName': record<{ [initial: string]: GoodsBrandVO[] }>(),
  'GET /goods/goodsBrand/:brandId': extra(record<GoodsBrandVO>()),
  'GET /config/goodsDisplayDefault': extra(record<GoodsDisplayConfigGetResponse>()),
  /** Whether lists can leave out goods that are sold out. */
  'GET /goods/out-of-stock/flag': extra(record<{ outOfStockShow?: boolean }>()),
};
