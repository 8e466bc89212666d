import { ask } from '~/api/ask';
import type { FudianActivityCustomerVO } from '~/api/records/checkout';
import type { Id } from '~/api/records/common';
import { soon, succeeded } from '~/core/request/answer';
import { orderTotal, pointsMoney } from '~/tykit/biz/checkout/amounts';
import { type ConfirmSplitInfo, spreadPoints } from '~/tykit/biz/checkout/cardSplit';
import { isSpecial } from '~/tykit/biz/checkout/cashCardChoice';
import { type Chosen, type CouponPageInfo, codesOf, pageInfoOf } from '~/tykit/biz/checkout/couponChoice';
import { amountsOf, type CheckoutState } from '~/tykit/biz/checkout/order/state';
import { cardLines, takesFudian } from '~/tykit/biz/checkout/repriced';
import { type OrderConfirmState, storeFreightsOf, tradeParamsOf } from './state';

/** Has the server choose the best coupons. With `before`, it starts from the coupons of that choice. */
async function selectCoupons(order: CheckoutState, before?: CouponPageInfo): Promise<Chosen | undefined> {
  const { freights } = order;
  const answer = await soon(
    ask('POST /coupon-code/auto-select-coupons-for-confirm', {
      body: {
        customCouponCodeIds: before ? [...new Set([...(before.couponCodeIds ?? []), before.couponCodeId ?? ''])] : [],
        // The total without coupons: otherwise each choice would lower the amount for the next one.
        purchasePrice: orderTotal(amountsOf({ ...order, couponPageInfo: undefined })),
        ...(freights.length && { storeFreights: storeFreightsOf(freights) }),
      },
    }),
  );
  if (!succeeded(answer)) return undefined;
  const { selectCoupons = [], selectFreightCoupons = [] } = answer.context;
  return { coupons: selectCoupons, freightCoupons: selectFreightCoupons };
}

/** The coupons of the buyer's own choice that can still be used. */
async function stillUsable(order: CheckoutState, { coupons, freightCoupons }: Chosen): Promise<Chosen | undefined> {
  const usable = async (couponListType: 0 | 1) => {
    const answer = await soon(
      ask('POST /trade/purchase/coupons/list', {
        body: {
          purchasePrice: order.purchase.goodsTotalPrice,
          useStatus: 1,
          couponListType,
          selectedCouponCodeIds: codesOf({ coupons, freightCoupons }, ''),
          storeFreights: storeFreightsOf(order.freights),
        },
      }),
    );
    return succeeded(answer) ? (answer.context.couponCodeList ?? []) : undefined;
  };
  const [forGoods, forFreight] = await Promise.all([usable(0), usable(1)]);
  if (!forGoods || !forFreight) return undefined;
  const isIn = (list: typeof forGoods) => (coupon: (typeof forGoods)[number]) =>
    list.some(({ couponCodeId }) => couponCodeId === coupon.couponCodeId);
  return { coupons: coupons.filter(isIn(forGoods)), freightCoupons: freightCoupons.filter(isIn(forFreight)) };
}

interface PricedCoupons {
  prices: Pick<CheckoutState, 'couponPageInfo'> &
    Pick<OrderConfirmState, 'canUseCouponsCount' | 'canUseFreightCouponsCount' | 'totalCommission'>;
  /** A coupon that was in use isn't available any more. */
  isLost: boolean;
}

/** Chooses coupons and prices them. If the buyer has picked freight coupons by hand, his choice is kept. */
export async function priceCoupons(order: CheckoutState): Promise<PricedCoupons | undefined> {
  const { stores, freights, usePoint, couponPageInfo: before } = order;
  const isByHand = before && order.areCouponsChosen;
  const inUse: Chosen = { coupons: before?.checkCoupon ?? [], freightCoupons: before?.checkFreightCoupons ?? [] };
  const available = await (isByHand ? stillUsable(order, inUse) : selectCoupons(order, before));
  if (!available) return undefined;
  const isLost = inUse.coupons.some(
    (coupon) => !available.coupons.some(({ couponCodeId }) => couponCodeId === coupon.couponCodeId),
  );
  // If a coupon is gone, choose the best ones anew.
  const choice = isLost ? await selectCoupons(order) : available;
  if (!choice) return undefined;
  const hasFreight = freights.some(({ deliveryPrice }) => deliveryPrice > 0);
  const chosen = hasFreight ? choice : { ...choice, freightCoupons: [] };
  const answer = await soon(
    ask('POST /coupon-code/checkout-coupons', {
      body: {
        couponCodeIds: codesOf(chosen, isByHand ? '' : null),
        points: usePoint,
        ...(freights.length && { storeFreights: storeFreightsOf(freights) }),
        tradeParams: tradeParamsOf(stores),
      },
    }),
  );
  if (!succeeded(answer)) return undefined;
  const { couponAvailableCount = 0, freightCouponAvailableCount = 0, commission = 0 } = answer.context;
  return {
    prices: {
      couponPageInfo: pageInfoOf(chosen, answer.context, usePoint, before),
      canUseCouponsCount: couponAvailableCount,
      canUseFreightCouponsCount: freightCouponAvailableCount,
      totalCommission: commission,
    },
    isLost,
  };
}

/** The goods that welfare-point cards may pay for, at their prices after coupons and points. */
export function splitOf({ stores, usePoint, couponPageInfo }: CheckoutState): ConfirmSplitInfo {
  const goodsInfos = spreadPoints(cardLines(stores, couponPageInfo, takesFudian), pointsMoney(usePoint));
  const ids = (pick: (line: (typeof goodsInfos)[number]) => Id | undefined) => [
    ...new Set(goodsInfos.flatMap((line) => pick(line) ?? [])),
  ];
  return {
    goodsInfos,
    checkedGiftCards: [],
    storeIds: ids(({ storeId }) => storeId),
    goodsCateIds: ids(({ cateId }) => cateId),
    isIncludeFudianLimit: !stores.every(({ tradeItems }) => tradeItems.every(takesFudian)),
  };
}

/** The buyer's welfare-point cards that can pay for these goods. */
export async function askCards(order: CheckoutState): Promise<readonly FudianActivityCustomerVO[] | undefined> {
  const { goodsInfos, storeIds, goodsCateIds, isIncludeFudianLimit } = splitOf(order);
  if (order.purchase.storeBagsFlag || order.purchase.giftCardType === 1 || !goodsInfos.length) return [];
  const answer = await soon(
    ask('POST /fudianactivitycustomer/page', {
      body: {
        cardStatus: 1,
        pageNum: 0,
        pageSize: 1000,
        goodsInfoIds: goodsInfos.map(({ skuId }) => skuId),
        storeIds,
        goodsCateIds,
        accessType: 1,
        place: 1,
      },
    }),
  );
  if (!succeeded(answer)) return undefined;
  const all = answer.context.fudianActivityCustomerVOPage?.content ?? [];
  return isIncludeFudianLimit ? all.filter((card) => !isSpecial(card)) : all;
}
