import { fromJS, type MapOf } from 'immutable';
import type { SystemPointsConfigQueryResponse } from '~/api/records/membership';
import { Actor, QL } from '~/core/state/store';
import { sub } from '~/core/util/decimal';
import type { UsedGiftCard } from '~/tykit/biz/checkout/cardSplit';
import type { CouponPageInfo } from '~/tykit/biz/checkout/couponChoice';
import { OrderWrapper } from '~/tykit/biz/orders/OrderWrapper';
import type { DetailOrder } from './lines';
import { operationsOf } from './operations';
import { mostPoints, splitTail, type TailChoices, tailTotal } from './tail';

export type OrderDetailState = {
  loadingVisible: boolean;
  detail: DetailOrder | undefined;
  /** A community leader views the order of one of his residents. */
  communityOrder: boolean;
  buyerModifyConsigneeFlag: boolean;
  /** Payments go through the gateway that splits them among stores. */
  isLakalaPayment: boolean;
  /** The distance to the pick-up point in metres. */
  distance: number | undefined;
  onlineFlag: boolean;
  bossContactPhone: string;
  showCustomerPanel: boolean;
  /** The viewer of the attached pictures is open, and shows `sortEnclosures` in this order. */
  annexMaskShow: boolean;
  sortEnclosures: readonly string[];

  // The rest of a deposit sale
  /** The rest still has to be paid. */
  isTailDue: boolean;
  pointConfig: SystemPointsConfigQueryResponse;
  totalPoint: number;
  showPoint: boolean;
  usePoint: number;
  /** The typed number of points. */
  integralInput: string;
  couponPageInfo: CouponPageInfo | undefined;
  canUseFreightCouponsLength: number;
  /** The gift cards that the buyer has chosen. */
  giftCards: readonly UsedGiftCard[];
};

export class OrderDetailActor extends Actor<OrderDetailState> {
  defaultState(): OrderDetailState {
    return {
      loadingVisible: true,
      detail: undefined,
      communityOrder: false,
      buyerModifyConsigneeFlag: false,
      isLakalaPayment: false,
      distance: undefined,
      onlineFlag: false,
      bossContactPhone: '',
      showCustomerPanel: false,
      annexMaskShow: false,
      sortEnclosures: [],
      isTailDue: false,
      pointConfig: {},
      totalPoint: 0,
      showPoint: false,
      usePoint: 0,
      integralInput: '',
      couponPageInfo: undefined,
      canUseFreightCouponsLength: 0,
      giftCards: [],
    };
  }
}

type Detail = DetailOrder | undefined;

export const operationsQL = QL('operations', [
  'detail',
  'buyerModifyConsigneeFlag',
  'communityOrder',
  (detail: Detail, buyerModifyConsigneeFlag: boolean, communityOrder: boolean) =>
    operationsOf(detail, { buyerModifyConsigneeFlag, communityOrder }),
]);

/** The order's data as display texts. */
export const textsQL = QL('texts', [
  'detail',
  (detail: Detail) => OrderWrapper(fromJS(detail ?? {}) as unknown as MapOf<{ id: string }>),
]);

const choicesQL = QL('choices', [
  'couponPageInfo',
  'usePoint',
  (couponPageInfo: CouponPageInfo | undefined, usePoint: number): TailChoices => ({ couponPageInfo, usePoint }),
]);
/** The amounts that gift cards pay. They depend on all other choices. */
export const splitQL = QL('split', [
  'detail',
  choicesQL,
  'pointConfig',
  'giftCards',
  (
    detail: Detail,
    choices: TailChoices,
    config: SystemPointsConfigQueryResponse,
    cards: readonly UsedGiftCard[],
  ): ReturnType<typeof splitTail> =>
    detail ? splitTail(detail, choices, config, cards) : { goodsInfos: [], checkedGiftCards: [], deduction: 0 },
]);
export const tailTotalQL = QL('tailTotal', [
  'detail',
  choicesQL,
  splitQL,
  (detail: Detail, choices: TailChoices, { deduction }: { deduction: number }): number =>
    detail ? Math.max(0, sub(tailTotal(detail, choices), deduction)) : 0,
]);
/** The highest number of points that can be used. */
export const OrderMaxPointQL = QL('OrderMaxPointQL', [
  'detail',
  choicesQL,
  'pointConfig',
  'totalPoint',
  (detail: Detail, choices: TailChoices, config: SystemPointsConfigQueryResponse, totalPoint: number): number =>
    detail ? mostPoints(detail, choices, config, totalPoint) : 0,
]);
