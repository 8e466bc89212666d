import type { BodyOf } from '../api/records';
import { cents } from './amounts';
import { couponsToTake } from './couponOffers';
import { applyCoupons, bestCoupons, type CouponBlock, couponRecord, couponsOf } from './coupons';
import { skuOf } from './goods/catalogue';
import type { Area, Asked } from './mall';
import { turnToTail } from './trade/tail';

type Question = BodyOf<'POST /coupon-code/auto-select-coupons-discount-detail'>;

/** Chooses the best of the buyer's own coupons for the final payment of a deposit sale. */
function chooseForTail({ mall, me, body }: Asked<Question>) {
  const blocks = turnToTail(mall, me, { skuId: body.goodsInfos[0]?.skuId }) ?? [];
  const freights = body.storeFreights.map(({ storeId, freight }) => ({ storeId: Number(storeId), freight }));
  const wanted = body.customCouponCodeIds ?? undefined;
  const records = bestCoupons(mall, me, { blocks, freights, wanted }).map((code) => couponRecord(mall, blocks, code));
  return {
    selectCoupons: records.filter(({ couponType }) => couponType !== 2),
    selectFreightCoupons: records.filter(({ couponType }) => couponType === 2),
  };
}

/** Tells the cart what the best coupons would take off, including those that the customer could still take. */
function advise({ mall, me, body }: Asked<Question>) {
  const blocks = new Map<number, CouponBlock>();
  const add = (part: 'tradeItems' | 'preferential', skuId: string, price: number) => {
    const { storeId } = skuOf(skuId).goods.shop;
    const block = blocks.get(storeId) ?? { supplier: { storeId }, tradeItems: [], preferential: [] };
    block[part].push({ skuId, splitPrice: price });
    blocks.set(storeId, block);
  };
  for (const { skuId, price } of body.goodsInfos) add('tradeItems', skuId, price);
  for (const { skuId, price } of body.preferentialGoodsInfos) add('preferential', skuId, price);

  const held = couponsOf(mall, me);
  const open = couponsToTake(
    { mall, me },
    body.goodsInfos.map(({ skuId }) => skuId),
  );
  const order = {
    blocks: [...blocks.values()],
    freights: body.storeFreights.map(({ storeId, freight }) => ({ storeId: Number(storeId), freight })),
    codes: [...held, ...open],
  };
  const best = bestCoupons(mall, me, order);
  const all = applyCoupons(mall, me, { ...order, codeIds: best.map(({ couponCodeId }) => couponCodeId) });
  const own = applyCoupons(mall, me, {
    ...order,
    codeIds: best.filter((code) => held.includes(code)).map(({ couponCodeId }) => couponCodeId),
  });
  const pricedIn = (part: 'tradeItems' | 'preferential') =>
    all.blocks.flatMap((block) => block[part].map(({ skuId, splitPrice }) => ({ goodsInfoId: skuId, splitPrice })));
  return {
    checkGoodsInfos: pricedIn('tradeItems'),
    checkPreferentialSku: pricedIn('preferential'),
    hasWaitFetchedFlag: best.some((code) => open.includes(code)),
    fetchedDiscount: own.couponTotalPrice,
    waitFetchedDiscount: cents(all.couponTotalPrice - own.couponTotalPrice),
    sumActualDiscount: all.couponTotalPrice,
    fetchedFreightDiscount: own.freightCouponTotalPrice,
    waitFetchedFreightDiscount: cents(all.freightCouponTotalPrice - own.freightCouponTotalPrice),
    sumFreightActualDiscount: all.freightCouponTotalPrice,
    totalActualDiscount: cents(all.couponTotalPrice + all.freightCouponTotalPrice),
    selectFreightCoupons: order.freights.map(({ storeId, freight }, at) => ({
      storeId,
      actualDiscount: cents(freight - (all.freights[at]?.freight ?? freight)),
    })),
  };
}

export const couponAdvice: Area = {
  customers: {
    'POST /coupon-code/auto-select-coupons-discount-detail': (question) =>
      question.body.customCouponCodeIds === undefined ? advise(question) : chooseForTail(question),
  },
};
