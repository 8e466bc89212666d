import { ask } from '~/api/ask';
import type { CouponInfoVO } from '~/api/records/coupons';
import { msg } from '~/core/msg';
import { mayBeDone, succeeded, tipFailure } from '~/core/request/answer';
import { isLoginOrNotOpen } from '../account/loggedIn';

interface Taking {
  /** Asks a visitor to log in. By default the login opens over his screen, which then shows his coupons. */
  askForLogin?: () => void;
  /** Tells the user why he can't have the coupon. */
  tellRefusal?: typeof tipFailure;
}

/**
 * Takes an offered coupon for the customer. The answer contains the `couponCodeId` of his new coupon. A visitor is
 * asked to log in, and gets no answer.
 */
export async function takeCoupon(
  { couponId = '', activityId = '' }: CouponInfoVO,
  { askForLogin = () => msg.emit('loginModal:toggleVisible'), tellRefusal = tipFailure }: Taking = {},
) {
  if (!isLoginOrNotOpen()) {
    askForLogin();
    return;
  }
  const body = { couponInfoId: couponId, couponActivityId: activityId };
  const answer = await ask('POST /coupon-code/fetch-coupon', { body });
  if (mayBeDone(answer)) {
    // The request may have succeeded although it seemed to fail.
    const detail = await ask('POST /coupon-info/couponInfo', { body: { couponId, activityId } });
    if (succeeded(detail) && detail.context.hasFetched) return detail;
  }
  if (!succeeded(answer)) tellRefusal(answer);
  return answer;
}
