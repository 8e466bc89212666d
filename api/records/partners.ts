import type { Id, PageRequest, PageResult } from './common';
import { record, value } from './request';

/** A card for buying cinema tickets from a partner. Organisations give such cards out in their activities. */
export interface MovieActivityCustomerVO {
  movieActivityId: Id;
  activityName?: string;
  organizationName?: string;
  /** In yuan: the whole amount, and its remaining, used and expired parts. */
  denomination?: number;
  waitAmount?: number;
  usedAmount?: number;
  expiredAmount?: number;
  activityTimeBegin?: string;
  activityTimeEnd?: string;
}
interface MovieCardPage {
  movieActivityCustomerVOPage?: PageResult<MovieActivityCustomerVO>;
  /** Cards in progress, used up and ended. */
  waitNum?: number;
  usedNum?: number;
  expiredNum?: number;
}
interface MovieCardPageRequest extends PageRequest {
  /** 1 in progress, 3 ended. */
  cardStatus: number;
  accessType: 0;
}

/** Another company's mini program, which runs inside the app. */
export interface FinclipVO {
  miniAppId: string;
  name?: string;
  logo?: string;
  desc?: string;
}

interface CakeShopVisit {
  userId: string;
  type?: number;
}

/** Most of these answer with an address that logs the buyer in on a partner's site. */
export const partnersRequests = {
  'POST /vop/component/logisticsMap': record<{ addressUrl?: string }, { orderId: string }>('reads'),
  'POST /dangaoss/jointEnterHomePage': value<string, CakeShopVisit>(),
  'POST /dangaoss/queryCustomerBeilingOrderListH5': value<string, CakeShopVisit>(),
  'GET /pinucLogin': value<string>('changes'),
  'GET /pinucDangaoLogin': value<string>('changes'),
  'GET /michelin/getMichelinActivityUrl': record<{ surl?: string }>('changes'),
  /** For one card, or for all that the buyer has there. */
  'POST /movieactivitycustomer/queryCustomerListH5': value<string, { movieActivityId?: Id }>(),
  'POST /movieactivitycustomer/queryCustomerConsumerListH5': value<string, { movieActivityId: Id }>(),
  'POST /movieactivitycustomer/page': record<MovieCardPage, MovieCardPageRequest>('reads'),
  'POST /third/login/third-aes-entry-customer-id': value<string>(),
  'POST /finclip/mini/list': record<{ finclipVOList?: FinclipVO[] }, { appStatus: 1; pageNo: 0; pageSize: number }>(
    'reads',
  ),
};
