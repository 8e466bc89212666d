import { settingOf } from '../goods/settings';

/** Whether the mall shows evaluations of goods. */
export async function isShow(): Promise<boolean> {
  const rules = await settingOf<{ evaluate?: boolean }>('/systemGoodsEvaluateConfig/isGoodsEvaluate');
  return Boolean(rules?.evaluate);
}
