import type { CartLine } from '../../../api/records/cart';
import type { ImmediateBuyRequest } from '../../../api/records/checkout';
import type { Id } from '../../../api/records/common';
import type { RegionRequest } from '../../../api/records/customers';
import type { AppointmentSaleVO, BookingSaleVO } from '../../../api/records/promotions';
import type { CountedSku } from '../../../tykit/biz/choose/retail/model';
import { presaleByRecord } from '../../../tykit/biz/choose/spu/phases';
import { isExistSomeMarketing, MarketingTypeEnum } from '../../../tykit/biz/price/marketing';

type TradeLine = ImmediateBuyRequest['tradeItemRequests'][number];

/** Where goods go, in one text: the ids of province, city, area and street. Empty without an address. */
export const addressKey = (address?: RegionRequest | null): string =>
  address ? [address.provinceId, address.cityId, address.areaId, address.streetId].map((id) => id ?? '').join('|') : '';

interface Purchase {
  sku: CountedSku;
  /** Of several SKUs that are bought together. */
  skuLines?: readonly CartLine[];
  marketingId?: Id | null;
  appointmentSaleVO?: AppointmentSaleVO;
  bookingSaleVO?: BookingSaleVO;
  now: number;
}

const CHOSEN = [MarketingTypeEnum.FullReduction, MarketingTypeEnum.FullFold];

/** What is bought at once. Sales by appointment and presales have terms of their own, without promotions; points have neither. */
export function tradeLines({ sku, skuLines, marketingId, now, ...sales }: Purchase): TradeLine[] {
  const lines = skuLines?.length
    ? skuLines.map(({ goodsInfoId, buyCount }) => ({ skuId: goodsInfoId, num: buyCount }))
    : [{ skuId: sku.goodsInfoId, num: sku.num }];
  const { appointmentSaleVO, bookingSaleVO } = sku.buyPoint ? {} : sales;
  if (appointmentSaleVO?.id) {
    return lines.map((line) => ({ ...line, appointmentSaleId: appointmentSaleVO.id, isAppointmentSaleGoods: true }));
  }
  if (bookingSaleVO?.id && presaleByRecord(bookingSaleVO, now)) {
    return lines.map((line) => ({ ...line, bookingSaleId: bookingSaleVO.id, isBookingSaleGoods: true }));
  }
  const takesPromotion = marketingId != null && isExistSomeMarketing(sku.marketingPluginLabels, CHOSEN);
  return takesPromotion ? lines.map((line) => ({ ...line, marketingId })) : lines;
}
