import type { DetailedSku, GoodsVO } from '~/api/records/goods';
import { toDate } from '~/core/util/date';
import { galleryOf, pageOf, splitLabels } from '~/tykit/biz/goods/page/record';
import { GoodsDetailStore } from '../store';
import { type BarButton, barButtons } from './buttons';
import { viewedItems } from './pageViews';
import { asSold, chooseRush, isInvalid } from './rush';

const HOUR = 3_600_000;
const NOW = toDate('2027-01-01 12:00:00').getTime();
const at = (hours: number) => NOW + hours * HOUR;

const sku: DetailedSku = { goodsInfoId: '1', goodsInfoImg: 'own', stock: 9, goodsStatus: 0, addedFlag: 1 };
const goods: GoodsVO = { goodsId: '7', saleType: 1, goodsBuyTypes: '0,1', singleSpecFlag: true };

test.each<[string, Parameters<typeof galleryOf>[0], string[]]>([
  [
    'retail: the own picture first, once',
    { goods, images: [{ artworkUrl: 'a' }, { artworkUrl: 'own' }], goodsSpecDetails: [] },
    ['own', 'a'],
  ],
  [
    'by the batch: those of the goods',
    { goods: { ...goods, saleType: 0 }, images: [{ artworkUrl: 'a' }, {}], goodsSpecDetails: [] },
    ['a'],
  ],
  [
    'without specs: those of the SKUs too',
    { goods: { ...goods, saleType: 0 }, images: [{ artworkUrl: 'a' }], goodsInfos: [sku] },
    ['a', 'own'],
  ],
  [
    'all of the goods, and those of other SKUs up to ten',
    {
      goods,
      images: Array.from({ length: 8 }, (_, n) => ({ artworkUrl: `${n}` })),
      goodsInfos: [...'abc'].map((goodsInfoImg) => ({ goodsInfoId: goodsInfoImg, goodsInfoImg })),
    },
    ['own', ...'01234567', 'a'],
  ],
  [
    'twelve of the goods',
    { goods, images: Array.from({ length: 12 }, (_, n) => ({ artworkUrl: `${n}` })), goodsSpecDetails: [] },
    ['own', ...Array.from({ length: 12 }, (_, n) => `${n}`)],
  ],
])('pictures: %s', (_, record, expected) => expect(galleryOf(record, sku)).toEqual(expected));

test('an activity that has not begun is announced and does not change the price', () => {
  const [ahead, running] = [
    { marketingType: 5, startTime: '2027-01-01 14:00:00' },
    { marketingType: 5, startTime: '2027-01-01 10:00:00' },
  ];
  expect(splitLabels([ahead, running], NOW)).toEqual({ preMarketing: ahead, marketingPluginLabels: [running] });
});

test('a record without the SKU gives no page, and the specs give the SKU its text', () => {
  expect(pageOf({ goods, goodsInfos: [sku] }, { skuId: '2', now: NOW })).toBeUndefined();
  const specs = {
    goodsSpecList: [{ specId: 1, specName: '颜色' }],
    goodsSpecDetailList: [
      { specId: 1, specDetailId: 11, detailName: '红' },
      { specId: 1, specDetailId: 12, detailName: '蓝' },
    ],
  };
  const page = pageOf({ goods, goodsInfos: [{ ...sku, mockSpecDetailIds: [12] }] }, { skuId: '1', now: NOW }, specs);
  expect([page?.goodsInfo?.specText, page?.spuContext?.skuId]).toEqual(['蓝', '1']);
});

test.each([
  [
    'the last record decides, the last open one is taken',
    [
      { stock: 5, minNum: 2, id: 1 },
      { stock: 1, minNum: 2, id: 2 },
    ],
    { flag: false, id: 1 },
  ],
  ['just the smallest quantity left', [{ stock: 2, minNum: 2, id: 1 }], { flag: true, id: 1 }],
  ['sold out', [{ stock: 50, salesVolume: 49, minNum: 2, id: 1 }], { flag: false, id: undefined }],
  ['another SKU’s', [{ goodsInfoId: '2', stock: 5, id: 1 }], { flag: false, id: undefined }],
])('a flash sale: %s', (_, records, { flag, id }) => {
  const found = chooseRush(
    records.map((one) => ({ goodsInfoId: '1', ...one })),
    '1',
  );
  expect([found.flag, found.goods?.id]).toEqual([flag, id]);
});

