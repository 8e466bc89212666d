import { useState } from 'react';
import { Relax } from '~/core/state/store';
import { isLoginOrNotOpen } from '~/tykit/biz/account/loggedIn';
import { TyListView } from '~/tykit/list/TyListView';
import { look } from '~/tykit/look';
import { useReturn } from '~/tykit/page/onReturn';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { type CouponCenterStore, formQL, offerKey } from '../store';
import { CouponCenterItem } from './CouponCenterItem';

export const CouponCenterList = Relax<CouponCenterStore>()(
  ['couponStateChanged', 'fetchCoupon', 'countOver', 'initToRefresh', { form: formQL }],
  ({ relaxProps: { form, couponStateChanged, fetchCoupon, countOver, initToRefresh } }) => {
    const [isCustomer, setIsCustomer] = useState(isLoginOrNotOpen);
    useReturn(() => setIsCustomer(isLoginOrNotOpen()));
    return (
      <TyListView
        url={isCustomer ? '/coupon-info/center' : '/coupon-info/front/center'}
        params={form}
        dataPropsName="context.couponViews.content"
        keyProps="activityConfigId"
        extraData={couponStateChanged}
        renderRow={(coupon, marks) => (
          <CouponCenterItem
            coupon={coupon}
            mark={marks[offerKey(coupon)]}
            fetchCoupon={fetchCoupon}
            countOver={countOver}
          />
        )}
        renderEmpty={() => <TYEmpty desc="啊哦，什么券都没有~" />}
        toRefresh={initToRefresh}
        style={{ paddingTop: look.gap }}
      />
    );
  },
);
