import { fullAddress } from '~/tykit/biz/address/text';
import type { OrderConfirmItem, StoreBlock } from '../choices';
import { isSame } from './offered';
import type { ConfirmAddress } from './state';

const skusOf = (stores: readonly StoreBlock[] = []) =>
  stores.flatMap(({ tradeItems }) => tradeItems.map(({ skuId }) => skuId));

/** Whether two purchases have goods in common, so that choices for one also apply to the other. */
export function sharesGoods(some: readonly StoreBlock[] | undefined, others: readonly StoreBlock[]): boolean {
  const skus = skusOf(some);
  return skusOf(others).some((skuId) => skus.includes(skuId));
}

/** A store of the purchase, with the way of delivery that was chosen for it. */
export function withDelivery(store: StoreBlock, kept: readonly StoreBlock[] = []): StoreBlock {
  const known = kept.find(({ supplier }) => isSame(supplier.storeId, store.supplier.storeId));
  const { deliveryStoreId, deliveryAddress } = known ?? {};
  return { ...store, deliveryStoreId, deliveryAddress };
}

/** Adds the full text, as it is written on the letter, to the invoice's own address, if there is one. */
export async function withInvoiceAddress(choice: OrderConfirmItem): Promise<OrderConfirmItem> {
  const { sperator, defaultInvoiceAddr: address } = choice;
  if (!sperator || !address.deliveryAddressId) return choice;
  const addressDetail = await fullAddress(address);
  return { ...choice, defaultInvoiceAddr: { ...address, addressDetail } as ConfirmAddress };
}
