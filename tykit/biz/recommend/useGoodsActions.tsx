import type { ReactNode } from 'react';
import type { RecommendConfig, RecommendedGoods } from '~/api/records/recommendations';
import { msg } from '~/core/msg';
import { useChooser } from '../choose/useChooser';
import { clickRecommendation } from './webapi';

interface GoodsActions {
  open: (goods: RecommendedGoods) => void;
  add: (goods: RecommendedGoods) => void;
  /** The sheet for choosing specs and a count. It lies over the screen. */
  chooser: ReactNode;
}

/** The actions of a recommended product's card. `type` and `config` name the recommendation for the statistics. */
export function useGoodsActions(type: string, { tacticsType: recommendType }: RecommendConfig): GoodsActions {
  const { choose, chooser } = useChooser({
    onAdd(eventType, { goods }) {
      void clickRecommendation({ goodsId: goods?.goodsId, eventType, recommendType, type });
    },
  });
  return {
    open: ({ goodsInfoId, goodsId }) => {
      if (!goodsInfoId) return;
      msg.emit('router: goToNext', { routeName: 'GoodsDetail', skuId: goodsInfoId, goodsId, type, recommendType });
    },
    add: ({ goodsInfoId }) => {
      if (goodsInfoId) void choose(goodsInfoId);
    },
    chooser,
  };
}
