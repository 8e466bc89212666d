import type { GoodsInfoVO } from '../../api/records/goods';
import { pageSlice } from '../../core/state/slice';
import type { GoodsStatus } from '../../tykit/biz/goods/StatusCover';

export const BASE = 'footprint';

/** Goods that the customer looked at. */
export interface Footprint extends Partial<GoodsInfoVO> {
  footmarkIdStr: string;
  viewTime?: string;
  goodsStatus?: GoodsStatus;
}

interface State {
  /** Nothing has come yet. */
  isTYLoading: boolean;
  /** What was asked for last did not come. */
  isFailed: boolean;
  isEditOperation: boolean;
  selectedFootprintList: string[];
  footprintList: Footprint[];
  /** How many the server has. */
  footprintListTotal: number;
  isNoMore: boolean;
}

export const footprintMain = pageSlice<State>(BASE, BASE, {
  isTYLoading: true,
  isFailed: false,
  isEditOperation: false,
  selectedFootprintList: [],
  footprintList: [],
  footprintListTotal: 0,
  isNoMore: false,
});
