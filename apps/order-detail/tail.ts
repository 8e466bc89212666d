import { ask } from '~/api/ask';
import type { StoreFreight, TailCommitRequest } from '~/api/records/checkout';
import type { SystemPointsConfigQueryResponse } from '~/api/records/membership';
import { soon, succeeded } from '~/core/request/answer';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { div } from '~/core/util/decimal';
import { isSameId } from '~/core/util/sameId';
import { type Amounts, maxPoints, orderTotal } from '~/tykit/biz/checkout/amounts';
import {
  type ConfirmSplitInfo,
  type SplitGoodsLine,
  splitGiftCards,
  spreadPoints,
  total,
  type UsedGiftCard,
} from '~/tykit/biz/checkout/cardSplit';
import { type Chosen, type CouponPageInfo, codesOf, pageInfoOf, storeCoupon } from '~/tykit/biz/checkout/couponChoice';
import { isIn } from '~/tykit/biz/orders/buttons';
import { isPaidOnline } from '~/tykit/biz/orders/open';
import { isVirtual } from '~/tykit/biz/orders/states';
import { Const } from '~/tykit/constants';
import type { DetailOrder } from './lines';
import { tailPhase } from './operations';

/** The coupons and points that lower the rest of a deposit sale. */
export interface TailChoices {
  couponPageInfo: CouponPageInfo | undefined;
  usePoint: number;
}

/** Whether the rest of a deposit sale still has to be paid. */
export const isTailDue = (order: DetailOrder, now: number): boolean =>
  isIn(order, 'WAIT_PAY_TAIL PAID_EARNEST', 'AUDIT PAID_EARNEST') && tailPhase(order.tradeState, now) !== 'over';

/** The sum of the lines' remaining prices, on which coupons and points are based. */
export const restOf = ({ tradeItems }: DetailOrder): number => total(tradeItems.map(({ tailPrice = 0 }) => tailPrice));

const amountsOf = (order: DetailOrder, { couponPageInfo, usePoint }: TailChoices): Amounts => ({
  goodsTotalPrice: restOf(order),
  totalDeliveryPrice: Number(order.tradePrice.deliveryPrice ?? 0),
  couponTotal: couponPageInfo?.couponTotalPrice,
  freightCouponTotalPrice: couponPageInfo?.freightCouponTotalPrice,
  usePoint,
});
/** The amount due before gift cards. */
export const tailTotal = (order: DetailOrder, choices: TailChoices): number => orderTotal(amountsOf(order, choices));
export const mostPoints = (
  order: DetailOrder,
  choices: TailChoices,
  config: SystemPointsConfigQueryResponse,
  totalPoint: number,
): number => maxPoints(amountsOf(order, choices), config, totalPoint);

export const storeFreightsOf = ({ supplier, tradePrice }: DetailOrder): StoreFreight[] => [
  { storeId: supplier?.storeId ?? '', freight: Number(tradePrice.deliveryPrice ?? 0) },
];

async function select(order: DetailOrder, before: CouponPageInfo | undefined): Promise<Chosen | undefined> {
  const answer = await soon(
    ask('POST /coupon-code/auto-select-coupons-discount-detail', {
      body: {
        customCouponCodeIds: before ? [...new Set([...(before.couponCodeIds ?? []), before.couponCodeId ?? ''])] : null,
        couponIds: [],
        goodsInfos: [{ skuId: order.tradeItems[0]?.skuId ?? '', price: restOf(order) }],
        storeFreights: storeFreightsOf(order),
        preferentialGoodsInfos: [],
      },
    }),
  );
  if (!succeeded(answer)) return undefined;
  const { selectCoupons = [], selectFreightCoupons = [] } = answer.context;
  return { coupons: selectCoupons, freightCoupons: selectFreightCoupons.filter(({ couponCodeId }) => couponCodeId) };
}

