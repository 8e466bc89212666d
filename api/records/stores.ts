import type { RegisterCoupons } from '~/core/events/login';
import type { Id, MicroServicePage, PageResult } from './common';
import { extra, list, record, value } from './request';

/** Shown for stores that buyers have not rated yet. */
export const BEST_SCORE = 5;

/** A store. Its states are the server's codes. */
export interface StoreVO {
  storeId: number;
  storeName?: string;
  storeLogo?: string;
  storeSign?: string;
  storeState?: number;
  storeClosedReason?: string;
  auditState?: number;
  auditReason?: string;
  applyEnterTime?: string;
  contractStartDate?: string;
  contractEndDate?: string;
  /** 0: a store of the platform itself. */
  companyType?: number;
  companyInfo?: object | null;
  supplierName?: string;
  contactPerson?: string;
  contactMobile?: string;
  contactEmail?: string;
  provinceId?: number;
  cityId?: number;
  areaId?: number;
  addressDetail?: string;
  accountDay?: string;
  freightTemplateType?: number;
  smallProgramCode?: string;
  goodsIds?: string[];
  delFlag?: number;
  /** 0: open. */
  storeResponseState?: number;
  /** The buyer follows it. */
  isFollowed?: boolean;
  /** How many follow it, and how many goods it sells. */
  followSum?: number;
  goodsSum?: number;
  /** The company for which the store's page views are counted. */
  companyInfoId?: number;
  /** Ratings out of 5. */
  storeEvaluateSumVO?: {
    sumCompositeScore?: number;
    sumGoodsScore?: number;
    sumServerScore?: number;
    sumLogisticsScoreScore?: number;
  };
}
export type PageStoreVO = PageResult<StoreVO>;

/** A store that the buyer follows. */
export interface StoreCustomerFollowVO extends StoreVO {
  /** The telephone number of its customer service, followed by other words. */
  supplierContactPhone?: string;
  skuIds?: string[];
}

/** One of the categories in which a store has put its goods. */
export interface StoreCateVO {
  storeCateId: Id;
  /** The number 0: a category of the upper level. */
  cateParentId?: Id;
  cateName?: string;
}

/** The coupons that a store gives to a customer who enters it. */
export type EntryCoupons = Pick<RegisterCoupons, 'title' | 'desc'> &
  Partial<Pick<RegisterCoupons, 'couponList' | 'isMainModel'>>;

export interface StoreLevelVO {
  customerLevelName?: string;
  /** A fraction of the full price: 0.85 for 15 % off. */
  customerLevelDiscount?: number;
}
export interface StoreMembership {
  /** Absent if the customer is no member. */
  level?: StoreLevelVO;
  levelList?: StoreLevelVO[];
  store?: StoreVO;
}

/** The mall's records about a store. Its papers are given by their addresses. */
export interface StoreDocument extends StoreVO {
  companyName?: string;
  businessLicence?: string;
  catePicList?: string[];
  brandPicList?: string[];
}

export interface OfStore {
  storeId: Id;
}

export const storesRequests = {
  /** An address that shows a paper from private storage for a while. */
  'POST /fileAuthorPath': value<string, { path: string }>('reads'),
  'POST /store/storeInfo': record<StoreVO, OfStore>('reads'),
  'POST /store/unLogin/storeInfo': record<StoreVO, OfStore>('reads'),
  'GET /store/homeInfo/:storeId': record<StoreVO>(),
  'GET /store/homeInfoFront/:storeId': record<StoreVO>(),
  /** Gives the coupons to the customer. */
  'GET /store/storeCoupons/:storeId/:customerId': extra(record<EntryCoupons>('changes')),
  'POST /store/storeDocument': record<StoreDocument, OfStore>('reads'),
  'POST /store/storeVip': record<StoreMembership, OfStore>('reads'),
  'POST /store/storeVipFront': record<StoreMembership, OfStore>('reads'),
  'POST /stores': record<PageStoreVO, object>('reads'),
  'POST /storeCate': list<StoreCateVO, OfStore>('reads'),
  'POST /store/storeFollows': record<MicroServicePage<StoreCustomerFollowVO>, object>('reads'),
  'POST /store/isStoreFollow': value<boolean, OfStore>('reads'),
  'POST /store/storeFollow': value<unknown, OfStore>(),
  'DELETE /store/storeFollow': value<unknown, { storeIds: Id[] }>(),
  'GET /store/storeFollowNum': value<number>(),
  'GET /store/customer/level/:storeId': value<StoreLevelVO>(),
  'GET /store/level/list/:storeId': list<StoreLevelVO>(),
};
