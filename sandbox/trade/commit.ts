import type { CommitRequest, CommittedTrade, StoreCommitInfo } from '~/api/records/checkout';
import type { TradeVO } from '~/api/records/trade';
import { type Address, ownAddress } from '../addresses';
import { cents, sum } from '../amounts';
import { applyCoupons, spendCoupons } from '../coupons';
import { payByGiftCards, spendGiftCards } from '../giftCards';
import { carts } from '../goods/carts';
import { shops, skuOf } from '../goods/catalogue';
import { type Promotion, promotionById, ruleKindOf } from '../goods/promotions';
import { invoiceFor } from '../invoices';
import { balance, book } from '../ledgers';
import { type Mall, refuse } from '../mall';
import type { Customer } from '../people';
import { writeTime } from '../time';
import { spendCard } from '../welfareCards';
import { freightFor } from './freight';
import { payShares } from './payShares';
import { pickupPoint } from './pickup';
import {
  checkReach,
  dropPurchase,
  type Purchase,
  preparePurchase,
  pricePurchase,
  purchaseOf,
  type StoreBlock,
} from './purchase';
import { placeOrders, priceDue, type Trade } from './trades';

/** Checks the points that the customer wants to pay with against his balance. */
export function pointsOf(mall: Mall, me: Customer, wanted: unknown): number {
  const points = Number(wanted || 0);
  if (!Number.isInteger(points) || points < 0 || points > balance(mall, 'points', me.customerId))
    refuse('K050012', '积分不足，请重新下单');
  return points;
}

/** A promotion as an order stores it, with its thresholds: the goods that the buyer keeps must still reach them. */
function marketingRecord({ marketingId, marketingLevelId, skuIds }: StoreBlock['tradeConfirmMarketingList'][number]) {
  const promotion = promotionById.get(marketingId) as Promotion;
  const { marketingType, levels } = promotion;
  const subType = ruleKindOf(promotion);
  const thresholds = levels.map(({ fullAmount, fullCount }, at) => ({
    preferentialLevelId: marketingId * 10 + at,
    fullAmount,
    fullCount,
  }));
  return {
    marketingId,
    marketingType,
    skuIds,
    ...(marketingType === 2 && {
      subType,
      giftLevel: thresholds.find(({ preferentialLevelId }) => preferentialLevelId === marketingLevelId),
    }),
    ...(marketingType === 8 && { subType, preferentialLevelVOS: thresholds }),
  };
}

/** The buyer's choices in the checkout. All are optional. */
type Choices = Omit<Partial<CommitRequest>, 'storeCommitInfoList'> & {
  storeCommitInfoList?: readonly Partial<StoreCommitInfo>[];
};

/** The address of delivery, as an order stores it. */
export const consigneeOf = (address: Address): TradeVO['consignee'] => ({
  id: address.deliveryAddressId,
  name: address.consigneeName,
  phone: address.consigneeNumber,
  detailAddress: `${address.deliveryAddress}${address.houseNum ?? ''}`,
  longitude: address.longitude,
  latitude: address.latitude,
});

const chosen = (ids: readonly (string | null | undefined)[]) => ids.filter((id): id is string => Boolean(id));

