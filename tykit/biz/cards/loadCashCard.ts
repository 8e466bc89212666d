import { ask } from '~/api/ask';
import type { FudianActivityCustomerVO } from '~/api/records/checkout';
import type { Id } from '~/api/records/common';

interface Wanted {
  activityCustomerId?: Id;
  activityId?: Id;
}

/** Loads the present state of a welfare-point card; undefined if that fails. */
export async function loadCashCard(card: Wanted): Promise<FudianActivityCustomerVO | undefined> {
  const { activityCustomerId = '', activityId: activity = '' } = card;
  const { context } = await ask('POST /fudianactivitycustomer/fudian-card-goods', {
    body: { activity, activityCustomerId, keywords: '', pageNum: 0, pageSize: 0 },
  });
  return context?.fudianCardVO;
}
