import { msg } from '~/core/msg';
import { session } from '~/core/session';
import { inTime } from '~/core/util/inTime';
import { hasDistributorCentre } from '../account/loggedIn';
import { readDistribution } from '../account/roles';

/** The reward centre's route: a tab where the bar has it, otherwise a screen of its own. */
const rewardCentre = () =>
  session.routerList?.includes('distribution') ? ('RewardCenter' as const) : ('RewardCenterWithoutBottom' as const);

/** A tap that does nothing for longer seems to have been missed. */
const PATIENCE = 1_000;

/**
 * Where a customer sees what sharing brings him: distributors have a centre of their own. A friend may just have made him
 * one.
 */
export async function openCentre(): Promise<void> {
  if (!hasDistributorCentre()) await inTime(readDistribution(), PATIENCE);
  msg.emit('router: goToNext', { routeName: hasDistributorCentre() ? 'DistributionCenter' : rewardCentre() });
}
