import { ask } from '~/api/ask';
import type { CouponInfoVO } from '~/api/records/coupons';
import { msg } from '~/core/msg';
import { mayBeDone, succeeded, tipFailure } from '~/core/request/answer';
import { isLoginOrNotOpen } from '../account/loggedIn';

interface Taking {
  /** Leads a visitor to the login. Unless told otherwise he stays on his screen, which then shows what he can have. */
  askForLogin?: () => void;
  /** Says why the coupon can't be had. */
  tellRefusal?: typeof tipFailure;
}

/**
 * Takes an offered coupon for the customer. The answer names the `couponCodeId` that he holds now; a visitor, who has to log
 * in first, has none.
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
    // He may have got it all the same.
    const seen = await ask('POST /coupon-info/couponInfo', { body: { couponId, activityId } });
    if (succeeded(seen) && seen.context.hasFetched) return seen;
  }
  if (!succeeded(answer)) tellRefusal(answer);
  return answer;
}
