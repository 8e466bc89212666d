import type { GoodsPageState } from './state';

/** The values that a request adds to a page's state. If it fails there are none, and the state stays as it is. */
export type Part<State = GoodsPageState> = Promise<Partial<State> | undefined>;
