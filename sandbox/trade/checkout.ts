import type {
  CommitRequest,
  FreightTradeParam,
  ImmediateBuyRequest,
  TradeConfirmRequest,
} from '../../api/records/checkout';
import { ownAddress } from '../addresses';
import { presaleOf } from '../goods/activities';
import { carts } from '../goods/carts';
import { cents, shops, skuOf } from '../goods/catalogue';
import { deliveryPrice, FREE_FROM } from '../goods/freight';
import { hasAppointment } from '../goods/sales';
import { balance, book } from '../ledgers';
import { type Area, type Asked, type Mall, refuse } from '../mall';
import type { Customer } from '../people';
import { writeTime } from '../time';
import {
  dropPurchase,
  isStale,
  type Line,
  type Purchase,
  preparePurchase,
  pricePurchase,
  purchaseOf,
} from './purchase';
import { split, sum } from './split';
import { placeOrders, priceDue, type Trade } from './trades';

/** An address key: the ids of province, city, area and street, joined by "|". */
function placeOf(addressId: string | null | undefined) {
  const [provinceId, cityId, areaId, streetId] = (addressId ?? '').split('|');
  return { provinceId, cityId, areaId, streetId };
}

type Wanted = { skuId: string; num: number; isAppointmentSaleGoods?: boolean; isBookingSaleGoods?: boolean };

/** Goods of appointment sales and presales are bought by the rules of their sale. */
function wish(mall: Mall, me: Customer, { skuId, num, isAppointmentSaleGoods, isBookingSaleGoods }: Wanted) {
  const sku = skuOf(skuId);
  if (isAppointmentSaleGoods && !hasAppointment(mall, me, sku.goodsInfoId)) refuse('K080134', '您没有预约购买资格');
  if (isBookingSaleGoods && !presaleOf(mall, sku)) refuse('K999999', '预售活动已结束');
  const marks = {
    ...(isAppointmentSaleGoods && { isAppointmentSaleGoods }),
    ...(isBookingSaleGoods && { isBookingSaleGoods }),
  };
  return { skuId: sku.goodsInfoId, num: Number(num), marks };
}

function kindOf(mall: Mall, lines: readonly Wanted[]): Purchase['kind'] {
  const presale = lines.flatMap(({ skuId, isBookingSaleGoods }) =>
    isBookingSaleGoods ? (presaleOf(mall, skuOf(skuId)) ?? []) : [],
  )[0];
  return {
    isPresale: Boolean(presale),
    isBookingSaleGoods: presale?.bookingType === 1,
    isAppointmentSaleGoods: lines.some((line) => line.isAppointmentSaleGoods),
  };
}

function confirm({ mall, me, body }: Asked<TradeConfirmRequest>): void {
  const promotions = body.tradeMarketingList ?? [];
  if (!body.forceConfirm && promotions.some(isStale)) refuse('K999999', '部分优惠活动已失效，是否继续下单？');
  preparePurchase(mall, me, {
    wishes: body.tradeItems.map((item) => wish(mall, me, item)),
    promotions,
    place: placeOf(body.addressId),
    kind: kindOf(mall, body.tradeItems),
    fromCart: true,
  });
}

function buyAtOnce({ mall, me, body }: Asked<ImmediateBuyRequest>): void {
  const lines = body.tradeItemRequests;
  const chosen = new Set(lines.flatMap(({ marketingId }) => (marketingId ? Number(marketingId) : [])));
  const promotions = [...chosen].map((marketingId) => ({
    marketingId,
    skuIds: lines.filter((line) => Number(line.marketingId) === marketingId).map(({ skuId }) => skuId),
  }));
  if (!body.forceConfirm && promotions.some(isStale)) refuse('K999999', '优惠活动已失效');
  preparePurchase(mall, me, {
    wishes: lines.map((line) => wish(mall, me, line)),
    promotions,
    place: placeOf(body.addressId),
    kind: kindOf(mall, lines),
  });
}

/** What a store asks for sending these lines. Virtual goods are not sent. */
function freightFor(storeId: number, lines: Pick<Line, 'skuId' | 'num'>[], amount: number): number {
  const shop = shops.find((one) => one.storeId === storeId) ?? refuse('K000004', '店铺不存在');
  const sent = lines.filter(({ skuId }) => !skuOf(skuId).goods.traits.goodsType);
  return deliveryPrice(shop, sum(sent.map(({ num }) => num)), amount);
}

