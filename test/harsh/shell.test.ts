import { shellRoutes } from '~/shell/routes/shell';
import { standAll } from './standAll';

standAll(shellRoutes);
