import { msg } from '~/core/msg';
import { session } from '~/core/session';

/** The user centre's route: a tab where the bar has it, otherwise a screen of its own. */
export const userCentre = () =>
  session.routerList?.includes('UserCenter') ? ('UserCenter' as const) : ('UserCenterWithoutBottom' as const);

export const openUserCentre = (): void => msg.emit('router: goToNext', { routeName: userCentre() });

/** From a screen that has nothing to show: nobody comes back to it. */
export function leaveForUserCentre(): void {
  if (userCentre() === 'UserCenter') openUserCentre();
  else msg.emit('router: replace', { routeName: 'UserCenterWithoutBottom' });
}
