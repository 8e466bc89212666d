import { ask } from '~/api/ask';
import type { Id } from '~/api/records/common';
import type { CouponCateVO, CouponInfoVO } from '~/api/records/coupons';
import { type ApiResponse, succeeded } from '~/core/request/answer';
import { Actor, QL, Store } from '~/core/state/store';
import type { CouponKind } from '~/tykit/biz/coupon/kinds';
import { takeCoupon } from '~/tykit/biz/coupon/take';

/** Changes of an offer since the list was loaded. */
export interface CouponMark {
  hasFetched?: true;
  couponCodeId?: string;
  /** The offer has run out. */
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

/** Identifies an offer: the same coupon may be offered by several activities. */
export const offerKey = ({ activityId, couponId }: CouponInfoVO): string => `${activityId}${couponId}`;

/** The filters of the list request; null stands for no filter. */
export const formQL = QL('form', [
  'couponType',
  'couponCateId',
  (queryCouponType: CouponKind, cateId: Id) => ({
    queryCouponType,
    couponCateId: cateId === EVERY_CATE.couponCateId ? null : cateId,
  }),
]);

/** The server's code for "the customer has taken as many as he may". The list needs no renewal then. */
const ENOUGH = 'K080087';

export class CouponCenterStore extends Store<State> {
  #renew: () => unknown = () => undefined;

  override bindActor() {
    return [new CouponCenterActor()];
  }

  /** Loads the categories of coupons. The first one is chosen until the customer chooses another. */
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

  /** The menu can't open before the categories have loaded. */
  changeDrapMenu = (): void => {
    this.set({ showDrapMenu: this.#isOpen() && !this.state().get('showDrapMenu'), showCateMask: false });
  };
  changeCateMask = (): void => this.set({ showCateMask: !this.state().get('showCateMask'), showDrapMenu: false });
  setCouponCate = (couponCateId: Id): void => this.#choose({ couponCateId });
  setCouponType = (couponType: CouponKind): void => this.#choose({ couponType });
  /** Another choice drops the marks: the list that it loads already tells which coupons are taken. */
  #choose(choice: Partial<Pick<State, 'couponCateId' | 'couponType'>>): void {
    const before = this.state().toObject();
    const { couponCateId, couponType } = { ...before, ...choice };
    const isSame = couponCateId === before.couponCateId && couponType === before.couponType;
    this.set({
      ...{ couponCateId, couponType, showCateMask: false, showDrapMenu: false },
      ...(!isSame && { couponStateChanged: {} }),
    });
  }

  /** Keeps the list's own way of renewing its rows, which leaves the old rows on show until then. */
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
