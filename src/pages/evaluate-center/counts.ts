import { ask } from '~/api/ask';
import { succeeded } from '~/core/request/answer';
import { pageSlice } from '~/core/state/slice';

/** Absent until the mall has told them. */
interface State {
  queryGoodsTobeEvaluateNum?: number;
  queryStoreTobeEvaluateNum?: number;
  evaluateNum?: number;
}

/** How much there is to review and how much is written. The next visit begins with what the last one knew. */
export const evaluateCenterMain = pageSlice<State>('evaluateCenterMain', 'EvaluateCenter_', {
  queryGoodsTobeEvaluateNum: undefined,
  queryStoreTobeEvaluateNum: undefined,
  evaluateNum: undefined,
});

/** A count that does not come stays as it was. */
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
