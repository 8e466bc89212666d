import { msg } from '~/core/msg';
import { session } from '~/core/session';
import { inTime } from '~/core/util/inTime';
import { hasDistributorCentre } from '../account/loggedIn';
import { readDistribution } from '../account/roles';

/** The reward centre's route: a tab where the bar has it, otherwise a screen of its own. */
const rewardCentre = () =>
  session.routerList?.includes('distribution') ? ('RewardCenter' as const) : ('RewardCenterWithoutBottom' as const);

/** The longest wait (ms) before the screen opens: after more time a tap seems to have been missed. */
const PATIENCE = 1_000;

/**
 * Opens the screen with a customer's earnings from sharing. Distributors have a centre of their own. The role is read
 * again first, because an invited friend may just have made him a distributor.
 */
export async function openCentre(): Promise<void> {
  if (!hasDistributorCentre()) await inTime(readDistribution(), PATIENCE);
  msg.emit('router: goToNext', { routeName: hasDistributorCentre() ? 'DistributionCenter' : rewardCentre() });
}
