import { msg } from '~/core/msg';
import { session } from '~/core/session';
import { isDistributor } from '../account/loggedIn';

/** The reward centre's route: a tab where the bar has it, otherwise a screen of its own. */
const rewardCentre = () =>
  session.routerList?.includes('distribution') ? ('RewardCenter' as const) : ('RewardCenterWithoutBottom' as const);

/** Where a customer sees what sharing brings him: distributors have a centre of their own. */
export const openCentre = (): void =>
  msg.emit('router: goToNext', { routeName: isDistributor() ? 'DistributionCenter' : rewardCentre() });
