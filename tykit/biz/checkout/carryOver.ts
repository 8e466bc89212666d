import { ask } from '~/api/ask';
import type { ImmediateBuyRequest, TradeConfirmRequest, TradeMarketing } from '~/api/records/checkout';
import type { Id } from '~/api/records/common';
import type { DeliveryAddressVO } from '~/api/records/customers';
import { msg } from '~/core/msg';
import { requestPool } from '~/core/request/fetch';
import type { RouteParams } from '~/core/routes';
import { session } from '~/core/session';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { keepSame } from '~/core/util/equal';
import { isSameId } from '~/core/util/sameId';
import type { ConfirmSplitInfo } from './cardSplit';
import type { OrderConfirmItem, StoreBlock } from './choices';
import type { CouponPageInfo } from './couponChoice';

/** The choices that the checkout stores on the device while a side screen is open, which may change them there. */
export interface OrderConfirmCache {
  defaultAddr?: Partial<DeliveryAddressVO>;
  orderConfirm?: readonly OrderConfirmItem[];
  /** 0: express; otherwise the store whose pick-up point is being chosen. */
  deliveryStoreId?: Id;
  /** The side screen that was opened. "first…" is the address editor, opened because the buyer has no address yet. */
  comeFrom?: string;
  stores?: readonly StoreBlock[];
}

/** All choices that a checkout stores. */
export interface KeptCheckout extends OrderConfirmCache {
  couponPageInfo?: CouponPageInfo;
  /** The buyer has chosen the coupons for the freight himself. */
  areCouponsChosen?: boolean;
  payType?: number | string;
  /** Group purchases can't be paid by transfer. */
  openGroupon?: boolean;
  usePoint?: number;
  integralInput?: string;
  cardSplit?: ConfirmSplitInfo;
}

export async function readCheckout(): Promise<KeptCheckout> {
  const [order, couponPageInfo, areCouponsChosen, payment, points, cardSplit] = await Promise.all([
    storage.getJson<OrderConfirmCache>(cache.ORDER_CONFIRM),
    storage.getJson<CouponPageInfo>(cache.ORDER_CONFIRM_COUPON),
    storage.getJson<boolean>(cache.IS_SELECT_COUPONS),
    storage.getJson<Pick<KeptCheckout, 'payType'>>(cache.ORDER_CONFIRM_PAYTYPE),
    storage.getJson<Pick<KeptCheckout, 'usePoint' | 'integralInput'>>(cache.ORDER_POINT),
    storage.getJson<ConfirmSplitInfo>(cache.CONFIRM_SPLIT_INFO),
  ]);
  return { ...order, couponPageInfo, areCouponsChosen, ...payment, ...points, cardSplit };
}

/** The stored records of a checkout's choices. */
const recordsOf = (checkout: KeptCheckout): Record<string, unknown> => {
  const { couponPageInfo, areCouponsChosen, payType, openGroupon, usePoint, integralInput, cardSplit, ...order } =
    checkout;
  return {
    [cache.ORDER_CONFIRM]: order,
    [cache.ORDER_CONFIRM_INVOICE]: order.orderConfirm,
    [cache.ORDER_CONFIRM_DELIVERYSTOREID]: order.deliveryStoreId,
    [cache.ORDER_CONFIRM_COUPON]: couponPageInfo,
    [cache.IS_SELECT_COUPONS]: areCouponsChosen || undefined,
    [cache.ORDER_CONFIRM_PAYTYPE]: { payType, openGroupon },
    [cache.ORDER_POINT]: { usePoint, integralInput },
    [cache.CONFIRM_SPLIT_INFO]: cardSplit,
  };
};

/**
 * Stores the choices of a checkout, in place of everything stored before. If it is known which choices are stored, only
 * the records that have changed are written.
 */
export async function keepCheckout(checkout: KeptCheckout, stored?: KeptCheckout): Promise<void> {
  const before = stored && recordsOf(stored);
  const now = Object.entries(keepSame(before, recordsOf(checkout)));
  await Promise.all(
    now
      .filter(([key, record]) => !before || record !== before[key])
      .map(([key, record]) => (record === undefined ? storage.remove(key) : storage.setJson(key, record))),
  );
}