const flash = { marketingPluginLabels: [{ marketingType: 5, pluginPrice: 499 }] };
test.each<[string, Partial<DetailedSku>, boolean, number | undefined, boolean]>([
  ['off the shelves', { addedFlag: 0 }, true, undefined, true],
  ['sold out, one form', { stock: 0 }, false, undefined, true],
  ['sold out, other forms', { stock: 0 }, true, undefined, false],
  ['sold out but in its activity', { stock: 0, ...flash }, false, 3, false],
  ['sold out, activity unknown', { stock: 0, ...flash }, false, undefined, false],
])('whether the goods are invalid: %s', (_, more, hasChoice, left, expected) => {
  const flashSaleGoodsVOS = left === undefined ? [] : [{ goodsInfoId: '1', stock: left, salesVolume: 0 }];
  expect(isInvalid({ ...sku, ...more }, hasChoice, { flashSaleGoodsVOS, snapUpGoodsVOS: [] })).toBe(expected);
});

const presale = { id: 5, bookingType: 1, handSelStartTime: at(-1), handSelEndTime: at(1) };

test('the statistics get the activity of the SKU, its packages and the mark of resold goods', () => {
  const suits = [
    { marketingSuitsGoodsInfoDetailVO: { marketingId: 70 }, suitsRelationGoodsInfoVOList: [{ goodInfoId: '1' }] },
  ];
  const record = (more: object, saleType = 1) => ({
    goods: { ...goods, saleType, companyInfoId: 3 },
    goodsInfos: [
      { ...sku, ...more },
      { ...sku, goodsInfoId: '2' },
    ],
  });
  const listOf = (more: object, now = NOW) => viewedItems(record(more), '1', [], now)[0]?.marketingList;
  const deposit = { ...presale, bookingSaleGoods: { id: 51 } };
  const appointmentSaleVO = { appointmentSaleGood: { id: 81 } };
  expect(listOf({ bookingSaleVO: deposit, appointmentSaleVO })).toEqual([{ marketingId: 51, marketingType: '105' }]);
  expect(listOf({ bookingSaleVO: deposit, appointmentSaleVO }, at(2))).toEqual([
    { marketingId: 81, marketingType: '102' },
  ]);
  expect(listOf({ marketingPluginLabels: [{ marketingType: 5, startTime: '2027-01-01 08:05:09' }] })).toEqual([
    { marketingId: '20270101080509', marketingType: 5 },
  ]);
  expect(viewedItems({ ...record({}, 0), distributionGoods: {} }, '1', suits, NOW)).toEqual([
    {
      skuId: '1',
      shopId: 3,
      marketingList: [
        { marketingId: 70, marketingType: '6' },
        { marketingId: '1', marketingType: '104' },
      ],
    },
    { skuId: '2', shopId: 3, marketingList: [{ marketingId: '1', marketingType: '104' }] },
  ]);
});

