import type { AppointmentSaleVO, BookingSaleVO, Time } from '~/api/records/promotions';
import { formatBy } from '~/core/util/date';
import { isBuyStatus, isRunning, timeOf } from '~/tykit/biz/choose/spu/phases';

export interface SaleStep {
  name: string;
  dates: string;
  /** The sale has reached this step. */
  isLit: boolean;
}

const written = (time: Time | undefined, pattern: string) => (time == null ? '' : formatBy(time, pattern));
const window = (start?: Time, end?: Time) => `${written(start, 'M月dd日 hh:mm')}~${written(end, 'M月dd日 hh:mm')}`;
const day = (time?: Time) => written(time, 'M月dd日');

/** The steps of an appointment sale: buyers first make an appointment, and buy later. */
export function appointmentSteps(sale: AppointmentSaleVO, now: number): SaleStep[] {
  const status = isBuyStatus(sale, now);
  return [
    { name: '预约', dates: window(sale.appointmentStartTime, sale.appointmentEndTime), isLit: Boolean(status) },
    { name: '抢购', dates: window(sale.snapUpStartTime, sale.snapUpEndTime), isLit: status === '抢购中' },
    { name: '开始发货', dates: day(sale.deliverTime), isLit: false },
  ];
}

/** The steps of a presale, which is paid in full, or by a deposit first. */
export function bookingSteps(sale: BookingSaleVO, now: number): SaleStep[] {
  const isSent = timeOf(sale.deliverTime) <= now;
  const sent = { name: '开始发货', dates: day(sale.deliverTime), isLit: isSent };
  const { bookingStartTime, bookingEndTime, handSelStartTime, handSelEndTime, tailStartTime, tailEndTime } = sale;
  if (sale.bookingType === 0) {
    const isOpen = isRunning(now, bookingStartTime, bookingEndTime);
    return [{ name: '支付全款', dates: window(bookingStartTime, bookingEndTime), isLit: isOpen }, sent];
  }
  const isTail = isRunning(now, tailStartTime, tailEndTime);
  const isOpen = isTail || isRunning(now, handSelStartTime, handSelEndTime);
  return [
    { name: '支付定金', dates: window(handSelStartTime, handSelEndTime), isLit: isOpen },
    { name: '支付尾款', dates: window(tailStartTime, tailEndTime), isLit: isTail },
    sent,
  ];
}