/** Everything that is stored for one checkout. Side screens write some of these records, and some are for them. */
const KEYS = [
  cache.ORDER_CONFIRM_INVOICE,
  cache.ORDER_INVOICE,
  cache.ORDER_CONFIRM,
  cache.ORDER_CONFIRM_PAYTYPE,
  cache.ORDER_CONFIRM_CUSTOMER,
  cache.ORDER_CONFIRM_DELIVERYSTOREID,
  cache.ORDER_CONFIRM_COUPON,
  cache.ORDER_POINT,
  cache.ORDER_IS_UPDATEADRESS,
  cache.IS_SELECT_COUPONS,
  cache.CONFIRM_SPLIT_INFO,
  cache.CONFIRM_ROUTE_INFO,
  cache.CHECKOUT_COUPONS_PARAMS,
  cache.CONFIRM_TRADE_PARAMS,
  cache.TRADE_CONFIRM_PROGRAM,
];

/** Deletes all stored choices of a checkout. */
export const forgetCheckout = (): Promise<void> => storage.remove(...KEYS);

/** The request that created the purchase. It is sent again with the goods that the buyer adds to get free delivery. */
export type PurchaseProgram =
  (TradeConfirmRequest & { tradeType: 'confirm' }) | (ImmediateBuyRequest & { tradeType: 'immediateBuy' });

/** Writes the gifts that were chosen in the checkout into that request, which would bring back the former ones. */
export async function keepGifts(
  marketingId: Id,
  gifts: Pick<TradeMarketing, 'marketingLevelId' | 'giftSkuIds'>,
): Promise<void> {
  const program = await storage.getJson<PurchaseProgram>(cache.TRADE_CONFIRM_PROGRAM);
  if (program?.tradeType !== 'confirm') return;
  const tradeMarketingList = program.tradeMarketingList.map((promotion) =>
    isSameId(promotion.marketingId, marketingId) ? { ...promotion, ...gifts } : promotion,
  );
  await storage.setJson(cache.TRADE_CONFIRM_PROGRAM, { ...program, tradeMarketingList });
}

interface Opening {
  program?: PurchaseProgram;
  /** The checkout replaces the screen that opens it. */
  instead?: boolean;
}

/** How many milliseconds the answers are kept for the checkout's screen. */
const OPENING = 1_500;

/** Sends the checkout's first requests while its screen is still opening. The screen then shares their answers. */
function askAhead(): void {
  requestPool.beginCache('openCheckout');
  requestPool.stopCache('openCheckout', OPENING);
  void ask('GET /optimization/trade/purchase');
  void ask('GET /customer/addressList?req');
  void ask('GET /sysconfig/paysetting/get-offline-pay-setting');
  void ask('GET /pointsConfig/simplify');
  void ask('GET /customer/getPointsAvailable');
}

/** Opens the checkout for the purchase that the server holds, without the choices of any earlier checkout. */
export async function openCheckout(
  params: RouteParams['OrderConfirm'] = {},
  { program, instead }: Opening = {},
): Promise<void> {
  askAhead();
  await forgetCheckout();
  if (program) await storage.setJson(cache.TRADE_CONFIRM_PROGRAM, program);
  // An empty address stands for the usual one: a checkout that is still open has that of its former purchase.
  if (!(await storage.getJson('confirmAddr'))) await storage.setJson('confirmAddr', {});
  // Named even if absent, so that an open checkout that a pick-up card pays isn't taken for this one.
  const destination = { routeName: 'OrderConfirm', giftCardType: undefined, ...params } as const;
  msg.emit(instead ? 'router: replace' : 'router: goToNext', destination);
}

/** Goods of a flash sale that the buyer has won the right to buy. */
export interface FlashSaleInfo {
  flashSaleGoodsId: Id;
  goodsInfoId: string;
  flashSaleNum?: number;
}

/** Opens the checkout for these goods, in place of the screen on which the buyer waited. */
export async function openFlashSaleCheckout(goods: FlashSaleInfo): Promise<void> {
  await forgetCheckout();
  await storage.setJson(cache.FLASH_SALE_INFO, goods);
  session.y = '';
  msg.emit('router: replace', { routeName: 'FlashSaleOrderConfirm' });
}
