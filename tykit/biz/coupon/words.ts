import type { CouponInfoVO } from '~/api/records/coupons';
import { formatDate } from '~/core/util/date';
import { isSameId } from '~/core/util/sameId';
import { CouponType } from './coupon';

const ISSUERS = ['通用', '店铺'];
const KINDS = ['满减券', '折扣券', '运费券'];

/** The kind of a coupon in words: its issuer and its effect. */
export function typeText({ couponType = -1, couponMarketingType = -1 }: CouponInfoVO): string {
  if (couponType === CouponType.FREIGHT) return '运费券';
  const issuer = ISSUERS[couponType] ?? '';
  return issuer + (KINDS[couponMarketingType] ?? (issuer && '券'));
}

/** The order total that the coupon requires. */
export const thresholdText = ({ fullBuyType, fullBuyPrice }: CouponInfoVO): string =>
  fullBuyType === 0 || !fullBuyPrice ? '无门槛' : `满${fullBuyPrice}可用`;

/** By `scopeType`. All other types are for selected goods. */
const scopes: Record<number, [kind: string, which: string]> = {
  0: ['商品', '全部商品'],
  1: ['品牌', '部分品牌'],
  2: ['品类', '部分品类'],
  3: ['分类', '部分分类'],
  5: ['分类', '部分分类'],
  6: ['店铺', '部分店铺'],
};
const SOME_GOODS = ['商品', '部分商品'];
const NAMED = [1, 2, 3];

/** A short text for the goods that the coupon covers. */
export const scopeText = ({ scopeType = -1 }: CouponInfoVO): string => (scopes[scopeType] ?? SOME_GOODS).join('：');

/** `scopeText` with the names of the brands or categories, each formatted by `write`. */
export function namedScopeText(coupon: CouponInfoVO, write = (name: string) => ` ${name}`): string {
  const { scopeType = -1, scopeNames = [] } = coupon;
  if (scopeType === 5) return SOME_GOODS.join('：');
  if (!NAMED.includes(scopeType)) return scopeText(coupon);
  return `${scopes[scopeType]?.[0]}：仅限${scopeNames.filter(Boolean).map(write).join('')}`;
}

const NO_STORE = '-1';

/** The store in which a coupon is valid. `otherwise` names the store if the coupon doesn't. */
export function storeText({ platformFlag, storeName, storeId }: CouponInfoVO, otherwise = ''): string {
  if (platformFlag === 1) return '全平台可用';
  const name = storeName || (isSameId(storeId, NO_STORE) ? '' : otherwise);
  return name && `仅${name}可用`;
}

/** The period in which a coupon is valid. Pass `formatDay` as `write` to leave out the time. */
export function validityText(coupon: CouponInfoVO, write = formatDate): string {
  // Coupons that the customer already holds have no `effectiveDays`, but fixed days.
  if (coupon.rangeDayType === 1 && coupon.effectiveDays) return `领取后${coupon.effectiveDays}天内有效`;
  // Offers and held coupons use different names for these fields.
  const { couponStartTime: start = coupon.startTime, couponEndTime: end = coupon.endTime } = coupon;
  return start && end ? `${write(start)}至${write(end)}` : '';
}
