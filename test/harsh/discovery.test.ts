import { discoveryRoutes } from '~/shell/routes/discovery';
import { standAll } from './standAll';

standAll(discoveryRoutes);
