import { useCallback, useEffect, useState } from 'react';
import { View } from 'react-native';
import { ask } from '~/api/ask';
import type { CouponInfoVO } from '~/api/records/coupons';
import { tip } from '~/core/msg';
import { succeeded } from '~/core/request/answer';
import { isLoginOrNotOpen } from '~/tykit/biz/account/loggedIn';
import { CouponCard } from '~/tykit/biz/coupon/CouponCard';
import { takeCoupon } from '~/tykit/biz/coupon/take';
import { LoadFailed } from '~/tykit/list/LoadFailed';
import { BottomPanel } from '~/tykit/modal/BottomPanel';
import { Loading } from '~/tykit/page/Loading';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { fnCalculateDiscountDetail } from '../actions/discount';
import { closeLayer } from '../actions/layers';
import { onGoLoginClick } from '../actions/settle';

/** The coupons for some goods of the cart, which can be taken here. */
export function CouponLayer({ goodsInfoIds }: { goodsInfoIds: string[] }) {
  /** Null: they did not come. */
  const [coupons, setCoupons] = useState<CouponInfoVO[] | null>();
  const load = useCallback(async () => {
    const answer = await ask(`POST /coupon-info/${isLoginOrNotOpen() ? '' : 'front/'}goods-list`, {
      body: goodsInfoIds,
    });
    // What is on show stays when it can't be renewed.
    setCoupons((shown) => (succeeded(answer) ? (answer.context.couponViews ?? []) : (shown ?? null)));
  }, [goodsInfoIds]);
  useEffect(() => void load(), [load]);

  const askForLogin = () => {
    closeLayer();
    onGoLoginClick();
  };
  const take = async (coupon: CouponInfoVO) => {
    const answer = await takeCoupon(coupon, { askForLogin });
    if (!answer) return;
    if (succeeded(answer)) tip('领取成功');
    await Promise.all([load(), fnCalculateDiscountDetail({ isAnew: true })]);
  };

  return (
    <BottomPanel title="优惠券" onClose={closeLayer} style={{ height: '60%' }}>
      {coupons?.map((coupon) => (
        <CouponCard key={`${coupon.activityId} ${coupon.couponId}`} coupon={coupon} onTake={take} />
      ))}
      {coupons?.length === 0 && <TYEmpty desc="暂无可用优惠券" marginTop={600} />}
      {coupons === null && <LoadFailed onRetry={() => void load()} />}
      {coupons === undefined && (
        <View style={{ height: 160 }}>
          <Loading />
        </View>
      )}
    </BottomPanel>
  );
}
