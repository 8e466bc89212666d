import { isBuyStatus, presaleByRecord } from '~/tykit/biz/choose/spu/phases';
import type { DetailState } from '../state';

type Sold = Pick<DetailState, 'goodsInfo' | 'appointmentSaleVO' | 'bookingSaleVO'>;

/** The chooser's mode. Appointment sales and presales have their own, whatever opened the chooser. */
export function openTypeOf({ goodsInfo, bookingSaleVO, appointmentSaleVO }: Sold, usual: '1' | '2') {
  if (goodsInfo?.buyPoint) return usual;
  if (bookingSaleVO?.id) return '6';
  return appointmentSaleVO?.id ? '5' : usual;
}

/** Appointments can be made now, so the goods can't be bought yet. */
export const isAppointed = ({ goodsInfo, appointmentSaleVO }: Sold, now: number): boolean =>
  !goodsInfo?.buyPoint && Boolean(appointmentSaleVO?.id) && isBuyStatus(appointmentSaleVO ?? {}, now) === '预约中';

export const isPresaleNow = ({ goodsInfo, bookingSaleVO }: Sold, now: number): boolean =>
  !goodsInfo?.buyPoint && Boolean(presaleByRecord(bookingSaleVO, now));
