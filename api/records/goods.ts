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
  /** The ids of several coupons are joined by commas. */
  marketingId?: Id;
  /** The unit of a promotion's threshold: 0 yuan, 1 pieces. */
  subType?: number;
  /** In yuan. 0 is a valid price. */
  pluginPrice?: number;
  marketingDesc?: string;
  startTime?: string;
  endTime?: string;
  /** Persons in a group. */
  grouponNum?: number;
  /** For the price for new buyers: its coupons can still be taken. */
  canfetchFlag?: boolean;
}

/** `saleType`: wholesale goods are chosen SKU by SKU in one sheet, retail goods one SKU at a time. */
export const SaleType = { WHOLESALE: 0, RETAIL: 1 } as const;
/** `companyType`: the platform's own goods and stores are self-operated, all others belong to merchants. */
export const CompanyType = { SELF_OPERATED: 0 } as const;
/** `thirdPlatformType`: the outside source that supplies goods. The mall's own goods have none. */
export const ThirdPlatformType = { OTHER: 0, JD: 1, HUAWEI: 3 } as const;

/** `goodsStatus`: the goods are out of stock. */
export const OUT_OF_STOCK = 1;
/** `pluginType`: the goods are sent from abroad. */
export const FROM_ABROAD = 1;

/** A SKU: the unit that is put into the cart. */
export interface GoodsInfoVO {
  goodsInfoId: string;
  goodsId?: string;
  storeId?: Id;
  /** 0 on sale, 1 out of stock, 2 no longer sold, 3 not sold to this buyer, 4 not available at his address. */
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
  /** The price for paid members, and the picture beside it, if no label tells them. */
  payMemberPrice?: number | null;
  payMemberLabel?: string;
  /** 1: the price depends on the count. */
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
  /** 2: distributors earn a commission on it. */
  distributionGoodsAudit?: number;
  /** A distributor's commission for one piece, in yuan. */
  distributionCommission?: number;
  marketingPluginLabels?: MarketingPluginLabelVO[];
}

/** A SKU, as the server sends it for its own page and for choosers. */
export interface DetailedSku extends GoodsInfoVO, RestrictedSale {
  /** The seller's number for the SKU. */
  goodsInfoNo?: string;
  /** 0: taken off the shelves. */
  addedFlag?: number;
  /** 0: shown, but not sold. */
  vendibility?: number;
  /** 0 on sale, 1 out of stock, 2 no longer sold, 3 not sold to this buyer, 4 not available at the address. */
  goodsStatus?: number;
  /** 1: periodic deliveries are possible. */
  isBuyCycle?: number;
  /** Of an outside source: 1 JD, 3 Huawei, 0 another one. */
  thirdPlatformType?: number | null;
  thirdPlatformSkuId?: string | null;
  isSamClub?: boolean;
  isSelf?: boolean;
  isJDLogistics?: boolean;
  /** The goods can't be delivered to the address. */
  restrictedAddressFlag?: boolean;
  /** The price of one piece in a group purchase, in yuan. */
  grouponPrice?: number | null;
  grouponLabel?: GrouponLabelVO;
  /** Goods that are paid by the hour `planSendTime` are sent `planSendDay` days later. */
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
  /** 1 and 2: goods without delivery. */
  goodsType?: number;
  /** How they may be bought: "0" through the cart, "1" at once, "0,1" both. */
  goodsBuyTypes?: string;
  /** There is no specification to choose. */
  singleSpecFlag?: boolean;
  goodsLabelList?: readonly GoodsLabelVO[];
  companyInfoId?: Id;
  cateId?: Id;
  brandId?: Id | null;
  /** 0: wholesale. */
  saleType?: number;
  /** The seller's description as rich text, if the answer includes it. */
  goodsDetail?: string;
  priceType?: number;
  allowPriceSet?: number;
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
  /** The lowest count for this price. */
  count?: number;
  /** 0: for all SKUs of the goods. */
  type?: number;
}

/** The specifications of goods, and the SKU of each choice. */
export interface SpuSpec {
  goodsSpecList?: GoodsSpecVO[];
  goodsSpecDetailList?: GoodsSpecDetailVO[];
  goodsInfoSpecDetailRelList?: GoodsInfoSpecDetailRelVO[];
}

/** A SKU, with all data of its goods. */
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
  /** Texts of the store that are shown beside the description, with their titles. */
  storeGoodsTabs?: { tabId: Id; tabName?: string }[];
  goodsTabRelas?: { tabId: Id; tabDetail?: string }[];
}

/** A property by which goods can be filtered. */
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

/** Texts that a store shows above and below the descriptions of its goods. */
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
  /** The address of a QR code that leads to the SKU and names the user who has shared it. */
  'POST /goods/getSkuQrCode': extra(value<string, { skuId: string; shareUserId?: string }>('reads')),
  'POST /tovel/skusForTovel': value<unknown, object>('reads'),
};
