import type { AppointmentSaleVO } from '~/api/records/promotions';
import { toDate } from '~/core/util/date';
import { MarketingTypeEnum } from '~/tykit/biz/price/marketing';
import type { OfferedSku } from '../spu/spuContext';
import { buttonsOf, distributionButtons, type Offer, retailButtons } from './buttons';
import { numberInputMax, numberInputMin, startFlashSale } from './count';
import { calculateSpeInfo, createImmutableData } from './model';

const time = (hour: number) => `2030-01-01 ${String(hour).padStart(2, '0')}:00:00`;
const at = (hour: number) => toDate(time(hour)).getTime();

const modelOf = (sku: Partial<OfferedSku> = {}) =>
  calculateSpeInfo(createImmutableData({ goodsInfos: [{ goodsInfoId: 'a', stock: 9, count: null, ...sku }] }));

/** "加入购物车 add, 立即购买" means: the first button works, the second is disabled. */
function read(sku: Partial<OfferedSku>, offer: Partial<Offer>, sets = retailButtons): string {
  const asked = { model: modelOf(sku), now: at(11), goodsBuyTypes: '0,1', ...offer };
  return buttonsOf(asked, sets)
    .map(({ text, action }) => (action ? `${text} ${action}` : text))
    .join(', ');
}

const soldOut = { stock: 0 };
const notForSale = { vendibility: 0 };
const buyCycle = { isBuyCycle: 1 };
const resold = { marketingPluginLabels: [{ marketingType: MarketingTypeEnum.Distribution }] };
const rushed = { marketingPluginLabels: [{ marketingType: MarketingTypeEnum.FlashSale, pluginPrice: 5 }] };
const presale = (pluginPrice?: number, startTime = time(10)) => ({
  marketingPluginLabels: [{ marketingType: MarketingTypeEnum.Presale, pluginPrice, startTime, endTime: time(12) }],
});
const booking = { bookingSaleVO: { id: 1, bookingType: 1, handSelStartTime: time(10), handSelEndTime: time(12) } };

test.each<[string, Partial<OfferedSku>, Partial<Offer>, string]>([
  ['anywhere', {}, {}, '加入购物车 add, 立即购买 pay'],
  ['not for the cart', {}, { goodsBuyTypes: '1' }, '加入购物车, 立即购买 pay'],
  ['coupons wait', {}, { waitGetLength: 3 }, '加入购物车 add, 领券购买 pay'],
  ['virtual goods', {}, { isVirtualGoods: true }, '立即购买 pay'],
  ['sold out', soldOut, {}, '加入购物车, 立即购买'],
  ['sold from 5 on, and out', { stock: 0, startSaleNum: 5 }, {}, '加入购物车, 立即购买'],
  ['blocked', {}, { isDisabledBtn: true }, '加入购物车, 立即购买'],
  ['periodically', buyCycle, {}, '周期购 buyCycle'],
  ['the buy bar', {}, { openType: '1' }, '确定 add'],
  ['the buy bar buys', {}, { openType: '1', isPay: true }, '确定 pay'],
  ['the buy bar, not for sale', notForSale, { openType: '1' }, '确定'],
  ['a list', {}, { openType: '3' }, '加入购物车 add'],
  ['a list that buys', {}, { openType: '3', isPay: true }, '加入购物车 add, 立即购买 pay'],
  ['a list that buys, only for the cart', {}, { openType: '3', isPay: true, goodsBuyTypes: '0' }, '加入购物车 add'],
  ['a list, sold out', soldOut, { openType: '3' }, '加入购物车'],
  ['a list, of a flash sale', rushed, { openType: '3', isPay: true }, '立即购买 pay'],
  ['a list that only takes a SKU, of a flash sale', rushed, { openType: '3', source: '1' }, '立即购买 pay'],
  ['a line of the cart', presale(), { source: '1' }, '确定 confirm'],
  ['a distributor', resold, { openType: '2', isDistributor: true, goodsBuyTypes: '1' }, '立即购买 pay'],
  ['a flash sale', {}, { flashSale: { stock: 3, salesVolume: 1 } }, '立即抢购 pay'],
  ['a flash sale that is over', {}, { flashSale: { stock: 3, salesVolume: 3 } }, '已抢完'],
  ['a flash sale with too little left', {}, { flashSale: { stock: 3, salesVolume: 2, minNum: 2 } }, '已抢完'],
  ['a presale', presale(99), {}, '全款预定 pay'],
  ['a presale by deposit', presale(), {}, '支付定金 pay'],
  ['a presale to come', presale(99, time(11)), { openType: '6' }, '加入购物车 add, 立即购买 pay'],
  ['a presale, for points', { ...presale(99), buyPoint: 5 }, {}, '加入购物车 add, 立即购买 pay'],
])('buttons for %s', (_, sku, offer, expected) => {
  expect(read(sku, offer)).toBe(expected);
});

test.each<[string, Partial<OfferedSku>, Partial<Offer>, string]>([
  ['anywhere', buyCycle, { goodsBuyTypes: '0' }, '加入购物车 add'],
  ['the buy bar', notForSale, { openType: '1' }, '确定 add'],
  ['a presale by deposit', booking, {}, '支付定金 pay'],
  ['a flash sale', rushed, {}, '立即购买 pay'],
])('buttons for goods that are resold: %s', (_, sku, offer, expected) => {
  expect(read(sku, offer, distributionButtons)).toBe(expected);
});

test('an appointment is made first, then the goods are sold', () => {
  const appointmentSaleVO: AppointmentSaleVO = {
    id: 1,
    appointmentStartTime: time(10),
    appointmentEndTime: time(12),
    snapUpStartTime: time(14),
    snapUpEndTime: time(16),
  };
  const phases = [9, 11, 13, 15, 17].map((hour) => read({}, { appointmentSaleVO, now: at(hour) }));
  expect(phases).toEqual(['后开抢', '立即预约 pay', '后开抢', '立即抢购 pay', '抢购已结束']);
  expect(read({}, { appointmentSaleVO, subscriptionFlag: true })).toBe('已预约');
});

test('a list says so when a chosen value does not go with the others', () => {
  const model = modelOf();
  const goodsSpecs = [{ specId: 1, defaultVal: 7, specDetails: [{ specId: 1, specDetailId: '7', disabled: true }] }];
  expect(read({}, { openType: '3', model: { ...model, goodsSpecs } })).toBe('商品无货');
});

test.each([
  ['plain goods', {}, undefined, [1, 9, 1]],
  ['sold out', soldOut, undefined, [0, 0, 0]],
  ['a start-sale count', { startSaleNum: 5 }, undefined, [5, 9, 5]],
  ['a purchase limit', { maxCount: 2 }, undefined, [1, 2, 1]],
  ['a flash sale', {}, { minNum: 2, maxNum: 5, stock: 10, salesVolume: 7 }, [2, 3, 2]],
])('the count of %s has its bounds', (_, sku, sale, expected) => {
  const model = startFlashSale(modelOf(sku), sale);
  expect([numberInputMin(model, sale), numberInputMax(model, sale), model.goodsInfo?.num]).toEqual(expected);
});
