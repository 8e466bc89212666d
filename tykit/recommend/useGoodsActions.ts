import { msg } from '../../core/msg';
import { recommendSpuLoader } from './recommendSpuLoader';
import type { RecommendConfig, RecommendedGoods } from './webapi';

/** What a card's taps lead to. `type` and `config` tell the goods detail which recommendation the buyer followed. */
export function useGoodsActions(type: string, { tacticsType: recommendType }: RecommendConfig) {
  const open = ({ goodsInfoId, goodsId }: RecommendedGoods) => {
    if (!goodsInfoId) return;
    msg.emit('router: goToNext', { routeName: 'GoodsDetail', skuId: goodsInfoId, goodsId, type, recommendType });
  };

  /** Specs and a count are chosen on the goods' own page, unless the goods are gone by now. */
  const add = async (goods: RecommendedGoods) => {
    const spu = await recommendSpuLoader.querySpuAndOpenSpec(goods.goodsInfoId ?? '').catch(() => undefined);
    if (spu) open(goods);
  };

  return { open, add };
}
