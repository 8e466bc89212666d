import { msg } from '~/core/msg';
import { session } from '~/core/session';
import { hasDistributorCentre } from '../account/loggedIn';
import { readDistribution } from '../account/roles';

/** The reward centre's route: a tab where the bar has it, otherwise a screen of its own. */
const rewardCentre = () =>
  session.routerList?.includes('distribution') ? ('RewardCenter' as const) : ('RewardCenterWithoutBottom' as const);

/**
 * Where a customer sees what sharing brings him: distributors have a centre of their own. A friend may just have made him
 * one.
 */
export async function openCentre(): Promise<void> {
  if (!hasDistributorCentre()) await readDistribution();
  msg.emit('router: goToNext', { routeName: hasDistributorCentre() ? 'DistributionCenter' : rewardCentre() });
}
