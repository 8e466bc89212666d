import type { Id } from '~/api/records/common';
import type { DeliveryAddressVO, InvoiceSwitchVO } from '~/api/records/customers';
import type { PickupSettingVO } from '~/api/records/trade';
import { isSameId } from '~/core/util/sameId';
import { NO_INVOICE } from '../choices';
import { isPickedUp } from '../delivery';
import type { PayWay } from '../payWays';
import type { CheckoutState } from './state';

/** The present offers. A list is absent when it was not requested, or its request failed. */
export interface Offers {
  addresses?: readonly DeliveryAddressVO[];
  payWays?: readonly PayWay[];
  /** By store id: whether the store offers pick-up, and its pick-up points. */
  pickup?: Readonly<Partial<Record<string, boolean>>>;
  points?: Readonly<Record<string, readonly PickupSettingVO[] | undefined>>;
  /** Whether the stores issue invoices. */
  invoices?: readonly InvoiceSwitchVO[];
}

type Choices = Pick<CheckoutState, 'defaultAddr' | 'payType' | 'stores' | 'orderConfirm'>;

/**
 * Compares the buyer's choices with the present offers. A choice is kept while it is offered, or while the offers are
 * unknown. Otherwise it is dropped, and `gone` gets a message for the buyer.
 */
export function keepOffered<Kept extends Partial<Choices>>(kept: Kept, offers: Offers): { kept: Kept; gone: string[] } {
  const gone: string[] = [];
  /** Whether a choice is no longer offered. The buyer is then told by this text. */
  const isGone = (isOffered: boolean | undefined, text: string) => {
    if (isOffered === false) gone.push(text);
    return isOffered === false;
  };
  const { addresses, payWays, pickup, points, invoices } = offers;
  const hasAddress = (id: Id | undefined) =>
    addresses?.some(({ deliveryAddressId }) => isSameId(deliveryAddressId, id));
  const next: Partial<Choices> = { ...kept };

  const addressId = kept.defaultAddr?.deliveryAddressId;
  if (addressId && isGone(hasAddress(addressId), '原收货地址已删除')) next.defaultAddr = {};

  const isChosen = kept.payType !== undefined && Number(kept.payType) >= 0;
  const isWayOffered = payWays?.some(({ id }) => isSameId(id, kept.payType));
  if (isChosen && isGone(isWayOffered, '原支付方式已不可用')) next.payType = -1;

  next.stores = kept.stores?.map((store) => {
    const { storeId, storeName } = store.supplier;
    if (!isPickedUp(store)) return store;
    if (isGone(pickup && Boolean(pickup[String(storeId)]), `${storeName}已不支持自提`)) {
      return { ...store, deliveryStoreId: 0, deliveryAddress: undefined };
    }
    const open = points?.[String(storeId)];
    const pointId = store.deliveryAddress?.id;
    const isOpen = open?.some(({ id }) => isSameId(id, pointId));
    if (pointId && !isGone(isOpen, `${store.deliveryAddress?.name ?? '原自提点'}已停用`)) return store;
    return { ...store, deliveryAddress: open?.[0] };
  });

  next.orderConfirm = kept.orderConfirm?.map((choice) => {
    const issues = invoices?.find(({ companyInfoId }) => isSameId(companyInfoId, choice.supplierId));
    const iSwitch = invoices ? Number(issues?.supportInvoice ?? 0) : choice.iSwitch;
    if (choice.invoice.type === -1) return { ...choice, iSwitch };
    if (isGone(invoices && iSwitch === 1, '商家已不支持开票')) {
      return { ...choice, iSwitch, ...NO_INVOICE };
    }
    const invoiceAddressId = choice.sperator ? choice.defaultInvoiceAddr.deliveryAddressId : undefined;
    const isAddressGone = invoiceAddressId && isGone(hasAddress(invoiceAddressId), '发票收货地址已删除');
    return { ...choice, iSwitch, ...(isAddressGone && { defaultInvoiceAddr: {} }) };
  });

  // Return only the fields that were given.
  const only = Object.keys(kept).map((key) => [key, next[key as keyof Choices]]);
  return { kept: Object.fromEntries(only) as Kept, gone: [...new Set(gone)] };
}
