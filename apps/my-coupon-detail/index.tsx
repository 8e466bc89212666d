import { useState } from 'react';
import { ask } from '../../api/ask';
import type { CouponDetail } from '../../api/records/coupons';
import { serverNow } from '../../api/serverClock';
import { alertFailure, succeeded } from '../../core/request/answer';
import type { ScreenProps } from '../../core/routes';
import { formatDay } from '../../core/util/date';
import { SubmitBar } from '../../tykit/biz/account/SubmitBar';
import { askShown } from '../../tykit/biz/coupon/askShown';
import { CouponFrame } from '../../tykit/biz/coupon/CouponFrame';
import { CouponPage } from '../../tykit/biz/coupon/CouponPage';
import { openCouponGoods } from '../../tykit/biz/coupon/open';
import { takeCoupon } from '../../tykit/biz/coupon/take';
import { namedScopeText, validityText } from '../../tykit/biz/coupon/words';
import { LoadedPage } from '../../tykit/page/LoadedPage';
import { actionOf } from './action';

/** A coupon that is good from the next moment on counts as good: the server's clock may be a little behind. */
const LEAD = 3_000;

const ofActivity = (body: { couponId: string; activityId: string; couponCodeId?: string }) =>
  ask('POST /coupon-info/couponInfo', { body });

/** A coupon as the customer stands with it: to be taken, to be used, or too late. */
export default function MyCouponDetail({ route }: ScreenProps<'MyCouponDetail'>) {
  const { couponId = '', activityId, couponCodeId } = route.params;
  const load = () =>
    askShown(
      activityId
        ? ofActivity({ activityId, couponId, couponCodeId })
        : ask('POST /coupon-info/couponInfoById', { body: { couponId, couponCodeId } }),
    );
  return (
    <LoadedPage title="优惠券详情" load={load}>
      {(coupon) => <MyCouponDetailView loaded={coupon} />}
    </LoadedPage>
  );
}

function MyCouponDetailView({ loaded }: { loaded: CouponDetail }) {
  const [{ coupon, takenAt }, setShown] = useState({ coupon: loaded, takenAt: 0 });
  const action = actionOf(coupon, Math.max(serverNow(), takenAt + LEAD));

  const take = async () => {
    const taken = await takeCoupon(coupon, { tellRefusal: (refusal) => alertFailure(refusal) });
    if (!taken || !succeeded(taken)) return;
    const { couponCodeId } = taken.context;
    const { couponId = '', activityId = '' } = coupon;
    const answer = await ofActivity({ couponId, activityId, couponCodeId });
    // It has been taken, also when the server doesn't say any more about it.
    const known = succeeded(answer) && answer.context.couponId ? answer.context : undefined;
    const held = known ?? { ...coupon, hasFetched: true, couponStatus: 2, couponCodeId };
    setShown({ coupon: held, takenAt: serverNow() });
  };
  const canAct = action !== '已抢光' && action !== '已过期';
  return (
    <CouponPage
      coupon={coupon}
      card={<CouponFrame coupon={coupon} scope={namedScopeText(coupon)} validity={validityText(coupon, formatDay)} />}
    >
      {action && (
        <SubmitBar
          text={action}
          disabled={!canAct}
          onClick={action === '立即领取' ? take : () => openCouponGoods(coupon)}
        />
      )}
    </CouponPage>
  );
}
