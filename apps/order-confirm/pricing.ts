import { ask } from '../../api/ask';
import type { FreightVO } from '../../api/records/checkout';
import type { Id } from '../../api/records/common';
import { succeeded } from '../../core/request/answer';
import { cache } from '../../core/storage/keys';
import { storage } from '../../core/storage/storage';
import { orderTotal, pointsMoney } from '../../tykit/biz/checkout/amounts';
import { type ConfirmSplitInfo, spreadPoints } from '../../tykit/biz/checkout/cardSplit';
import { chooseCashCards, isSpecial, usableCards } from '../../tykit/biz/checkout/cashCardChoice';
import { type Chosen, type CouponPageInfo, codesOf, pageInfoOf } from '../../tykit/biz/checkout/couponChoice';
import { cardLines, freightParam, hasFudianLimit } from '../../tykit/biz/checkout/repriced';
import { type OrderConfirmState, storeFreightsOf, tradeParamsOf } from './state';

/** What prices are worked out from. */
export type Order = Pick<
  OrderConfirmState,
  'purchase' | 'stores' | 'orderConfirm' | 'defaultAddr' | 'couponPageInfo' | 'usePoint' | 'freights'
>;

/** What the delivery costs. Absent when nobody can say yet: there is no address, or no answer came. */
export async function priceFreight(order: Order): Promise<readonly FreightVO[] | undefined> {
  const { purchase, stores, orderConfirm, defaultAddr, couponPageInfo, usePoint } = order;
  if (purchase.isVirtualGoods) return [];
  if (!defaultAddr.provinceId) return undefined;
  const answer = await ask('POST /trade/getFreight/new', {
    body: {
      tradeParams: stores.map((store, at) => freightParam(store, orderConfirm[at], defaultAddr, couponPageInfo)),
      pointsPrice: pointsMoney(usePoint),
      bargain: purchase.isBargain ?? false,
      bargainId: purchase.bargainId,
    },
  });
  if (!succeeded(answer)) return undefined;
  const isFree = ({ storeId }: FreightVO) => {
    const store = stores.find(({ supplier }) => String(supplier.storeId) === String(storeId));
    return purchase.grouponFreeDelivery || (store?.deliveryType && store.tradeItems.every((item) => !item.providerId));
  };
  return answer.context.map((row) => (isFree(row) ? { ...row, deliveryPrice: 0 } : row));
}

type CouponPrices = Pick<
  OrderConfirmState,
  'couponPageInfo' | 'canUseCouponsCount' | 'canUseFreightCouponsCount' | 'totalCommission'
>;

/** The server's choice of coupons: as good as possible, or around those that the buyer has chosen. */
async function selectCoupons({ purchase, usePoint, freights, couponPageInfo: before }: Order) {
  const { goodsTotalPrice = 0, totalTaxPrice, discountsTotalPrice, bargainTotalPrice } = purchase;
  const totalDeliveryPrice = freights.reduce((all, { deliveryPrice }) => all + deliveryPrice, 0);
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
export async function priceCoupons(order: Order): Promise<CouponPrices | undefined> {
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

interface CardPrices extends Pick<OrderConfirmState, 'cashCardPrice' | 'cashCardNum'> {
  split: ConfirmSplitInfo;
  isStoppedByFreight: boolean;
}

/** Has welfare-point cards pay what coupons and points have left of the goods. */
export async function payByCards(
  { purchase, stores, freights, usePoint }: Order,
  coupons: CouponPageInfo | undefined,
  chosen: readonly Id[] | undefined,
): Promise<CardPrices> {
  const lines = spreadPoints(cardLines(stores, coupons), pointsMoney(usePoint));
  const ids = (pick: (line: (typeof lines)[number]) => Id | undefined) => [
    ...new Set(lines.flatMap((line) => pick(line) ?? [])),
  ];
  const split = {
    goodsInfos: lines,
    checkedGiftCards: [],
    storeIds: ids(({ storeId }) => storeId),
    goodsCateIds: ids(({ cateId }) => cateId),
    isIncludeFudianLimit: hasFudianLimit(stores),
  };
  const none = {
    cashCardPrice: 0,
    cashCardNum: 0,
    split: { ...split, checkedCashCards: [] },
    isStoppedByFreight: false,
  };
  if (purchase.storeBagsFlag || !lines.length) return none;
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
  if (!succeeded(answer)) return none;
  const all = answer.context.fudianActivityCustomerVOPage?.content ?? [];
  const offered = split.isIncludeFudianLimit ? all.filter((card) => !isSpecial(card)) : all;
  const hasFreight = freights.some(({ deliveryPrice }) => deliveryPrice > 0);
  const { cards, pays, isStoppedByFreight } = chooseCashCards(offered, lines, { chosen, hasFreight });
  return {
    cashCardPrice: pays,
    cashCardNum: usableCards(offered, lines).length,
    split: { ...split, checkedCashCards: cards },
    isStoppedByFreight,
  };
}
