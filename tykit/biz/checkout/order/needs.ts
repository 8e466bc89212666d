import { QL } from '~/core/state/store';
import type { StoreBlock } from '../choices';
import { isPickedUp, isSent } from '../delivery';
import type { CheckoutState } from './state';

/** The server's codes for the ways of delivery. */
export const DeliverWay = { None: 0, Express: 1, PickedUp: 2 } as const;
type DeliverWay = (typeof DeliverWay)[keyof typeof DeliverWay];

export interface Needs {
  /** Some goods are delivered: the order needs a complete address to which they can be sent. */
  address: boolean;
  /** Some goods are picked up: the store needs the name and the phone number of the person. */
  person: boolean;
  /** By store id: the way of delivery, and whether the buyer can pick up the goods. */
  stores: Readonly<Record<string, { way: DeliverWay; canBePickedUp: boolean }>>;
}

/** The needs of an order. They follow from its stores, the ways of delivery and the kinds of goods. */
export function needsOf({
  purchase,
  stores,
  deliveryStores,
}: Pick<CheckoutState, 'purchase' | 'stores' | 'deliveryStores'>): Needs {
  const goesNowhere = Boolean(purchase.isVirtualGoods);
  const needs = (store: StoreBlock) => {
    const isOffered = deliveryStores[String(store.supplier.storeId)] && !purchase.orderTagVO?.buyCycleFlag;
    // Goods of outside providers are always sent.
    const canBePickedUp = Boolean(isOffered) && store.tradeItems.some(({ providerId }) => !providerId);
    if (goesNowhere) return { way: DeliverWay.None, canBePickedUp: false };
    // Show the chosen pick-up even while the store's offer is unknown: it is what would be ordered.
    if (isPickedUp(store)) return { way: DeliverWay.PickedUp, canBePickedUp: true };
    return { way: DeliverWay.Express, canBePickedUp };
  };
  return {
    address: !goesNowhere && stores.some(isSent),
    person: !goesNowhere && stores.some(isPickedUp),
    stores: Object.fromEntries(stores.map((store) => [String(store.supplier.storeId), needs(store)])),
  };
}

export const needsQL = QL('needs', [
  'purchase',
  'stores',
  'deliveryStores',
  (
    purchase: CheckoutState['purchase'],
    stores: readonly StoreBlock[],
    deliveryStores: CheckoutState['deliveryStores'],
  ): Needs => needsOf({ purchase, stores, deliveryStores }),
]);

/** A message about the first thing that is missing for the order. */
export function whatIsMissing(order: CheckoutState): string | undefined {
  const { stores, orderConfirm, defaultAddr, payType } = order;
  const needs = needsOf(order);
  if (needs.address && !defaultAddr.deliveryAddressId) return '请选择收货地址';
  if (needs.person && !(defaultAddr.consigneeName && defaultAddr.consigneeNumber)) return '请选择提货人';
  const ofStore = (store: StoreBlock, choice: CheckoutState['orderConfirm'][number] | undefined) => {
    if (isPickedUp(store) && !store.deliveryAddress?.id) return '请选择自提点';
    const hasOwnAddress = choice?.sperator && choice.invoice.type !== -1;
    return hasOwnAddress && !choice.defaultInvoiceAddr.deliveryAddressId ? '请选择发票收货地址!' : undefined;
  };
  for (const [at, store] of stores.entries()) {
    const lack = ofStore(store, orderConfirm[at]);
    if (lack) return stores.length > 1 ? `${store.supplier.storeName}：${lack}` : lack;
  }
  return Number(payType) === -1 ? '请选择支付方式!' : undefined;
}
