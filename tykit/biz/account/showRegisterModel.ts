import { msg } from '../../../core/msg';
import { succeeded } from '../../../core/request/answer';
import { Fetch } from '../../../core/request/fetch';
import type { LoginResponse } from '../../../core/types';

type CouponRecord = NonNullable<LoginResponse['couponResponse']>;

async function fetchRegisterCoupons(): Promise<CouponRecord | undefined> {
  const answer = await Fetch<CouponRecord>('/registerCoupon', { method: 'POST', body: '{}' }).catch(() => undefined);
  return answer && succeeded(answer) ? answer.context : undefined;
}

/**
 * Shows the coupons that somebody has just got, if there are any. With `isShowButton` given they are a new member's,
 * and are asked for afresh unless `keepGiven` says otherwise; without it they are a store's.
 */
export async function showRegisterModel(
  given: CouponRecord | null | undefined,
  isShowButton?: boolean,
  keepGiven = false,
  event: 'registerCouponVisible' | 'enterStoreCouponVisible' = 'registerCouponVisible',
): Promise<void> {
  const isMember = isShowButton !== undefined;
  const record = isMember && !keepGiven ? await fetchRegisterCoupons() : given;
  if (!record?.couponList?.length) return;
  const { couponList, title, desc, isMainModel = false } = record;
  msg.emit(event, {
    visible: true,
    couponList,
    title,
    desc,
    isMainModel,
    isStoreModel: !isMember,
    ...(isMember && { isShowButton }),
  });
}
