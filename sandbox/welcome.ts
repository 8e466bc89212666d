const platform = { scopeType: 0, platformFlag: 1, totalCount: 1 };

/** The coupons that new members get with their account, and the notice that shows them once. */
export const welcome = {
  title: '欢迎加入福利商城',
  desc: '优惠券已放入您的账户',
  couponList: [
    {
      ...platform,
      couponId: 'welcome-1',
      couponName: '注册有礼券',
      denomination: 5,
      fullBuyType: 0,
      rangeDayType: 1,
      effectiveDays: 7,
    },
    {
      ...platform,
      couponId: 'welcome-2',
      couponName: '注册满减券',
      denomination: 15,
      fullBuyType: 1,
      fullBuyPrice: 159,
      rangeDayType: 1,
      effectiveDays: 30,
      totalCount: 2,
    },
  ],
};

/** Further coupons that newcomers can take once. */
export const newcomerPack = [
  {
    ...platform,
    couponId: 'newcomer-1',
    couponName: '新人无门槛券',
    denomination: 10,
    fullBuyType: 0,
    rangeDayType: 1,
    effectiveDays: 7,
  },
  {
    ...platform,
    couponId: 'newcomer-2',
    couponName: '新人全场满减券',
    denomination: 20,
    fullBuyType: 1,
    fullBuyPrice: 199,
    rangeDayType: 1,
    effectiveDays: 30,
    totalCount: 2,
  },
  {
    ...platform,
    couponId: 'newcomer-3',
    couponName: '新人大额满减券',
    denomination: 50,
    fullBuyType: 1,
    fullBuyPrice: 499,
    rangeDayType: 1,
    effectiveDays: 30,
  },
];
