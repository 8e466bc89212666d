import { type CommitRequest, type CommittedTrade, NOT_FOR_SALE, PROMOTION_ENDED } from '~/api/records/checkout';
import type { TradeVO } from '~/api/records/trade';
import { known } from '~/api/submitOnce';
import { type ApiResponse, tipFailure } from '~/core/request/answer';
import { isSameId } from '~/core/util/sameId';
import { fullAddress } from '~/tykit/biz/address/text';
import { Alert, Confirm } from '~/tykit/modal/alerts';
import { type OrderConfirmItem, storeCommitInfo } from '../choices';
import { storeCoupon } from '../couponChoice';
import { DeliverWay, needsOf } from './needs';
import type { CheckoutState, ConfirmAddress } from './state';

/** Adds the full text, as it is written on the letter, to the invoice's own address, if there is one. */
async function withInvoiceAddress(choice: OrderConfirmItem): Promise<OrderConfirmItem> {
  const { sperator, defaultInvoiceAddr: address } = choice;
  if (!sperator || !address.deliveryAddressId) return choice;
  const addressDetail = await fullAddress(address);
  return { ...choice, defaultInvoiceAddr: { ...address, addressDetail } as ConfirmAddress };
}

export async function commitRequest(order: CheckoutState, forceCommit: boolean): Promise<CommitRequest> {
  const { purchase, stores, couponPageInfo, usePoint, payType } = order;
  const orderConfirm = await Promise.all(order.orderConfirm.map(withInvoiceAddress));
  const needs = needsOf(order);
  const address = needs.address || needs.person ? order.defaultAddr : {};
  return {
    consigneeId: address.deliveryAddressId ?? null,
    consigneeAddress: address.addressDetail ?? null,
    longitude: address.longitude,
    latitude: address.latitude,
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
      const deliverWay = needs.stores[String(choice.storeId)]?.way ?? DeliverWay.Express;
      const freightCoupon = couponPageInfo?.checkFreightCoupons?.find(({ storeId }) =>
        isSameId(storeId, choice.storeId),
      );
      return {
        ...storeCommitInfo(choice, {
          payType,
          deliverWay,
          address,
          freightCouponCodeId: freightCoupon?.couponCodeId,
        }),
        couponCodeId: (couponPageInfo && storeCoupon(couponPageInfo, choice.storeId)) ?? null,
        ...(deliverWay === DeliverWay.PickedUp && { pickupSettingId: stores[at]?.deliveryAddress?.id }),
      };
    }),
  };
}

interface AfterRefusal {
  /** Places the order without the promotion that has ended. */
  again: () => void;
  /** Shows the goods that can't be ordered because of their freight. */
  show: (names: string[]) => void;
}

/** Tells the buyer why the order was refused. Where he can decide to order all the same, asks him. */
export function explainRefusal(answer: ApiResponse, { stores }: CheckoutState, { again, show }: AfterRefusal): void {
  const lines = stores.flatMap(({ tradeItems, gifts = [], preferential = [] }) => [
    ...tradeItems,
    ...gifts,
    ...preferential,
  ]);
  const names = (answer.errorData ?? []).map((id) => lines.find(({ skuId }) => skuId === id)?.skuName ?? id);
  if (answer.code === PROMOTION_ENDED) {
    return Confirm({
      title: '优惠失效提醒',
      text: answer.message,
      okText: '继续下单',
      okFn: again,
      cancelText: '返回修改',
    });
  }
  if (NOT_FOR_SALE.includes(answer.code) && names.length) {
    return Alert({ title: '商品失效提醒', text: `${names.join('、')}：${answer.message ?? '已失效'}` });
  }
  if (names.length) return show(names);
  tipFailure(answer);
}

/** Asks the buyer whether to order without some data, such as his coupons, that twice failed to load. */
export const goOnWithout = (what: string): Promise<boolean> =>
  new Promise((resolve) => {
    Confirm({
      title: '提示',
      text: `${what}信息获取失败，可能无法使用。是否继续提交订单？`,
      okText: '继续提交',
      okFn: () => resolve(true),
      cancelText: '稍后再试',
      cancelFn: () => resolve(false),
    });
  });

const priceDue = ({ tradeState, tradePrice }: TradeVO): number =>
  tradeState.flowState === 'WAIT_PAY_EARNEST' ? known(tradePrice.earnestPrice) : known(tradePrice.totalPrice);

/**
 * Whether the buyer has since paid or cancelled an order: if he orders the same goods now, he wants more of them. Orders
 * that cost nothing may count as paid from the beginning.
 */
const isSettled = ({ tradeState: { flowState, payState = 'NOT_PAID' }, tradePrice }: TradeVO): boolean =>
  flowState === 'VOID' || (payState !== 'NOT_PAID' && tradePrice.totalPrice > 0);

/**
 * The orders that a purchase of these goods has led to, among the buyer's latest ones: one for each store. Several
 * orders are paid by the number that they share.
 */
export function ordersOf(
  goods: readonly string[],
  orders: readonly TradeVO[],
  isNew: (order: TradeVO) => boolean,
): CommittedTrade[] {
  const made = orders.filter(
    (order) =>
      !isSettled(order) &&
      order.tradeItems.every(({ skuId, num }) => goods.includes(`${skuId}*${num}`)) &&
      isNew(order) &&
      // Without its goods the order can't be told from others.
      known(order.tradeItems[0]),
  );
  return made
    .filter(({ parentId }) => parentId === made[0]?.parentId)
    .map((order) => ({
      tid: order.id,
      parentTid: made.length > 1 ? known(order.parentId) : (order.parentId ?? ''),
      price: priceDue(order),
      orderTimeOut: order.orderTimeOut,
      crossBorderFlag: order.crossBorderFlag,
      isBookingSaleGoods: order.isBookingSaleGoods,
    }));
}
