import { ask, contextOf } from '~/api/ask';
import { msg } from '~/core/msg';
import type { LoginResponse } from '~/core/types';

type CouponRecord = NonNullable<LoginResponse['couponResponse']>;

/**
 * Shows the coupons that the customer has just received, if there are any. With `isShowButton` they are a new member's,
 * and are loaded again unless `keepGiven` is true. Without it they are a store's.
 */
export async function showRegisterModel(
  given: CouponRecord | undefined,
  isShowButton?: boolean,
  keepGiven = false,
  event: 'registerCouponVisible' | 'enterStoreCouponVisible' = 'registerCouponVisible',
): Promise<void> {
  const isMember = isShowButton !== undefined;
  const record = isMember && !keepGiven ? await contextOf(ask('POST /registerCoupon')) : given;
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
