import { isBuyStatus, presaleByRecord } from '~/tykit/biz/choose/spu/phases';
import type { DetailState } from '../state';

type Sold = Pick<DetailState, 'goodsInfo' | 'appointmentSaleVO' | 'bookingSaleVO'>;

/** How a chooser opens for the goods: an appointment and a presale are told, whoever opens it. */
export function openTypeOf({ goodsInfo, bookingSaleVO, appointmentSaleVO }: Sold, usual: '1' | '2') {
  if (goodsInfo?.buyPoint) return usual;
  if (bookingSaleVO?.id) return '6';
  return appointmentSaleVO?.id ? '5' : usual;
}

/** Goods that can be appointed now are not bought yet. */
export const isAppointed = ({ goodsInfo, appointmentSaleVO }: Sold, now: number): boolean =>
  !goodsInfo?.buyPoint && Boolean(appointmentSaleVO?.id) && isBuyStatus(appointmentSaleVO ?? {}, now) === '预约中';

export const isPresaleNow = ({ goodsInfo, bookingSaleVO }: Sold, now: number): boolean =>
  !goodsInfo?.buyPoint && Boolean(presaleByRecord(bookingSaleVO, now));
