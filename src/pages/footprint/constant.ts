import type { Footprint } from '~/api/records/favourites';
import { pageSlice } from '~/core/state/slice';

export const BASE = 'footprint';

interface State {
  /** What has been loaded, the newest first. */
  footprintList: readonly Footprint[];
  /** How many the server has; absent until it is known. */
  footprintListTotal?: number;
  isEditOperation: boolean;
  selectedFootprintList: readonly string[];
  /** How often the list has begun anew. */
  starts: number;
}

export const footprintMain = pageSlice<State>(BASE, BASE, {
  footprintList: [],
  footprintListTotal: undefined,
  isEditOperation: false,
  selectedFootprintList: [],
  starts: 0,
});
