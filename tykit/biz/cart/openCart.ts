import { msg } from '~/core/msg';
import { session } from '~/core/session';

/** The cart is a tab if the server lists it among the tabs, otherwise a screen of its own. */
export const cartRoute = () =>
  session.routerList?.includes('cart') ? ('PurchaseOrder' as const) : ('PurchaseOrderWithoutBottom' as const);

export const openCart = (): void => msg.emit('router: goToNext', { routeName: cartRoute() });
