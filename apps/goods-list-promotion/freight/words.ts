import type { FreightCollectInfo } from '~/api/records/promotions';

/** What is missing for free delivery, or by how much its limit is exceeded. */
export function conditionTexts(collected: FreightCollectInfo): string[] {
  const { freightFlag, conditionUnit = '', conditionLack = 0, conditionLackTow = 0 } = collected;
  if (freightFlag === 0) return ['已享受包邮'];
  if (freightFlag === 2) return [`已超出${conditionLack}${conditionUnit}`];
  const isYuan = conditionUnit === '元' && !conditionLackTow;
  return [
    conditionLack > 0 ? `还差${isYuan ? `￥${conditionLack}` : `${conditionLack}件`}` : '',
    conditionLackTow > 0 ? `还差￥${conditionLackTow}` : '',
  ].filter(Boolean);
}

/** The rule without the missing amount at its end, which may be outdated. The current amount is shown below. */
export const ruleOf = (describe = ''): string => describe.replace(/，还差.*$/, '');
