import type { BodyOf } from '~/api/records';
import { cents } from '../amounts';
import { issueOf, spendPickUpCard, usablePickUpCard } from '../giftCards';
import { catalogue, skuOf } from '../goods/catalogue';
import { brandRecord, faceOf, findGoods, type Query } from '../goods/find';
import { skuRecord } from '../goods/record';
import { type Area, type Asked, type Mall, pageOf, refuse } from '../mall';
import type { Customer } from '../people';
import { preparePurchase, purchaseOf } from './purchase';
import { type Order, type Trade, wayOfBuying } from './trades';

/** Goods that a gift card pays for, with the filters that fit them. */
function goodsOf(visit: Asked<Query & { giftCardId?: unknown; pageNum?: number; pageSize?: number }>) {
  const { fits, parValue, scopeGoodsNum } = issueOf(visit.body.giftCardId);
  const all = findGoods(visit, {}).filter(fits);
  const page = pageOf(findGoods(visit, visit.body).filter(fits), visit.body);
  const content = page.content.map((goods) => {
    const sku = faceOf(visit.mall, goods);
    return { id: sku.goodsInfoId, goodsInfo: skuRecord(visit, sku), goodsSubtitle: goods.subtitle };
  });
  const categories = [...new Set(all.map(({ category }) => category))];
  return {
    esGoodsInfoResponse: {
      esGoodsInfoPage: { ...page, content },
      cateList: categories.map(({ cateId, cateName }) => ({ cateId, cateName })),
      brands: catalogue.brands.filter((brand) => all.some((goods) => goods.brand === brand)).map(brandRecord),
    },
    giftCardVO: { giftCardType: parValue === undefined ? 1 : 0, scopeGoodsNum },
  };
}

/** The pick-up card of the current purchase. The purchase is kept until its order is placed. */
const cardOf = (mall: Mall, me: Customer) => purchaseOf(mall, me).pickUpCardId;

/** The card pays for the goods at any price, but for nothing else. No other discount can be combined with it. */
function paidByCard(_: Mall, order: Order): Order {
  const { tradeItems, tradePrice } = order;
  if (tradePrice.points || tradePrice.fudianCardPrice || tradePrice.couponPrice)
    refuse('K080302', '提货卡订单不可使用其他优惠');
  return {
    ...order,
    tradeItems: tradeItems.map((line) => ({ ...line, splitPrice: 0, giftCardPrice: line.splitPrice })),
    tradePrice: {
      ...tradePrice,
      giftCardPrice: cents(tradePrice.totalPrice - (tradePrice.deliveryPrice ?? 0)),
      totalPrice: tradePrice.deliveryPrice ?? 0,
    },
  };
}
function useCard(mall: Mall, me: Customer, trades: readonly Trade[]): void {
  const card = cardOf(mall, me);
  usablePickUpCard(mall, me, card);
  for (const { id, tradePrice } of trades) spendPickUpCard(mall, me, card, id, tradePrice.giftCardPrice ?? 0);
}
const BY_PICK_UP_CARD = wayOfBuying('pick-up card', { change: paidByCard, placed: useCard });

function buy({ mall, me, body }: Asked<BodyOf<'POST /optimization/trade/pickup-card-buy'>>): void {
  const { giftCardId, name: pickUpCardName } = usablePickUpCard(mall, me, body.userGiftCardId);
  const { fits, scopeGoodsNum = 1 } = issueOf(giftCardId);
  const skus = [...new Set(body.goodsInfoIds)].map(skuOf);
  const most = scopeGoodsNum === -99 ? skus.length : Math.max(1, scopeGoodsNum);
  if (!skus.length || skus.length > most || !skus.every(({ goods }) => fits(goods)))
    refuse('K080044', '所选商品不在提货卡兑换范围内');
  preparePurchase(mall, me, {
    items: skus.map(({ goodsInfoId: skuId }) => ({ skuId, num: 1 })),
    kind: { giftCardType: 1, pickUpCardName, totalPrice2: 0 },
    way: BY_PICK_UP_CARD,
    isSentFree: true,
    pickUpCardId: Number(body.userGiftCardId),
  });
}

/** Goods that gift cards pay for, and orders by pick-up card. */
export const pickUpCards: Area = {
  customers: {
    'POST /giftCard/gift-card-goods': goodsOf,
    'POST /optimization/trade/pickup-card-buy': buy,
  },
};
