import { msg } from '~/core/msg';
import { session } from '~/core/session';

/** The route of the user centre: a tab if the tab bar has it, otherwise a screen of its own. */
export const userCentre = () =>
  session.routerList?.includes('UserCenter') ? ('UserCenter' as const) : ('UserCenterWithoutBottom' as const);

export const openUserCentre = (): void => msg.emit('router: goToNext', { routeName: userCentre() });

/** Leaves a screen that has nothing to show, so that the user can't come back to it. */
export function leaveForUserCentre(): void {
  if (userCentre() === 'UserCenter') openUserCentre();
  else msg.emit('router: replace', { routeName: 'UserCenterWithoutBottom' });
}
