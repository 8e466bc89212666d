import type { DeliveryAddressVO } from '~/api/records/customers';
import { msg } from '~/core/msg';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { isSameId } from '~/core/util/sameId';
import { type Address, isInvoiceScreen, isSame, type Kept, renew, screenBelow, withInvoiceAddress } from './kept';
import { dropMapPick } from './mapPick';

/** The storage key of the address for goods that are bought at once. */
const BUY_NOW = 'confirmAddr';

/** Storage keys under which the screens that open the address list look for the chosen address when they show again. */
const keys: Record<string, string> = {
  OrderConfirm: cache.ORDER_CONFIRM,
  FlashSaleOrderConfirm: cache.ORDER_CONFIRM,
  PointsOrderConfirm: cache.ORDER_CONFIRM,
  PrizeReceive: cache.PRIZE_DRAW_ADDRESS,
  PurchaseOrderWithoutBottom: cache.PURCHASE_ADDRESS,
  /** The cart's tab: no other tab opens the address list. */
  Main: cache.PURCHASE_ADDRESS,
};

/** Stores the chosen address for the screen that opened the list, and goes back there. */
export async function handBackChosen(
  address: DeliveryAddressVO,
  prevRouteName?: 'ReturnSecondVop',
  opener = screenBelow('UserReceiveAddress') ?? '',
): Promise<void> {
  if (prevRouteName) {
    await storage.setJson(cache.RETURN_VOP_ADDRESS, { defaultAddr: address });
  } else if (isInvoiceScreen(opener)) {
    await renew<Kept>(cache.ORDER_INVOICE, (kept) => withInvoiceAddress(kept, address));
    msg.emit('order:invoice:address');
  } else if (keys[opener]) {
    await storage.setJson(keys[opener], { ...(await storage.getJson<Kept>(keys[opener])), defaultAddr: address });
  } else if (opener === 'GoodsDetail' || opener === 'SpellGroupDetail') {
    await storage.setJson(cache.GOODS_DETAIL_ADDRESS, address);
    msg.emit('goods_addr: refresh');
  }
  msg.emit('router: back');
}

/** Puts a saved address into the data that a checkout keeps. A checkout without an address delivers to it. */
export function withSaved(kept: Kept, saved: Address): Kept {
  const { defaultAddr, orderConfirm } = kept;
  const hasOther = defaultAddr?.deliveryAddressId && !isSame(defaultAddr, saved);
  return {
    ...kept,
    defaultAddr: hasOther ? defaultAddr : saved,
    orderConfirm: orderConfirm?.map((store) =>
      isSame(store.defaultInvoiceAddr, saved) ? { ...store, defaultInvoiceAddr: saved } : store,
    ),
  };
}

/**
 * Updates every copy of a saved address that other screens keep. A checkout that waits for its first address reads it from
 * there.
 */
export async function handBackSaved(saved: DeliveryAddressVO): Promise<void> {
  await renew<Address & { storeId?: unknown }>(cache.LOCATE_INFO, (located) =>
    isSame(located, saved) ? { ...saved, storeId: located.storeId } : undefined,
  );
  await renew<Kept>(cache.PURCHASE_ADDRESS, (cart) =>
    isSame(cart.defaultAddr, saved) ? { ...cart, defaultAddr: saved } : undefined,
  );
  await renew<Address>(BUY_NOW, (address) => (isSame(address, saved) ? saved : undefined));
  await storage.setJson(cache.GOODS_DETAIL_ADDRESS, saved);
  msg.emit('goods_addr: update');
  await dropMapPick();

  if (await storage.get(cache.IS_FROM_MODIFY_ADRESS)) {
    // The address is for an order that was already placed, so no checkout needs it.
    await storage.set(cache.MODIFY_ADRESS_DELIVERYADDRESSID, String(saved.deliveryAddressId));
  } else await takeIntoCheckout(saved);
  msg.emit('address-list:refresh');
}

async function takeIntoCheckout(saved: Address): Promise<void> {
  await renew<Kept>(cache.ORDER_CONFIRM, (kept) => withSaved(kept, saved));
  if (isInvoiceScreen(screenBelow('UserAddressEditShop'))) {
    await renew<Kept>(cache.ORDER_INVOICE, (kept) => withInvoiceAddress(withSaved(kept, saved), saved));
    msg.emit('order:invoice:address');
  }
  msg.emit('flash:order:confirm');
}

/** Removes a deleted address from other screens' data. `standIn` returns the default address, which replaces it. */
export async function forgetAddress(gone: Address, standIn: () => Promise<Address>): Promise<void> {
  let other: Promise<Address> | undefined;
  // An invoice screen that has opened the list reads its own copy of the order's data.
  for (const key of [cache.ORDER_CONFIRM, cache.ORDER_INVOICE]) {
    const kept = await storage.getJson<Kept>(key);
    const addresses = [kept?.defaultAddr, kept?.defaultInvoiceAddr, ...(kept?.orderConfirm ?? []).map(invoiceOf)];
    if (kept && addresses.some((address) => isSame(address, gone))) {
      other ??= standIn();
      await storage.setJson(key, without(kept, gone, await other));
    }
  }
  if (isSame((await storage.getJson<Kept>(cache.PURCHASE_ADDRESS))?.defaultAddr, gone)) {
    await storage.remove(cache.PURCHASE_ADDRESS);
  }
  for (const key of [BUY_NOW, cache.GOODS_DETAIL_ADDRESS]) {
    if (isSame(await storage.getJson<Address>(key), gone)) await storage.remove(key);
  }
}

function without(kept: Kept, gone: Address, other: Address): Kept {
  const renewed = (address?: Address) => (isSame(address, gone) ? other : address);
  return {
    ...kept,
    defaultAddr: renewed(kept.defaultAddr),
    defaultInvoiceAddr: renewed(kept.defaultInvoiceAddr),
    orderConfirm: kept.orderConfirm?.map((store) => ({ ...store, defaultInvoiceAddr: renewed(invoiceOf(store)) })),
    stores: kept.stores?.map((store) =>
      isSameId(store.supplier?.storeId, kept.deliveryStoreId) ? { ...store, address: null } : store,
    ),
  };
}

const invoiceOf = ({ defaultInvoiceAddr }: NonNullable<Kept['orderConfirm']>[number]) => defaultInvoiceAddr;
