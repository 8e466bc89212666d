import type { ReturnApplyLine, ReturnOrderVO } from '~/api/records/returns';
import type { TradeItemVO } from '~/api/records/trade';
import { fromSnapshot, isSplit, waysFor } from '../form/application';
import { extrasFor } from './extras';
import { applyLine, linesWith } from './lines';
import { extrasNote, isWholeRefund, offerFor } from './offer';
import { refundFor } from './refund';

const line = (more: Partial<TradeItemVO> = {}): TradeItemVO => ({
  skuId: 'a',
  skuName: '茶',
  num: 3,
  canReturnNum: 3,
  price: 34,
  levelPrice: 40,
  splitPrice: 100,
  points: 200,
  ...more,
});
const chosen = (num: number, more?: Partial<TradeItemVO>): ReturnApplyLine => ({
  ...applyLine(line(more)),
  skuChecked: true,
  num,
});
const earlier = (num: number, splitPrice: number, returnFlowState = 'COMPLETED'): ReturnOrderVO => ({
  id: 'r',
  returnFlowState,
  returnItems: [{ ...line(), num, splitPrice }],
});

test.each<[string, ReturnApplyLine, ReturnOrderVO[], number, number]>([
  ['all three pieces', chosen(3), [], 100, 200],
  ['one of three', chosen(1), [], 33.33, 66],
  ['two of three', chosen(2), [], 66.66, 133],
  ['the two that are left', chosen(2, { canReturnNum: 2 }), [earlier(1, 33.33)], 66.67, 134],
  ['the last one', chosen(1, { canReturnNum: 1 }), [earlier(2, 66.66)], 33.34, 67],
  [
    'the rest while another return is under way',
    chosen(2, { canReturnNum: 2 }),
    [earlier(1, 33.33, 'INIT')],
    66.67,
    134,
  ],
  ['everything after a cancelled return', chosen(3), [earlier(1, 33.33, 'VOID')], 100, 200],
])('the refund for %s', (_, item, returns, price, points) => {
  expect(refundFor([item], returns)).toEqual({ price, points });
});

test.each([
  [3, '33.33'],
  [1, '33.34'],
])('a piece of a line with %i left is worth %s', (canReturnNum, price) => {
  expect(applyLine(line({ canReturnNum })).price.toFixed(2)).toBe(price);
});

const jd = (skuId: string, cancelFlag: boolean, order = 'j1') =>
  applyLine(line({ skuId, thirdPlatformType: 1, thirdPlatformSubOrderId: order, cancelFlag }));
const own = applyLine(line());
const bothTypes = { title: '申请退款', canRefund: true, canReturn: true, heading: '选择退货商品', isAllJd: false };

test.each<[string, ReturnApplyLine[], object]>([
  ['own goods', [own, own], bothTypes],
  ['own goods and goods of JD', [own, jd('b', true)], bothTypes],
  [
    'an order of JD that can be cancelled',
    [jd('b', true), jd('c', true)],
    { title: '申请退款', canRefund: true, canReturn: false, heading: '退款商品', note: 'VOP取消订单不支持部分取消' },
  ],
  [
    'an order of JD that was sent',
    [jd('b', false)],
    { title: '申请退货退款', canRefund: false, canReturn: true, heading: '退货商品', note: undefined, isAllJd: true },
  ],
  ['two orders of JD', [jd('b', true), jd('c', false, 'j2')], { ...bothTypes, isAllJd: true }],
])('what is offered for %s', (_, lines, offer) => {
  expect(offerFor(lines)).toMatchObject(offer);
});

test('an application for one line includes the others that JD can only cancel together', () => {
  const idsWith = (lines: ReturnApplyLine[]) => linesWith(lines, 'b').map(({ skuId }) => skuId);
  expect(idsWith([own, jd('b', true), jd('c', true), jd('d', true, 'j2')])).toEqual(['b', 'c']);
  expect(idsWith([own, jd('b', false), jd('c', false)])).toEqual(['b']);
  expect(idsWith([own])).toEqual([]);
});

test.each([
  ['AUDIT', 'PAID', '', true],
  ['AUDIT', 'PAID', 'a', false],
  ['AUDIT', 'NOT_PAID', '', false],
  ['DELIVERED', 'PAID', '', false],
] as const)('%s %s, opened for "%s": refunded as a whole is %s', (flowState, payState, skuId, expected) => {
  expect(isWholeRefund({ flowState, payState, deliverStatus: 'NOT_YET_SHIPPED' }, skuId)).toBe(expected);
});

