import type { FreightVO, PurchaseSnapshot } from '~/api/records/checkout';
import type { Id } from '~/api/records/common';
import type { DeliveryAddressVO } from '~/api/records/customers';
import type { ApiResponse } from '~/core/request/answer';
import { Actor, QL } from '~/core/state/store';
import { sub } from '~/core/util/decimal';
import { type Amounts, orderTotal } from '../amounts';
import { type ConfirmSplitInfo, total, type UsedCashCard, type UsedGiftCard } from '../cardSplit';
import type { OrderConfirmItem, StoreBlock } from '../choices';
import type { CouponPageInfo } from '../couponChoice';
import { ONLINE, type PayWay } from '../payWays';
import type { Question } from './questions';

export type ConfirmAddress = Partial<DeliveryAddressVO> & { addressDetail?: string };

/** The state of an order that is being confirmed, for every way of buying. */
export type CheckoutState = {
  loading: boolean;
  /** The reason why there is nothing to confirm; empty while there is something. */
  failure: string;
  /** The answer with which loading the purchase failed. */
  unreachable: ApiResponse | undefined;
  /** The amounts and the special properties of the purchase. */
  purchase: Partial<Omit<PurchaseSnapshot, 'tradeConfirmItems'>> & {
    /** None of the goods is delivered. */
    isVirtualGoods?: boolean;
  };
  /** The deposit that is paid now, for goods that are paid in two parts. */
  deposit: number | undefined;
  stores: readonly StoreBlock[];
  /** The buyer's choices, one for each store. */
  orderConfirm: readonly OrderConfirmItem[];
  defaultAddr: ConfirmAddress;
  /** The address lacks a part of its region. */
  needComplete: boolean;
  /** 0: express; otherwise the store whose goods are picked up, or whose pick-up point is being chosen. */
  deliveryStoreId: Id;
  /** By store id: whether the store offers pick-up. */
  deliveryStores: Readonly<Partial<Record<string, boolean>>>;
  /** The price includes delivery, coupons and cards. */
  isPriced: boolean;
  /** The freight of each store, from the last answer. */
  freights: readonly FreightVO[];
  couponPageInfo: CouponPageInfo | undefined;
  /** The buyer has chosen the coupons for the freight himself. */
  areCouponsChosen: boolean;
  usePoint: number;
  /** The text in the field for points. */
  integralInput: string;
  payOptions: readonly PayWay[];
  payType: number | string;
  /** The goods that cards can pay for, and the cards that the buyer has chosen. The card screens read and change it. */
  cardSplit: ConfirmSplitInfo | undefined;
  /** Cards that pay a part of the goods, each with its `deduction`. */
  cashCards: readonly UsedCashCard[];
  giftCards: readonly UsedGiftCard[];
  /** Goods that can't be ordered because of their freight. */
  deliveryPreventTipInfo: { visible: boolean; list: readonly string[] };
  isSubmitLoading: boolean;
  /** Questions whose last request failed. */
  unanswered: readonly Question[];
};

export class CheckoutActor extends Actor<CheckoutState> {
  defaultState(): CheckoutState {
    return {
      loading: true,
      failure: '',
      unreachable: undefined,
      purchase: {},
      deposit: undefined,
      stores: [],
      orderConfirm: [],
      defaultAddr: {},
      needComplete: false,
      deliveryStoreId: 0,
      deliveryStores: {},
      isPriced: false,
      freights: [],
      couponPageInfo: undefined,
      areCouponsChosen: false,
      usePoint: 0,
      integralInput: '',
      payOptions: [],
      payType: 0,
      cardSplit: undefined,
      cashCards: [],
      giftCards: [],
      deliveryPreventTipInfo: { visible: false, list: [] },
      isSubmitLoading: false,
      unanswered: [],
    };
  }
}

/** All amounts that make up the price. */
export const amountsOf = ({
  purchase,
  freights,
  couponPageInfo: coupons,
  usePoint,
}: Pick<CheckoutState, 'purchase' | 'freights' | 'couponPageInfo' | 'usePoint'>) => ({
  goodsTotalPrice: Number(purchase.goodsTotalPrice ?? 0),
  totalTaxPrice: purchase.totalTaxPrice,
  discountsTotalPrice: purchase.discountsTotalPrice,
  bargainTotalPrice: purchase.bargainTotalPrice,
  totalBuyPoint: purchase.totalBuyPoint,
  totalDeliveryPrice: total(freights.map(({ deliveryPrice }) => deliveryPrice)),
  couponTotal: coupons?.couponTotalPrice,
  freightCouponTotalPrice: coupons?.freightCouponTotalPrice ?? 0,
  usePoint,
});

export const amountsQL = QL('amounts', [
  'purchase',
  'freights',
  'couponPageInfo',
  'usePoint',
  (
    purchase: CheckoutState['purchase'],
    freights: readonly FreightVO[],
    couponPageInfo: CouponPageInfo | undefined,
    usePoint: number,
  ) => amountsOf({ purchase, freights, couponPageInfo, usePoint }),
]);

/** An order that a pick-up card pays has a total of its own. */
export const totalPriceQL = QL('totalPrice', [
  'purchase',
  amountsQL,
  ({ giftCardType, totalPrice2 = 0 }: CheckoutState['purchase'], amounts: Amounts): number =>
    giftCardType === 1 ? totalPrice2 : orderTotal(amounts),
]);

const paidBy = (cards: readonly { deduction?: number }[]): number => total(cards.map(({ deduction = 0 }) => deduction));
export const cashCardPriceQL = QL('cashCardPrice', ['cashCards', paidBy]);
export const giftCardPriceQL = QL('giftCardPrice', ['giftCards', paidBy]);

/** The amount that cards leave to pay. */
export const payableQL = QL('payable', [
  totalPriceQL,
  cashCardPriceQL,
  giftCardPriceQL,
  (all: number, cashCards: number, giftCards: number): number => Math.max(0, sub(sub(all, cashCards), giftCards)),
]);
/** An order that cards and points pay in full needs no bank transfer. */
export const payWayQL = QL('payWay', [
  payableQL,
  'payType',
  (payable: number, payType: CheckoutState['payType']): CheckoutState['payType'] => (payable > 0 ? payType : ONLINE.id),
]);
/** The amount that is left to pay, for display; absent until it is known. */
export const dueQL = QL('due', [
  'isPriced',
  payableQL,
  (isPriced: boolean, payable: number): number | undefined => (isPriced ? payable : undefined),
]);
