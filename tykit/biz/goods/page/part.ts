import type { GoodsPageState } from './state';

/** What a question brings into a page's state. What can't be had leaves the state as it is. */
export type Part<State = GoodsPageState> = Promise<Partial<State> | undefined>;
