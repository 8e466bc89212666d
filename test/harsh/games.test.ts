import { gamesRoutes } from '../../shell/routes/games';
import { standAll } from './standAll';

standAll(gamesRoutes);
