import type { FreightCollectRequest, MarketingVO } from '../api/records/promotions';
import { sum } from './amounts';
import { promotionOf } from './cart';
import { couponsOfPromotion } from './couponPlans';
import { listOf, type PageQuery } from './goods';
import { carts } from './goods/carts';
import { shops, skuOf } from './goods/catalogue';
import { FREE_FROM } from './goods/freight';
import { levelRecords } from './goods/offers';
import { type Promotion, promotionById, ruleKindOf } from './goods/promotions';
import { priceOf, skuRecord } from './goods/record';
import { scopeOfSuit } from './goods/suits';
import { type Area, refuse, type Visit } from './mall';
import { writeTime } from './time';
import { type Purchase, pricePurchase } from './trade/purchase';

const DAY = 86_400_000;

/** Rows of their own, each with its SKU. */
function couponGoods(visit: Visit<PageQuery>) {
  const { goodsInfoPage } = listOf(visit, (viewer, goods, sku) => ({
    id: sku.goodsInfoId,
    goodsSubtitle: goods.subtitle,
    goodsInfo: skuRecord(viewer, sku),
  }));
  return { esGoodsInfoPage: goodsInfoPage };
}

const levelLists = {
  0: 'fullReductionLevelList',
  1: 'fullDiscountLevelList',
  2: 'fullGiftLevelList',
  3: 'buyoutPriceLevelList',
  4: 'halfPriceSecondPieceLevel',
  7: 'fullReturnLevelList',
  8: 'preferentialLevelList',
} as const satisfies Record<Promotion['marketingType'], keyof MarketingVO>;

function marketing(visit: Visit<object, 'marketingId'>): MarketingVO {
  const marketingId = Number(visit.params.marketingId);
  const scopeId = scopeOfSuit(marketingId);
  if (scopeId) return { marketingId, marketingType: 6, marketingScopeList: [{ scopeId }] };
  const promotion = promotionById.get(marketingId) ?? refuse('K080001', '活动不存在');
  const { marketingType, storeId } = promotion;
  return {
    marketingId,
    marketingType,
    subType: ruleKindOf(promotion),
    beginTime: writeTime(visit.mall.now() - 5 * DAY),
    endTime: writeTime(visit.mall.now() + 25 * DAY),
    storeName: shops.find((shop) => shop.storeId === storeId)?.storeName,
    [levelLists[marketingType]]: levelRecords(visit, promotion),
    ...(marketingType === 7 && { returnList: couponsOfPromotion(promotion) }),
  };
}

/** The buyer's pieces that count towards free delivery, at what they cost after their promotions. */
function collected({ mall, me, body }: Visit<FreightCollectRequest>) {
  const inCart = me ? carts(mall).of(me) : [];
  const wanted = body.goodsInfoIds?.map(String) ?? [];
  const lines =
    body.freightGoodsInfoVOList?.map(({ goodsInfoId, num }) => ({ skuId: goodsInfoId, num: Number(num) })) ??
    inCart
      .filter(({ goodsInfoId }) => wanted.includes(goodsInfoId))
      .map(({ goodsInfoId, count }) => ({ skuId: goodsInfoId, num: count }));
  const wishes = lines.filter(({ skuId }) => String(skuOf(skuId).goods.shop.storeId) === String(body.storeId));
  const chosen = wishes.map(({ skuId }) => {
    const { marketingId } = inCart.find(({ goodsInfoId }) => goodsInfoId === skuId) ?? {};
    return { skuId, promotion: promotionOf({ goodsInfoId: skuId, marketingId }) };
  });
  const promotions: Purchase['promotions'] = [...new Set(chosen.flatMap(({ promotion }) => promotion ?? []))].map(
    (promotion) => ({
      marketingId: promotion.marketingId,
      skuIds: chosen.filter((one) => one.promotion === promotion).map(({ skuId }) => skuId),
    }),
  );
  const usual = () => sum(wishes.map(({ skuId, num }) => priceOf({ mall }, skuOf(skuId), num) * num));
  return { wishes, amount: me ? pricePurchase(mall, me, { wishes, promotions }).totalPrice : usual() };
}

function collecting(visit: Visit<FreightCollectRequest>) {
  const { wishes, amount } = collected(visit);
  const missing = Math.max(0, FREE_FROM - amount);
  return {
    freightFlag: missing ? 1 : 0,
    conditionUnit: '元',
    conditionLack: Number(missing.toFixed(2)),
    totalNum: sum(wishes.map(({ num }) => num)),
    totalAmount: amount,
  };
}

/** The goods of a coupon, of an activity and of a package. */
export const promotionGoods: Area = {
  everybody: {
    'GET /marketing/:marketingId': marketing,
    'GET /marketing/check/:marketingId': ({ params }) => ({
      activityValidity: promotionById.has(Number(params.marketingId)) ? 0 : 2,
    }),
    /** All of the store's goods in the cart count, and those that the buyer came from. */
    'POST /freight/purchaseInfo': ({ mall, me, body }) => {
      const ids = (me ? carts(mall).of(me) : []).map(({ goodsInfoId }) => goodsInfoId);
      const ofStore = ids.filter((id) => String(skuOf(id).goods.shop.storeId) === String(body.storeId));
      return { skuIdList: [...new Set([...(body.goodsInfoIds ?? []).map(String), ...ofStore])] };
    },
    'POST /freight/collectPageInfo': collecting,
  },
  customers: {
    'POST /coupon-info/coupon-goods': couponGoods,
  },
};
