import type { Footprint } from '~/api/records/favourites';
import { pageSlice } from '~/core/state/slice';

export const BASE = 'footprint';

interface State {
  /** The loaded rows, the newest first. */
  footprintList: readonly Footprint[];
  /** The number of rows on the server; absent until it is known. */
  footprintListTotal?: number;
  isEditOperation: boolean;
  selectedFootprintList: readonly string[];
  /** Raised to load the list from its start. */
  starts: number;
}

export const footprintMain = pageSlice<State>(BASE, BASE, {
  footprintList: [],
  footprintListTotal: undefined,
  isEditOperation: false,
  selectedFootprintList: [],
  starts: 0,
});
