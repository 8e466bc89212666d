import type { DeliverStatus, FlowState, PayState, TradeVO } from '~/api/records/trade';
import { toDate } from '~/core/util/date';
import { picturesOf } from '~/tykit/biz/orders/Attached';
import { distanceBetween, distanceText } from '~/tykit/biz/orders/distance';
import { valuesOf } from '~/tykit/biz/orders/ElectronicCards';
import { phoneOf } from '~/tykit/biz/orders/PickupLocation';
import { hasCode } from '~/tykit/biz/orders/states';
import { type DetailLine, type DetailOrder, getDataSource, lineOperations } from './lines';
import { operationsOf, tailPhase } from './operations';
import { mostPoints, splitTail, tailCommit, tailTotal } from './tail';

function order(state: string, more: Partial<DetailOrder> = {}): DetailOrder {
  const [flowState, payState, deliverStatus = 'NOT_YET_SHIPPED'] = state.split(' ') as [
    FlowState,
    PayState,
    DeliverStatus?,
  ];
  return {
    id: 'O1',
    tradeState: { flowState, payState, deliverStatus },
    tradeItems: [],
    tradePrice: { totalPrice: 10 },
    canReturnFlag: true,
    ...more,
  };
}
const part = (id: string, flowState: FlowState, more: Partial<TradeVO> = {}) => ({
  ...order(`${flowState} PAID`),
  id,
  ...more,
});
const line = (skuId: string, more: Partial<DetailLine> = {}): DetailLine => ({
  skuId,
  skuName: skuId,
  num: 1,
  price: 10,
  ...more,
});
const virtual = { orderTag: { virtualFlag: true } };
const periodic = { orderTag: { buyCycleFlag: true } };
const pickup = { pickupFlag: true };

test.each<[string, Partial<DetailOrder>, string]>([
  ['AUDIT NOT_PAID', {}, '去付款 修改地址 取消订单'],
  ['AUDIT PAID_EARNEST', {}, '修改地址 支付尾款'],
  ['WAIT_PAY_EARNEST NOT_PAID', {}, '修改地址 支付定金'],
  ['DELIVERED PAID SHIPPED', {}, '退货退款 物流信息 确认收货'],
  ['DELIVERED PAID SHIPPED', { crossBorderFlag: true }, '物流信息 确认收货'],
  ['COMPLETED PAID SHIPPED', { crossBorderFlag: true }, '退货退款 物流信息'],
  ['DELIVERED_PART PAID PART_SHIPPED', periodic, '配送日历 物流信息'],
  ['AUDIT PAID', virtual, '退货退款'],
  ['COMPLETED PAID', virtual, ''],
  ['DELIVERED PAID SHIPPED', { ...pickup, tradeDelivers: [{ deliverId: 'D1' }] }, '退货退款 物流信息'],
  ['COMPLETED PAID SHIPPED', pickup, '退货退款'],
  [
    'DELIVERED PAID SHIPPED',
    { ...pickup, tradeVOList: [part('P1', 'DELIVERED'), part('S1', 'AUDIT')] },
    '退货退款 物流信息 确认收货',
  ],
  ['DELIVERED PAID SHIPPED', { ...pickup, tradeVOList: [part('P1', 'AUDIT')] }, '退货退款 物流信息'],
])('an order in %s with %j offers "%s"', (state, more, expected) => {
  const rules = { buyerModifyConsigneeFlag: true, communityOrder: false };
  expect(operationsOf(order(state, more), rules).available.join(' ')).toBe(expected);
});

test.each<[string, Partial<DetailOrder>, string]>([
  ['AUDIT PAID', { ...pickup, writeOffInfo: { writeOffStatus: 0 } }, '无码核销 核销 通知取货'],
  ['AUDIT PAID', pickup, '通知取货'],
  ['VOID PAID', { ...pickup, writeOffInfo: { writeOffStatus: 0 } }, ''],
  ['AUDIT PAID', {}, ''],
])('a community leader gets for an order in %s with %j the buttons "%s"', (state, more, expected) => {
  const rules = { buyerModifyConsigneeFlag: true, communityOrder: true };
  expect(operationsOf(order(state, more), rules).available.join(' ')).toBe(expected);
});

test.each<[string, Partial<DetailOrder>, boolean]>([
  ['AUDIT PAID', {}, true],
  ['AUDIT PAID_EARNEST', {}, false],
  ['AUDIT NOT_PAID', { paymentOrder: 'PAY_FIRST' }, false],
  ['GROUPON PAID', { tradeGroupon: { grouponOrderStatus: 1 } }, false],
  ['COMPLETED PAID', {}, false],
  ['AUDIT PAID', { writeOffInfo: { writeOffCode: '1', writeOffStatus: 1 } }, false],
])('the code of an order in %s with %j: %s', (state, more, expected) => {
  expect(hasCode(order(state, { writeOffInfo: { writeOffCode: '1', writeOffStatus: 0 }, ...more }))).toBe(expected);
});

