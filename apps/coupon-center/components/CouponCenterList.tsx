import { Relax } from '~/core/state/store';
import { useIsCustomer } from '~/tykit/biz/account/useIsCustomer';
import { TyListView } from '~/tykit/list/TyListView';
import { look } from '~/tykit/look';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { type CouponCenterStore, formQL, offerKey } from '../store';
import { CouponCenterItem } from './CouponCenterItem';

export const CouponCenterList = Relax<CouponCenterStore>()(
  ['couponStateChanged', 'fetchCoupon', 'countOver', 'initToRefresh', { form: formQL }],
  ({ relaxProps: { form, couponStateChanged, fetchCoupon, countOver, initToRefresh } }) => {
    const isCustomer = useIsCustomer();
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
