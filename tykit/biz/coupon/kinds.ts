/** The filters of a coupon list, in the order of the menu. */
export const couponKinds = [
  { code: null, name: '全部券类型' },
  { code: 0, name: '通用满减券' },
  { code: 2, name: '店铺折扣券' },
  { code: 3, name: '店铺运费券' },
  { code: 1, name: '店铺满减券' },
] as const;

/** The server's code; null for all kinds. */
export type CouponKind = (typeof couponKinds)[number]['code'];
