import { ordersRoutes } from '../../shell/routes/orders';
import { standAll } from './standAll';

standAll(ordersRoutes);
