import type { CycleDeliveryVO } from '~/api/records/trade';
import { type Month, monthsBetween } from '~/tykit/calendar/months';
import { look } from '~/tykit/look';

/** A day with the state of its planned delivery. */
export interface CalendarDay {
  value: number;
  tip?: string;
  color: string;
  /** Marks the next delivery. */
  isHighlight: boolean;
}

const AWAITED = 0;
const states: readonly (readonly [tip: string, color: string])[] = [
  ['待配送', 'rgba(0,0,0,0.8)'],
  ['已配送', '#00C25A'],
  ['已顺延', '#FF6600'],
  ['已改期', '#FF6600'],
];

/** The months of a delivery plan. The plan has to be sorted by date. */
export function calendarOf(plans: readonly CycleDeliveryVO[]): Month<CalendarDay>[] {
  const [first, last] = [plans.at(0)?.deliveryDate, plans.at(-1)?.deliveryDate];
  if (!first || !last) return [];
  const next = plans.find(({ cycleDeliveryState }) => cycleDeliveryState === AWAITED)?.deliveryDate;
  return monthsBetween(first, last, (date, { day }) => {
    const plan = plans.find(({ deliveryDate }) => deliveryDate === date);
    const [tip, color = look.pale] = states[Number(plan?.cycleDeliveryState ?? -1)] ?? [];
    return { value: day, tip, color, isHighlight: date === next };
  });
}
