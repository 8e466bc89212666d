import type { MicroServicePage, PageResult } from './common';
import { record, value } from './request';

/** A store. The numbers of its states are the server's. */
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
  /** 0: the platform's own. */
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
}
export type PageStoreVO = PageResult<StoreVO>;

/** A store that the buyer follows. */
export interface StoreCustomerFollowVO extends StoreVO {
  /** The line of its customer service, with words behind the number. */
  supplierContactPhone?: string;
  /** Marks out of 5. */
  storeEvaluateSumVO?: { sumGoodsScore?: number; sumServerScore?: number; sumLogisticsScoreScore?: number };
  isFollowed?: boolean;
  skuIds?: string[];
  /** 0: open. */
  storeResponseState?: number;
}

export const storesRequests = {
  'POST /fileAuthorPath': value<unknown, object>('reads'),
  'POST /store/storeInfo': value<unknown, object>('reads'),
  'POST /store/unLogin/storeInfo': value<unknown, object>('reads'),
  'GET /store/homeInfo/:storeId': value(),
  'GET /store/homeInfoFront/:storeId': value(),
  'GET /store/storeCoupons/:storeId/:customerId': value(),
  'POST /store/storeDocument': value<unknown, object>('reads'),
  'POST /store/storeVip': value<unknown, object>('reads'),
  'POST /store/storeVipFront': value<unknown, object>('reads'),
  'POST /stores': record<PageStoreVO, object>('reads'),
  'POST /storeCate': value<unknown, object>('reads'),
  'POST /store/storeFollows': record<MicroServicePage<StoreCustomerFollowVO>, object>('reads'),
  'POST /store/isStoreFollow': value<unknown, object>('reads'),
  'POST /store/storeFollow': value<unknown, object>(),
  'DELETE /store/storeFollow': value<unknown, object>(),
  'GET /store/storeFollowNum': value<number>(),
  'GET /store/customer/level/:storeId': value(),
  'GET /store/level/list/:storeId': value(),
};
