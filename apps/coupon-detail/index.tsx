import { ask } from '~/api/ask';
import type { ScreenProps } from '~/core/routes';
import { askShown, closeWithout } from '~/tykit/biz/coupon/askShown';
import { CouponInfoCard } from '~/tykit/biz/coupon/CouponInfoCard';
import { CouponPage } from '~/tykit/biz/coupon/CouponPage';
import { openCouponGoods } from '~/tykit/biz/coupon/open';
import { SubmitBar } from '~/tykit/buttons/SubmitBar';
import { LoadedPage } from '~/tykit/page/LoadedPage';

/** A coupon that a purchase brings. */
export default function CouponDetail({ route }: ScreenProps<'CouponDetail'>) {
  const { couponId = '', activityId } = route.params;
  const load = () => askShown(ask('POST /coupon-info/couponInfoById', { body: { activityId, couponId } }));
  return (
    <LoadedPage title="优惠券详情" load={load} refused={closeWithout}>
      {(coupon) => (
        <CouponPage coupon={coupon} card={<CouponInfoCard coupon={coupon} />}>
          <SubmitBar text="查看可用商品" onClick={() => openCouponGoods(coupon)} />
        </CouponPage>
      )}
    </LoadedPage>
  );
}