const gift = line({ skuId: 'g', canReturnNum: 2, marketingIds: [1] });
const offers = [11, 12].map((level) =>
  line({ skuId: `o${level}`, canReturnNum: 1, marketingIds: [2], marketingLevelIds: [level] }),
);
const order = {
  tradeItems: [line()],
  gifts: [gift],
  preferential: offers,
  tradeMarketings: [
    { marketingId: 1, marketingType: 2, subType: 4, skuIds: ['a'], giftLevel: { fullAmount: 80 } },
    {
      marketingId: 2,
      marketingType: 8,
      subType: 11,
      skuIds: ['a'],
      preferentialLevelVOS: [
        { preferentialLevelId: 11, fullCount: 1 },
        { preferentialLevelId: 12, fullCount: 3 },
      ],
    },
  ],
};
test.each([
  [0, 0, [0, 0]],
  // The remaining goods just reach the gift's threshold of 80 yuan.
  [1, 0, [0, 1]],
  [2, 2, [0, 1]],
  [3, 2, [1, 1]],
])('returning %i pieces takes back %i gifts and %j specially priced goods', (num, gifts, preferential) => {
  const extras = extrasFor(order, [chosen(num)]);
  expect([extras.gifts, extras.preferential].map((list) => list.map((one) => one.num))).toEqual([
    [gifts],
    preferential,
  ]);
});
test.each([
  [1, [0, 0]],
  [3, [2, 1]],
])('returning %i pieces takes back extras that only name their promotion: %j', (num, gone) => {
  const [gifts, preferential] = [gift, offers[0] ?? gift].map(({ marketingIds, marketingLevelIds, ...extra }) => [
    { ...extra, marketingId: marketingIds?.[0] },
  ]);
  // The order never reached the second level, so a return can't lose it.
  const preferentialLevelVOS = [{ fullCount: 1 }, { fullCount: 4 }];
  const tradeMarketings = order.tradeMarketings.map((one) => ({ ...one, preferentialLevelVOS }));
  const extras = extrasFor({ ...order, gifts, preferential, tradeMarketings }, [chosen(num)]);
  expect([...extras.gifts, ...extras.preferential].map((one) => one.num)).toEqual(gone);
});
test('returning one line keeps the extras that the other lines still qualify for', () => {
  const other = line({ skuId: 'b' });
  const tradeMarketings = order.tradeMarketings.map((one) => ({ ...one, skuIds: ['a', 'b'] }));
  const extras = extrasFor({ ...order, tradeItems: [line(), other], tradeMarketings }, [chosen(3)]);
  expect([...extras.gifts, ...extras.preferential].map(({ num }) => num)).toEqual([0, 0, 0]);
});
test('the note about extras depends on their kinds', () => {
  const notes = [extrasNote([1], [1]), extrasNote([], [1]), extrasNote([1], []), extrasNote([], [])];
  expect(notes.map((note = '') => /赠品|换购|活动附带/.exec(note)?.[0])).toEqual([
    '活动附带',
    '换购',
    '赠品',
    undefined,
  ]);
});

test.each<[string, object, string[], string]>([
  ['own goods', {}, ['1 快递', '2 上门取件'], '1'],
  ['JD, which collects', { pickupWareType: [4, 40] }, ['2 上门取件', '1 快递'], '2'],
  ['JD, by a carrier', { pickupWareType: [40, 7] }, ['1 快递'], '1'],
  ['JD without a way', {}, [], '1'],
  ['a platform with carriers only', { sellPlatformType: 0 }, ['0 快递'], '0'],
])(
  'ways to send back %s',
  (name, {
    sellPlatformType,
    pickupWareType,
  }: { sellPlatformType?: number; pickupWareType?: number[] }, ways, first) => {
    const item = { ...own, thirdPlatformType: name.startsWith('JD') ? 1 : undefined, pickupWareType };
    const found = waysFor(fromSnapshot({ returnItems: [item], sellPlatformType }), [
      { 1: '快递' },
      { 2: '上门取件' },
      {},
    ]);
    expect([found.ways.map((way) => `${way.id} ${way.name}`), found.first]).toEqual([ways, first]);
  },
);

test.each<[(string | undefined)[], boolean]>([
  [['1'], false],
  [['1', '1'], false],
  [['1', '2'], true],
  [['1', undefined], true],
  [[undefined, undefined], false],
])('suppliers %j: split is %s', (providers, expected) => {
  const returnItems = providers.map((providerId) => ({ ...own, providerId }));
  expect(isSplit(fromSnapshot({ returnItems }))).toBe(expected);
});