/** Has the server choose the best coupons, or keeps the buyer's own choice. */
export async function chooseCoupons(
  order: DetailOrder,
  before: CouponPageInfo | undefined,
): Promise<{ couponPageInfo: CouponPageInfo; freightCoupons: number } | undefined> {
  const isByHand = before && (await storage.get(cache.IS_SELECT_COUPONS));
  const chosen = isByHand
    ? { coupons: before.checkCoupon ?? [], freightCoupons: before.checkFreightCoupons ?? [] }
    : await select(order, before);
  if (!chosen) return undefined;
  const answer = await soon(
    ask('POST /coupon-code/checkout-coupons', {
      body: { couponCodeIds: codesOf(chosen, ''), points: 0, storeFreights: storeFreightsOf(order) },
    }),
  );
  if (!succeeded(answer)) return undefined;
  return {
    couponPageInfo: { ...pageInfoOf(chosen, answer.context, 0, before), autoFill: true },
    freightCoupons: answer.context.freightCouponAvailableCount ?? 0,
  };
}

/** Spreads coupons, points and gift cards over the goods, for the choice of cards and for the payment. */
export function splitTail(
  { tradeItems, supplier }: DetailOrder,
  { couponPageInfo, usePoint }: TailChoices,
  { pointsWorth = Const.pointRatio }: SystemPointsConfigQueryResponse,
  cards: readonly UsedGiftCard[],
): ConfirmSplitInfo & { deduction: number } {
  const { storeId = '', isSelf, storeName } = supplier ?? {};
  const lines = tradeItems.map(({ skuId, skuName, specDetails, price, num, pic, tailPrice = 0 }): SplitGoodsLine => {
    const priced = couponPageInfo?.checkGoodsInfos?.find(({ goodsInfoId }) => goodsInfoId === skuId);
    const splitPrice = Number(priced?.splitPrice ?? tailPrice);
    const storeInfo = { storeId, isSelf, storeName };
    return { storeInfo, skuId, skuName, specDetails, price, num, pic, splitPrice, pointSplitPrice: splitPrice };
  });
  const split = splitGiftCards(cards, spreadPoints(lines, div(usePoint, Number(pointsWorth) || Const.pointRatio)));
  return {
    goodsInfos: split.lines,
    checkedGiftCards: split.cards,
    deduction: total(split.cards.map(({ deduction }) => deduction)),
  };
}

export function tailCommit(
  order: DetailOrder,
  { couponPageInfo, usePoint }: TailChoices,
  cards: readonly UsedGiftCard[],
): TailCommitRequest {
  const { supplier, consignee, tailNoticeMobile, id: tid } = order;
  const storeId = supplier?.storeId ?? '';
  const freightCoupon =
    supplier && couponPageInfo?.checkFreightCoupons?.find((one) => isSameId(one.storeId, supplier.storeId));
  const isSent = !isVirtual(order);
  return {
    tid,
    baseStoreId: supplier?.supplierId,
    shopName: supplier?.storeName,
    commonCodeId: couponPageInfo?.couponCodeId || null,
    consigneeId: (isSent && consignee?.id) || null,
    consigneeAddress: (isSent && consignee?.detailAddress) || null,
    longitude: consignee?.longitude,
    latitude: consignee?.latitude,
    forceCommit: 0,
    isBookingSaleGoods: true,
    orderSource: 'APP',
    points: usePoint,
    tailNoticeMobile,
    tradeMarketingList: [],
    giftCardTradeCommitVOList: cards.map((card) => ({ ...card, usePrice: card.deduction })),
    storeCommitInfoList: [
      {
        storeId,
        payType: isPaidOnline(order) ? 0 : 1,
        invoiceType: -1,
        generalInvoice: {},
        specialInvoice: {},
        specialInvoiceAddress: false,
        invoiceAddressId: '',
        invoiceAddressDetail: '',
        invoiceAddressUpdateTime: null,
        invoiceProjectId: null,
        invoiceProjectName: '',
        invoiceProjectUpdateTime: null,
        buyerRemark: '',
        encloses: '',
        deliverWay: 1,
        freightCouponCodeId: freightCoupon?.couponCodeId ?? null,
        couponCodeId: (couponPageInfo && storeCoupon(couponPageInfo, storeId)) ?? null,
      },
    ],
  };
}
