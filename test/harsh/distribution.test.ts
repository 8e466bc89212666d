import { distributionRoutes } from '../../shell/routes/distribution';
import { standAll } from './standAll';

standAll(distributionRoutes);
