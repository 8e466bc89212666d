import type { TradeBuyCycleVO } from '~/api/records/checkout';

const WEEKDAYS = '一二三四五六日';

/** By the server's numbers. Kinds 4 and 5 are also weekly and monthly, and differ only in their rules for the start. */
const cycles: Record<number, { word: string; day: (day: string) => string }> = {
  1: { word: '每日', day: () => '' },
  2: { word: '每周', day: (day) => WEEKDAYS[Number(day) - 1] ?? '' },
  3: { word: '每月', day: (day) => `${day}号` },
};

/** The delivery plan of a periodic purchase: its dates, its days, and the pieces in each delivery. */
export function deliveryPlan({ deliveryPlanS = [], ...plan }: TradeBuyCycleVO, pieces: number): string {
  if (!deliveryPlanS.length) return '';
  const [first, last] = [deliveryPlanS[0]?.deliveryDate, deliveryPlanS.at(-1)?.deliveryDate];
  const cycle = cycles[{ 4: 2, 5: 3 }[plan.deliveryCycle ?? 0] ?? plan.deliveryCycle ?? 0];
  const days = String(plan.deliveryCycleDay ?? '')
    .split(',')
    .map((day) => (day && cycle ? cycle.day(day) : ''))
    .filter(Boolean)
    .join('、');
  return [first && last && `${first}至${last}`, cycle && `${cycle.word}${days}配送`, `每次配送${pieces}件`]
    .filter(Boolean)
    .join(' ');
}
