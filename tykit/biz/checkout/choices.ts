import type { PurchaseSnapshot, StoreCommitInfo, TradeConfirmItem } from '~/api/records/checkout';
import type { Id } from '~/api/records/common';
import type { CustomerInvoiceVO, DeliveryAddressVO } from '~/api/records/customers';
import type { PickupSettingVO } from '~/api/records/trade';
import { formatDate } from '~/core/util/date';

/** A store's part of the purchase, with its way of delivery. */
export interface StoreBlock extends TradeConfirmItem {
  /** 0: express; any other value: picked up. */
  deliveryStoreId?: Id;
  /** The chosen pick-up point. */
  deliveryAddress?: PickupSettingVO;
}

/** The stores of a purchase. If the server leaves out a store's record, its id is taken from the goods. */
export const storesIn = ({ tradeConfirmItems = [] }: Partial<PurchaseSnapshot>): readonly TradeConfirmItem[] =>
  tradeConfirmItems.map((store) => {
    const { storeId } = store.tradeItems[0] ?? {};
    return store.supplier ? store : { ...store, supplier: { storeId } as TradeConfirmItem['supplier'] };
  });

export interface OrderInvoiceInfo {
  /** -1 none, 0 ordinary, 1 VAT special. */
  type: number;
  /** Whether an ordinary invoice is for a person or a company: `flag` "0" or "1", `invoiceStyle` 1 for a person. */
  flag?: string | number;
  invoiceStyle?: number;
  title?: string;
  identification?: string;
  /** The stored title from which these fields were filled. */
  customerInvoiceId?: number | string | null;
  projectKey?: string;
  projectName?: string;
  projectUpdateTime?: string | null;
}

/** The buyer's choices for the order of one store. */
export interface OrderConfirmItem {
  storeId: Id;
  supplierId?: Id;
  deliverWay: number | string;
  buyerRemark: string;
  /** 1: the store issues invoices; absent until that is known. */
  iSwitch?: number;
  invoice: OrderInvoiceInfo;
  /** The invoice goes to an address of its own. The name is misspelt in stored data too. */
  sperator: boolean;
  enclosures: { image?: string; fileData?: string; status?: string }[];
  defaultInvoiceAddr: Partial<DeliveryAddressVO>;
  VATInvoice: CustomerInvoiceVO;
  couponCodeId?: string;
}

/** The project on an invoice, unless the buyer chooses one of the store's own. */
export const DETAILS = { projectId: '0'.repeat(32), projectName: '明细' };

export const NO_INVOICE: Pick<OrderConfirmItem, 'invoice' | 'sperator' | 'defaultInvoiceAddr' | 'VATInvoice'> = {
  invoice: {
    type: -1,
    flag: '1',
    title: '',
    identification: '',
    projectKey: DETAILS.projectId,
    projectName: DETAILS.projectName,
  },
  sperator: false,
  defaultInvoiceAddr: {},
  VATInvoice: {},
};

/** The initial choices for a store. */
export const startChoices = ({ supplier }: Pick<TradeConfirmItem, 'supplier'>): OrderConfirmItem => ({
  storeId: supplier.storeId,
  supplierId: supplier.supplierId,
  deliverWay: 1,
  buyerRemark: '',
  enclosures: [],
  ...NO_INVOICE,
});

type Address = Partial<DeliveryAddressVO> & { addressDetail?: string };
const timeOf = (time: string | null | undefined) => (time ? formatDate(time) : undefined);

interface Order {
  payType: number | string;
  deliverWay: number;
  /** The delivery address; an invoice goes there unless it has an address of its own. */
  address: Address;
  freightCouponCodeId?: string | null;
}

export function storeCommitInfo(
  { invoice, sperator, defaultInvoiceAddr, VATInvoice, enclosures, ...choice }: OrderConfirmItem,
  { payType, deliverWay, address, freightCouponCodeId = null }: Order,
): StoreCommitInfo {
  const isWanted = invoice.type !== -1;
  const invoiceAddress: Address = isWanted && sperator ? defaultInvoiceAddr : address;
  const { flag, title, identification } = invoice;
  return {
    storeId: choice.storeId,
    payType: Number(payType),
    invoiceType: invoice.type,
    generalInvoice: invoice.type === 0 ? { flag, title, identification } : {},
    specialInvoice: invoice.type === 1 ? { id: VATInvoice.customerInvoiceId } : {},
    specialInvoiceAddress: sperator,
    invoiceAddressId: invoiceAddress.deliveryAddressId,
    invoiceAddressDetail: invoiceAddress.addressDetail ?? '',
    invoiceAddressUpdateTime: timeOf(invoiceAddress.updateTime),
    invoiceProjectId: isWanted ? (invoice.projectKey ?? '') : '',
    invoiceProjectName: isWanted ? (invoice.projectName ?? '') : '',
    invoiceProjectUpdateTime: timeOf(invoice.projectUpdateTime),
    buyerRemark: choice.buyerRemark,
    encloses: enclosures
      .filter(({ status }) => status === 'done')
      .map(({ image }) => image)
      .join(','),
    deliverWay,
    couponCodeId: choice.couponCodeId ?? null,
    freightCouponCodeId,
  };
}
