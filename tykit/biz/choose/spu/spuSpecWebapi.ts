import type { SpuSpec } from '../../../../api/records/goods';
import { Fetch } from '../../../../core/request/fetch';
import { path } from '../../../../core/request/path';
import { isLoginOrNotOpen } from '../../account/loggedIn';

const post = <T>(address: string, body: object = {}) =>
  Fetch<T>(address, { method: 'POST', body: JSON.stringify(body) });

/** The specs of goods, and which SKU is which choice. */
export const fetchSpuSpecInfo = (goodsId: string, body?: { flashStockFlag?: boolean }) =>
  isLoginOrNotOpen()
    ? post<SpuSpec>(path`/goods/spuSpecInfo/${goodsId}`, body)
    : Fetch<SpuSpec>(path`/goods/unLogin/spuSpecInfo/${goodsId}`);

/** The coupons that a registration brings. */
export const getRegisterCouponInfos = () => post<unknown>('/registerCoupon');

/** The store that delivers where no other is chosen. */
export const getStoreDefault = () => Fetch<unknown>('/o2o/store/get-store-default');

export const o2oPurchaseInfoStore = (body: object) => post<unknown>('/o2o/site/purchaseInfo/store', body);
