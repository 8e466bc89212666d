import { known } from '~/sandbox/goods/known';
import { groupsRoutes } from '~/shell/routes/groups';
import { world } from '../world';
import { standAll } from './standAll';

standAll(groupsRoutes, {
  FlashSaleGoodsPanicBuying: () => {
    world.sandbox.control('win a flash sale');
    return { flashSaleGoodsId: Number(known.flashSale), flashSaleGoodsNum: 2 };
  },
  SpellGroupDetail: () => ({ skuId: known.groupon }),
  GroupBuyDetail: () => ({ grouponNo: String(world.sandbox.control('a friend opens a group')) }),
});
