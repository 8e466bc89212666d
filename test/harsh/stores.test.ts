import { storesRoutes } from '../../shell/routes/stores';
import { standAll } from './standAll';

standAll(storesRoutes);
