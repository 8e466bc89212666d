import type { TradeItemVO } from '~/api/records/trade';
import { isPickedUp } from '../delivery';
import { needsOf } from './needs';
import type { CheckoutState } from './state';

/** The parts of an order that the buyer sees and agrees to by "提交订单", each with its name and a comparable value. */
export type Shown = readonly (readonly [name: Name, value: string])[];
type Name = '订单商品' | '收货地址' | '自提点' | '购买方式' | '订单金额' | '可选的配送、支付或开票方式';

/** Rows as texts in order: the mall may list them in another order each time, and write ids as numbers or as texts. */
const comparable = (rows: readonly (readonly unknown[])[]) => rows.map((row) => JSON.stringify(row.map(String))).sort();
const linesIn = (items: readonly TradeItemVO[] = []) =>
  comparable(items.map(({ skuId, num, price }) => [skuId, num, price]));

/** `amounts`: the total before cards, and what they leave to pay. Cards may hide a change of the total. */
export function shownOf(order: CheckoutState, amounts: readonly (number | undefined)[]): Shown {
  const { stores, purchase, payOptions, orderConfirm } = order;
  const goods = stores.map(({ supplier, tradeItems, gifts, preferential }) => [
    supplier.storeId,
    ...[tradeItems, gifts, preferential].map(linesIn),
  ]);
  // The same goods may be bought in a new group, in a friend's group, or alone.
  const { openGroupon, isBargain, giftCardType, isBookingSaleGoods, storeBagsFlag } = purchase;
  const way = [openGroupon, isBargain, giftCardType, isBookingSaleGoods, storeBagsFlag];
  const needs = needsOf(order);
  const { deliveryAddressId, addressDetail, consigneeName, consigneeNumber } = order.defaultAddr;
  const address = [deliveryAddressId, consigneeName, consigneeNumber, needs.address && addressDetail];
  const points = stores.map((store) => [store.supplier.storeId, isPickedUp(store) && store.deliveryAddress?.id]);
  const choices = [
    payOptions,
    comparable(Object.entries(needs.stores).map(([storeId, { canBePickedUp }]) => [storeId, canBePickedUp])),
    comparable(orderConfirm.map(({ storeId, iSwitch = 0 }) => [storeId, iSwitch])),
  ];
  return [
    ['订单商品', JSON.stringify(comparable(goods))],
    ['购买方式', JSON.stringify(way)],
    ['收货地址', JSON.stringify((needs.address || needs.person) && address)],
    ['自提点', JSON.stringify(comparable(points))],
    ['订单金额', JSON.stringify([...amounts, Number(purchase.totalBuyPoint ?? 0)])],
    ['可选的配送、支付或开票方式', JSON.stringify(choices)],
  ];
}

/** The name of the first part that has changed since the buyer saw it. */
export const whatChanged = (before: Shown, now: Shown): Name | undefined =>
  before.find(([, value], at) => value !== now[at]?.[1])?.[0];
