import type { Footprint } from '../../api/records/keepsakes';
import { pageSlice } from '../../core/state/slice';

export const BASE = 'footprint';

interface State {
  /** Nothing has come yet. */
  isTYLoading: boolean;
  /** What was asked for last did not come. */
  isFailed: boolean;
  isEditOperation: boolean;
  selectedFootprintList: readonly string[];
  footprintList: readonly Footprint[];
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
