import { fromJS, type MapOf } from 'immutable';
import { flowState, OrderWrapper } from './OrderWrapper';

const wrap = (order: object) => OrderWrapper(fromJS(order) as unknown as MapOf<{ id: string }>);

test.each([
  [{ goodsPrice: 100, bargainPrice: 20.5 }, '120.50'],
  [{ goodsPrice: 100, bargainPrice: 0 }, '100.00'],
  [{ goodsPrice: '100', bargainPrice: '' }, '100.00'],
  [{ goodsPrice: 0.1, bargainPrice: 0.2 }, '0.30'],
  [undefined, '0.00'],
])('goods amount of %j', (tradePrice, expected) => {
  expect(wrap({ tradePrice }).goodsPrice()).toBe(expected);
});

test.each([
  ['GROUPON', 'PAID', undefined, '待发货'],
  ['GROUPON', 'PAID_EARNEST', undefined, ''],
  ['AUDIT', 'NOT_PAID', 'PAY_FIRST', '待付款'],
  ['AUDIT', 'NOT_PAID', undefined, '待发货'],
  ['AUDIT', 'PAID_EARNEST', 'PAY_FIRST', '待支付尾款'],
  ['WAIT_PAY_EARNEST', 'NOT_PAID', undefined, '待支付定金'],
  ['WAIT_PAY_EARNEST', 'PAID_EARNEST', undefined, ''],
  ['WAIT_PAY_TAIL', 'NOT_PAID', undefined, ''],
  ['VOID', 'NOT_PAID', undefined, '已失效'],
  ['REFUND', 'PAID', undefined, ''],
])('status of (%s, %s, %s)', (flow, pay, paymentOrder, expected) => {
  expect(flowState(flow, pay, paymentOrder)).toBe(expected);
});

test('an empty order shows sound default values', () => {
  const view = wrap({});
  expect([view.orderNo(), view.createTime(), view.orderState(), view.storeName(), view.buyerPhone()]).toEqual(
    Array(5).fill(''),
  );
  expect([view.orderDeliveryState(), view.orderInvoice(), view.gifts().size]).toEqual(['未发货', '不需要发票', 0]);
});
