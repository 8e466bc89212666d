import { couponsRoutes } from '../../shell/routes/coupons';
import { standAll } from './standAll';

standAll(couponsRoutes);
