import type { StoreBlock } from './choices';

/** The buyer fetches what the store itself gives out. */
export const isPickedUp = ({ deliveryStoreId }: StoreBlock): boolean =>
  Boolean(deliveryStoreId) && deliveryStoreId !== '0';
/** Something of the store comes to the buyer: goods of outside providers can't be picked up. */
export const isSent = (store: StoreBlock): boolean =>
  !isPickedUp(store) || store.tradeItems.some(({ providerId }) => providerId);
