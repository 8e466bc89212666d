import type { StoreBlock } from './choices';

/** Whether the buyer picks up the goods that the store itself supplies. */
export const isPickedUp = ({ deliveryStoreId }: StoreBlock): boolean =>
  Boolean(deliveryStoreId) && deliveryStoreId !== '0';
/** Whether any goods of the store are delivered. Goods of outside providers can't be picked up. */
export const isSent = (store: StoreBlock): boolean =>
  !isPickedUp(store) || store.tradeItems.some(({ providerId }) => providerId);
