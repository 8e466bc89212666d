import type { GoodsEvaluateImageVO, GoodsEvaluateVO } from '~/api/records/evaluations';
import { pageSlice } from '~/core/state/slice';
import { type EnterpriseNames, NO_ENTERPRISES } from '~/tykit/biz/goods/enterpriseNames';
import type { Likes } from '~/tykit/biz/goods/likes';

export const BASE = 'GoodsDetailEvaluationList_';

interface EvaluationListState extends Likes, EnterpriseNames {
  isReady: boolean;
  /** The goods whose reviews are listed; 0 until it is known. */
  goodsId: string | 0;
  /** The full-screen pictures are open, starting with `bigImgIndex`. */
  visible: boolean;
  bigImgList: readonly GoodsEvaluateImageVO[];
  bigImgIndex: number;
  /** Ids of long reviews that are unfolded. */
  visibleMap: Readonly<Record<string, boolean>>;
}

const initial: EvaluationListState = {
  isReady: false,
  goodsId: 0,
  visible: false,
  bigImgList: [],
  bigImgIndex: 0,
  zanGoodsEvaluateList: [] as readonly GoodsEvaluateVO[],
  cancelZanGoodsEvaluateList: [],
  visibleMap: {},
  ...NO_ENTERPRISES,
};

export const goodsDetailEvaluationListMain = pageSlice('goodsDetailEvaluationListMain', BASE, initial);
