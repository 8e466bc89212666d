import type { ReactNode } from 'react';
import { msg } from '../../../core/msg';
import { isLoginOrNotOpen } from '../account/loggedIn';
import { useChooser } from '../choose/useChooser';
import { clickGoods, type RecommendConfig, type RecommendedGoods } from './webapi';

interface GoodsActions {
  open: (goods: RecommendedGoods) => void;
  add: (goods: RecommendedGoods) => void;
  /** Where specs and a count are chosen; it lies over the screen. */
  chooser: ReactNode;
}

/** What the taps on a card lead to. `type` and `config` name the recommendation that the buyer follows. */
export function useGoodsActions(type: string, { tacticsType: recommendType }: RecommendConfig): GoodsActions {
  const { choose, chooser } = useChooser({
    onAdd(eventType, { goods }) {
      if (!isLoginOrNotOpen()) return;
      clickGoods({ goodsId: goods?.goodsId, eventType, recommendType, type }).catch(() => undefined);
    },
  });
  return {
    open: ({ goodsInfoId, goodsId }) => {
      if (!goodsInfoId) return;
      msg.emit('router: goToNext', { routeName: 'GoodsDetail', skuId: goodsInfoId, goodsId, type, recommendType });
    },
    add: ({ goodsInfoId }) => {
      if (goodsInfoId) choose(goodsInfoId).catch(() => undefined);
    },
    chooser,
  };
}
