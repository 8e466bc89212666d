import { apiControllers } from '../../../api';
import { session } from '../../../core/session';

/** Finds out whether the customer resells goods, and whether the mall lets anybody do so. */
export async function readDistribution(): Promise<void> {
  const { token } = session;
  if (!token) return;
  const { queryDistributorInfoByCustomerId, getSettingAndInvitor } = apiControllers.distributionController;
  const [info, settings] = await Promise.all([
    queryDistributorInfoByCustomerId().catch(() => undefined),
    getSettingAndInvitor().catch(() => undefined),
  ]);
  // Somebody else may have logged in meanwhile.
  if (session.token !== token) return;
  session.isDistributor = info?.distributionCustomerVO?.distributorFlag === 1 ? '1' : '';
  session.openFlag = settings?.distributionSettingSimVO?.openFlag ?? 0;
}
