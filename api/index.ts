import { cart } from './controllers/cart';
import { community } from './controllers/community';
import { coupons } from './controllers/coupons';
import { credit } from './controllers/credit';
import { customers } from './controllers/customers';
import { distribution } from './controllers/distribution';
import { evaluations } from './controllers/evaluations';
import { games } from './controllers/games';
import { goods } from './controllers/goods';
import { membership } from './controllers/membership';
import { messages } from './controllers/messages';
import { money } from './controllers/money';
import { promotions } from './controllers/promotions';
import { stores } from './controllers/stores';
import { system } from './controllers/system';
import { trade } from './controllers/trade';

/** Every operation of the server by name: `apiControllers.goodsInfoBaseController.newDetail(skuId)`. */
export const apiControllers = {
  ...cart,
  ...community,
  ...coupons,
  ...credit,
  ...customers,
  ...distribution,
  ...evaluations,
  ...games,
  ...goods,
  ...membership,
  ...messages,
  ...money,
  ...promotions,
  ...stores,
  ...system,
  ...trade,
};
