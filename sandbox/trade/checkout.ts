import type { BodyOf } from '~/api/records';
import type { ImmediateBuyRequest, StoreFreight, TradeConfirmRequest, TradeMarketing } from '~/api/records/checkout';
import { ownAddress } from '../addresses';
import { sum } from '../amounts';
import { promotionOf } from '../cart';
import { applyCoupons, bestCoupons, type CouponCode, couponRecord, couponsOf } from '../coupons';
import { rebateOn } from '../distributors';
import { presaleOf } from '../goods/activities';
import { skuOf } from '../goods/catalogue';
import { known } from '../goods/known';
import { levelRecords, offered, takenLevel } from '../goods/offers';
import { promotionById, promotionsOf, ruleKindOf } from '../goods/promotions';
import { hasAppointment } from '../goods/sales';
import { balance } from '../ledgers';
import { type Area, type Asked, type Mall, refuse } from '../mall';
import { type Customer, people } from '../people';
import { operator } from '../settings';
import { committed, order } from './commit';
import { BY_DEPOSIT } from './deposit';
import { IN_A_RUSH } from './flashSale';
import { freight } from './freight';
import {
  checkReach,
  isStale,
  type Purchase,
  preparePurchase,
  pricePurchase,
  purchaseOf,
  show,
  shownTo,
} from './purchase';
import { commitTail, type TailBlock, tailInView, turnToTail } from './tail';
import { ownTrade, priceDue, settle } from './trades';

/** Reads an address key: the ids of province, city, area and street, joined by "|". */
function placeOf(addressId: string | null | undefined) {
  const [provinceId, cityId, areaId, streetId] = (addressId ?? '').split('|');
  return { provinceId, cityId, areaId, streetId };
}

type Wanted = ImmediateBuyRequest['tradeItemRequests'][number];

/** The purchase to be ordered in this checkout. Rushes have a checkout of their own. */
function ownPurchase({ mall, me }: Pick<Asked, 'mall' | 'me'>): Purchase {
  const purchase = purchaseOf(mall, me);
  return purchase.way === IN_A_RUSH ? refuse('K050006', '订单信息已失效，请重新下单') : purchase;
}

/** Goods of appointment sales and presales are bought under the rules of their sale. */
function itemOf(mall: Mall, me: Customer, { skuId, num, isAppointmentSaleGoods, isBookingSaleGoods }: Wanted) {
  const sku = skuOf(skuId);
  if (isAppointmentSaleGoods && !hasAppointment(mall, me, sku.goodsInfoId)) refuse('K080134', '您没有预约购买资格');
  if (isBookingSaleGoods && !presaleOf(mall, sku)) refuse('K999999', '预售活动已结束');
  const marks = {
    ...(isAppointmentSaleGoods && { isAppointmentSaleGoods }),
    ...(isBookingSaleGoods && { isBookingSaleGoods }),
  };
  return { skuId: sku.goodsInfoId, num: Number(num), marks };
}

function saleOf(mall: Mall, lines: readonly Wanted[]): Pick<Purchase, 'kind' | 'way'> {
  const presale = lines.flatMap(({ skuId, isBookingSaleGoods }) =>
    isBookingSaleGoods ? (presaleOf(mall, skuOf(skuId)) ?? []) : [],
  )[0];
  const isBookingSaleGoods = presale?.bookingType === 1;
  return {
    kind: {
      isPresale: Boolean(presale),
      isBookingSaleGoods,
      isAppointmentSaleGoods: lines.some((line) => line.isAppointmentSaleGoods),
    },
    ...(isBookingSaleGoods && { way: BY_DEPOSIT }),
  };
}

function confirm({ mall, me, body }: Asked<TradeConfirmRequest>): void {
  const promotions = body.tradeMarketingList ?? [];
  if (!body.forceConfirm && promotions.some(isStale)) refuse('K999999', '部分优惠活动已失效，是否继续下单？');
  preparePurchase(mall, me, {
    items: body.tradeItems.map((item) => itemOf(mall, me, item)),
    promotions,
    place: placeOf(body.addressId),
    ...saleOf(mall, body.tradeItems),
    fromCart: true,
  });
}

/** The promotions of goods bought at once: those that the request names, or else those that the cart would choose. */
function promotionsFor(lines: readonly Wanted[]): TradeMarketing[] {
  const byPromotion = new Map<number, string[]>();
  for (const line of lines) {
    const marketingId = Number(line.marketingId) || promotionOf({ goodsInfoId: line.skuId })?.marketingId;
    if (marketingId) byPromotion.set(marketingId, [...(byPromotion.get(marketingId) ?? []), line.skuId]);
  }
  return [...byPromotion].map(([marketingId, skuIds]) => ({ marketingId, skuIds }));
}

