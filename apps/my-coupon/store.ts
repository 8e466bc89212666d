import { ask } from '~/api/ask';
import type { MyCouponsResponse } from '~/api/records/coupons';
import { type ApiResponse, alertFailure, isDecided, succeeded } from '~/core/request/answer';
import { Actor, Store } from '~/core/state/store';
import { leaveForUserCentre } from '~/tykit/biz/account/userCentre';
import type { CouponKind } from '~/tykit/biz/coupon/kinds';

type State = {
  /** The numbers of coupons under the tabs. */
  unUseCount?: number;
  usedCount?: number;
  overDueCount?: number;
  /** 0: unused, 1: used, 2: expired. */
  useStatus: number;
  couponType: CouponKind;
  showDrapMenu: boolean;
  showHelp: boolean;
  couponDesc: string;
  /** The number of coupons that the customer could take in the coupon centre. */
  unReceiveCount: number;
};

class MyCouponActor extends Actor<State> {
  defaultState(): State {
    return {
      unUseCount: undefined,
      usedCount: undefined,
      overDueCount: undefined,
      useStatus: 0,
      couponType: null,
      showDrapMenu: false,
      showHelp: false,
      couponDesc: '',
      unReceiveCount: 0,
    };
  }
}

export class MyCouponStore extends Store<State> {
  override bindActor() {
    return [new MyCouponActor()];
  }

  /** Loads the number of coupons that can be taken. After a failure the last number stays. */
  init = async (): Promise<void> => {
    const answer = await ask('POST /coupon-code/not/fetch-coupon/count');
    if (succeeded(answer)) this.set({ unReceiveCount: answer.context.couponCount ?? 0 });
  };

  /** Each answer of the list also holds the counts of all tabs. */
  dealData = (answer: ApiResponse<MyCouponsResponse>): void => {
    void this.init();
    if (succeeded(answer)) {
      const { unUseCount = 0, usedCount = 0, overDueCount = 0 } = answer.context;
      this.set({ unUseCount, usedCount, overDueCount });
    } else if (isDecided(answer)) alertFailure(answer, leaveForUserCentre);
  };

  setUseStatus = (useStatus: number): void => this.set({ useStatus });
  changeDrapMenu = (): void => this.set({ showDrapMenu: !this.state().get('showDrapMenu') });
  setCouponType = (couponType: CouponKind): void => this.set({ couponType, showDrapMenu: false });
  setCouponDesc = (couponDesc = ''): void => this.set({ couponDesc, showHelp: true });
  changeHelp = (): void => this.set({ showHelp: !this.state().get('showHelp') });
}
