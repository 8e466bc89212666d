import { ask } from '~/api/ask';
import type { ScreenProps } from '~/core/routes';
import { askShown, closeWithout } from '~/tykit/biz/coupon/askShown';
import { CouponFrame } from '~/tykit/biz/coupon/CouponFrame';
import { CouponPage } from '~/tykit/biz/coupon/CouponPage';
import { openCouponGoods } from '~/tykit/biz/coupon/open';
import { namedScopeText, storeText } from '~/tykit/biz/coupon/words';
import { SubmitBar } from '~/tykit/buttons/SubmitBar';
import { LoadedPage } from '~/tykit/page/LoadedPage';

/** A coupon that a purchase brings. */
export default function CouponDetail({ route }: ScreenProps<'CouponDetail'>) {
  const { couponId = '', activityId } = route.params;
  const load = () => askShown(ask('POST /coupon-info/couponInfoById', { body: { activityId, couponId } }));
  return (
    <LoadedPage title="优惠券详情" load={load} refused={closeWithout}>
      {(coupon) => (
        <CouponPage
          coupon={coupon}
          card={<CouponFrame coupon={coupon} title={storeText(coupon)} scope={namedScopeText(coupon)} />}
        >
          <SubmitBar text="查看可用商品" onClick={() => openCouponGoods(coupon)} />
        </CouponPage>
      )}
    </LoadedPage>
  );
}
