import { Fetch } from '../../core/request/fetch';
import { path } from '../../core/request/path';
import type { LoginRecord } from '../../tykit/biz/account/records';

export const improveIepInfoWebapi = {
  /** Answers only the account itself. */
  getCustomerInfo: (customerId: string) => Fetch<LoginRecord>(path`/enterprise/customer/${customerId}`),
};
