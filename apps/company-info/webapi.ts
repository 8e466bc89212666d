import { Fetch } from '../../core/request/fetch';
import type { EnterpriseInfo } from '../../tykit/biz/account/records';

/** What an enterprise tells about itself, here with its size. */
export type CompanyRecord = Pick<EnterpriseInfo, keyof EnterpriseInfo> & { businessEmployeeNum?: number };

export const companyInfoWebapi = {
  fetchIepInfo: () => Fetch<{ enterpriseInfoVO?: CompanyRecord } | null>('/enterpriseInfo'),
  updateIepInfo: (record: CompanyRecord) => Fetch('/enterpriseInfo', { method: 'PUT', body: JSON.stringify(record) }),
};
