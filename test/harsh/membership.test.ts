import { membershipRoutes } from '../../shell/routes/membership';
import { standAll } from './standAll';

standAll(membershipRoutes);
