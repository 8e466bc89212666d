import { returnsRoutes } from '../../shell/routes/returns';
import { standAll } from './standAll';

standAll(returnsRoutes);