/** Places orders for a purchase, one for each store, at current prices. */
export function order(mall: Mall, me: Customer, purchase: Purchase, request: Choices = {}): Trade[] {
  const address = request.consigneeId ? ownAddress({ mall, me }, request.consigneeId) : undefined;
  const place = address ?? purchase.place;
  const choices = request.storeCommitInfoList ?? [];
  const fetchedFrom = choices.flatMap(({ storeId, pickupSettingId }) => (pickupSettingId ? Number(storeId) : []));
  const skuIds = purchase.items.map(({ skuId }) => skuId);
  const sent = skuIds.filter((skuId) => !fetchedFrom.includes(skuOf(skuId).goods.shop.storeId));
  checkReach(sent, place);
  preparePurchase(mall, me, { ...purchase, place }, fetchedFrom);
  const priced = pricePurchase(mall, me, purchaseOf(mall, me));
  const choiceOf = (storeId: number | undefined) => choices.find((choice) => Number(choice.storeId) === storeId);

  const goodsCoupons = chosen([request.commonCodeId, ...choices.map(({ couponCodeId }) => couponCodeId)]);
  const goods = applyCoupons(mall, me, { blocks: priced.tradeConfirmItems, freights: [], codeIds: goodsCoupons });
  const isSentFree = (storeId: number) => purchase.isSentFree || choiceOf(storeId)?.pickupSettingId;
  const { blocks, freights, unreachedIds } = applyCoupons(mall, me, {
    blocks: goods.blocks,
    freights: goods.blocks.map((block) => {
      const { storeId } = block.supplier;
      return { storeId, freight: isSentFree(storeId) ? 0 : freightFor(storeId, block, place).freight };
    }),
    codeIds: chosen(choices.map(({ freightCouponCodeId }) => freightCouponCodeId)),
  });
  if (goods.unreachedIds.length || unreachedIds.length) refuse('K999999', '部分优惠券不满足使用条件，请重新选择');

  const uses = (request.fudianCardCommitList ?? []).flatMap(({ activityCustomerId, fudianCardItemCommitList }) =>
    fudianCardItemCommitList.map((use) => ({ ...use, activityCustomerId })),
  );
  const afterPoints = payShares(
    blocks.flatMap(({ tradeItems, preferential }) => [...tradeItems, ...preferential]),
    { uses, pointsPrice: pointsOf(mall, me, request.points) / 100 },
  );
  const wantedCards = request.giftCardTradeCommitVOList ?? [];
  if (wantedCards.length && !purchase.takesGiftCards) refuse('K080302', '礼品卡不可用于该订单');
  const gifts = payByGiftCards(mall, me, afterPoints, wantedCards);
  const paid = afterPoints.map((line, at) => {
    const giftCardPrice = gifts.shares[at] ?? 0;
    return { ...line, giftCardPrice, splitPrice: cents(line.splitPrice - giftCardPrice) };
  });
  const trades = placeOrders(
    mall,
    me,
    blocks.map((block, at) => {
      const { supplier, gifts, tradePrice, discountsPrice } = block;
      const choice = choiceOf(supplier.storeId);
      const tradeItems = paid.splice(0, block.tradeItems.length);
      const preferential = paid.splice(0, block.preferential.length);
      const lines = [...tradeItems, ...preferential];
      const all = (kind: 'splitPrice' | 'points' | 'fudianCardPrice' | 'giftCardPrice') =>
        sum(lines.map((line) => line[kind]));
      const pointsPrice = cents((all('points') - sum(lines.map(({ buyPoint, num }) => buyPoint * num))) / 100);
      const deliveryPrice = freights[at]?.freight ?? 0;
      const shop = shops.find(({ storeId }) => storeId === supplier.storeId);
      const point = pickupPoint(choice?.pickupSettingId);
      return {
        customerId: me.customerId,
        way: purchase.way,
        supplier: { ...supplier, storeType: 1, contactMobile: shop?.phone },
        tradeItems,
        gifts,
        preferential,
        tradeMarketings: block.tradeConfirmMarketingList.map(marketingRecord),
        tradePrice: {
          goodsPrice: tradePrice.goodsPrice,
          deliveryPrice,
          discountsPrice: sum(discountsPrice.map(({ amount }) => amount)),
          couponPrice: cents(
            tradePrice.totalPrice - all('splitPrice') - pointsPrice - all('fudianCardPrice') - all('giftCardPrice'),
          ),
          points: all('points'),
          pointsPrice,
          fudianCardPrice: all('fudianCardPrice'),
          giftCardPrice: all('giftCardPrice'),
          totalPrice: cents(all('splitPrice') + deliveryPrice),
        },
        tailNoticeMobile: request.tailNoticeMobile,
        consignee: address && consigneeOf(address),
        ...(point && { pickupFlag: true, pickSettingInfo: point }),
        payInfo: choice?.payType === 1 ? { payTypeId: '1', desc: '线下支付' } : { payTypeId: '0', desc: '线上支付' },
        invoice: invoiceFor(mall, me, choice, address),
        buyerRemark: choice?.buyerRemark,
        encloses: choice?.encloses,
        deliverWay: choice?.deliverWay ?? 1,
        orderTag: priced.orderTagVO,
        ...(purchase.cycle && {
          tradeBuyCycle: {
            deliveryCycleNum: purchase.cycle.deliveryCycleNum,
            deliveryPlanS: purchase.cycle.deliveryPlanS?.map((plan) => ({ ...plan, cycleDeliveryState: 0 })),
          },
        }),
        thirdPlatformTypes: shop?.thirdPlatformType === undefined ? [] : [shop.thirdPlatformType],
      };
    }),
  );

  spendCoupons(mall, me, chosen([request.commonCodeId]), trades[0]?.parentId ?? '');
  for (const trade of trades) {
    const choice = choiceOf(trade.supplier?.storeId);
    spendCoupons(mall, me, chosen([choice?.couponCodeId, choice?.freightCouponCodeId]), trade.id);
    const bought = [...trade.tradeItems, ...(trade.preferential ?? [])].map(({ skuId }) => skuId);
    for (const use of uses) if (bought.includes(use.skuId)) spendCard(mall, me, trade.id, use);
    spendPoints(mall, trade, trade.tradePrice.points);
  }
  // A purchase that takes gift cards makes only one order.
  if (trades[0]) spendGiftCards(mall, me, trades[0].id, gifts.uses);
  if (purchase.fromCart) {
    const bought = purchase.items.map(({ skuId }) => skuId);
    const left = carts(mall)
      .of(me)
      .filter(({ goodsInfoId }) => !bought.includes(goodsInfoId));
    carts(mall).set(me, left);
  }
  dropPurchase(mall, me);
  return trades;
}

/** Pays a part of an order with points. */
export function spendPoints(mall: Mall, { customerId, id }: Trade, points = 0): void {
  const movement = { amount: -points, serviceType: 12, reference: { orderNo: id } };
  if (points && !book(mall, 'points', customerId, movement)) refuse('K050012', '积分不足，请重新下单');
}

/** The answer about an order that was just placed. */
export const committed = (trade: Trade): CommittedTrade => ({
  tid: trade.id,
  parentTid: trade.parentId,
  price: priceDue(trade),
  orderTimeOut: writeTime(trade.orderTimeOut),
  isBookingSaleGoods: trade.isBookingSaleGoods ?? false,
});
