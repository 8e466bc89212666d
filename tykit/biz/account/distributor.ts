import { ask, contextOf } from '../../../api/ask';
import { session } from '../../../core/session';

/** Finds out whether the customer resells goods, and whether the mall lets anybody do so. */
export async function readDistribution(): Promise<void> {
  const { token } = session;
  if (!token) return;
  const [info, settings] = await Promise.all([
    contextOf(ask('GET /distribute/distributor-info')),
    contextOf(ask('GET /distribute/setting-invitor')),
  ]);
  // Somebody else may have logged in meanwhile.
  if (session.token !== token) return;
  session.isDistributor = Number(info?.distributionCustomerVO?.distributorFlag) === 1 ? '1' : '';
  session.openFlag = Number(settings?.distributionSettingSimVO?.openFlag ?? 0);
}
