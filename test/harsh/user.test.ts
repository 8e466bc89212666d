import { userRoutes } from '../../shell/routes/user';
import { standAll } from './standAll';

standAll(userRoutes, { UserAddressEditShop: () => ({ addressId: 'a1' }) });