function buyAtOnce({ mall, me, body }: Asked<ImmediateBuyRequest>): void {
  const lines = body.tradeItemRequests;
  const promotions = promotionsFor(lines);
  if (!body.forceConfirm && promotions.some(isStale)) refuse('K999999', '优惠活动已失效');
  preparePurchase(mall, me, {
    items: lines.map((line) => itemOf(mall, me, line)),
    promotions,
    place: placeOf(body.addressId),
    ...saleOf(mall, lines),
  });
}

/** The goods that coupon requests are about: the purchase, or the final payment of a deposit sale. */
function present(
  { mall, me }: Pick<Asked, 'mall' | 'me'>,
  storeFreights: readonly StoreFreight[] = [],
  tail?: TailBlock[],
) {
  const blocks = tail ?? pricePurchase(mall, me, purchaseOf(mall, me)).tradeConfirmItems;
  return { blocks, freights: storeFreights.map(({ storeId, freight }) => ({ storeId: Number(storeId), freight })) };
}
const isForFreight = ({ coupon }: CouponCode) => coupon.couponType === 2;

/** An empty `customCouponCodeIds` means "choose freely". With an empty text in it, only its own coupons are allowed. */
function selectCoupons(question: Asked<BodyOf<'POST /coupon-code/auto-select-coupons-for-confirm'>>) {
  const { mall, me, body } = question;
  const order = present(question, body.storeFreights);
  const wanted = body.customCouponCodeIds.length ? body.customCouponCodeIds : undefined;
  const best = bestCoupons(mall, me, { ...order, wanted });
  const record = (code: CouponCode) => couponRecord(mall, order.blocks, code);
  return {
    selectCoupons: best.filter((code) => !isForFreight(code)).map(record),
    selectFreightCoupons: best.filter(isForFreight).map(record),
  };
}

/** The commission that the buyer gets for this purchase if he is a distributor. */
const rebate = ({ mall, me }: Pick<Asked, 'mall' | 'me'>): number =>
  rebateOn(
    mall,
    me,
    pricePurchase(mall, me, purchaseOf(mall, me)).tradeConfirmItems.flatMap(({ tradeItems }) => tradeItems),
  );

function priceCoupons(question: Asked<BodyOf<'POST /coupon-code/checkout-coupons'>>) {
  const { mall, me, body } = question;
  // Requests that price a purchase send `tradeParams`; all others may be about a final payment.
  const order = present(question, body.storeFreights, body.tradeParams ? undefined : tailInView(mall, me));
  const { blocks, ...prices } = applyCoupons(mall, me, { ...order, codeIds: body.couponCodeIds });
  const usable = couponsOf(mall, me).filter((code) => couponRecord(mall, order.blocks, code).status === 0);
  return {
    ...prices,
    checkGoodsInfos: blocks.flatMap(({ tradeItems }) =>
      tradeItems.map(({ skuId, splitPrice }) => ({ goodsInfoId: skuId, splitPrice })),
    ),
    checkPreferentialSku: blocks.flatMap(({ preferential }) =>
      preferential.map(({ skuId, splitPrice, marketingIds }) => ({
        goodsInfoId: skuId,
        splitPrice,
        preferentialMarketingId: marketingIds[0] ?? '',
      })),
    ),
    commission: body.tradeParams ? rebate(question) : 0,
    couponAvailableCount: usable.filter((code) => !isForFreight(code)).length,
    freightCouponAvailableCount: usable.filter(isForFreight).length,
  };
}

function listCoupons(question: Asked<BodyOf<'POST /trade/purchase/coupons/list'>>) {
  const { mall, me, body } = question;
  const tail = body.bookingSaleFlag ? turnToTail(mall, me, { tid: body.tid ?? '-' }) : undefined;
  const { blocks } = present(question, [], tail);
  const records = couponsOf(mall, me)
    .filter((code) => isForFreight(code) === (body.couponListType === 1))
    .map((code) => couponRecord(mall, blocks, code));
  return { couponCodeList: records.filter(({ status }) => (status === 0) === (body.useStatus === 1)) };
}

