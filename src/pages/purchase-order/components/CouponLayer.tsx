import { View } from 'react-native';
import { ask } from '~/api/ask';
import type { CouponInfoVO } from '~/api/records/coupons';
import { tip } from '~/core/msg';
import { succeeded } from '~/core/request/answer';
import { isLoginOrNotOpen } from '~/tykit/biz/account/loggedIn';
import { CouponCard } from '~/tykit/biz/coupon/CouponCard';
import { takeCoupon } from '~/tykit/biz/coupon/take';
import { BottomPanel } from '~/tykit/modal/BottomPanel';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { useLoaded } from '~/tykit/page/useLoaded';
import { fnCalculateDiscountDetail } from '../actions/discount';
import { closeLayer } from '../actions/layers';
import { onGoLoginClick } from '../actions/settle';

/** Coupons for some goods of the cart. The buyer can take them here. */
export function CouponLayer({ goodsInfoIds }: { goodsInfoIds: string[] }) {
  const { standIn, context, renew } = useLoaded(() =>
    ask(`POST /coupon-info/${isLoginOrNotOpen() ? '' : 'front/'}goods-list`, { body: goodsInfoIds }),
  );
  const coupons = context?.couponViews ?? [];

  const askForLogin = () => {
    closeLayer();
    onGoLoginClick();
  };
  const take = async (coupon: CouponInfoVO) => {
    const answer = await takeCoupon(coupon, { askForLogin });
    if (!answer) return;
    if (succeeded(answer)) tip('领取成功');
    await Promise.all([renew(), fnCalculateDiscountDetail({ isAnew: true })]);
  };

  return (
    <BottomPanel title="优惠券" onClose={closeLayer} style={{ height: '60%' }}>
      {standIn && <View style={{ minHeight: 160 }}>{standIn}</View>}
      {coupons.map((coupon) => (
        <CouponCard key={`${coupon.activityId} ${coupon.couponId}`} coupon={coupon} onTake={take} />
      ))}
      {!standIn && !coupons.length && <TYEmpty desc="暂无可用优惠券" marginTop={600} />}
    </BottomPanel>
  );
}
