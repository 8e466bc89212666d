import { creditRoutes } from '../../shell/routes/credit';
import { standAll } from './standAll';

standAll(creditRoutes);
