import type { CycleDelivery, CyclePlanResponse } from '~/api/records/checkout';
import { serverNow } from '~/api/serverClock';
import { type Calendar, formatDay } from '~/core/util/date';
import { type Month, monthsBetween } from '~/tykit/calendar/months';

export interface Day {
  /** The day of the month. */
  value: number;
  date: string;
  /** The first delivery can't be on this day. */
  disabled: boolean;
  /** The delivery of this day: "首期", "第2期". */
  tip?: string;
}
const BY_WEEKDAY = 4;
const BY_DAY_OF_MONTH = 5;

/** Whether goods can be delivered on a day. Some plans have fixed days of the week (1 is Monday) or of the month. */
function isDeliveryDay(
  { day, weekday }: Calendar,
  { deliveryCycle, deliveryCycleDay }: NonNullable<CyclePlanResponse['tradeBuyCycleVO']>,
) {
  const days = String(deliveryCycleDay ?? '')
    .split(',')
    .filter(Boolean)
    .map(Number);
  if (!days.length) return true;
  if (deliveryCycle === BY_WEEKDAY) return days.includes(weekday || 7);
  return deliveryCycle !== BY_DAY_OF_MONTH || days.includes(day);
}

const DAY = 86_400_000;
/** Days on offer where the mall proposes neither a first delivery nor a last day for it. */
const CHOICE = 31;

/**
 * The months from the first possible delivery to the last planned one. Without a proposal of the mall, deliveries can
 * start tomorrow.
 */
export function calendarOf(
  proposal: NonNullable<CyclePlanResponse['tradeBuyCycleVO']>,
  earliest: string | undefined,
  plans: readonly CycleDelivery[],
): Month<Day>[] {
  const planned = plans.flatMap(({ deliveryDate }) => (deliveryDate ? [formatDay(deliveryDate)] : []));
  const from = formatDay(earliest ?? serverNow() + DAY);
  const until = proposal.deliveryEndDate && formatDay(proposal.deliveryEndDate);
  const last =
    [until || (earliest ? from : formatDay(serverNow() + CHOICE * DAY)), ...planned].toSorted().at(-1) ?? from;
  return monthsBetween(from, last, (date, calendar) => {
    const place = planned.indexOf(date);
    return {
      value: calendar.day,
      date,
      disabled: date < from || Boolean(until && date > until) || !isDeliveryDay(calendar, proposal),
      tip: place < 0 ? undefined : place ? `第${place + 1}期` : '首期',
    };
  });
}
