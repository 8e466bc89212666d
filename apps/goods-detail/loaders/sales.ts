import { ask } from '~/api/ask';
import type { FlashSaleInProgressResponse } from '~/api/records/promotions';
import { noteServerTime } from '~/api/serverClock';
import { type ApiResponse, partOf, soon, succeeded } from '~/core/request/answer';
import { isLoginOrNotOpen } from '~/tykit/biz/account/loggedIn';
import type { OfferedSku } from '~/tykit/biz/choose/spu/spuContext';
import type { Part } from '~/tykit/biz/goods/page/part';
import { isSoldOut } from '~/tykit/biz/goods/rush';
import { isExistSomeMarketing, MarketingTypeEnum } from '~/tykit/biz/price/marketing';
import { chooseRush, isInvalid } from '../rules/rush';
import type { SaleState } from '../state';

/** The sales in the SKU's own record, until the requests for them are answered. These sales are for customers only. */
export const salesInRecord = (sku: OfferedSku): Pick<SaleState, 'appointmentSaleVO' | 'bookingSaleVO'> =>
  isLoginOrNotOpen()
    ? { appointmentSaleVO: sku.appointmentSaleVO ?? undefined, bookingSaleVO: sku.bookingSaleVO ?? undefined }
    : { appointmentSaleVO: undefined, bookingSaleVO: undefined };

export async function loadPresale(skuId: string): Part<SaleState> {
  if (!isLoginOrNotOpen()) return undefined;
  return partOf(ask('GET /bookingsale/:skuId/isInProgress', { skuId }), ({ bookingSaleVO }) => ({ bookingSaleVO }));
}

export async function loadAppointment(skuId: string): Part<SaleState> {
  if (!isLoginOrNotOpen()) return undefined;
  const [sale, subscription] = await Promise.all([
    ask('GET /appointmentsale/:skuId/isInProgress', { skuId }),
    ask('GET /appointmentsale/:skuId/isSubscriptionFlag', { skuId }),
  ]);
  if (!succeeded(sale)) return undefined;
  return {
    appointmentSaleVO: sale.context.appointmentSaleVO,
    subscriptionFlag: succeeded(subscription) && Boolean(subscription.context.subscriptionFlag),
  };
}

/** The records of a flash sale or snap-up, and whether sold-out goods stay available at their usual price. */
async function loadRush(
  records: Promise<ApiResponse<Partial<FlashSaleInProgressResponse>>>,
  settingPath: 'GET /flashsale/isOriginalPrice' | 'GET /snapup/isOriginalPrice',
) {
  const loadingSetting = ask(settingPath);
  const answer = await records;
  if (!succeeded(answer)) return undefined;
  const { flashSaleGoodsVOS: list = [], serverTime } = answer.context;
  noteServerTime(serverTime);
  // A sale with pieces left doesn't wait for the setting.
  const setting = list.some(isSoldOut) ? await soon(loadingSetting) : undefined;
  return { list, isAtUsualPrice: setting && succeeded(setting) ? setting.context.status === 1 : true };
}

const { FlashSale, SnapUp, Presale, Reserve } = MarketingTypeEnum;

/**
 * Loads the activity that a SKU is sold in. Appointment sales and presales have priority over flash sales, and goods
 * for points take part in none.
 */
export async function loadSales(sku: OfferedSku, goodsId: string, hasChoice: boolean): Part<SaleState> {
  const { goodsInfoId: skuId, marketingPluginLabels: labels } = sku;
  const has = (type: typeof FlashSale | typeof SnapUp | typeof Presale | typeof Reserve) =>
    isExistSomeMarketing(labels, [type]);
  const [presale, appointment, flashSale, snapUp] = await Promise.all([
    has(Presale) || sku.bookingSaleVO ? loadPresale(skuId) : undefined,
    has(Reserve) || sku.appointmentSaleVO ? loadAppointment(skuId) : undefined,
    has(FlashSale)
      ? loadRush(ask('GET /flashsalebase/:goodsId/isInProgress', { goodsId }), 'GET /flashsale/isOriginalPrice')
      : undefined,
    has(SnapUp)
      ? loadRush(ask('GET /snapupbase/:goodsId/isInProgress', { goodsId }), 'GET /snapup/isOriginalPrice')
      : undefined,
  ]);
  const sales = { ...salesInRecord(sku), ...presale, ...appointment };
  // If a labelled activity could not be loaded, the goods must not be sold as ordinary ones.
  const isUnanswered =
    (has(FlashSale) && !flashSale) ||
    (has(SnapUp) && !snapUp) ||
    (isLoginOrNotOpen() &&
      ((has(Presale) && !presale && !sales.bookingSaleVO) ||
        (has(Reserve) && !appointment && !sales.appointmentSaleVO)));
  const rushes = { flashSaleGoodsVOS: flashSale?.list ?? [], snapUpGoodsVOS: snapUp?.list ?? [] };
  const hasOther = sku.buyPoint || sales.appointmentSaleVO?.id || sales.bookingSaleVO?.id;
  const flash = chooseRush(hasOther ? [] : rushes.flashSaleGoodsVOS, skuId);
  const snap = chooseRush(hasOther ? [] : rushes.snapUpGoodsVOS, skuId);
  return {
    areSalesKnown: !isUnanswered,
    ...sales,
    ...rushes,
    flashsaleGoods: flash.goods,
    flashsaleGoodsFlag: flash.flag,
    isFlashsaleGoodsOriginalPriceFlag: flashSale?.isAtUsualPrice ?? true,
    snapUpGoods: snap.goods,
    snapUpGoodsFlag: snap.flag,
    isSnapUpGoodsOriginalPriceFlag: snapUp?.isAtUsualPrice ?? true,
    isItInvalid: isInvalid(sku, hasChoice, rushes),
  };
}
