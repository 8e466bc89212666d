import type { FreightCollectRequest, MarketingVO } from '../api/records/promotions';
import { cents, sum } from './amounts';
import { promotionOf } from './cart';
import { couponsToTake, hasPack } from './couponOffers';
import { couponsOfPromotion } from './couponPlans';
import { applyCoupons, bestCoupons, couponsOf } from './coupons';
import { listOf, type PageQuery } from './goods';
import { carts } from './goods/carts';
import { catalogue, shops, skuOf } from './goods/catalogue';
import { FREE_FROM } from './goods/freight';
import { known } from './goods/known';
import { levelRecords } from './goods/offers';
import { type Promotion, promotionById, ruleKindOf } from './goods/promotions';
import { priceOf, skuRecord } from './goods/record';
import { partsOfSuit, scopeOfSuit } from './goods/suits';
import { type Area, refuse, type Visit } from './mall';
import { writeTime } from './time';
import { type Purchase, preparePurchase, pricePurchase } from './trade/purchase';
import { banner } from './web/banner';
import { newcomerPack } from './welcome';

const DAY = 86_400_000;

/** Goods of a coupon. These rows have an id and hold the SKU's record. */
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

/** Pieces that count towards free delivery, at their prices after promotions and after coupons. */
function collected({ mall, me, body }: Visit<FreightCollectRequest>) {
  const inCart = me ? carts(mall).of(me) : [];
  const wanted = body.goodsInfoIds?.map(String) ?? [];
  const lines =
    body.freightGoodsInfoVOList?.map(({ goodsInfoId, num }) => ({ skuId: goodsInfoId, num: Number(num) })) ??
    inCart
      .filter(({ goodsInfoId }) => wanted.includes(goodsInfoId))
      .map(({ goodsInfoId, count }) => ({ skuId: goodsInfoId, num: count }));
  const items = lines.filter(({ skuId }) => String(skuOf(skuId).goods.shop.storeId) === String(body.storeId));
  const chosen = items.map(({ skuId }) => {
    const { marketingId } = inCart.find(({ goodsInfoId }) => goodsInfoId === skuId) ?? {};
    return { skuId, promotion: promotionOf({ goodsInfoId: skuId, marketingId }) };
  });
  const promotions: Purchase['promotions'] = [...new Set(chosen.flatMap(({ promotion }) => promotion ?? []))].map(
    (promotion) => ({
      marketingId: promotion.marketingId,
      skuIds: chosen.filter((one) => one.promotion === promotion).map(({ skuId }) => skuId),
    }),
  );
  if (!me) {
    const amount = sum(items.map(({ skuId, num }) => priceOf({ mall }, skuOf(skuId), num) * num));
    return { items, amount, paid: amount };
  }
  const { totalPrice, tradeConfirmItems: blocks } = pricePurchase(mall, me, { items, promotions });
  // The cart takes further coupons for the buyer when he goes to the checkout, so they count already.
  const toTake = body.freightGoodsInfoVOList
    ? []
    : couponsToTake(
        { mall, me },
        items.map(({ skuId }) => skuId),
      );
  const order = { blocks, freights: [], codes: [...couponsOf(mall, me), ...toTake] };
  const codeIds = bestCoupons(mall, me, order).map(({ couponCodeId }) => couponCodeId);
  const { couponTotalPrice } = applyCoupons(mall, me, { ...order, codeIds });
  return { items, amount: totalPrice, paid: totalPrice - couponTotalPrice };
}

function collecting(visit: Visit<FreightCollectRequest>) {
  const { items, amount, paid } = collected(visit);
  const missing = Math.max(0, cents(FREE_FROM - paid));
  return {
    freightFlag: missing ? 1 : 0,
    conditionUnit: '元',
    conditionLack: missing,
    totalNum: sum(items.map(({ num }) => num)),
    totalAmount: amount,
  };
}

/** Goods of the newcomers' page: one with a price for newcomers, and bestsellers. */
const newcomerGoods = [
  known.newcomerPrice,
  ...catalogue.goods
    .filter(({ traits, shop }) => shop.storeId === 1000 && !traits.activity && !traits.soldOut)
    .toSorted((a, b) => b.sales - a.sales)
    .flatMap(({ skus }) => skus.slice(0, 1))
    .slice(0, 9)
    .map(({ goodsInfoId }) => goodsInfoId),
];

/** Goods of a coupon, of a promotion and of a package, and the newcomers' page. */
export const promotionGoods: Area = {
  everybody: {
    'GET /marketing/:marketingId': marketing,
    'GET /marketing/check/:marketingId': ({ params }) => ({
      activityValidity: promotionById.has(Number(params.marketingId)) ? 0 : 2,
    }),
    /** Counts all of the store's goods in the cart, and the goods that the buyer came from. */
    'POST /freight/purchaseInfo': ({ mall, me, body }) => {
      const ids = (me ? carts(mall).of(me) : []).map(({ goodsInfoId }) => goodsInfoId);
      const ofStore = ids.filter((id) => String(skuOf(id).goods.shop.storeId) === String(body.storeId));
      return { skuIdList: [...new Set([...(body.goodsInfoIds ?? []).map(String), ...ofStore])] };
    },
    'POST /freight/collectPageInfo': collecting,
  },
  customers: {
    'POST /coupon-info/coupon-goods': couponGoods,
    'POST /optimization/trade/suit-buy': ({ mall, me, body }) => {
      const items = partsOfSuit(Number(body.marketingId));
      if (!items.length) refuse('K080001', '套餐已失效');
      preparePurchase(mall, me, { items, kind: { suitMarketingFlag: true } });
    },
    'GET /newcomer/purchase/detail': (question) => ({
      fetchFlag: hasPack(question.mall, question.me),
      coupons: newcomerPack,
      goods: newcomerGoods.map((skuId) => skuRecord(question, skuOf(skuId))),
      newcomerPurchaseConfig: {
        couponLayout: 0,
        goodsLayout: 1,
        poster: JSON.stringify([
          { src: banner('新人专享福利', '领券包，首单更优惠') },
          { src: banner('好物尝鲜', '精选好货，放心试一试', ['#FFB347', '#F0631E']) },
        ]),
        ruleDetail: '<p>1. 每位新人可领取一次新人券包。</p><p>2. 优惠券领取后即刻生效，请在有效期内使用。</p>',
      },
    }),
  },
};