test('delivered goods of a pick-up order are listed apart, with the supplier’s extras', () => {
  const gift = line('gift', { providerSkuId: 'x' });
  const parts = [
    part('P1', 'AUDIT', { tradeItems: [line('sent')], gifts: [gift] }),
    part('S1', 'AUDIT', { tradeItems: [line('fetched')] }),
    {} as TradeVO,
  ];
  const names = (lines: DetailLine[]) => lines.map(({ skuId }) => skuId);
  const split = getDataSource(order('AUDIT PAID', { ...pickup, tradeVOList: parts, gifts: [gift, line('card')] }));
  expect([names(split.lines), names(split.sent)]).toEqual([
    ['fetched', 'card'],
    ['sent', 'gift'],
  ]);
  const whole = getDataSource(order('AUDIT PAID', { ...pickup, tradeItems: [line('fetched')], gifts: [gift] }));
  expect([names(whole.lines), whole.sent]).toEqual([['fetched'], []]);
});

test('attached pictures begin with the one that was tapped', () => {
  expect(picturesOf({ encloses: 'a,b,c' }, 1)).toEqual(['b', 'c', 'a']);
  expect(picturesOf({ encloses: '' })).toEqual([]);
});

test.each<[string, Partial<DetailOrder>, Partial<DetailLine>, string]>([
  ['AUDIT PAID', {}, {}, '退货退款 加购'],
  ['AUDIT PAID', {}, { rids: ['R1'], isCycleGood: true }, '售后进度 退货退款'],
  ['AUDIT PAID', {}, { isGift: true }, '加购'],
  ['AUDIT PAID', {}, { thirdPlatformType: 1, canReturnNum: 1, cancelFlag: true }, '申请退款 加购'],
  ['AUDIT PAID', virtual, {}, ''],
  ['COMPLETED PAID', { crossBorderFlag: true }, { pluginType: 1 }, '加购'],
])('a line of an order in %s with %j and %j offers "%s"', (state, more, marks, expected) => {
  expect(lineOperations(order(state, more), line('a', marks)).join(' ')).toBe(expected);
  expect(lineOperations(order(state, more), line('a', marks), true)).toEqual([]);
});

test('the rest of a deposit sale can be paid between its start and its end', () => {
  const window = { tailStartTime: '2027-01-02 00:00:00', tailEndTime: '2027-01-04 00:00:00' };
  const at = (day: number) => tailPhase(window, toDate(`2027-01-0${day}`).getTime());
  expect([at(1), at(2), at(3), at(4)]).toEqual(['before', 'open', 'open', 'over']);
});

describe('the rest of a deposit sale', () => {
  const deposit = order('WAIT_PAY_TAIL PAID_EARNEST', {
    tradePrice: { totalPrice: 12, goodsPrice: 10, swellPrice: 2, deliveryPrice: 4 },
    tradeItems: [line('a', { tailPrice: 3 }), line('b', { tailPrice: 5 })],
    supplier: { storeId: 7 },
  });
  const coupons = {
    couponTotalPrice: 3,
    couponCodeId: 'platform',
    checkFreightCoupons: [{ couponCodeId: 'freight', storeId: 7 }],
  };
  const choices = { couponPageInfo: coupons, usePoint: 100 };

  test('is the price of the goods with freight, less the deposit, coupons and points', () => {
    expect(tailTotal(deposit, choices)).toBe(8);
    expect(mostPoints(deposit, choices, { maxDeductionRate: 100 }, 800)).toBe(500);
    const covered = { ...choices, couponPageInfo: { couponTotalPrice: 9 } };
    expect(mostPoints(deposit, covered, { maxDeductionRate: 100 }, 800)).toBe(0);
  });

  test('lets cards pay the amount that coupons and points leave', () => {
    const priced = { checkGoodsInfos: [{ goodsInfoId: 'b', splitPrice: 2 }] };
    const card = { userGiftCardId: 1, balance: 50, skuIdList: ['a', 'b'] };
    const split = splitTail(deposit, { couponPageInfo: priced, usePoint: 100 }, {}, [card]);
    expect(split.deduction).toBe(4);
    expect(tailCommit(deposit, choices, split.checkedGiftCards)).toMatchObject({
      tid: 'O1',
      points: 100,
      commonCodeId: 'platform',
      giftCardTradeCommitVOList: [{ userGiftCardId: 1, usePrice: 4 }],
      storeCommitInfoList: [{ storeId: 7, freightCouponCodeId: 'freight', couponCodeId: null }],
    });
  });
});

test('a distance needs two known points', () => {
  const shop = { longitude: 120, latitude: 30 };
  expect(distanceBetween(shop, shop)).toBe(0);
  expect(distanceBetween(shop, { longitude: 120 })).toBeUndefined();
  expect(distanceBetween(shop, { longitude: 120, latitude: 30.01 })).toBeCloseTo(1113.2, 0);
  expect([0, 1_000, 1_500].map(distanceText)).toEqual([undefined, '1000m', '1.5km']);
});

test('the phone of a pick-up point includes its area code, and cards are copied with all their data', () => {
  expect([
    phoneOf({ phone: '13812345678', areaCode: '0571' }),
    phoneOf({ phone: '-8800-1', areaCode: '0571' }),
    phoneOf({}),
  ]).toEqual(['13812345678', '05718800-1', '']);
  expect(valuesOf({ cardNumber: '1', cardPassword: '2', cardPromoCode: '' })).toHaveLength(2);
});
