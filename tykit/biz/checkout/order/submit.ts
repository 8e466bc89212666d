import type { CommitRequest, CommittedTrade } from '../../../../api/records/checkout';
import type { TradeVO } from '../../../../api/records/trade';
import { toDate } from '../../../../core/util/date';
import { missingChoice, type StoreBlock, storeCommitInfo } from '../choices';
import { storeCoupon } from '../couponChoice';
import { isPickedUp, isSent } from '../repriced';
import type { CheckoutState } from './state';

/** The first thing that keeps the order from being placed, in words for the buyer. */
export function whatIsMissing({ stores, orderConfirm, defaultAddr, purchase }: CheckoutState): string | undefined {
  const hasSeveral = stores.length > 1;
  if (!purchase.isVirtualGoods && stores.some(isSent) && !defaultAddr.deliveryAddressId) return '请选择收货地址';
  for (const [at, store] of stores.entries()) {
    const choice = orderConfirm[at];
    const lack = isPickedUp(store) && !store.deliveryAddress?.id ? '请选择自提点' : choice && missingChoice(choice);
    if (lack) return hasSeveral ? `${store.supplier.storeName}：${lack}` : lack;
  }
  return undefined;
}

const EXPRESS = 1;
const PICKED_UP = 2;
const NOT_SENT = 0;

export function commitRequest(order: CheckoutState, forceCommit: boolean): CommitRequest {
  const { purchase, stores, orderConfirm, defaultAddr, couponPageInfo, usePoint, payType } = order;
  const { deliveryAddressId, addressDetail, longitude, latitude } = purchase.isVirtualGoods ? {} : defaultAddr;
  return {
    consigneeId: deliveryAddressId ?? null,
    consigneeAddress: addressDetail ?? null,
    longitude,
    latitude,
    forceCommit,
    orderSource: 'APP',
    isBookingSaleGoods: purchase.isBookingSaleGoods ?? false,
    points: usePoint,
    commonCodeId: couponPageInfo?.couponCodeId || null,
    fudianCardCommitList: order.cashCards.map(({ activityCustomerId, fudianCardItemCommitList }) => ({
      activityCustomerId,
      fudianCardItemCommitList,
    })),
    giftCardTradeCommitVOList: order.giftCards.map((card) => ({ ...card, usePrice: card.deduction })),
    storeCommitInfoList: orderConfirm.map((choice, at) => {
      const store = stores[at];
      const isFetched = store !== undefined && isPickedUp(store);
      const freightCoupon = couponPageInfo?.checkFreightCoupons?.find(
        ({ storeId }) => String(storeId) === String(choice.storeId),
      );
      return {
        ...storeCommitInfo(choice, {
          payType,
          deliverWay: purchase.isVirtualGoods ? NOT_SENT : isFetched ? PICKED_UP : EXPRESS,
          address: defaultAddr,
          freightCouponCodeId: freightCoupon?.couponCodeId,
        }),
        couponCodeId: (couponPageInfo && storeCoupon(couponPageInfo, choice.storeId)) ?? null,
        ...(isFetched && { pickupSettingId: store.deliveryAddress?.id }),
      };
    }),
  };
}

/** The goods of a purchase and how many of each, by which its order is known again. */
export const goodsOf = (stores: readonly StoreBlock[]): string[] =>
  stores.flatMap(({ tradeItems }) => tradeItems.map(({ skuId, num }) => `${skuId}*${num}`)).sort();

const priceDue = ({ tradeState, tradePrice }: TradeVO): number =>
  tradeState.flowState === 'WAIT_PAY_EARNEST' ? (tradePrice.earnestPrice ?? 0) : tradePrice.totalPrice;

/** What has become of a purchase of these goods, among the buyer's orders: one for each store. */
export function ordersOf(goods: readonly string[], orders: readonly TradeVO[], since: number): CommittedTrade[] {
  const made = orders.filter(
    ({ createTime, tradeItems }) =>
      toDate(createTime ?? 0).getTime() >= since &&
      tradeItems.every(({ skuId, num }) => goods.includes(`${skuId}*${num}`)),
  );
  return made
    .filter(({ parentId }) => parentId === made[0]?.parentId)
    .map((order) => ({
      tid: order.id,
      parentTid: order.parentId ?? '',
      price: priceDue(order),
      orderTimeOut: order.orderTimeOut,
      crossBorderFlag: order.crossBorderFlag,
      isBookingSaleGoods: order.isBookingSaleGoods,
    }));
}
