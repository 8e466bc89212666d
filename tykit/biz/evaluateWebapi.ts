import { succeeded } from '../../core/request/answer';
import { Fetch } from '../../core/request/fetch';

/** Whether the mall shows evaluations of goods. */
export async function isShow(): Promise<boolean> {
  const answer = await Fetch<{ evaluate?: boolean }>('/systemGoodsEvaluateConfig/isGoodsEvaluate');
  return succeeded(answer) && Boolean(answer.context?.evaluate);
}
