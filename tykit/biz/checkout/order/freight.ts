import { ask } from '../../../../api/ask';
import type { FreightVO } from '../../../../api/records/checkout';
import { succeeded } from '../../../../core/request/answer';
import { pointsMoney } from '../amounts';
import { freightParam, isSent } from '../repriced';
import type { CheckoutState } from './state';

/** What the delivery costs. Absent when nobody can say yet: there is no address, or no answer came. */
export async function priceFreight(order: CheckoutState): Promise<readonly FreightVO[] | undefined> {
  const { purchase, stores, orderConfirm, defaultAddr, couponPageInfo, usePoint } = order;
  if (purchase.isVirtualGoods || purchase.grouponFreeDelivery) return [];
  if (!defaultAddr.provinceId) return stores.some(isSent) ? undefined : [];
  const answer = await ask('POST /trade/getFreight/new', {
    body: {
      tradeParams: stores.map((store, at) => freightParam(store, orderConfirm[at], defaultAddr, couponPageInfo)),
      pointsPrice: pointsMoney(usePoint),
      bargain: purchase.isBargain ?? false,
      bargainId: purchase.bargainId,
    },
  });
  if (!succeeded(answer)) return undefined;
  const isFree = ({ storeId }: FreightVO) => {
    const store = stores.find(({ supplier }) => String(supplier.storeId) === String(storeId));
    return store?.deliveryType && store.tradeItems.every((item) => !item.providerId);
  };
  return answer.context.map((row) => (isFree(row) ? { ...row, deliveryPrice: 0 } : row));
}
