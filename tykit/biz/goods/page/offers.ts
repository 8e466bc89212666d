import { ask } from '~/api/ask';
import type { Id } from '~/api/records/common';
import type { CouponInfoVO } from '~/api/records/coupons';
import { SaleType } from '~/api/records/goods';
import { type ApiResponse, alertFailure, partOf, succeeded, tipFailure } from '~/core/request/answer';
import { isLoginOrNotOpen } from '~/tykit/biz/account/loggedIn';
import type { Part } from './part';
import type { GoodsPageState } from './state';

const front = () => (isLoginOrNotOpen() ? '' : '/front');

const askCoupons = (skuIds: string[]) => ask(`POST /coupon-info${front()}/goods-list`, { body: skuIds });

const isWaiting = ({ leftFlag, hasFetched }: CouponInfoVO) => Boolean(leftFlag && !hasFetched);

/** The number of coupons that can still be taken for the SKU. It is set to 0 if there are none. */
export const loadWaitingCoupons = (skuId: string): Part =>
  partOf(askCoupons([skuId]), ({ couponViews = [] }) => ({ waitGetLength: couponViews.filter(isWaiting).length }));

/** The coupons for the SKU, or for all SKUs of wholesale goods. Tells the buyer if they fail to load. */
export async function loadCoupons({ goods, goodsInfo, goodsInfos }: GoodsPageState): Part {
  const answer = await (goods?.saleType === SaleType.WHOLESALE
    ? askCoupons(goodsInfos.map(({ goodsInfoId }) => goodsInfoId))
    : ask(`GET /coupon-info${front()}/goods-detail/:skuId`, { skuId: goodsInfo?.goodsInfoId ?? '' }));
  if (succeeded(answer)) return { couponInfos: answer.context.couponViews ?? [] };
  tipFailure(answer);
  return undefined;
}

async function alerted<Context>(
  request: Promise<ApiResponse<Context>>,
  take: (context: Context) => Partial<GoodsPageState>,
): Part {
  const answer = await request;
  if (succeeded(answer)) return take(answer.context as Context);
  alertFailure(answer);
  return undefined;
}

export const loadGifts = (marketingId: Id): Part =>
  alerted(
    isLoginOrNotOpen()
      ? ask('GET /gift/:marketingId', { marketingId })
      : ask('GET /gift/unLogin/:marketingId', { marketingId }),
    ({ levelList, giftList }) => ({ levelList: levelList ?? [], giftList: giftList ?? [] }),
  );

export const loadExchange = (marketingId: Id): Part =>
  alerted(
    isLoginOrNotOpen()
      ? ask('GET /marketing/preferential/:marketingId', { marketingId })
      : ask('GET /marketing/preferential/unLogin/:marketingId', { marketingId }),
    ({ preferentialLevelList, goodsInfoVOList }) => ({
      preferentialLevelList: preferentialLevelList ?? [],
      preferentialList: goodsInfoVOList ?? [],
    }),
  );

/** The coupons that several promotions return, in their order. The buyer is told of failures, and sees the others. */
export async function loadReturnedCoupons(marketingIds: readonly Id[]): Part {
  const answers = await Promise.all(
    marketingIds.map((marketingId) => ask('GET /marketing/fullCoupon/:marketingId', { marketingId })),
  );
  const failed = answers.findLast((answer) => !succeeded(answer));
  if (failed) alertFailure(failed);
  return {
    fullCouponList: answers.flatMap(({ context }) => context?.returnList ?? []),
    fullCouponLevelList: answers.flatMap(({ context }) => context?.levelList ?? []),
  };
}
