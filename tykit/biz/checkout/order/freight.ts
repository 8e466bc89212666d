import { ask } from '~/api/ask';
import type { FreightVO } from '~/api/records/checkout';
import { succeeded } from '~/core/request/answer';
import { isSameId } from '~/core/util/sameId';
import { pointsMoney } from '../amounts';
import { freightParam } from '../repriced';
import { needsOf } from './needs';
import type { CheckoutState } from './state';

/** The request for the freight. Absent when nothing is delivered, or there is no address yet. */
export function freightQuestion(order: CheckoutState) {
  const { purchase, stores, orderConfirm, defaultAddr, couponPageInfo, usePoint } = order;
  if (purchase.grouponFreeDelivery || !needsOf(order).address || !defaultAddr.provinceId) return undefined;
  return {
    tradeParams: stores.map((store, at) => freightParam(store, orderConfirm[at], defaultAddr, couponPageInfo)),
    pointsPrice: pointsMoney(usePoint),
    bargain: purchase.isBargain ?? false,
    bargainId: purchase.bargainId,
  };
}

/** The freight of each store. Absent when the request failed. */
export async function priceFreight(order: CheckoutState): Promise<readonly FreightVO[] | undefined> {
  const body = freightQuestion(order);
  if (!body) return [];
  const answer = await ask('POST /trade/getFreight/new', { body });
  if (!succeeded(answer)) return undefined;
  const isFree = ({ storeId }: FreightVO) => {
    const store = order.stores.find(({ supplier }) => isSameId(supplier.storeId, storeId));
    return store?.deliveryType && store.tradeItems.every((item) => !item.providerId);
  };
  return answer.context.map((row) => (isFree(row) ? { ...row, deliveryPrice: 0 } : row));
}
