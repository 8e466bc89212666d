import type { Id } from '~/api/records/common';
import type { DeliveryAddressVO } from '~/api/records/customers';
import type { RouteName } from '~/core/events/router';
import { session } from '~/core/session';
import { storage } from '~/core/storage/storage';
import { isSameId } from '~/core/util/sameId';

export type Address = Partial<DeliveryAddressVO>;

/**
 * Data that a screen keeps on the device while another screen chooses or edits an address for it. Changes must preserve
 * all other fields of the record.
 */
export interface Kept {
  /** The purpose of the address. For an invoice it ends with "_" and the store's id. */
  comeFrom?: string;
  defaultAddr?: Address;
  defaultInvoiceAddr?: Address;
  /** The buyer's choices for each store of an order. */
  orderConfirm?: { storeId?: Id; defaultInvoiceAddr?: Address }[];
  deliveryStoreId?: Id;
  stores?: { supplier?: { storeId?: Id }; address?: unknown }[];
}

/** Addresses are compared by id. */
export const isSame = (one: Address | undefined, other: Address): boolean =>
  one?.deliveryAddressId !== undefined && isSameId(one.deliveryAddressId, other.deliveryAddressId);

/** Changes the stored record of a key. Nothing is written if there is no record, or `change` returns undefined. */
export async function renew<T extends object>(key: string, change: (kept: T) => T | undefined): Promise<void> {
  const kept = await storage.getJson<T>(key);
  const renewed = kept && change(kept);
  if (renewed) await storage.setJson(key, renewed);
}

/** Sets the invoice address of one store of an order. */
export const withInvoiceAddress = (kept: Kept, address: Address): Kept => {
  const storeId = kept.comeFrom?.replace(/^[^_]*_/, '');
  return {
    ...kept,
    orderConfirm: kept.orderConfirm?.map((store) =>
      String(store.storeId) === storeId ? { ...store, defaultInvoiceAddr: address } : store,
    ),
  };
};

/** The screen below an address screen, even if that has opened further screens. */
export function screenBelow(routeName: RouteName): string | undefined {
  const names = session.historyRootState.map(({ name }) => name);
  const at = names.lastIndexOf(routeName);
  return at < 0 ? names.at(-1) : names[at - 1];
}

export const isInvoiceScreen = (name?: string): boolean => name === 'OrderInvoice' || name === 'FlashSaleOrderInvoice';
