import type { AppointmentSaleVO, BookingSaleVO, Time } from '~/api/records/promotions';
import { toDate } from '~/core/util/date';
import type { MarketingPluginLabelVO } from '~/tykit/biz/price/marketing';

/** In milliseconds. Without a time the result is NaN, so that every comparison with it is false. */
export const timeOf = (time?: Time): number => (time == null ? Number.NaN : toDate(time).getTime());

export const isRunning = (now: number, start?: Time, end?: Time) => timeOf(start) < now && now < timeOf(end);

export function isBuyStatus(sale: AppointmentSaleVO, now: number): '预约中' | '抢购中' | '预约结束' | undefined {
  if (sale.appointmentEndTime == null && sale.snapUpStartTime == null) return undefined;
  if (isRunning(now, sale.appointmentStartTime, sale.appointmentEndTime)) return '预约中';
  if (!(now < timeOf(sale.appointmentEndTime)) && !(timeOf(sale.snapUpStartTime) < now)) return '预约结束';
  return isRunning(now, sale.snapUpStartTime, sale.snapUpEndTime) ? '抢购中' : undefined;
}

/** The text for an appointment sale that can't be bought now. Without an end time it may be over or not. */
export const appointmentPause = ({ snapUpEndTime }: AppointmentSaleVO, now: number): string =>
  timeOf(snapUpEndTime) < now ? '抢购已结束' : '预约抢购';

const IN_FULL = '全款预定';
const BY_DEPOSIT = '支付定金';

/** The button's text for a presale that is running, from the presale label; absent outside the presale. */
export function presaleByLabel(label: MarketingPluginLabelVO | null, now: number): string | undefined {
  if (!isRunning(now, label?.startTime, label?.endTime)) return undefined;
  return label?.pluginPrice == null ? BY_DEPOSIT : IN_FULL;
}

/** The button's text for a presale that is running, from the presale record; absent outside the presale. */
export function presaleByRecord(sale: BookingSaleVO | null | undefined, now: number): string | undefined {
  if (sale?.bookingType === 0 && isRunning(now, sale.bookingStartTime, sale.bookingEndTime)) return IN_FULL;
  if (sale?.bookingType === 1 && isRunning(now, sale.handSelStartTime, sale.handSelEndTime)) return BY_DEPOSIT;
  return undefined;
}
