import { known } from '~/sandbox/goods/known';
import { goodsRoutes } from '~/shell/routes/goods';
import { standAll } from './standAll';

standAll(goodsRoutes, {
  GoodsDetail: () => ({ skuId: known.severalSpecs }),
  GoodsDetailEvaluationList: () => ({ goods: '9002' }),
});
