import { render } from '@testing-library/react-native';
import type { GoodsProperties } from '~/api/records/unconfirmed';
import { session } from '~/core/session';
import { toDate } from '~/core/util/date';
import { holdClock, pass } from '~/test/world';
import { FlashSaleBar } from './activityStrips';
import { shipTime } from './DeliveryAddressRow';
import { reviewCount } from './EvaluationSummary';
import { shownSku } from './GoodsSharePoster';
import { marketAll, marketAllByOne, promotionsOf, promotionTag } from './promotions';
import { propertyValue } from './properties';
import { appointmentSteps, bookingSteps } from './saleSteps';

const NOW = toDate('2027-01-10 12:00:00').getTime();
const HOUR = 3_600_000;
const sku = { goodsInfoId: '1' };

test.each([
  [undefined, '0'],
  [10_000, '10000'],
  [10_001, '1.0万+'],
  [12_345, '1.2万+'],
])('%s reviews are written %s', (count, words) => expect(reviewCount(count)).toBe(words));

test('promotions are sorted by type, and each is listed once', () => {
  const labels = [
    { marketingId: 3, marketingType: 2 },
    { marketingId: 1, marketingType: 0 },
    { marketingId: '3', marketingType: 2 },
  ];
  const other = { ...sku, marketingLabels: [{ marketingId: 1 }, { marketingId: 9 }] };
  expect(marketAllByOne({ ...sku, marketingLabels: labels }).map(({ marketingId }) => marketingId)).toEqual([1, 3]);
  expect(marketAll([{ ...sku, marketingLabels: labels }, other]).map(({ marketingId }) => marketingId)).toEqual([
    3, 1, 9,
  ]);
  // `marketingLabels` is there, but empty: the promotions are among the other labels.
  const plugged = { ...sku, marketingLabels: [], marketingPluginLabels: [{ marketingType: 109 }, ...labels] };
  for (const list of [marketAllByOne(plugged), promotionsOf(plugged).slice(0, 2)]) {
    expect(list.map(({ marketingId }) => marketingId)).toEqual([1, 3]);
  }
  expect([marketAllByOne(), promotionTag({ marketingType: 0 })]).toEqual([[], '满减']);
});

const properties: GoodsProperties = {
  goodsPropertyDetailVOList: [
    { propId: 1, detailName: '棉' },
    { propId: 1, detailName: '麻' },
    { propId: 2, detailName: '红' },
  ],
  goodsPropertyDetailRelVOList: [
    { propId: 5, propValueText: '手洗', propValueDate: '2027-01-02 03:04:05.000' },
    { propId: 6, propValueProvince: '330000,999,110000', propValueCountry: '86' },
  ],
  provinceVOList: [
    { addrId: '110000', addrName: '北京' },
    { addrId: '330000', addrName: '浙江' },
  ],
  countryVOList: [{ id: 86, name: '中国' }],
};
test.each([
  ['chosen values', 1, 0, '棉 麻'],
  ['a text', '5', 1, '手洗'],
  ['a date', 5, 2, '2027-01-02'],
  ['provinces', 6, 3, '浙江 北京'],
  ['countries', 6, 4, '中国'],
  ['nothing', 7, 1, ''],
])('a property that is %s', (_, propId, type, words) => expect(propertyValue(properties, propId, type)).toBe(words));

test.each([
  [{ planSendDay: 2, planSendTime: 16 }, '当天16:00点前支付订单，01月12日16:00前发货'],
  [{ planSendDay: 2, planSendTime: 16, thirdPlatformType: 1 }, ''],
  [{ planSendDay: 0, planSendTime: 16 }, ''],
])('the delivery time of %j reads "%s"', (plan, words) => expect(shipTime({ ...sku, ...plan }, NOW)).toBe(words));

const lit = (steps: { name: string; isLit: boolean }[]) => steps.filter(({ isLit }) => isLit).map(({ name }) => name);
test('the steps of a sale are highlighted once it reaches them', () => {
  const sale = {
    appointmentStartTime: NOW,
    appointmentEndTime: NOW + HOUR,
    snapUpStartTime: NOW + 2 * HOUR,
    snapUpEndTime: NOW + 3 * HOUR,
  };
  expect(lit(appointmentSteps(sale, NOW + 1))).toEqual(['预约']);
  expect(lit(appointmentSteps(sale, NOW + 2.5 * HOUR))).toEqual(['预约', '抢购']);
  const deposit = {
    bookingType: 1,
    handSelStartTime: NOW,
    handSelEndTime: NOW + HOUR,
    tailStartTime: NOW + 2 * HOUR,
    tailEndTime: NOW + 3 * HOUR,
    deliverTime: NOW + 9 * HOUR,
  };
  expect(lit(bookingSteps(deposit, NOW + 1))).toEqual(['支付定金']);
  expect(lit(bookingSteps(deposit, NOW + 2.5 * HOUR))).toEqual(['支付定金', '支付尾款']);
  expect(bookingSteps(deposit, NOW)[0]?.dates).toBe('1月10日 12:00~1月10日 13:00');
});

test('a poster of wholesale goods shows a SKU that is sold', () => {
  const goodsInfos = [
    { goodsInfoId: '1', addedFlag: 0 },
    { goodsInfoId: '2', addedFlag: 1 },
  ];
  const shown = (saleType: number) => shownSku({ goodsInfo: sku, goodsInfos, goods: { goodsId: '1', saleType } });
  expect([shown(0).goodsInfoId, shown(1).goodsInfoId]).toEqual(['2', '1']);
});

test('a sale that ended before it was seen is not loaded again and again', async () => {
  holdClock();
  session.currentRouteName = 'GoodsDetail';
  const onEnd = jest.fn();
  render(<FlashSaleBar endTime={Date.now() - HOUR} onEnd={onEnd} />);
  await pass(3000);
  expect(onEnd).not.toHaveBeenCalled();
});
