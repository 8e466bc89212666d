import { groupsRoutes } from '../../shell/routes/groups';
import { standAll } from './standAll';

standAll(groupsRoutes);
