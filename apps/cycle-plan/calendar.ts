import type { CycleDelivery, CyclePlanResponse } from '../../api/records/checkout';
import { formatDay, toDate } from '../../core/util/date';

export interface Day {
  /** Of the month; absent in the cells before its first day. */
  value?: number;
  date?: string;
  /** Goods can't come for the first time then. */
  disabled: boolean;
  /** Which delivery comes that day. */
  tip?: string;
}
export interface Month {
  year: number;
  month: number;
  days: Day[];
}

const BY_WEEKDAY = 4;
const BY_DAY_OF_MONTH = 5;

/** Some purchases come on fixed days of the week (1 is Monday) or of the month, others on any day. */
function isDeliveryDay(
  date: Date,
  { deliveryCycle, deliveryCycleDay }: NonNullable<CyclePlanResponse['tradeBuyCycleVO']>,
) {
  const days = String(deliveryCycleDay ?? '')
    .split(',')
    .filter(Boolean)
    .map(Number);
  if (!days.length) return true;
  if (Number(deliveryCycle) === BY_WEEKDAY) return days.includes(date.getDay() || 7);
  return Number(deliveryCycle) !== BY_DAY_OF_MONTH || days.includes(date.getDate());
}

/**
 * The months from the first possible delivery to the last planned one. Weeks begin on Sunday: cells without a day fill the
 * first week of a month.
 */
export function calendarOf(
  proposal: NonNullable<CyclePlanResponse['tradeBuyCycleVO']>,
  earliest: string,
  plans: readonly CycleDelivery[],
): Month[] {
  const planned = plans.flatMap(({ deliveryDate }) => (deliveryDate ? [formatDay(deliveryDate)] : []));
  const from = formatDay(earliest);
  const until = proposal.deliveryEndDate && formatDay(proposal.deliveryEndDate);
  const last = toDate([until || from, ...planned].toSorted().at(-1) ?? from);
  const months: Month[] = [];
  const first = toDate(from);
  for (
    let start = new Date(first.getFullYear(), first.getMonth(), 1);
    start <= last;
    start = new Date(start.getFullYear(), start.getMonth() + 1, 1)
  ) {
    const [year, month] = [start.getFullYear(), start.getMonth()];
    const fillers: Day[] = Array.from({ length: start.getDay() }, () => ({ disabled: true }));
    const days = Array.from({ length: new Date(year, month + 1, 0).getDate() }, (_, at): Day => {
      const day = new Date(year, month, at + 1);
      const date = formatDay(day);
      const place = planned.indexOf(date);
      return {
        value: at + 1,
        date,
        disabled: date < from || Boolean(until && date > until) || !isDeliveryDay(day, proposal),
        tip: place < 0 ? undefined : place ? `第${place + 1}期` : '首期',
      };
    });
    months.push({ year, month: month + 1, days: [...fillers, ...days] });
  }
  return months;
}
