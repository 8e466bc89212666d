import type { CartInfo } from '~/api/records/cart';
import type { DiscountDetail } from '~/api/records/coupons';
import type { DeliveryAddressVO } from '~/api/records/customers';
import type { ApiResponse } from '~/core/request/answer';
import { pageSlice } from '~/core/state/slice';
import { keepSame } from '~/core/util/equal';
import type { SpuContext } from '~/tykit/biz/choose/spu/spuContext';
import { type CartFacts, type WorkedOut, workOut } from './rules/workOut';

export const BASE = 'shopCartCommon';

/** The address for which the cart shows prices and stock. */
export interface CartAddress extends Partial<DeliveryAddressVO> {
  /** The full address as text. */
  addressInfo: string;
  /** Ids of its regions, joined by "|". */
  addressId?: string;
}

/** The layer over the cart, with the goods or promotion that it is about. */
export type CartLayer =
  | { kind: 'promotion' | 'spec'; goodsInfoId: string }
  | { kind: 'coupon'; goodsInfoIds: string[] }
  | { kind: 'gift'; groupKey: string; giftText: string }
  | { kind: 'exchange'; marketingId: string }
  | { kind: 'freight'; storeId: number };

interface CartState extends CartFacts, WorkedOut {
  /** Levels of all promotions that the cart's goods can take part in, by `marketingId`. */
  marketingDetail: CartInfo['marketingDetail'];
  currentAddressInfo?: CartAddress;
  /** The first cart is still loading. */
  isWMLoading: boolean;
  /** The failed answer to the first load. */
  failure?: ApiResponse;
  /** The purchase is being prepared. The cart can't be changed. */
  isSettling: boolean;
  /** What coupons take off the ticked goods. */
  discountInfo?: Partial<DiscountDetail>;
  /** Number of coupons that a visitor could take for the ticked goods. */
  waitGetLength: number;
  /** The customer's points; absent for visitors. */
  pointsAvailable?: number;
  isOpenRecommend: boolean;
  filterVisible: boolean;
  layer?: CartLayer;
  /** The goods in the spec chooser. */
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

/** Changes the cart and all values worked out from it. Equal values keep their identity, so that no view redraws. */
export function change(more: Partial<CartState>): void {
  const before = cartMain.read();
  const after = { ...more, ...workOut({ ...before, ...more }) };
  cartMain.set(
    Object.fromEntries(
      Object.entries(after).map(([key, value]) => [key, keepSame(before[key as keyof CartState], value)]),
    ),
  );
}
