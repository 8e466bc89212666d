import { offers } from '~/sandbox/bargains';
import { gamesRoutes } from '~/shell/routes/games';
import { standAll } from './standAll';

/** In a lived-in mall the customer has won one prize of each kind. The mug is the third. */
standAll(gamesRoutes, {
  PrizeDraw: () => ({ id: 'd1' }),
  PrizeDetails: () => ({ id: 'w3' }),
  PrizeReceive: () => ({ id: 'w3' }),
  BargainShare: () => ({ id: 'bg1' }),
  BargainGoodsDetail: () => ({ id: 'b1', goodsId: offers[0]?.skuId }),
  PrizeSuccess: () => ({ drawRecord: { id: 'w3', prizeName: '定制马克杯', prizeType: 2 } }),
});
