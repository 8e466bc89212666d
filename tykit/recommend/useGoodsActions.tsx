import { type ReactNode, useState } from 'react';
import { msg } from '../../core/msg';
import { TYRetailChoose2 } from '../choose/retail/RetailChoose';
import type { SpuContext } from '../choose/spu/spuContext';
import { TYWholesaleChoose2 } from '../choose/wholesale/WholesaleChoose';
import { isLoginOrNotOpen } from '../login';
import { recommendSpuLoader } from './recommendSpuLoader';
import { clickGoods, type RecommendConfig, type RecommendedGoods } from './webapi';

const WHOLESALE = 0;
/** The chooser's way of opening in a list: it only adds to the cart. */
const IN_LIST = '3';

interface GoodsActions {
  open: (goods: RecommendedGoods) => void;
  add: (goods: RecommendedGoods) => void;
  /** Where specs and a count are chosen; it lies over the screen. */
  chooser: ReactNode;
}

/** What the taps on a card lead to. `type` and `config` name the recommendation that the buyer follows. */
export function useGoodsActions(type: string, { tacticsType: recommendType }: RecommendConfig): GoodsActions {
  const [spu, setSpu] = useState<SpuContext>();
  const [visible, setVisible] = useState(false);

  const load = async (skuId: string) => {
    const chosen = await recommendSpuLoader.querySpuAndOpenSpec(skuId);
    if (chosen) setSpu(chosen);
    return Boolean(chosen);
  };
  const choose = async (skuId: string) => {
    const isOpen = await recommendSpuLoader.findStoreInfoBySkuId(skuId);
    if (isOpen && (await load(skuId))) setVisible(true);
  };

  const shared = {
    openType: IN_LIST,
    visible,
    data: spu,
    changeSpecVisible: setVisible,
    _clickGoods: (eventType: number) => {
      if (!isLoginOrNotOpen()) return;
      clickGoods({ goodsId: spu?.goods?.goodsId, eventType, recommendType, type }).catch(() => undefined);
    },
  } as const;
  const isWholesale = spu?.goods?.saleType === WHOLESALE;

  return {
    open: ({ goodsInfoId, goodsId }) => {
      if (!goodsInfoId) return;
      msg.emit('router: goToNext', { routeName: 'GoodsDetail', skuId: goodsInfoId, goodsId, type, recommendType });
    },
    add: ({ goodsInfoId }) => {
      if (goodsInfoId) choose(goodsInfoId).catch(() => undefined);
    },
    chooser: spu && (
      <>
        {isWholesale && visible && <TYWholesaleChoose2 {...shared} />}
        {!isWholesale && (
          <TYRetailChoose2
            {...shared}
            skuId={spu.skuId}
            fetchWithChangeSpec={(skuId) => load(skuId).catch(() => undefined)}
          />
        )}
      </>
    ),
  };
}