const untouched = { ...new GoodsDetailStore().state().toObject(), areSalesKnown: true };
const appointment = {
  id: 8,
  appointmentStartTime: at(-1),
  appointmentEndTime: at(1),
  snapUpStartTime: at(2),
  snapUpEndTime: at(3),
};
type Page = Partial<typeof untouched>;
/** "加入购物车 | 立即购买"; buttons without an action stand in brackets. */
const inWords = (buttons: BarButton[]) => buttons.map(({ text, action }) => (action ? text : `(${text})`)).join(' | ');
test.each<[string, string, Page, number?]>([
  ['ordinary', '加入购物车 | 立即购买', {}],
  ['coupons to take', '加入购物车 | 领券购买', { waitGetLength: 2 }],
  ['sold from 5 pieces', '加入购物车 | 5件起售', { goodsInfo: { ...sku, startSaleNum: 5 }, waitGetLength: 2 }],
  ['off the shelves', '(加入购物车) | (立即购买)', { goodsInfo: { ...sku, addedFlag: 0 } }],
  ['gone', '(加入购物车) | (立即购买)', { goodsInfo: { ...sku, goodsStatus: 2 } }],
  ['only through the cart', '加入购物车 | (立即购买)', { goods: { ...goods, goodsBuyTypes: '0' } }],
  ['virtual', '立即购买', { goods: { ...goods, goodsType: 1 } }],
  ['not at the address, other forms', '看看其他商品', { isShowTips: 1, goodsSpecs: [{ specId: 1 }] }],
  ['not at the address', '地区无货', { isShowTips: 1 }],
  ['an unknown state', '', { isShowTips: 3 }],
  ['for points alone', '立即兑换', { pointsGoodsId: 'p1' }],
  ['delivered periodically', '周期购', { goodsInfo: { ...sku, isBuyCycle: 1 } }],
  [
    'resold',
    '加入购物车 | 立即购买',
    { isDistributor: true, goodsInfo: { ...sku, startSaleNum: 5, marketingPluginLabels: [{ marketingType: 104 }] } },
  ],
  ['in a flash sale', '立即抢购', { flashsaleGoodsFlag: true }],
  [
    'a flash sale that is sold out for good',
    '(已抢完)',
    {
      goodsInfo: { ...sku, ...flash },
      flashSaleGoodsVOS: [{ goodsInfoId: '1', stock: 4, salesVolume: 4 }],
      isFlashsaleGoodsOriginalPriceFlag: false,
    },
  ],
  [
    'a flash sale that is sold out',
    '加入购物车 | 立即购买',
    { goodsInfo: { ...sku, ...flash }, flashSaleGoodsVOS: [{ goodsInfoId: '1', stock: 4, salesVolume: 4 }] },
  ],
  [
    'paid with points, though labelled with that sale',
    '加入购物车 | 立即购买',
    {
      goodsInfo: { ...sku, ...flash, buyPoint: 50 },
      flashSaleGoodsVOS: [{ goodsInfoId: '1', stock: 4, salesVolume: 4 }],
      isFlashsaleGoodsOriginalPriceFlag: false,
    },
  ],
  ['a presale by deposit', '支付定金', { bookingSaleVO: presale }],
  ['open for appointments', '立即预约', { appointmentSaleVO: appointment }],
  ['with an appointment', '(已预约)', { appointmentSaleVO: appointment, subscriptionFlag: true }],
  ['before the sale', '(后开抢)', { appointmentSaleVO: appointment }, 1.5],
  ['the sale', '立即抢购', { appointmentSaleVO: appointment }, 2.5],
  ['an appointment sale without times', '(预约抢购)', { appointmentSaleVO: { id: 8 } }],
  ['after the sale', '(抢购已结束)', { appointmentSaleVO: appointment }, 4],
])('the bar for goods: %s', (_, expected, page, hours = 0) => {
  expect(inWords(barButtons({ ...untouched, goods, goodsInfo: sku, ...page }, at(hours)))).toBe(expected);
});

test.each([
  [2, true, 499],
  [1, true, undefined],
  [1, false, 499],
])(
  'with %d pieces of a flash sale left, of which two have to be taken, the page goes by its price',
  (left, isFlashsaleGoodsOriginalPriceFlag, price) => {
    const flashSaleGoodsVOS = [{ goodsInfoId: '1', stock: 50, salesVolume: 50 - left, minNum: 2 }];
    const page = { ...untouched, flashSaleGoodsVOS, isFlashsaleGoodsOriginalPriceFlag };
    expect(asSold({ ...sku, ...flash }, page).marketingPluginLabels).toMatchObject([{ pluginPrice: price }]);
  },
);
