import type { Id } from '~/api/records/common';
import type { DeliveryAddressVO } from '~/api/records/customers';
import type { RouteName } from '~/core/events/router';
import { session } from '~/core/session';
import { storage } from '~/core/storage/storage';

export type Address = Partial<DeliveryAddressVO>;

/**
 * What a screen keeps on the device while an address is chosen or written for it on another one. Whatever else it keeps
 * there stays as it is.
 */
export interface Kept {
  /** What the address is for; for an invoice it ends with "_" and the store's id. */
  comeFrom?: string;
  defaultAddr?: Address;
  defaultInvoiceAddr?: Address;
  /** The buyer's choices for each store of an order. */
  orderConfirm?: { storeId?: Id; defaultInvoiceAddr?: Address }[];
  deliveryStoreId?: Id;
  stores?: { supplier?: { storeId?: Id }; address?: unknown }[];
}

/** Addresses are the same when their ids are. */
export const isSame = (one: Address | undefined, other: Address): boolean =>
  one?.deliveryAddressId !== undefined && String(one.deliveryAddressId) === String(other.deliveryAddressId);

/** Changes the record under a key. Where there is none, or nothing to change, nothing is written. */
export async function renew<T extends object>(key: string, change: (kept: T) => T | undefined): Promise<void> {
  const kept = await storage.getJson<T>(key);
  const renewed = kept && change(kept);
  if (renewed) await storage.setJson(key, renewed);
}

/** Gives a store of an order its invoice address. */
export const withInvoiceAddress = (kept: Kept, address: Address): Kept => {
  const storeId = kept.comeFrom?.replace(/^[^_]*_/, '');
  return {
    ...kept,
    orderConfirm: kept.orderConfirm?.map((store) =>
      String(store.storeId) === storeId ? { ...store, defaultInvoiceAddr: address } : store,
    ),
  };
};

/** The screen that lies under an address screen, also after a visit to a further one from there. */
export function screenBelow(routeName: RouteName): string | undefined {
  const names = session.historyRootState.map(({ name }) => name);
  const at = names.lastIndexOf(routeName);
  return at < 0 ? names.at(-1) : names[at - 1];
}

export const isInvoiceScreen = (name?: string): boolean => name === 'OrderInvoice' || name === 'FlashSaleOrderInvoice';
