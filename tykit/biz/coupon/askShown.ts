import type { CouponDetail } from '~/api/records/coupons';
import { msg } from '~/core/msg';
import { type ApiResponse, alertFailure, succeeded } from '~/core/request/answer';

const MISSING: ApiResponse<CouponDetail> = { code: 'missing', message: '优惠券不存在' };

/** Loads the coupon of a screen. An answer without a coupon counts as a failure. */
export async function askShown(request: Promise<ApiResponse<CouponDetail>>): Promise<ApiResponse<CouponDetail>> {
  const answer = await request;
  return succeeded(answer) && !answer.context.couponId ? MISSING : answer;
}

/** Called when the coupon doesn't exist: tells the reason and closes the screen. */
export const closeWithout = (refusal: ApiResponse): void => alertFailure(refusal, () => msg.emit('router: back'));
