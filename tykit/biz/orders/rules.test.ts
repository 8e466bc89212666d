import type { DeliverStatus, FlowState, PayState, TradeItemVO, TradeVO } from '~/api/records/trade';
import { whyNotReturnable } from './applyRefund';
import { _caculateButton, isFillBtn } from './buttons';
import { getStatusDesc, getTag, nextDelivery } from './states';

type Triple = `${FlowState} ${PayState}` | `${FlowState} ${PayState} ${DeliverStatus}`;

/** An order in the given state, with goods that can be returned. */
function order(state: Triple, more: Partial<TradeVO> = {}): TradeVO {
  const [flowState, payState, deliverStatus = 'SHIPPED'] = state.split(' ') as [FlowState, PayState, DeliverStatus?];
  return {
    id: 'O1',
    tradeState: { flowState, payState, deliverStatus },
    tradeItems: [],
    tradePrice: { totalPrice: 10 },
    canReturnFlag: true,
    ...more,
  };
}
const part = (id: string, flowState: FlowState) => ({ ...order(`${flowState} PAID`), id });
const virtual = { orderTag: { virtualFlag: true } };
const periodic = { orderTag: { buyCycleFlag: true } };
const abroad = { crossBorderFlag: true };
const pickup = { pickupFlag: true };

test.each<[Triple, Partial<TradeVO>, string]>([
  ['DELIVERED PAID', {}, '再次购买 退货退款 物流信息 确认收货'],
  ['AUDIT NOT_PAID NOT_YET_SHIPPED', {}, '去付款 修改地址 取消订单'],
  ['AUDIT NOT_PAID NOT_YET_SHIPPED', { thirdPlatformTypes: [1] }, '去付款 取消订单'],
  ['AUDIT NOT_PAID NOT_YET_SHIPPED', { buyerHasModifiedConsignee: true }, '去付款 取消订单'],
  ['VOID PAID', {}, ''],
  ['GROUPON PAID NOT_YET_SHIPPED', {}, '再次购买 修改地址'],
  ['DELIVERED PAID', abroad, '再次购买 物流信息 确认收货'],
  ['COMPLETED PAID', abroad, '再次购买 退货退款 物流信息'],
  ['DELIVERED_PART PAID PART_SHIPPED', periodic, '再次购买 物流信息'],
  ['AUDIT PAID NOT_YET_SHIPPED', virtual, '退货退款 核销码'],
  ['AUDIT PAID NOT_YET_SHIPPED', { ...virtual, isReturn: true }, '退货退款'],
  ['AUDIT PAID NOT_YET_SHIPPED', pickup, '退货退款 提货码'],
  ['AUDIT PAID NOT_YET_SHIPPED', { ...pickup, writeOffInfo: { writeOffStatus: 1 } }, '退货退款'],
  ['AUDIT PAID NOT_YET_SHIPPED', { ...pickup, tradeGroupon: { grouponOrderStatus: 1 } }, '退货退款'],
  ['AUDIT PAID_EARNEST NOT_YET_SHIPPED', pickup, '去付款'],
  [
    'DELIVERED PAID',
    { ...pickup, tradeVOList: [part('P1', 'DELIVERED'), part('S1', 'AUDIT')] },
    '退货退款 物流信息 确认收货 提货码',
  ],
  ['DELIVERED PAID', { ...pickup, tradeVOList: [part('P1', 'AUDIT')] }, '退货退款 物流信息 提货码'],
  // The mall may leave out what it doesn't know about a part.
  ['DELIVERED PAID', { ...pickup, tradeVOList: [{} as TradeVO] }, '退货退款 物流信息 提货码'],
])('an order in %s with %j offers "%s"', (state, more, expected) => {
  const { available } = _caculateButton(order(state, more), { buyerModifyConsigneeFlag: true });
  expect(available.join(' ')).toBe(expected);
});

