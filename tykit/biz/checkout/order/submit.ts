import type { CommitRequest, CommittedTrade } from '../../../../api/records/checkout';
import { msg } from '../../../../core/msg';
import { type ApiResponse, NETWORK_FAILURE } from '../../../../core/request/answer';
import { Confirm } from '../../../modal/alerts';
import { missingChoice, storeCommitInfo } from '../choices';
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

/** Nobody knows whether the last attempt has placed the order: the buyer looks first, or goes on all the same. */
export const askAboutLastAttempt = (): Promise<ApiResponse<CommittedTrade[]> | undefined> =>
  new Promise((resolve) => {
    Confirm({
      title: '提示',
      text: '上次提交没有收到结果，订单可能已经生成。请先查看订单，以免重复下单',
      cancelText: '继续提交',
      cancelFn: () => resolve(undefined),
      okText: '查看订单',
      okFn: () => {
        msg.emit('router: goToNext', { routeName: 'OrderList' });
        resolve({ ...NETWORK_FAILURE, isTold: true });
      },
    });
  });
