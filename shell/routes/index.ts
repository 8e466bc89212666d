import type { RouteName } from '~/core/events/router';
import type { ScreenLoader } from '../navigation/table';
import { cardsRoutes } from './cards';
import { cartRoutes } from './cart';
import { checkoutRoutes } from './checkout';
import { communityRoutes } from './community';
import { couponsRoutes } from './coupons';
import { creditRoutes } from './credit';
import { discoveryRoutes } from './discovery';
import { distributionRoutes } from './distribution';
import { gamesRoutes } from './games';
import { goodsRoutes } from './goods';
import { groupsRoutes } from './groups';
import { helpRoutes } from './help';
import { invoicesRoutes } from './invoices';
import { loginRoutes } from './login';
import { membershipRoutes } from './membership';
import { messagesRoutes } from './messages';
import { ordersRoutes } from './orders';
import { pagesRoutes } from './pages';
import { paymentRoutes } from './payment';
import { returnsRoutes } from './returns';
import { shellRoutes } from './shell';
import { storesRoutes } from './stores';
import { userRoutes } from './user';

/** Every route with its screen. A route without a row here does not compile. */
export const routes: { [Name in RouteName]: ScreenLoader<Name> } = {
  ...shellRoutes,
  ...loginRoutes,
  ...discoveryRoutes,
  ...goodsRoutes,
  ...cartRoutes,
  ...checkoutRoutes,
  ...paymentRoutes,
  ...ordersRoutes,
  ...returnsRoutes,
  ...userRoutes,
  ...storesRoutes,
  ...couponsRoutes,
  ...groupsRoutes,
  ...membershipRoutes,
  ...gamesRoutes,
  ...cardsRoutes,
  ...distributionRoutes,
  ...creditRoutes,
  ...invoicesRoutes,
  ...communityRoutes,
  ...messagesRoutes,
  ...helpRoutes,
  ...pagesRoutes,
};
