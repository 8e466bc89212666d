import { msg } from '../core/msg';
import { succeeded } from '../core/request/answer';
import { Fetch } from '../core/request/fetch';
import type { LoginResponse } from '../core/types';

type CouponRecord = LoginResponse['couponResponse'];

async function fetchCoupons(): Promise<CouponRecord> {
  const answer = await Fetch<CouponRecord>('/registerCoupon', { method: 'POST', body: '{}' }).catch(() => undefined);
  return answer && succeeded(answer) ? answer.context : undefined;
}

/**
 * Presents coupons that the buyer has just been given; nothing for an empty list. With `isShowButton` given (true: the
 * pop-up offers its button) they are asked for afresh, unless `keepGiven` is set.
 */
export async function showRegisterModel(
  given: CouponRecord,
  isShowButton?: boolean,
  keepGiven = false,
  event: 'registerCouponVisible' | 'enterStoreCouponVisible' = 'registerCouponVisible',
): Promise<void> {
  const asksAgain = isShowButton !== undefined && !keepGiven;
  const { couponList, title, desc, isMainModel = false } = (asksAgain ? await fetchCoupons() : given) ?? {};
  if (!couponList?.length) return;
  const button = isShowButton === undefined ? { isStoreModel: true } : { isStoreModel: false, isShowButton };
  msg.emit(event, { visible: true, couponList, title, desc, isMainModel, ...button });
}