function freight({ supplier, tradePrice, oldTradeItems, pickupFlag }: FreightTradeParam) {
  const price = pickupFlag ? 0 : freightFor(supplier.storeId, oldTradeItems, tradePrice.totalPrice);
  return {
    storeId: supplier.storeId,
    deliveryPrice: price,
    freightInfo: [
      {
        collectFlag: price > 0,
        skuIdList: oldTradeItems.map(({ skuId }) => skuId),
        freightDescribe: `满${FREE_FROM}元包邮，还差${cents(Math.max(0, FREE_FROM - tradePrice.totalPrice))}元`,
      },
    ],
  };
}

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

/** Makes orders of a purchase, one for each store, at the prices of this moment. */
export function order(mall: Mall, me: Customer, purchase: Purchase, request: Partial<CommitRequest> = {}): Trade[] {
  const address = request.consigneeId ? ownAddress({ mall, me }, request.consigneeId) : undefined;
  preparePurchase(mall, me, address ? { ...purchase, place: address } : purchase);
  const { tradeConfirmItems: blocks, totalPrice, orderTagVO } = pricePurchase(mall, me, purchaseOf(mall, me));
  const points = Number(request.points ?? 0);
  if (!Number.isInteger(points) || points < 0 || points > balance(mall, 'points', me.customerId))
    refuse('K050012', '积分不足，请重新下单');
  if (points / 100 > totalPrice) refuse('K050012', '积分抵扣超过商品金额');
  const pointsShares = split(
    points / 100,
    blocks.map(({ tradePrice }) => tradePrice.totalPrice),
  );
  const trades = placeOrders(
    mall,
    blocks.map((block, at) => {
      const { supplier, tradeItems, gifts, preferential, tradePrice, discountsPrice } = block;
      const choice = request.storeCommitInfoList?.find(({ storeId }) => storeId === supplier.storeId);
      const freight = freightFor(supplier.storeId, tradeItems, tradePrice.totalPrice);
      const pointsPrice = pointsShares[at] ?? 0;
      const total = cents(tradePrice.totalPrice + freight - pointsPrice);
      const presale = deposit(mall, tradeItems);
      const shop = shops.find(({ storeId }) => storeId === supplier.storeId);
      return {
        customerId: me.customerId,
        supplier: { ...supplier, storeType: 1, contactMobile: shop?.phone },
        tradeItems,
        gifts,
        preferential,
        tradeMarketings: block.tradeConfirmMarketingList.map(({ marketingId, skuIds }) => ({ marketingId, skuIds })),
        tradePrice: {
          goodsPrice: tradePrice.goodsPrice,
          deliveryPrice: freight,
          discountsPrice: sum(discountsPrice.map(({ amount }) => amount)),
          points: Math.round(pointsPrice * 100),
          pointsPrice,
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
        consignee: address && {
          id: address.deliveryAddressId,
          name: address.consigneeName,
          phone: address.consigneeNumber,
          detailAddress: `${address.deliveryAddress}${address.houseNum ?? ''}`,
          longitude: address.longitude,
          latitude: address.latitude,
        },
        payInfo: choice?.payType === 1 ? { payTypeId: '1', desc: '线下支付' } : { payTypeId: '0', desc: '线上支付' },
        buyerRemark: choice?.buyerRemark,
        encloses: choice?.encloses,
        deliverWay: choice?.deliverWay ?? 1,
        orderTag: orderTagVO,
        thirdPlatformTypes: shop?.thirdPlatformType === undefined ? [] : [shop.thirdPlatformType],
      };
    }),
  );
  if (points)
    book(mall, 'points', me.customerId, {
      amount: -points,
      serviceType: 12,
      reference: { orderNo: trades[0]?.parentId },
    });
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

/** From the choice of goods to their orders. */
export const checkout: Area = {
  customers: {
    'PUT /optimization/trade/confirm': confirm,
    'POST /optimization/trade/immediate-buy': buyAtOnce,
    'GET /optimization/trade/purchase': ({ mall, me }) => pricePurchase(mall, me, purchaseOf(mall, me)),
    'POST /trade/getFreight/new': ({ body }) => body.tradeParams.map(freight),
    'POST /optimization/trade/commit': ({ mall, me, body }) =>
      order(mall, me, purchaseOf(mall, me), body).map((trade) => ({
        tid: trade.id,
        parentTid: trade.parentId,
        price: priceDue(trade),
        orderTimeOut: writeTime(trade.orderTimeOut),
        isBookingSaleGoods: trade.isBookingSaleGoods ?? false,
      })),
  },
};
