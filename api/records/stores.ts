import type { PageResult } from './common';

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
  isFollowed?: boolean;
  skuIds?: string[];
  storeResponseState?: number;
}
