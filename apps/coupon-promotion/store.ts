import { ask } from '~/api/ask';
import type { CouponInfoVO } from '~/api/records/coupons';
import { msg } from '~/core/msg';
import { succeeded } from '~/core/request/answer';
import type { RouteParams } from '~/core/routes';
import { Actor, QL, type StateMap } from '~/core/state/store';
import { NO_ACTIVITY } from '~/tykit/biz/coupon/open';
import { sortFlagOf } from '~/tykit/biz/goods/sort';
import type { FilterState } from '~/tykit/biz/listing/filtered/state';
import { PromotionListingStore } from '~/tykit/biz/listing/promotion/store';
import type { ListingState, Question } from '~/tykit/biz/listing/state';

type State = {
  couponId: string;
  /** The coupon's activity; `NO_ACTIVITY` if it has none. */
  activity: string;
  /** Null if the coupon could not be loaded. */
  couponInfo?: CouponInfoVO | null;
};

class CouponActor extends Actor<State> {
  defaultState(): State {
    return { couponId: '', activity: '', couponInfo: undefined };
  }
}

export const couponGoodsQL = QL('couponGoods', [
  [],
  (map: StateMap<ListingState & FilterState & State>): Question | undefined => {
    const { couponId, activity, initialEnd, filters, queryString, sortType } = map.toObject();
    if (!initialEnd || !couponId) return undefined;
    return {
      list: 'skuList',
      url: '/coupon-info/coupon-goods',
      params: {
        couponId,
        activity: activity === NO_ACTIVITY ? '' : activity,
        sortFlag: sortFlagOf(sortType),
        brandIds: filters.selectedBrandIds,
        cateIds: filters.selectedCateIds,
        keywords: queryString,
      },
    };
  },
]);

export class CouponPromotionStore extends PromotionListingStore<State> {
  override bindActor() {
    return [...super.bindActor(), new CouponActor()];
  }

  init = async ({ couponId, activityId = NO_ACTIVITY }: Partial<RouteParams['CouponPromotion']>): Promise<void> => {
    // The screen may be opened by an address without a coupon.
    if (!couponId) return msg.emit('router: replace', { routeName: 'CouponCenter' });
    this.set({ couponId, activity: activityId, isByKindOnly: true });
    void this.loadCounts();
    if (!this.state().get('couponInfo')) void this.loadCoupon();
    await this.enter();
  };
  loadCoupon = async (): Promise<void> => {
    this.set({ couponInfo: undefined });
    const answer = await ask('POST /coupon-info/couponInfoById', { body: { couponId: this.state().get('couponId') } });
    this.set({ couponInfo: succeeded(answer) && answer.context.couponId ? answer.context : null });
  };
}
