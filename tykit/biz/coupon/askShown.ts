import type { CouponDetail } from '~/api/records/coupons';
import { msg } from '~/core/msg';
import { type ApiResponse, alertFailure, isDecided, succeeded } from '~/core/request/answer';

/** The coupon that a screen is about. Where there is none the screen says why, and closes, unless it `stays`. */
export async function askShown(
  asked: Promise<ApiResponse<CouponDetail>>,
  stays = false,
): Promise<ApiResponse<CouponDetail>> {
  const answer = await asked;
  const isThere = succeeded(answer) && answer.context.couponId;
  if (isThere || !isDecided(answer)) return answer;
  const refusal = succeeded(answer) ? { code: 'missing', message: '优惠券不存在' } : answer;
  if (!stays) alertFailure(refusal, () => msg.emit('router: back'));
  return refusal;
}
