import { isSameId } from '~/core/util/sameId';
import type { KeptCheckout } from '../carryOver';
import { type StoreBlock, startChoices } from '../choices';
import type { CheckoutState } from './state';

const skusOf = (stores: readonly StoreBlock[] = []) =>
  stores.flatMap(({ tradeItems }) => tradeItems.map(({ skuId }) => skuId));

/** Whether two purchases have goods in common, so that choices for one also apply to the other. */
export function sharesGoods(some: readonly StoreBlock[] | undefined, others: readonly StoreBlock[]): boolean {
  const skus = skusOf(some);
  return skusOf(others).some((skuId) => skus.includes(skuId));
}

/** The goods of a purchase with their counts. The order of the purchase is recognised by them. */
export const goodsOf = (stores: readonly StoreBlock[]): string[] =>
  stores.flatMap(({ tradeItems }) => tradeItems.map(({ skuId, num }) => `${skuId}*${num}`)).sort();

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

interface Return {
  /** The choices as this checkout has stored them; without `stores` until it has loaded its goods. */
  own: KeptCheckout;
  /** What the device holds now. Side screens may have changed it, and another checkout may have replaced it. */
  found: KeptCheckout;
  /** The side screen from which the buyer comes is one that chooses the address. */
  isAddressChosen: boolean;
}

/** The choices with which a checkout goes on when the buyer comes back to it. */
export function choicesAfter({ own, found, isAddressChosen }: Return): KeptCheckout {
  // While its goods are unknown, whatever is stored holds: a browser may have reloaded the page.
  if (!own.stores || sharesGoods(found.stores, own.stores)) return { ...own, ...found };
  // Another checkout has replaced or deleted them. Only an address that was just chosen is for this one.
  return isAddressChosen && found.defaultAddr ? { ...own, defaultAddr: found.defaultAddr } : own;
}

/** An order of these stores with the buyer's choices, apart from the address and the way to pay. */
export const withChoices = (stores: readonly StoreBlock[], kept: KeptCheckout) => ({
  stores: stores.map((store) => {
    const { storeId } = store.supplier;
    const { deliveryStoreId, deliveryAddress } =
      kept.stores?.find(({ supplier }) => isSameId(supplier.storeId, storeId)) ?? {};
    return { ...store, deliveryStoreId, deliveryAddress };
  }),
  orderConfirm: stores.map(
    (store) =>
      kept.orderConfirm?.find(({ storeId }) => isSameId(storeId, store.supplier.storeId)) ?? startChoices(store),
  ),
  deliveryStoreId: kept.deliveryStoreId ?? 0,
  couponPageInfo: kept.couponPageInfo,
  areCouponsChosen: Boolean(kept.areCouponsChosen),
  usePoint: kept.usePoint ?? 0,
  integralInput: kept.integralInput ?? '',
  cardSplit: kept.cardSplit,
});
