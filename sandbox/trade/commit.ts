import type { CommitRequest, CommittedTrade, StoreCommitInfo } from '../../api/records/checkout';
import type { TradeItemVO, TradeVO } from '../../api/records/trade';
import { type Address, ownAddress } from '../addresses';
import { applyCoupons, spendCoupons } from '../coupons';
import { presaleOf } from '../goods/activities';
import { carts } from '../goods/carts';
import { cents, shops, skuOf } from '../goods/catalogue';
import { type Promotion, promotionById } from '../goods/promotions';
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
  dropPurchase,
  type Line,
  type Purchase,
  preparePurchase,
  pricePurchase,
  purchaseOf,
  type StoreBlock,
} from './purchase';
import { split, sum } from './split';
import { placeOrders, priceDue, type Trade } from './trades';

/** The deposit of a presale, what it counts for, and when the rest is due. */
function deposit(mall: Mall, lines: Line[]) {
  const sales = lines.flatMap(({ skuId, num, isBookingSaleGoods }) => {
    const presale = isBookingSaleGoods ? presaleOf(mall, skuOf(skuId)) : undefined;
    return presale && 'tailStartTime' in presale ? [{ num, ...presale, ...presale.bookingSaleGoods }] : [];
  });
  const [first] = sales;
  return (
    first && {
      earnestPrice: sum(sales.map(({ num, handSelPrice }) => num * handSelPrice)),
      swellPrice: sum(sales.map(({ num, inflationPrice }) => num * inflationPrice)),
      times: { tailStartTime: first.tailStartTime, tailEndTime: first.tailEndTime },
    }
  );
}

/** What is left to pay of each line after the deposit. */
function withRest(lines: TradeItemVO[], earnestPrice: number): TradeItemVO[] {
  const prices = lines.map(({ splitPrice = 0 }) => splitPrice);
  const paid = split(Math.min(earnestPrice, sum(prices)), prices);
  return lines.map((line, at) => ({ ...line, tailPrice: cents((prices[at] ?? 0) - (paid[at] ?? 0)) }));
}

/** What somebody pays with besides money, as far as he has it. */
function pointsFor(mall: Mall, me: Customer, wanted: unknown, goods: number): number {
  const points = Number(wanted ?? 0);
  if (!Number.isInteger(points) || points < 0 || points > balance(mall, 'points', me.customerId))
    refuse('K050012', '积分不足，请重新下单');
  if (points / 100 > goods) refuse('K050012', '积分抵扣超过商品金额');
  return points;
}

/** A promotion as an order remembers it: with the thresholds that its goods must go on reaching. */
function marketingRecord({ marketingId, marketingLevelId, skuIds }: StoreBlock['tradeConfirmMarketingList'][number]) {
  const { marketingType, subType, levels } = promotionById.get(marketingId) as Promotion;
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
      subType: 4 + subType,
      giftLevel: thresholds.find(({ preferentialLevelId }) => preferentialLevelId === marketingLevelId),
    }),
    ...(marketingType === 8 && { subType: 10 + subType, preferentialLevelVOS: thresholds }),
  };
}

/** What the buyer chose, as far as he did. */
type Choices = Omit<Partial<CommitRequest>, 'storeCommitInfoList'> & {
  storeCommitInfoList?: readonly Partial<StoreCommitInfo>[];
};

/** Where an order goes. */
export const consigneeOf = (address: Address): TradeVO['consignee'] => ({
  id: address.deliveryAddressId,
  name: address.consigneeName,
  phone: address.consigneeNumber,
  detailAddress: `${address.deliveryAddress}${address.houseNum ?? ''}`,
  longitude: address.longitude,
  latitude: address.latitude,
});