test.each<[Triple, Partial<TradeVO>, string]>([
  ['DELIVERED PAID', {}, '退货退款'],
  ['AUDIT PAID', { ...virtual, isReturn: true }, '退货退款 核销码'],
  ['COMPLETED PAID', virtual, ''],
  ['COMPLETED PAID', { orderTag: { electronicCouponFlag: true } }, '退货退款'],
  ['AUDIT PAID_EARNEST', pickup, '去付款 物流信息 提货码'],
])('in a list of virtual orders one in %s with %j offers "%s"', (state, more, expected) => {
  const rules = { buyerModifyConsigneeFlag: true, isVirtualList: true };
  expect(_caculateButton(order(state, more), rules).available.join(' ')).toBe(expected);
});

test('beside the pick-up code no other button is filled', () => {
  expect(['去付款', '退货退款', '确认收货'].map((text) => isFillBtn(text as '去付款', ['去付款']))).toEqual([
    true,
    false,
    true,
  ]);
  expect(isFillBtn('确认收货', ['确认收货', '提货码'])).toBe(false);
});

test.each<[Triple, Partial<TradeVO>, string, string | undefined]>([
  ['DELIVERED PAID', pickup, '待自提', '自提订单'],
  ['DELIVERED PAID', { ...pickup, tradeVOList: [part('P1', 'AUDIT')] }, '待收货', '自提订单'],
  ['AUDIT NOT_PAID', { paymentOrder: 'PAY_FIRST', ...virtual }, '待付款', '虚拟订单'],
  ['VOID PAID', { orderTag: { electronicCouponFlag: true } }, '已作废', '卡券订单'],
])('an order in %s with %j reads "%s", "%s"', (state, more, status, tag) => {
  expect([getStatusDesc(order(state, more)), getTag(order(state, more))]).toEqual([status, tag]);
});

test('a periodic purchase shows its next delivery', () => {
  const plan = (...states: number[]) => ({
    ...periodic,
    tradeDelivers: [{ deliverId: 'D1' }, { deliverId: 'D2' }],
    tradeBuyCycle: {
      deliveryPlanS: states.map((cycleDeliveryState, at) => ({
        cycleDeliveryState,
        deliveryDate: `2027-01-0${at + 1}`,
      })),
    },
  });
  const next = nextDelivery(order('AUDIT PAID', plan(1, 1, 0, 0)));
  expect(next).toEqual({ period: 3, date: '2027-01-03', weekday: '日' });
  expect(nextDelivery(order('AUDIT PAID', plan(1, 1)))).toBeUndefined();
  expect(nextDelivery(order('DELIVERED PAID', plan(1, 0)))).toBeUndefined();
});

describe('a return', () => {
  const line = (canReturnNum: number, noReturnReason?: string) => ({ canReturnNum, noReturnReason }) as TradeItemVO;
  const online = { payInfo: { payTypeId: '0' }, tradeItems: [line(1)] };
  const done = (returnPrice: object) => [{ id: 'R1', returnFlowState: 'COMPLETED', returnPrice }];
  test.each<[string, Triple, Partial<TradeVO>, object[], string | undefined]>([
    ['of nothing paid', 'AUDIT NOT_PAID NOT_YET_SHIPPED', { tradeItems: [line(0)] }, [], '无可退金额'],
    ['of no goods', 'AUDIT PAID', { tradeItems: [line(0, '已过售后期')] }, [], '已过售后期'],
    ['of no goods, without a reason', 'AUDIT PAID', { tradeItems: [line(0)] }, [], '订单已没有可退商品'],
    ['of the last cent', 'AUDIT PAID', online, done({ totalPrice: 10 }), undefined],
    ['of more than was paid', 'AUDIT PAID', online, done({ applyStatus: true, applyPrice: 10.01 }), '无可退金额'],
    ['that is still open', 'AUDIT PAID', online, [{ id: 'R1', returnPrice: { totalPrice: 99 } }], undefined],
    [
      'of an order without money',
      'AUDIT PAID',
      { ...online, tradePrice: { totalPrice: 0 } },
      done({ totalPrice: 1 }),
      undefined,
    ],
  ])('%s', (_, state, more, returns, expected) => {
    expect(whyNotReturnable(order(state, more), returns as never, true)).toBe(expected);
  });
});
