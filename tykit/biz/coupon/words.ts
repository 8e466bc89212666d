import type { CouponInfoVO } from '~/api/records/coupons';
import { formatDate } from '~/core/util/date';
import { CouponType } from './coupon';

const ISSUERS = ['通用', '店铺'];
const KINDS = ['满减券', '折扣券', '运费券'];

/** What kind of coupon it is: who gives it, and how it helps. */
export function typeText({ couponType = -1, couponMarketingType = -1 }: CouponInfoVO): string {
  if (couponType === CouponType.FREIGHT) return '运费券';
  const issuer = ISSUERS[couponType] ?? '';
  return issuer + (KINDS[couponMarketingType] ?? (issuer && '券'));
}

/** What an order has to come to. */
export const thresholdText = ({ fullBuyType, fullBuyPrice }: CouponInfoVO): string =>
  fullBuyType === 0 || !fullBuyPrice ? '无门槛' : `满${fullBuyPrice}可用`;

/** By `scopeType`. All others are for some goods. */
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

/** Which goods it is for, in short. */
export const scopeText = ({ scopeType = -1 }: CouponInfoVO): string => (scopes[scopeType] ?? SOME_GOODS).join('：');

/** The same with the names of its brands or categories, each as `write` puts it. */
export function namedScopeText(coupon: CouponInfoVO, write = (name: string) => ` ${name}`): string {
  const { scopeType = -1, scopeNames = [] } = coupon;
  if (scopeType === 5) return SOME_GOODS.join('：');
  if (!NAMED.includes(scopeType)) return scopeText(coupon);
  return `${scopes[scopeType]?.[0]}：仅限${scopeNames.filter(Boolean).map(write).join('')}`;
}

const NO_STORE = '-1';

/** Where it is good. A store's coupon that doesn't name its store is for `otherwise`. */
export function storeText({ platformFlag, storeName, storeId }: CouponInfoVO, otherwise = ''): string {
  if (platformFlag === 1) return '全平台可用';
  const name = storeName || (String(storeId) === NO_STORE ? '' : otherwise);
  return name && `仅${name}可用`;
}

/** When it can be spent; `write` is `formatDay` where the day is enough. */
export function validityText(coupon: CouponInfoVO, write = formatDate): string {
  // Of a coupon that is held already only the days themselves are told.
  if (coupon.rangeDayType === 1 && coupon.effectiveDays) return `领取后${coupon.effectiveDays}天内有效`;
  // Offers and held coupons name these fields differently.
  const { couponStartTime: start = coupon.startTime, couponEndTime: end = coupon.endTime } = coupon;
  return start && end ? `${write(start)}至${write(end)}` : '';
}