/** Makes orders of a purchase, one for each store, at the prices of this moment. */
export function order(mall: Mall, me: Customer, purchase: Purchase, request: Choices = {}): Trade[] {
  const address = request.consigneeId ? ownAddress({ mall, me }, request.consigneeId) : undefined;
  preparePurchase(mall, me, address ? { ...purchase, place: address } : purchase);
  const priced = pricePurchase(mall, me, purchaseOf(mall, me));
  const choiceOf = ({ supplier }: StoreBlock) =>
    request.storeCommitInfoList?.find(({ storeId }) => Number(storeId) === supplier.storeId);
  const choices = request.storeCommitInfoList ?? [];
  const codeIds = [
    request.commonCodeId,
    ...choices.flatMap(({ couponCodeId, freightCouponCodeId }) => [couponCodeId, freightCouponCodeId]),
  ].filter((id): id is string => Boolean(id));
  const { blocks, freights, unreachedIds } = applyCoupons(mall, me, {
    blocks: priced.tradeConfirmItems,
    freights: priced.tradeConfirmItems.map((block) => ({
      storeId: block.supplier.storeId,
      freight:
        purchase.isSentFree || choiceOf(block)?.pickupSettingId
          ? 0
          : freightFor(block.supplier.storeId, block.tradeItems, block.tradePrice.totalPrice),
    })),
    codeIds,
  });
  if (unreachedIds.length) refuse('K999999', '部分优惠券不满足使用条件，请重新选择');
  const due = blocks.map(({ tradeItems, preferential }) =>
    sum([...tradeItems, ...preferential].map(({ splitPrice }) => splitPrice)),
  );
  const points = pointsFor(mall, me, request.points, sum(due));
  const pointsShares = split(points / 100, due);
  const uses = (request.fudianCardCommitList ?? []).flatMap(({ activityCustomerId, fudianCardItemCommitList }) =>
    fudianCardItemCommitList.map((use) => ({ ...use, activityCustomerId })),
  );
  const trades = placeOrders(
    mall,
    blocks.map((block, at) => {
      const { supplier, tradeItems, gifts, preferential, tradePrice, discountsPrice } = block;
      const choice = choiceOf(block);
      const pointsPrice = pointsShares[at] ?? 0;
      const own = new Set([...tradeItems, ...preferential].map(({ skuId }) => skuId));
      const cardPrice = sum(uses.filter(({ skuId }) => own.has(skuId)).map(({ skuUsePirce }) => skuUsePirce));
      const goods = cents((due[at] ?? 0) - pointsPrice - cardPrice);
      if (goods < 0) refuse('K080302', '福点抵扣超过商品金额');
      const freight = freights[at]?.freight ?? 0;
      const total = cents(goods + freight);
      const presale = deposit(mall, tradeItems);
      const paid = payShares([...tradeItems, ...preferential], {
        pointsPrice,
        uses,
        saved: presale ? cents(presale.swellPrice - presale.earnestPrice) : 0,
      });
      const bought = paid.slice(0, tradeItems.length);
      const shop = shops.find(({ storeId }) => storeId === supplier.storeId);
      const point = pickupPoint(choice?.pickupSettingId);
      return {
        customerId: me.customerId,
        supplier: { ...supplier, storeType: 1, contactMobile: shop?.phone },
        tradeItems: presale ? withRest(bought, presale.earnestPrice) : bought,
        gifts,
        preferential: paid.slice(tradeItems.length),
        tradeMarketings: block.tradeConfirmMarketingList.map(marketingRecord),
        tradePrice: {
          goodsPrice: tradePrice.goodsPrice,
          deliveryPrice: freight,
          discountsPrice: sum(discountsPrice.map(({ amount }) => amount)),
          couponPrice: cents(tradePrice.totalPrice - (due[at] ?? 0)),
          points: Math.round(pointsPrice * 100),
          pointsPrice,
          fudianCardPrice: cardPrice,
          totalPrice: total,
          ...(presale && {
            earnestPrice: presale.earnestPrice,
            swellPrice: presale.swellPrice,
            tailPrice: cents(total - presale.swellPrice),
          }),
        },
        ...(presale && {
          isBookingSaleGoods: true,
          bookingType: 1,
          tailNoticeMobile: request.tailNoticeMobile,
          tradeState: { flowState: 'WAIT_PAY_EARNEST' as const, ...presale.times },
        }),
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
  const parentId = trades[0]?.parentId ?? '';
  if (request.commonCodeId) spendCoupons(mall, me, [request.commonCodeId], parentId);
  for (const trade of trades) {
    const choice = choices.find(({ storeId }) => Number(storeId) === trade.supplier?.storeId);
    const own = [choice?.couponCodeId, choice?.freightCouponCodeId].filter((id): id is string => Boolean(id));
    spendCoupons(mall, me, own, trade.id);
    const bought = [...trade.tradeItems, ...(trade.preferential ?? [])].map(({ skuId }) => skuId);
    for (const { skuId, activityCustomerId, skuUsePirce } of uses)
      if (bought.includes(skuId)) spendCard(mall, me, activityCustomerId, trade.id, skuUsePirce);
  }
  if (points)
    book(mall, 'points', me.customerId, { amount: -points, serviceType: 12, reference: { orderNo: parentId } });
  if (purchase.fromCart) {
    const bought = purchase.wishes.map(({ skuId }) => skuId);
    const left = carts(mall)
      .of(me)
      .filter(({ goodsInfoId }) => !bought.includes(goodsInfoId));
    carts(mall).set(me, left);
  }
  dropPurchase(mall, me);
  return trades;
}

/** An order that was just made, as its buyer is told. */
export const committed = (trade: Trade): CommittedTrade => ({
  tid: trade.id,
  parentTid: trade.parentId,
  price: priceDue(trade),
  orderTimeOut: writeTime(trade.orderTimeOut),
  isBookingSaleGoods: trade.isBookingSaleGoods ?? false,
});
