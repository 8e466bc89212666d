import { ask } from '~/api/ask';
import type { CartLine } from '~/api/records/cart';
import { type ImmediateBuyRequest, PROMOTION_ENDED } from '~/api/records/checkout';
import type { Id } from '~/api/records/common';
import type { DeliveryAddressVO, RegionRequest } from '~/api/records/customers';
import type { AppointmentSaleVO, BookingSaleVO } from '~/api/records/promotions';
import { isInFront } from '~/core/errand';
import { msg, tip } from '~/core/msg';
import { succeeded, tipFailure } from '~/core/request/answer';
import type { RouteParams } from '~/core/routes';
import { session } from '~/core/session';
import { storage } from '~/core/storage/storage';
import { openCheckout } from '../checkout/carryOver';
import { isExistSomeMarketing, MarketingTypeEnum } from '../price/marketing';
import type { CountedSku } from './retail/model';
import { presaleByRecord } from './spu/phases';

type TradeLine = ImmediateBuyRequest['tradeItemRequests'][number];

/** An address in one text: the ids of province, city, area and street. Empty without an address. */
export const addressKey = (address?: RegionRequest | null): string =>
  address ? [address.provinceId, address.cityId, address.areaId, address.streetId].map((id) => id ?? '').join('|') : '';

export interface Purchase {
  sku: CountedSku;
  /** The lines, if several SKUs are bought together. */
  skuLines?: readonly CartLine[];
  marketingId?: Id | null;
  appointmentSaleVO?: AppointmentSaleVO;
  bookingSaleVO?: BookingSaleVO;
  now: number;
}

const CHOSEN = [MarketingTypeEnum.FullReduction, MarketingTypeEnum.FullFold];

/** The lines of an immediate purchase. Presales and appointments exclude promotions; points exclude all of these. */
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

interface Order {
  /** The delivery address, if it is known already. */
  address?: DeliveryAddressVO | null;
  skuId: string;
  buriedPointParams?: RouteParams['OrderConfirm']['buriedPointParams'];
}

/** Opens the checkout for these goods. The chooser may have closed, so the screen shows the progress. */
export function buyAtOnce(lines: TradeLine[], order: Order): Promise<void> {
  const task = openOrder(lines, order);
  msg.emit('app:atWork', task);
  return task;
}

async function openOrder(lines: TradeLine[], { address, ...params }: Order): Promise<void> {
  // The server holds one purchase per customer. A buyer who has left the screen may have started another one.
  if (!isInFront()) return;
  const addressId = addressKey(address);
  const answer = await ask('POST /optimization/trade/immediate-buy', {
    body: { tradeItemRequests: lines, addressId, detailAddress: address?.deliveryAddress },
  });
  if (answer.code === PROMOTION_ENDED) return tip('优惠失效提醒');
  if (answer.code === 'K080134') return tip('您没有预约购买资格');
  if (!succeeded(answer)) {
    tipFailure(answer);
    // The goods have changed: they are sold out, for example, or their store has closed.
    return msg.emit('router: renewFront');
  }
  if (!isInFront()) return;
  session.y = '';
  // The checkout starts with this address. Without one, it must not find that of an earlier purchase.
  await storage.setJson('confirmAddr', address ?? null);
  const program = { tradeItemRequests: lines, addressId, tradeType: 'immediateBuy' } as const;
  await openCheckout({ buyType: '1', buriedPointParams: {}, giftCardType: null, ...params }, { program });
}
