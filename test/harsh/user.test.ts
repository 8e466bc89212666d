import { userRoutes } from '../../shell/routes/user';
import { standAll } from './standAll';

standAll(userRoutes, {
  UserAddressEditShop: () => ({ addressId: 'a1' }),
  UserAddressEdit: () => ({ addressId: 'a1' }),
  CancellationCheck: () => ({ account: '138****5678' }),
  CancellationFailed: () => ({ param: '{"count":2}' }),
});
