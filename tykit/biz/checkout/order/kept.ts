import { fullAddress } from '~/tykit/biz/address/text';
import type { OrderConfirmItem, StoreBlock } from '../choices';
import { isSame } from './offered';
import type { ConfirmAddress } from './state';

const skusOf = (stores: readonly StoreBlock[] = []) =>
  stores.flatMap(({ tradeItems }) => tradeItems.map(({ skuId }) => skuId));

/** Whether what was chosen for some goods is about others, too: about a part of them at least. */
export function sharesGoods(some: readonly StoreBlock[] | undefined, others: readonly StoreBlock[]): boolean {
  const skus = skusOf(some);
  return skusOf(others).some((skuId) => skus.includes(skuId));
}

/** A store of the purchase with the way in which the buyer wanted to have it. */
export function withDelivery(store: StoreBlock, kept: readonly StoreBlock[] = []): StoreBlock {
  const known = kept.find(({ supplier }) => isSame(supplier.storeId, store.supplier.storeId));
  const { deliveryStoreId, deliveryAddress } = known ?? {};
  return { ...store, deliveryStoreId, deliveryAddress };
}

/** The address of the store's invoice, if it has one of its own, with the text that is written on the letter. */
export async function withInvoiceAddress(choice: OrderConfirmItem): Promise<OrderConfirmItem> {
  const { sperator, defaultInvoiceAddr: address } = choice;
  if (!sperator || !address.deliveryAddressId) return choice;
  const addressDetail = await fullAddress(address);
  return { ...choice, defaultInvoiceAddr: { ...address, addressDetail } as ConfirmAddress };
}
