import type { Id } from '~/api/records/common';
import type { DeliveryAddressVO } from '~/api/records/customers';
import { msg } from '~/core/msg';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { isSameId } from '~/core/util/sameId';
import { shownAddress } from '~/tykit/biz/address/text';
import type { OrderConfirmCache } from '../carryOver';
import type { OrderConfirmItem } from '../choices';

export type Address = Partial<DeliveryAddressVO> & { addressDetail?: string };

/** The choices for one store's invoice that the checkout has stored. */
export interface KeptInvoice {
  choice?: OrderConfirmItem;
  /** The address to which the goods go. */
  defaultAddr: Address;
  /** An address screen has just answered. */
  isAnswer: boolean;
}

const isOf =
  (supplierId: Id) =>
  (choice: OrderConfirmItem): boolean =>
    isSameId(choice.supplierId, supplierId);

const withText = async (address: Address = {}): Promise<Address> =>
  address.deliveryAddressId ? { ...address, addressDetail: await shownAddress(address) } : {};

/** Reads the stored choices for an invoice. An address screen's answer takes their place, and is then deleted. */
export async function readInvoice(supplierId: Id): Promise<KeptInvoice | undefined> {
  const order = await storage.getJson<OrderConfirmCache>(cache.ORDER_CONFIRM);
  const answer = await storage.getJson<OrderConfirmCache>(cache.ORDER_INVOICE);
  await storage.remove(cache.ORDER_INVOICE);
  if (!order) return undefined;
  const store = answer?.orderConfirm?.find(isOf(supplierId));
  const isAnswer = store !== undefined && answer?.comeFrom?.split('_')[1] === String(store.storeId);
  const { defaultAddr, orderConfirm } = isAnswer ? (answer ?? order) : order;
  const choice = orderConfirm?.find(isOf(supplierId));
  return {
    isAnswer,
    defaultAddr: defaultAddr ?? {},
    choice: choice && { ...choice, defaultInvoiceAddr: await withText(choice.defaultInvoiceAddr) },
  };
}

export type InvoiceChange = (choice: OrderConfirmItem, defaultAddr: Address) => OrderConfirmItem;

async function write(key: string, supplierId: Id, change: InvoiceChange, comeFrom?: string): Promise<boolean> {
  const order = await storage.getJson<OrderConfirmCache>(cache.ORDER_CONFIRM);
  if (!order) return false;
  const isAsked = order.comeFrom === 'invoice';
  const orderConfirm = order.orderConfirm?.map((choice) =>
    isAsked && isOf(supplierId)(choice) ? change(choice, order.defaultAddr ?? {}) : choice,
  );
  await storage.setJson(key, { ...order, orderConfirm, comeFrom: comeFrom ?? order.comeFrom });
  return true;
}

/** Stores the choice for the checkout that opened the invoice screen. Returns false if that checkout's data is gone. */
export const saveInvoice = (supplierId: Id, change: InvoiceChange): Promise<boolean> =>
  write(cache.ORDER_CONFIRM, supplierId, change);

/** Opens the address list for the invoice, or the editor if there is no address. Stores the choices made so far. */
export async function chooseInvoiceAddress(
  { supplierId, storeId, hasAddress }: { supplierId: Id; storeId: Id; hasAddress: boolean },
  change: InvoiceChange,
): Promise<void> {
  const comeFrom = `${hasAddress ? 'invoiceAddress' : 'firstDefaultInvoiceAddr'}_${storeId}`;
  if (await write(cache.ORDER_INVOICE, supplierId, change, comeFrom))
    msg.emit('router: goToNext', { routeName: hasAddress ? 'UserReceiveAddress' : 'UserAddressEditShop' });
}
