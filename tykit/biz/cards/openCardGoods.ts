import type { FudianActivityCustomerVO } from '~/api/records/checkout';
import { msg } from '~/core/msg';

/** Shows the goods that a welfare-point card can buy, by category. */
export const openCardGoods = ({
  activityCustomerId = '',
  activityId = '',
  ruleId = '',
}: Partial<FudianActivityCustomerVO>) =>
  msg.emit('router: goToNext', { routeName: 'GoodsListCate', activityCustomerId, activityId, ruleId });