/** The gifts of a promotion, as the checkout offers them. */
function giftsOf(question: Asked<object, 'marketingId'>) {
  const promotion = promotionById.get(Number(question.params.marketingId)) ?? refuse('K080001', '活动不存在');
  return {
    marketingSubType: ruleKindOf(promotion),
    levelList: levelRecords(question, promotion).map((level) => ({
      ...level,
      giftLevelId: 'giftLevelId' in level ? level.giftLevelId : 0,
      fullGiftDetailList: ('fullGiftDetailList' in level ? level.fullGiftDetailList : []).map((gift) => ({
        ...gift,
        marketingId: promotion.marketingId,
      })),
    })),
    giftList: offered(question, promotion),
  };
}

/** Changes the chosen gifts of a promotion. */
function takeGifts({ mall, me, body }: Asked<BodyOf<'PUT /trade/full-gift/confirm'>>): void {
  const purchase = purchaseOf(mall, me);
  const { marketingId, marketingLevelId, skuIds, giftSkuIds } = body.tradeMarketingDTO;
  const promotion = promotionById.get(Number(marketingId)) ?? refuse('K080001', '活动不存在');
  const lines = pricePurchase(mall, me, purchase)
    .tradeConfirmItems.flatMap(({ tradeItems }) => tradeItems)
    .filter(({ skuId }) => skuIds.includes(skuId));
  const amount = sum(lines.map(({ num, price }) => num * price));
  const level = takenLevel(promotion, marketingLevelId, amount, sum(lines.map(({ num }) => num)));
  if (!giftSkuIds.every((skuId) => level?.gifts?.includes(skuId))) refuse('K080140', '商品未达到赠品的领取条件');
  const others = (purchase.promotions ?? []).filter((one) => Number(one.marketingId) !== Number(marketingId));
  preparePurchase(mall, me, {
    ...purchase,
    promotions: [
      ...others,
      { marketingId: Number(marketingId), marketingLevelId: Number(marketingLevelId) || undefined, skuIds, giftSkuIds },
    ],
  });
}

/** The checkout, from the chosen goods to their orders. */
export const checkout: Area = {
  customers: {
    'PUT /optimization/trade/confirm': confirm,
    'POST /optimization/trade/immediate-buy': buyAtOnce,
    'GET /optimization/trade/purchase': ({ mall, me }) => {
      const purchase = ownPurchase({ mall, me });
      show(mall, me, purchase.items);
      return pricePurchase(mall, me, purchase);
    },
    'GET /gift/:marketingId/0': giftsOf,
    'PUT /trade/full-gift/confirm': takeGifts,
    'POST /trade/getFreight/new': ({ body }) => body.tradeParams.map((param) => freight(param, Boolean(body.bargain))),
    'POST /trade/verifyPurchase': ({ mall, me, body }) =>
      checkReach(shownTo(mall, me), ownAddress({ mall, me }, body.addressId)),
    'POST /coupon-code/auto-select-coupons-for-confirm': selectCoupons,
    'POST /coupon-code/checkout-coupons': priceCoupons,
    'POST /trade/purchase/coupons/list': listCoupons,
    'POST /trade/getCommission': (question) => ({ commission: rebate(question) }),
    'GET /customer/getPointsAvailable': ({ mall, me }) => ({ pointsAvailable: balance(mall, 'points', me.customerId) }),
    'POST /optimization/trade/commit': ({ mall, me, body }) =>
      order(mall, me, ownPurchase({ mall, me }), body).map(committed),
    'POST /trade/commit/final': commitTail,
    'POST /pay/default': ({ mall, me, body }) => {
      const trades = body.tradeIds.map((tid) => ownTrade(mall, me, tid));
      if (trades.some((trade) => priceDue(trade) > 0)) refuse('K060001', '订单还有待支付金额');
      for (const trade of trades) settle(mall, trade, '无需支付');
    },
  },
  controls: {
    'go to the checkout': {
      title: '带商品进入结算（SKU:数量，逗号分隔）',
      needs: ['skus'],
      run: (mall, { account = '13812345678', skus = `${known.promotions}:3,${known.severalSpecs}:1` }) => {
        const customer = people(mall).byAccount(account) ?? refuse('K000004', '账号不存在');
        const items = skus.split(',').map((text) => {
          const [skuId = '', num = '1'] = text.split(':');
          return { skuId, num: Number(num) };
        });
        const promotions = items.flatMap(({ skuId }) =>
          promotionsOf(skuOf(skuId).goods).map(({ marketingId }) => ({ marketingId, skuIds: [skuId] })),
        );
        preparePurchase(mall, customer, { items, promotions, fromCart: true });
      },
    },
  },
  everybody: {
    'GET /sysconfig/paysetting/get-offline-pay-setting': ({ mall }) => ({
      status: operator(mall).offlinePayment ? 1 : 0,
    }),
  },
};
