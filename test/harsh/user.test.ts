import { session } from '~/core/session';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { userRoutes } from '~/shell/routes/user';
import { standAll } from './standAll';

standAll(userRoutes, {
  UserAddressEditShop: () => ({ addressId: 'a1' }),
  UserAddressEdit: () => ({ addressId: 'a1' }),
  CancellationCheck: () => ({ account: '138****5678' }),
  CancellationSuccess: () => {
    void storage.setJson(cache.LOGIN_DATA, { token: session.token, customerId: 'c1001', logOutStatus: 1 });
    return {};
  },
  CancellationFailed: () => ({ param: '{"count":2}' }),
});
