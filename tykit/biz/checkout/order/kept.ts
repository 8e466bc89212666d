import { fullAddress } from '~/tykit/biz/address/text';
import type { KeptCheckout } from '../carryOver';
import { type OrderConfirmItem, type StoreBlock, startChoices } from '../choices';
import { isSame } from './offered';
import type { CheckoutState, ConfirmAddress } from './state';

const skusOf = (stores: readonly StoreBlock[] = []) =>
  stores.flatMap(({ tradeItems }) => tradeItems.map(({ skuId }) => skuId));

/** Whether two purchases have goods in common, so that choices for one also apply to the other. */
export function sharesGoods(some: readonly StoreBlock[] | undefined, others: readonly StoreBlock[]): boolean {
  const skus = skusOf(some);
  return skusOf(others).some((skuId) => skus.includes(skuId));
}

/** The buyer's choices in an order. */
export const choicesOf = (order: CheckoutState): KeptCheckout => ({
  defaultAddr: order.defaultAddr,
  orderConfirm: order.orderConfirm,
  deliveryStoreId: order.deliveryStoreId,
  stores: order.stores,
  couponPageInfo: order.couponPageInfo,
  areCouponsChosen: order.areCouponsChosen,
  payType: order.payType,
  openGroupon: order.purchase.openGroupon,
  usePoint: order.usePoint,
  integralInput: order.integralInput,
  cardSplit: order.cardSplit,
});

/** An order of these stores with the buyer's choices, apart from the address and the way to pay. */
export const withChoices = (stores: readonly StoreBlock[], kept: KeptCheckout) => ({
  stores: stores.map((store) => {
    const { storeId } = store.supplier;
    const { deliveryStoreId, deliveryAddress } =
      kept.stores?.find(({ supplier }) => isSame(supplier.storeId, storeId)) ?? {};
    return { ...store, deliveryStoreId, deliveryAddress };
  }),
  orderConfirm: stores.map(
    (store) => kept.orderConfirm?.find(({ storeId }) => isSame(storeId, store.supplier.storeId)) ?? startChoices(store),
  ),
  deliveryStoreId: kept.deliveryStoreId ?? 0,
  couponPageInfo: kept.couponPageInfo,
  areCouponsChosen: Boolean(kept.areCouponsChosen),
  usePoint: kept.usePoint ?? 0,
  integralInput: kept.integralInput ?? '',
  cardSplit: kept.cardSplit,
});

/** Adds the full text, as it is written on the letter, to the invoice's own address, if there is one. */
export async function withInvoiceAddress(choice: OrderConfirmItem): Promise<OrderConfirmItem> {
  const { sperator, defaultInvoiceAddr: address } = choice;
  if (!sperator || !address.deliveryAddressId) return choice;
  const addressDetail = await fullAddress(address);
  return { ...choice, defaultInvoiceAddr: { ...address, addressDetail } as ConfirmAddress };
}
