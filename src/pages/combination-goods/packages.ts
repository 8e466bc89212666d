import { ask } from '~/api/ask';
import type { CouponInfoVO } from '~/api/records/coupons';
import type { MarketingSuit } from '~/api/records/promotions';
import { type ApiResponse, succeeded, tipFailure } from '~/core/request/answer';
import type { RouteParams } from '~/core/routes';
import { inTime } from '~/core/util/inTime';
import { isSameId } from '~/core/util/sameId';
import { isLoginOrNotOpen } from '~/tykit/biz/account/loggedIn';
import { openCheckout } from '~/tykit/biz/checkout/carryOver';

export const idOf = ({ marketingSuitsGoodsInfoDetailVO: head }: MarketingSuit): string => String(head?.marketingId);
export const skusOf = (packages: readonly MarketingSuit[]): string[] => [
  ...new Set(
    packages.flatMap(({ suitsRelationGoodsInfoVOList = [] }) =>
      suitsRelationGoodsInfoVOList.map(({ goodInfoId }) => goodInfoId),
    ),
  ),
];

/** The packages that include a SKU, or a single package by its id. In that case the SKU may have to be found first. */
export async function loadPackages({
  skuId,
  mid,
}: Partial<RouteParams['CombinationGoods']>): Promise<ApiResponse<MarketingSuit[]>> {
  let goodsInfoId = skuId;
  if (!goodsInfoId) {
    const marketing = await ask('GET /marketing/:marketingId', { marketingId: mid ?? '' });
    if (!succeeded(marketing)) return marketing as ApiResponse<never>;
    goodsInfoId = marketing.context.marketingScopeList?.[0]?.scopeId ?? '';
  }
  const body = { goodsInfoId };
  const answer = isLoginOrNotOpen()
    ? await ask('POST /marketing/login/getMoreSuitsInfo', { body })
    : await ask('POST /marketing/getMoreSuitsInfo', { body });
  const { marketingMoreGoodsInfoResponseList: packages = [] } = answer.context ?? {};
  return { ...answer, context: packages.filter((suit) => !mid || isSameId(idOf(suit), mid)) };
}

const isWaiting = ({ leftFlag, hasFetched }: CouponInfoVO) => leftFlag && !hasFetched;

/** Takes the coupons for the goods on the buyer's behalf. If that fails, the purchase goes on without them. */
async function takeCoupons(goodsInfoIds: string[]): Promise<void> {
  const offered = await ask('POST /coupon-info/goods-list', { body: goodsInfoIds });
  if (offered.context?.couponViews?.some(isWaiting))
    await ask('POST /coupon-code/auto-fetch-coupons', { body: { goodsInfoIds } });
}

/** Buys all goods of a package at once. */
export async function immediateBuy(suit: MarketingSuit, packages: readonly MarketingSuit[]): Promise<void> {
  await inTime(takeCoupons(skusOf(packages)));
  const { marketingId = '' } = suit.marketingSuitsGoodsInfoDetailVO ?? {};
  const answer = await ask('POST /optimization/trade/suit-buy', { body: { marketingId } });
  if (succeeded(answer)) await openCheckout({ buyType: '1' });
  else tipFailure(answer);
}
