const platform = { scopeType: 0, platformFlag: 1, totalCount: 1 };

/** What every new member finds. */
export const welcome = {
  title: '欢迎加入福利商城',
  desc: '新人专享，请在有效期内使用',
  couponList: [
    {
      ...platform,
      couponId: 'welcome-1',
      couponName: '新人无门槛券',
      denomination: 10,
      fullBuyType: 0,
      rangeDayType: 1,
      effectiveDays: 7,
    },
    {
      ...platform,
      couponId: 'welcome-2',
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
      couponId: 'welcome-3',
      couponName: '新人大额满减券',
      denomination: 50,
      fullBuyType: 1,
      fullBuyPrice: 499,
      rangeDayType: 1,
      effectiveDays: 30,
    },
  ],
};
