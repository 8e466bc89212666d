import type { CreditAccountDetailResponse } from '~/api/records/credit';

type Account = Pick<CreditAccountDetailResponse, 'enabled' | 'changeRecordId'>;

/** A buyer whose credit account is in use, or is to get another limit, sees it; others may apply for one. */
export const creditScreen = ({ enabled, changeRecordId }: Account): 'CreditCenter' | 'CreditApply' =>
  enabled === 1 || (enabled === 0 && changeRecordId) ? 'CreditCenter' : 'CreditApply';
