import type { CartInfo } from '~/api/records/cart';
import type { DiscountDetail } from '~/api/records/coupons';
import type { DeliveryAddressVO } from '~/api/records/customers';
import type { ApiResponse } from '~/core/request/answer';
import { pageSlice } from '~/core/state/slice';
import { keepSame } from '~/core/util/equal';
import type { SpuContext } from '~/tykit/biz/choose/spu/spuContext';
import { type CartFacts, type WorkedOut, workOut } from './rules/workOut';

export const BASE = 'shopCartCommon';

/** Where the goods would be delivered to. */
export interface CartAddress extends Partial<DeliveryAddressVO> {
  /** The whole address in words. */
  addressInfo: string;
  /** The ids of its regions, joined by "|". */
  addressId?: string;
}

/** What lies over the cart, and what it is about. */
export type CartLayer =
  | { kind: 'promotion' | 'spec'; goodsInfoId: string }
  | { kind: 'coupon'; goodsInfoIds: string[] }
  | { kind: 'gift'; groupKey: string; giftText: string }
  | { kind: 'exchange'; marketingId: string }
  | { kind: 'freight'; storeId: number };

interface CartState extends CartFacts, WorkedOut {
  /** The levels of every promotion that lines take part in, or could. */
  marketingDetail: CartInfo['marketingDetail'];
  currentAddressInfo?: CartAddress;
  /** Nothing has come yet. */
  isWMLoading: boolean;
  /** What came instead of the first one. */
  failure?: ApiResponse;
  /** The purchase is on its way: nothing can be changed. */
  isSettling: boolean;
  /** What coupons would take off the ticked goods. */
  discountInfo?: Partial<DiscountDetail>;
  /** Coupons that a visitor could take for them. */
  waitGetLength: number;
  /** Points that the customer may spend; absent for a visitor. */
  pointsAvailable?: number;
  isOpenRecommend: boolean;
  filterVisible: boolean;
  layer?: CartLayer;
  /** The goods whose spec is being changed. */
  spuGoodsDetailInfos?: SpuContext;
}

const nothing: CartFacts = {
  goodsInfoList: [],
  stores: [],
  preferentialDetailObj: {},
  checkedIds: [],
  giftInfosObj: {},
  checkedPreferentialIdList: [],
  isEdit: false,
  filterStatus: null,
};

export const cartMain = pageSlice<CartState>(BASE, BASE, {
  ...nothing,
  ...workOut(nothing),
  marketingDetail: {},
  isWMLoading: true,
  isSettling: false,
  waitGetLength: 0,
  isOpenRecommend: false,
  filterVisible: false,
});

/** Takes what was loaded or chosen, with everything that follows from it. Views of what stays the same are not drawn again. */
export function change(more: Partial<CartState>): void {
  const before = cartMain.read();
  const after = { ...more, ...workOut({ ...before, ...more }) };
  cartMain.set(
    Object.fromEntries(
      Object.entries(after).map(([key, value]) => [key, keepSame(before[key as keyof CartState], value)]),
    ),
  );
}
