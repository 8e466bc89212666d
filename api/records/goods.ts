import type { Id, PageRequest, PageResult } from './common';
import type { RegionRequest } from './customers';
import type { CouponLabelVO, GoodsLabelVO, GrouponLabelVO, MarketingLabelVO } from './discovery';
import type { AppointmentSaleVO, BookingSaleVO } from './promotions';
import { extra, list, record, value } from './request';
import type { StoreCustomerFollowVO } from './stores';
import type { RestrictedSale } from './unconfirmed';

/** One activity or special price of a SKU. */
export interface MarketingPluginLabelVO {
  /** The server's code of the activity. */
  marketingType?: number;
  /** Of several coupons: their ids, joined by commas. */
  marketingId?: Id;
  /** What a promotion counts: 0 yuan, 1 pieces. */
  subType?: number;
  /** Yuan; 0 is a price. */
  pluginPrice?: number;
  marketingDesc?: string;
  startTime?: string;
  endTime?: string;
  /** Persons in a group. */
  grouponNum?: number;
  /** Of the price for new buyers: its coupons can still be taken. */
  canfetchFlag?: boolean;
}

/** `saleType`: wholesale goods are chosen SKU by SKU in one sheet, retail goods one SKU at a time. */
export const SaleType = { WHOLESALE: 0, RETAIL: 1 } as const;
/** `thirdPlatformType`: the outside source that supplies goods. The mall's own goods have none. */
export const ThirdPlatformType = { OTHER: 0, JD: 1, HUAWEI: 3 } as const;

/** A SKU: what is put into the cart. */
export interface GoodsInfoVO {
  goodsInfoId: string;
  goodsId?: string;
  storeId?: Id;
  /** 0 on sale, 1 out of stock, 2 gone, 3 not for this buyer, 4 not to be had at his address. */
  goodsStatus?: number;
  goodsUnit?: string;
  goodsInfoName?: string;
  goodsInfoImg?: string;
  goodsSubtitle?: string;
  specText?: string;
  mockSpecDetailIds?: number[];
  /** Yuan, like all prices. */
  marketPrice?: number | null;
  salePrice?: number | null;
  linePrice?: number | null;
  /** What a paid member pays, and the picture that stands for him, where no label tells it. */
  payMemberPrice?: number | null;
  payMemberLabel?: string;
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
  /** 2: distributors earn by it. */
  distributionGoodsAudit?: number;
  /** Yuan that a distributor earns by one piece. */
  distributionCommission?: number;
  marketingPluginLabels?: MarketingPluginLabelVO[];
}

/** A SKU as its own page and the choosers get it. */
export interface DetailedSku extends GoodsInfoVO, RestrictedSale {
  /** The seller's number of it. */
  goodsInfoNo?: string;
  /** 0: taken off the shelves. */
  addedFlag?: number;
  /** 0: shown, but not sold. */
  vendibility?: number;
  /** 0 on sale, 1 out of stock, 2 gone, 3 not for this buyer, 4 not to be had at the address. */
  goodsStatus?: number;
  /** 1: can be delivered again and again. */
  isBuyCycle?: number;
  /** Of an outside source: 1 JD, 3 Huawei, 0 another one. */
  thirdPlatformType?: number | null;
  thirdPlatformSkuId?: string | null;
  isSamClub?: boolean;
  isSelf?: boolean;
  isJDLogistics?: boolean;
  /** Nothing is sent to the address. */
  restrictedAddressFlag?: boolean;
  /** Yuan for one piece, in a group. */
  grouponPrice?: number | null;
  grouponLabel?: GrouponLabelVO;
  /** Goods that are paid by this hour are sent so many days later. */
  planSendDay?: number;
  planSendTime?: number;
  storeId?: Id;
  marketingLabels?: readonly MarketingLabelVO[];
  couponLabels?: readonly CouponLabelVO[];
  appointmentSaleVO?: AppointmentSaleVO | null;
  bookingSaleVO?: BookingSaleVO | null;
}

/** Goods: one or more SKUs under one name. */
export interface GoodsVO {
  goodsId: string;
  goodsName?: string;
  goodsSubtitle?: string;
  goodsImg?: string;
  /** The address of a film. */
  goodsVideo?: string;
  goodsUnit?: string;
  /** 1 and 2: nothing is delivered. */
  goodsType?: number;
  /** How they may be bought: "0" through the cart, "1" at once, "0,1" both. */
  goodsBuyTypes?: string;
  /** There is nothing to choose. */
  singleSpecFlag?: boolean;
  goodsLabelList?: readonly GoodsLabelVO[];
  companyInfoId?: Id;
  cateId?: Id;
  brandId?: Id | null;
  /** 0: wholesale. */
  saleType?: number;
  /** What the seller says of them, as rich text, where it comes along. */
  goodsDetail?: string;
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
  goodsInfoImg?: string;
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
  goodsInfo?: DetailedSku;
  goods?: GoodsVO;
  goodsInfos?: DetailedSku[];
  goodsSpecs?: GoodsSpecVO[];
  goodsSpecDetails?: GoodsSpecDetailVO[];
  goodsIntervalPrices?: GoodsIntervalPriceVO[];
  images?: { artworkUrl?: string }[];
  /** Set when distributors resell the goods. */
  distributionGoods?: object;
  /** Texts of the store that stand beside the description, with their titles. */
  storeGoodsTabs?: { tabId: Id; tabName?: string }[];
  goodsTabRelas?: { tabId: Id; tabDetail?: string }[];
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

export const goodsRequests = {
  'POST /goods/new/sku/byAddress/:skuId': record<SkuDetail, RegionRequest>('reads'),
  'GET /goods/goodsFollowNum': value<number>(),
  /** With a SKU: whether the buyer has marked it as a favourite. */
  'POST /goods/goodsFollows': record<{ goodsInfos?: PageResult<GoodsInfoVO> }, PageRequest & { goodsInfoId?: string }>(
    'reads',
  ),
  'GET /customer/goodsfootmark/browseNum': value<number>(),
  'GET /goods/new/sku/:skuId': record<SkuDetail>(),
  'GET /goods/unLogin/new/sku/:skuId': record<SkuDetail>(),
  'POST /goods/spuSpecInfo/:goodsId': record<SpuSpec, { flashStockFlag?: boolean }>('reads'),
  'GET /goods/unLogin/spuSpecInfo/:goodsId': record<SpuSpec>(),
  'GET /o2o/goods/unLogin/spuSpecInfo/:goodsId/:storeId': record<SpuSpec>(),
  'POST /store/storeInfoBySkuId': record<StoreCustomerFollowVO, { skuId: Id }>('reads'),
  'POST /store/unLogin/storeInfoBySkuId': record<StoreCustomerFollowVO, { skuId: Id }>('reads'),
  'GET /goods/props/all/:cateId': extra(list<GoodsPropVO>()),
  'GET /goods/shop-info/:distributorId': value(),
  'GET /goods/goodsDetailProper/:skuId/MOBILE': extra(value<GoodsDescription | GoodsDescription[]>()),
  'GET /goodstemplate/goods/:goodsId': extra(record<GoodsTemplateResponse>()),
  'GET /config/getSkuQrCode/:skuId': value<string>(),
  /** The address of a code that leads to the SKU and names who shared it. */
  'POST /goods/getSkuQrCode': extra(value<string, { skuId: string; shareUserId?: string }>('reads')),
  'POST /tovel/skusForTovel': value<unknown, object>('reads'),
};
