import { cartRoutes } from '~/shell/routes/cart';
import { standAll } from './standAll';

standAll(cartRoutes);
