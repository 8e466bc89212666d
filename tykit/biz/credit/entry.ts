import type { CreditAccountDetailResponse } from '~/api/records/credit';

type Account = Pick<CreditAccountDetailResponse, 'enabled' | 'changeRecordId'>;

/** The credit centre for an account that is in use or whose limit is being changed, otherwise the application. */
export const creditScreen = ({ enabled, changeRecordId }: Account): 'CreditCenter' | 'CreditApply' =>
  enabled === 1 || (enabled === 0 && changeRecordId) ? 'CreditCenter' : 'CreditApply';
