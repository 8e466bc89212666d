import { ask } from '../../api/ask';
import type { Id } from '../../api/records/common';
import { succeeded } from '../../core/request/answer';
import { cache } from '../../core/storage/keys';
import { storage } from '../../core/storage/storage';
import { orderTotal, pointsMoney } from '../../tykit/biz/checkout/amounts';
import { type ConfirmSplitInfo, spreadPoints, total } from '../../tykit/biz/checkout/cardSplit';
import { chooseCashCards, isSpecial, usableCards } from '../../tykit/biz/checkout/cashCardChoice';
import { type Chosen, codesOf, pageInfoOf } from '../../tykit/biz/checkout/couponChoice';
import type { CheckoutState } from '../../tykit/biz/checkout/order/state';
import { cardLines, takesFudian } from '../../tykit/biz/checkout/repriced';
import { type OrderConfirmState, storeFreightsOf, tradeParamsOf } from './state';

type CouponPrices = Pick<CheckoutState, 'couponPageInfo'> &
  Pick<OrderConfirmState, 'canUseCouponsCount' | 'canUseFreightCouponsCount' | 'totalCommission'>;

/** The server's choice of coupons: as good as possible, or around those that the buyer has chosen. */
async function selectCoupons({ purchase, usePoint, freights, couponPageInfo: before }: CheckoutState) {
  const { goodsTotalPrice = 0, totalTaxPrice, discountsTotalPrice, bargainTotalPrice } = purchase;
  const totalDeliveryPrice = total(freights.map(({ deliveryPrice }) => deliveryPrice));
  const answer = await ask('POST /coupon-code/auto-select-coupons-for-confirm', {
    body: {
      customCouponCodeIds: before ? [...new Set([...(before.couponCodeIds ?? []), before.couponCodeId ?? ''])] : [],
      // Without the coupons themselves, or each choice would lower the amount that the next one is made for.
      purchasePrice: orderTotal({
        goodsTotalPrice,
        totalTaxPrice,
        discountsTotalPrice,
        bargainTotalPrice,
        totalDeliveryPrice,
        usePoint,
      }),
      ...(freights.length && { storeFreights: storeFreightsOf(freights) }),
    },
  });
  if (!succeeded(answer)) return undefined;
  const { selectCoupons = [], selectFreightCoupons = [] } = answer.context;
  return { coupons: selectCoupons, freightCoupons: selectFreightCoupons };
}

/** Chooses coupons, unless the buyer has chosen those for the freight by hand, and prices them. */
export async function priceCoupons(order: CheckoutState): Promise<CouponPrices | undefined> {
  const { purchase, stores, freights, usePoint, couponPageInfo: before } = order;
  if (purchase.giftCardType === 1) return undefined;
  const isByHand = before && (await storage.get(cache.IS_SELECT_COUPONS));
  const kept: Chosen = { coupons: before?.checkCoupon ?? [], freightCoupons: before?.checkFreightCoupons ?? [] };
  const choice = isByHand ? kept : await selectCoupons(order);
  if (!choice) return undefined;
  const hasFreight = freights.some(({ deliveryPrice }) => deliveryPrice > 0);
  const chosen = hasFreight ? choice : { ...choice, freightCoupons: [] };
  const answer = await ask('POST /coupon-code/checkout-coupons', {
    body: {
      couponCodeIds: codesOf(chosen, isByHand ? '' : null),
      points: usePoint,
      ...(freights.length && { storeFreights: storeFreightsOf(freights) }),
      tradeParams: tradeParamsOf(stores),
    },
  });
  if (!succeeded(answer)) return undefined;
  const { couponAvailableCount = 0, freightCouponAvailableCount = 0, commission = 0 } = answer.context;
  return {
    couponPageInfo: pageInfoOf(chosen, answer.context, usePoint, before),
    canUseCouponsCount: couponAvailableCount,
    canUseFreightCouponsCount: freightCouponAvailableCount,
    totalCommission: commission,
  };
}

interface CardPrices extends Pick<OrderConfirmState, 'cashCardNum'> {
  /** Absent when the cards could not be asked for. */
  split?: ConfirmSplitInfo;
  isStoppedByFreight?: boolean;
}

/** Has welfare-point cards pay what coupons and points have left of the goods: those that were chosen, or the best. */
export async function payByCards(order: CheckoutState, chosen: readonly Id[] | undefined): Promise<CardPrices> {
  const { purchase, stores, freights, usePoint, couponPageInfo } = order;
  const lines = spreadPoints(cardLines(stores, couponPageInfo, takesFudian), pointsMoney(usePoint));
  const ids = (pick: (line: (typeof lines)[number]) => Id | undefined) => [
    ...new Set(lines.flatMap((line) => pick(line) ?? [])),
  ];
  const split = {
    goodsInfos: lines,
    checkedGiftCards: [],
    storeIds: ids(({ storeId }) => storeId),
    goodsCateIds: ids(({ cateId }) => cateId),
    isIncludeFudianLimit: !stores.every(({ tradeItems }) => tradeItems.every(takesFudian)),
  };
  if (purchase.storeBagsFlag || !lines.length) return { cashCardNum: 0, split: { ...split, checkedCashCards: [] } };
  const answer = await ask('POST /fudianactivitycustomer/page', {
    body: {
      cardStatus: 1,
      pageNum: 0,
      pageSize: 1000,
      goodsInfoIds: lines.map(({ skuId }) => skuId),
      storeIds: split.storeIds,
      goodsCateIds: split.goodsCateIds,
      accessType: 1,
      place: 1,
    },
  });
  if (!succeeded(answer)) return { cashCardNum: 0 };
  const all = answer.context.fudianActivityCustomerVOPage?.content ?? [];
  const offered = split.isIncludeFudianLimit ? all.filter((card) => !isSpecial(card)) : all;
  const hasFreight = freights.some(({ deliveryPrice }) => deliveryPrice > 0);
  const { cards, isStoppedByFreight } = chooseCashCards(offered, lines, { chosen, hasFreight });
  return {
    cashCardNum: usableCards(offered, lines).length,
    split: { ...split, checkedCashCards: cards },
    isStoppedByFreight,
  };
}
