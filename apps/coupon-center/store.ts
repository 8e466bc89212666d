import { ask } from '~/api/ask';
import type { Id } from '~/api/records/common';
import type { CouponCateVO, CouponInfoVO } from '~/api/records/coupons';
import { type ApiResponse, succeeded } from '~/core/request/answer';
import { Actor, QL, Store } from '~/core/state/store';
import type { CouponKind } from '~/tykit/biz/coupon/kinds';
import { takeCoupon } from '~/tykit/biz/coupon/take';

/** What has happened to an offer since the list came. */
export interface CouponMark {
  hasFetched?: true;
  couponCodeId?: string;
  /** Its time has run out. */
  countOver?: true;
}

export type State = {
  couponCateList: readonly CouponCateVO[];
  couponCateId: Id;
  couponType: CouponKind;
  showDrapMenu: boolean;
  showCateMask: boolean;
  couponStateChanged: Readonly<Record<string, CouponMark>>;
};

const EVERY_CATE: CouponCateVO = { couponCateId: -1, couponCateName: '全部优惠券' };

class CouponCenterActor extends Actor<State> {
  defaultState(): State {
    return {
      couponCateList: [],
      couponCateId: EVERY_CATE.couponCateId,
      couponType: null,
      showDrapMenu: false,
      showCateMask: false,
      couponStateChanged: {},
    };
  }
}

/** One offer among all: its coupon may be offered elsewhere too. */
export const offerKey = ({ activityId, couponId }: CouponInfoVO): string => `${activityId}${couponId}`;

/** What the list is asked for; null narrows nothing. */
export const formQL = QL('form', [
  'couponType',
  'couponCateId',
  (queryCouponType: CouponKind, cateId: Id) => ({
    queryCouponType,
    couponCateId: cateId === EVERY_CATE.couponCateId ? null : cateId,
  }),
]);

/** The server's answer when the customer has taken enough of them: the list is right as it is. */
const ENOUGH = 'K080087';

export class CouponCenterStore extends Store<State> {
  #renew: () => unknown = () => undefined;

  override bindActor() {
    return [new CouponCenterActor()];
  }

  /** Coupons are asked for by category. The first one is chosen, until the customer chooses. */
  init = async (): Promise<ApiResponse> => {
    const answer = await ask('GET /coupon-cate/list');
    if (succeeded(answer)) {
      const couponCateList = [...answer.context, EVERY_CATE];
      const { couponCateId } = this.state().toObject();
      const isThere = this.#isOpen() && couponCateList.some((cate) => cate.couponCateId === couponCateId);
      this.set({ couponCateList, ...(!isThere && { couponCateId: couponCateList[0]?.couponCateId }) });
    }
    return answer;
  };
  #isOpen = (): boolean => this.state().get('couponCateList').length > 0;

  /** There is nothing to narrow until the list is there. */
  changeDrapMenu = (): void => {
    this.set({ showDrapMenu: this.#isOpen() && !this.state().get('showDrapMenu'), showCateMask: false });
  };
  changeCateMask = (): void => this.set({ showCateMask: !this.state().get('showCateMask'), showDrapMenu: false });
  setCouponCate = (couponCateId: Id): void => this.#choose({ couponCateId });
  setCouponType = (couponType: CouponKind): void => this.#choose({ couponType });
  /** Another list says by itself what has been taken. */
  #choose(choice: Partial<Pick<State, 'couponCateId' | 'couponType'>>): void {
    const before = this.state().toObject();
    const { couponCateId, couponType } = { ...before, ...choice };
    const isSame = couponCateId === before.couponCateId && couponType === before.couponType;
    this.set({
      ...{ couponCateId, couponType, showCateMask: false, showDrapMenu: false },
      ...(!isSame && { couponStateChanged: {} }),
    });
  }

  /** What is on show stays until there is something newer. */
  initToRefresh = (_: unknown, renewRows: () => unknown): void => {
    this.#renew = renewRows;
  };
  #mark(coupon: CouponInfoVO, mark: CouponMark): void {
    this.set({ couponStateChanged: { ...this.state().get('couponStateChanged'), [offerKey(coupon)]: mark } });
  }

  fetchCoupon = async (coupon: CouponInfoVO): Promise<void> => {
    const answer = await takeCoupon(coupon);
    if (!answer) return;
    if (succeeded(answer)) this.#mark(coupon, { hasFetched: true, couponCodeId: answer.context.couponCodeId });
    else if (answer.code !== ENOUGH) void this.#renew();
  };
  countOver = (coupon: CouponInfoVO): void => this.#mark(coupon, { countOver: true });
}
