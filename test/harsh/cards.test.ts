import { cardsRoutes } from '../../shell/routes/cards';
import { standAll } from './standAll';

standAll(cardsRoutes);
