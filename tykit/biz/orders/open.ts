import { ThirdPlatformType } from '~/api/records/goods';
import type { TradeDeliverVO, TradeVO } from '~/api/records/trade';
import { msg } from '~/core/msg';
import { isVirtual } from './states';

function openSupplierPage({ logistics, thirdPlatformType }: TradeDeliverVO): boolean {
  if (thirdPlatformType !== ThirdPlatformType.JD) return false;
  msg.emit('router: goToNext', { routeName: 'LogisticLink', outOrderId: logistics?.outOrderId ?? '' });
  return true;
}

/** Opens the tracking of one parcel. */
export function openParcel(parcel: TradeDeliverVO, { tid, type }: { tid: string; type: number }): void {
  if (openSupplierPage(parcel)) return;
  msg.emit('router: goToNext', { routeName: 'LogisticInfo', orderId: tid, deliverId: parcel.deliverId, type });
}

/** Opens the tracking of an order's only parcel, or the list of its parcels. */
export function openLogistics({ id, tradeDelivers = [] }: TradeVO, isOneParcel: boolean): void {
  const [parcel] = tradeDelivers;
  if (!isOneParcel || !parcel) return msg.emit('router: goToNext', { routeName: 'ShipRecord', tId: id, type: 0 });
  if (openSupplierPage(parcel)) return;
  const { logistics = {}, tradeId } = parcel;
  msg.emit('router: goToNext', {
    routeName: 'LogisticInfoThird',
    companyCode: logistics.logisticStandardCode,
    deliveryNo: logistics.logisticNo,
    phone: logistics.phone,
    tradeId,
    logisticCompanyName: logistics.logisticCompanyName,
  });
}

export const openAddressChange = ({ id, consignee: { detailAddress, name, phone, ...consignee } = {} }: TradeVO) =>
  msg.emit('router: goToNext', {
    routeName: 'ModifyAddress',
    id,
    addressInfo: { detailAddress, name, phone, deliveryAddressId: consignee.id },
  });

export const openCalendar = ({ id, supplier, tradeState, isReturn = false }: TradeVO) =>
  msg.emit('router: goToNext', {
    routeName: 'ShippingCalendar',
    oid: id,
    storeId: supplier?.storeId,
    isReturn: isReturn || tradeState.deliverStatus === 'SHIPPED',
  });

/** For virtual goods opens the page that explains how they are returned. Returns false for other orders. */
export function openVirtualReturn(order: TradeVO): boolean {
  if (!isVirtual(order)) return false;
  const { id, supplier } = order;
  msg.emit('router: goToNext', { routeName: 'VirtualGoodsReturn', storeId: supplier?.storeId, orderId: id });
  return true;
}

/** Opens the payment of a deposit: the cashier, or the form for a bank transfer if the buyer has chosen one. */
export const openDeposit = ({ id: tid, payInfo, tradePrice }: TradeVO): void => {
  if (tradePrice.totalPrice === 0) return;
  if (isPaidOnline({ payInfo })) msg.emit('router: goToNext', { routeName: 'PayOrder', tid, isDeposit: true });
  else msg.emit('router: goToNext', { routeName: 'FillPayment', tid });
};

export const isPaidOnline = ({ payInfo }: Pick<TradeVO, 'payInfo'>): boolean => Number(payInfo?.payTypeId ?? 0) === 0;

export const _goStore = (storeId: number | undefined): void => {
  if (storeId !== undefined) msg.emit('router: goToNext', { routeName: 'StoreMain', storeId });
};

/** 0: goods, 1: virtual goods, 2: card coupons. */
export const orderTypeOf = ({ orderTag }: Pick<TradeVO, 'orderTag'>): 0 | 1 | 2 =>
  orderTag?.virtualFlag ? 1 : orderTag?.electronicCouponFlag ? 2 : 0;
