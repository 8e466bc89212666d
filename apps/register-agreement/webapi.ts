import { Fetch } from '../../core/request/fetch';

export const registerAgreementWebapi = {
  getSiteInfo: () => Fetch<{ registerContent?: string }>('/system/baseConfig'),
};
