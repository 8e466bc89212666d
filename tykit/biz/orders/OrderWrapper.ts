import { List, type MapOf } from 'immutable';
import { formatDate } from '~/core/util/date';
import { add } from '~/core/util/decimal';
import { addZero } from '~/core/util/format';
import { orderStatusText } from './states';

/** An order as an immutable map. */
interface OrderMap {
  getIn(path: string[]): unknown;
}
type Line = MapOf<Record<string, unknown>>;

const PAY_TEXTS: Record<string, string> = {
  NOT_PAID: '待付款',
  UNCONFIRMED: '待确认',
  PAID: '已付款',
  PAID_EARNEST: '已付定金',
};
const DELIVERY_TEXTS: Record<string, string> = {
  NOT_YET_SHIPPED: '未发货',
  PART_SHIPPED: '部分发货',
  SHIPPED: '全部发货',
  FAIL: '发货失败',
};
const INVOICE_TEXTS: Record<string, string> = { 0: '普通发票', 1: '增值税专用发票' };

/** An order's status in a word. Void orders read "已失效" here. */
export const flowState = (flow?: string, pay?: string, paymentOrder?: string): string =>
  flow === 'VOID' ? '已失效' : orderStatusText(flow, pay, paymentOrder);

/** Functions that return the texts and values of an order, so that all screens show them alike. */
export function OrderWrapper<Order extends OrderMap>(order: Order) {
  const value = (...path: string[]) => order.getIn(path) ?? undefined;
  const text = (...path: string[]) => String(value(...path) ?? '');
  const flag = (...path: string[]) => Boolean(value(...path));
  const lines = (name: string) => (value(name) ?? List()) as List<Line>;
  const amount = (name: string) => Number(value('tradePrice', name) ?? 0);
  const isVoid = value('tradeState', 'flowState') === 'VOID';

  return {
    order,
    orderNo: () => text('id'),
    orderMType: () => text('orderType'),
    /** "CUSTOMER" if the buyer himself placed the order. */
    platform: () => text('platform'),
    createTime: () => (value('tradeState', 'createTime') ? formatDate(text('tradeState', 'createTime')) : ''),
    buyerRemark: () => text('buyerRemark'),
    sellerRemark: () => text('sellerRemark'),

    flowState: () => text('tradeState', 'flowState'),
    payState: () => text('tradeState', 'payState'),
    orderState: () =>
      orderStatusText(text('tradeState', 'flowState'), text('tradeState', 'payState'), text('paymentOrder')),
    orderPayState: () => PAY_TEXTS[text('tradeState', 'payState')] ?? '',
    orderDeliveryState: () => DELIVERY_TEXTS[text('tradeState', 'deliverStatus')] ?? '未发货',
    isVoidTrade: () => isVoid,
    obsoleteReason: () => text('tradeState', 'obsoleteReason'),
    isCycleOrder: () => flag('orderTag', 'buyCycleFlag'),
    crossBorderFlag: () => flag('crossBorderFlag'),
    canReturnFlag: () => flag('canReturnFlag'),

    buyerName: () => text('consignee', 'name'),
    buyerPhone: () => text('consignee', 'phone'),
    buyerAddress: () => text('consignee', 'detailAddress'),
    receiveAddress: () => text('consignee', 'detailAddress'),

    storeId: () => value('supplier', 'storeId') as number | string | undefined,
    storeName: () => text('supplier', 'storeName'),
    isSelf: () => flag('supplier', 'isSelf'),

    tradeItems: () => lines('tradeItems'),
    gifts: () => lines('gifts'),
    /** Goods bought at a special price together with the order. */
    preferential: () => lines('preferential'),
    pointsGoodsId: () => lines('tradeItems').first()?.get('pointsGoodsId') as string | undefined,

    /** 0: online, 1: offline. */
    payId: () => Number(value('payInfo', 'payTypeId') ?? 0),
    orderInvoice: () => {
      const none = flag('crossBorderFlag') ? '跨境订单暂不支持发票' : '不需要发票';
      return INVOICE_TEXTS[text('invoice', 'type')] ?? none;
    },

    totalPrice: () => addZero(amount('totalPrice')),
    /** The server sends the bargaining amount of a bargain order separately, so it is added. */
    goodsPrice: () => addZero(add(amount('goodsPrice'), amount('bargainPrice'))),
    marketingDiscountPrice: () => amount('discountsPrice'),
    points: () => amount('points'),
    buyPoints: () => amount('points'),
    pointsPrice: () => amount('pointsPrice'),
    couponPrice: () => amount('couponPrice'),
    freightCouponPrice: () => amount('freightCouponPrice'),
    giftCardPrice: () => amount('giftCardPrice'),
    cashCardPrice: () => amount('fudianCardPrice'),
    privilegePrice: () => amount('privilegePrice'),
  };
}
