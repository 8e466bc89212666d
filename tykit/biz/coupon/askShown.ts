import type { CouponDetail } from '~/api/records/coupons';
import { msg } from '~/core/msg';
import { type ApiResponse, alertFailure, succeeded } from '~/core/request/answer';

const MISSING: ApiResponse<CouponDetail> = { code: 'missing', message: '优惠券不存在' };

/** The coupon that a screen is about. */
export async function askShown(asked: Promise<ApiResponse<CouponDetail>>): Promise<ApiResponse<CouponDetail>> {
  const answer = await asked;
  return succeeded(answer) && !answer.context.couponId ? MISSING : answer;
}

/** Where there is none, the screen says why and closes. */
export const closeWithout = (refusal: ApiResponse): void => alertFailure(refusal, () => msg.emit('router: back'));
