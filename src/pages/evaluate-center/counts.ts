import { ask } from '~/api/ask';
import { succeeded } from '~/core/request/answer';
import { pageSlice } from '~/core/state/slice';

/** Absent until they are loaded. */
interface State {
  queryGoodsTobeEvaluateNum?: number;
  queryStoreTobeEvaluateNum?: number;
  evaluateNum?: number;
}

/** How many reviews are open and written. A new visit starts with the numbers of the last one. */
export const evaluateCenterMain = pageSlice<State>('evaluateCenterMain', 'EvaluateCenter_', {
  queryGoodsTobeEvaluateNum: undefined,
  queryStoreTobeEvaluateNum: undefined,
  evaluateNum: undefined,
});

/** A number that fails to load keeps its old value. */
export async function loadCounts(): Promise<void> {
  const [goods, stores, written] = await Promise.all([
    ask('GET /goodsTobeEvaluate/getGoodsTobeEvaluateNum'),
    ask('GET /storeTobeEvaluate/getStoreTobeEvaluateNum'),
    ask('GET /goodsEvaluate/getGoodsEvaluateNum'),
  ]);
  evaluateCenterMain.set({
    ...(succeeded(goods) && { queryGoodsTobeEvaluateNum: Number(goods.context ?? 0) }),
    ...(succeeded(stores) && { queryStoreTobeEvaluateNum: Number(stores.context ?? 0) }),
    ...(succeeded(written) && { evaluateNum: Number(written.context ?? 0) }),
  });
}
