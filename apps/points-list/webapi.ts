import { Fetch } from '../../core/request/fetch';

/** Points that are about to expire; `pointsExpireStatus` 1 says that there may be some. */
export interface ExpiringPoints {
  customerId?: string;
  pointsExpireStatus?: number;
  pointsExpireDate?: string;
  willExpirePoints?: number;
}

export const pointsListWebapi = {
  queryPointsInfo: () => Fetch<{ pointsAvailable?: number }>('/customer/customerCenter'),
  queryWillExpirePoints: () => Fetch<ExpiringPoints>('/customer/points/expire'),
  /** The points rules, as HTML. */
  pointsRemarkRules: () => Fetch<{ remark?: string }>('/pointsConfig/queryWithDb'),
};
