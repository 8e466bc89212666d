import { useRef, useState } from 'react';
import { ask } from '~/api/ask';
import type { CouponDetail } from '~/api/records/coupons';
import { serverNow } from '~/api/serverClock';
import { alertFailure, succeeded } from '~/core/request/answer';
import type { ScreenProps } from '~/core/routes';
import { formatDay } from '~/core/util/date';
import { askShown, closeWithout } from '~/tykit/biz/coupon/askShown';
import { CouponFrame } from '~/tykit/biz/coupon/CouponFrame';
import { CouponPage } from '~/tykit/biz/coupon/CouponPage';
import { openCouponGoods } from '~/tykit/biz/coupon/open';
import { takeCoupon } from '~/tykit/biz/coupon/take';
import { namedScopeText, validityText } from '~/tykit/biz/coupon/words';
import { SubmitBar } from '~/tykit/buttons/SubmitBar';
import { LoadedPage } from '~/tykit/page/LoadedPage';
import { actionOf } from './action';

/** Milliseconds. A coupon that was just taken counts as started, even if the server's clock is a little behind. */
const LEAD = 3_000;

/** A coupon, with a button that takes or uses it, or says why neither is possible. */
export default function MyCouponDetail({ route }: ScreenProps<'MyCouponDetail'>) {
  const { couponId = '', activityId, couponCodeId } = route.params;
  /** The customer's own code, also for a coupon that he has just taken. */
  const ownCode = useRef(couponCodeId);
  const load = () => {
    const body = { couponId, couponCodeId: ownCode.current };
    return askShown(
      activityId
        ? ask('POST /coupon-info/couponInfo', { body: { activityId, ...body } })
        : ask('POST /coupon-info/couponInfoById', { body }),
    );
  };
  return (
    <LoadedPage title="优惠券详情" load={load} refused={closeWithout}>
      {(coupon, _, renew) => (
        <MyCouponDetailView
          loaded={coupon}
          onTaken={(code) => {
            ownCode.current = code;
          }}
          renew={renew}
        />
      )}
    </LoadedPage>
  );
}

interface MyCouponDetailViewProps {
  loaded: CouponDetail;
  onTaken: (couponCodeId?: string) => void;
  renew: () => Promise<unknown>;
}

function MyCouponDetailView({ loaded, onTaken, renew }: MyCouponDetailViewProps) {
  const [taken, setTaken] = useState<{ coupon: CouponDetail; at: number }>();
  // The coupon counts as taken, even if the server no longer returns it as such.
  const coupon = taken?.coupon === loaded ? { ...loaded, hasFetched: true, couponStatus: 2 } : loaded;
  const action = actionOf(coupon, Math.max(serverNow(), (taken?.at ?? 0) + LEAD));

  const take = async () => {
    const answer = await takeCoupon(coupon, { tellRefusal: (refusal) => alertFailure(refusal) });
    if (!answer) return;
    if (succeeded(answer)) {
      onTaken(answer.context.couponCodeId);
      setTaken({ coupon: loaded, at: serverNow() });
    }
    // After a refusal, too: an earlier try may have succeeded without an answer, or the coupons have run out.
    await renew();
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
