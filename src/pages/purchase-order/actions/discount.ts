import { ask } from '~/api/ask';
import type { DiscountDetail, DiscountDetailRequest, PricedAfter } from '~/api/records/coupons';
import { succeeded } from '~/core/request/answer';
import { sub } from '~/core/util/decimal';
import { deepEqual } from '~/core/util/equal';
import { isLoginOrNotOpen } from '~/tykit/biz/account/loggedIn';
import { getMarketingMulit, MarketingTypeEnum } from '~/tykit/biz/price/marketing';
import { cartMain, change } from '../constant';
import { shareOut } from '../rules/workOut';

/** The request for the discount: prices of the ticked goods after promotions, with their coupons. */
function question(): DiscountDetailRequest {
  const { lines, paid, freights, checkedPreferentialList } = cartMain.read();
  const skuIds = Object.keys(paid);
  return {
    couponIds: skuIds
      .flatMap((id) => getMarketingMulit(lines[id]?.marketingPluginLabelsOrigin, MarketingTypeEnum.Coupon))
      .flatMap(({ marketingId }) => String(marketingId).split(',')),
    goodsInfos: skuIds.map((skuId) => ({ skuId, price: paid[skuId] ?? 0 })),
    storeFreights: Object.entries(freights).map(([storeId, { freight }]) => ({ storeId, freight })),
    preferentialGoodsInfos: checkedPreferentialList.map(({ goodsInfoId, preferentialAmount = 0 }) => ({
      skuId: goodsInfoId,
      price: preferentialAmount,
    })),
  };
}

type CartAdvice = Pick<ReturnType<typeof cartMain.read>, 'discountInfo' | 'waitGetLength'>;

/** The latest request and its promise. Answers to earlier requests are dropped. */
let latest: DiscountDetailRequest | undefined;
let calculation: Promise<void> | undefined;

/**
 * Loads what coupons take off the ticked goods, unless the answer is already known. If it fails, the cart shows no
 * coupons.
 */
export async function fnCalculateDiscountDetail({ isAnew = false } = {}): Promise<void> {
  const body = question();
  if (isAnew || !deepEqual(latest, body)) calculation = calculate(body);
  return calculation;
}

async function calculate(body: DiscountDetailRequest, isRepeated = false): Promise<void> {
  latest = body;
  cartMain.set({ discountInfo: undefined, waitGetLength: 0 });
  if (!body.goodsInfos.length) return;
  const advice: Partial<CartAdvice> | undefined = await (isLoginOrNotOpen() ? discountOf(body) : couponsLeft(body));
  if (latest !== body) return;
  change({ ...advice, byCoupons: advice?.discountInfo && offEach(body, advice.discountInfo) });
  // After a failure, the next call asks again.
  if (!advice) {
    latest = undefined;
    return;
  }
  // The freight may have changed, and with it the freight coupon. Ask only once more: each answer may change it again.
  const next = question();
  if (!isRepeated && !deepEqual(next, body)) await calculate(next, true);
}

/** The coupons' share in each of the goods and offers. Where the answer has none, the total is divided by price. */
function offEach(
  { goodsInfos, preferentialGoodsInfos }: DiscountDetailRequest,
  { checkGoodsInfos, checkPreferentialSku, sumActualDiscount = 0 }: Partial<DiscountDetail>,
) {
  const all = [...goodsInfos, ...preferentialGoodsInfos];
  const shares = shareOut(
    sumActualDiscount,
    all.map(({ price }) => price),
  );
  const off = (items: typeof all, after?: PricedAfter[]) =>
    Object.fromEntries(
      items.map((item) => {
        const { splitPrice } = after?.find(({ goodsInfoId }) => goodsInfoId === item.skuId) ?? {};
        return [item.skuId, splitPrice === undefined ? (shares[all.indexOf(item)] ?? 0) : sub(item.price, splitPrice)];
      }),
    );
  return { goods: off(goodsInfos, checkGoodsInfos), offers: off(preferentialGoodsInfos, checkPreferentialSku) };
}

async function discountOf(body: DiscountDetailRequest) {
  const answer = await ask('POST /coupon-code/auto-select-coupons-discount-detail', { body });
  if (!succeeded(answer)) return undefined;
  const { totalActualDiscount = 0, hasWaitFetchedFlag = false } = answer.context;
  return totalActualDiscount > 0 || hasWaitFetchedFlag ? { discountInfo: answer.context } : {};
}

async function couponsLeft({ goodsInfos }: DiscountDetailRequest) {
  const answer = await ask('POST /coupon-info/front/goods-list', { body: goodsInfos.map(({ skuId }) => skuId) });
  if (!succeeded(answer)) return undefined;
  const { couponViews = [] } = answer.context;
  return { waitGetLength: couponViews.filter(({ leftFlag, hasFetched }) => leftFlag && !hasFetched).length };
}
