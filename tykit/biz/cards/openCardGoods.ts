import type { FudianActivityCustomerVO } from '~/api/records/checkout';
import { msg } from '~/core/msg';

/** Shows what a welfare-point card buys, category by category. */
export const openCardGoods = ({
  activityCustomerId = '',
  activityId = '',
  ruleId = '',
}: Partial<FudianActivityCustomerVO>) =>
  msg.emit('router: goToNext', { routeName: 'GoodsListCate', activityCustomerId, activityId, ruleId });
