import { session } from '~/core/session';
import {
  getMarketing,
  getMarketingFull,
  getMarketings,
  type MarketingPluginLabelVO,
  type MarketingType,
  MarketingTypeEnum,
} from './marketing';
import {
  getActualPurchasePrice,
  getBestPriceForAdd,
  getLinePrice,
  getSharePrice,
  showActivityPrice,
  showEnterprisePrice,
  showFansPrice,
  showFansPriceToString,
  showLinePrice,
  showMarketingPrice,
  showPayMemberAndFansPriceToString,
  showPriceForDetail,
} from './prices';
import { isGroupon, showActivityMaskDesc, showCartCount, showShare } from './switches';

const types = {
  flash: MarketingTypeEnum.FlashSale,
  group: MarketingTypeEnum.Groupon,
  presale: MarketingTypeEnum.Presale,
  appointment: MarketingTypeEnum.Reserve,
  distribution: MarketingTypeEnum.Distribution,
  level: MarketingTypeEnum.MemberLevelPrice,
  member: MarketingTypeEnum.MemberPrice,
  enterprise: MarketingTypeEnum.EnterprisePrice,
  paid: MarketingTypeEnum.PayMemberLevelPrice,
  reduction: MarketingTypeEnum.FullReduction,
} satisfies Record<string, MarketingType>;

/** "flash 50, enterprise 80" or, without a price, "flash". */
const labels = (text: string): MarketingPluginLabelVO[] =>
  text.split(', ').map((label) => {
    const [name = '', price] = label.split(' ');
    return { marketingType: types[name as keyof typeof types], ...(price && { pluginPrice: Number(price) }) };
  });
const map = (text: string) => getMarketings(labels(text));

beforeEach(() => {
  session.token = 'a customer';
});

// A SKU of 100 yuan. With the note "steps" its price falls with the quantity (`priceType` 1), down to 40.
test.each`
  has                                 | list   | detail | beside                         | added  | note
  ${'flash 50, enterprise 80'}        | ${50}  | ${50}  | ${''}                          | ${80}  | ${''}
  ${'flash 50, member 70'}            | ${50}  | ${50}  | ${''}                          | ${70}  | ${''}
  ${'group 60, member 70'}            | ${60}  | ${70}  | ${''}                          | ${70}  | ${''}
  ${'group 60, enterprise 80'}        | ${60}  | ${100} | ${''}                          | ${80}  | ${''}
  ${'presale 65, level 75'}           | ${75}  | ${75}  | ${''}                          | ${75}  | ${''}
  ${'presale 65, enterprise 80'}      | ${65}  | ${65}  | ${''}                          | ${80}  | ${''}
  ${'appointment 55, enterprise 80'}  | ${55}  | ${55}  | ${''}                          | ${80}  | ${''}
  ${'distribution 90, member 70'}     | ${100} | ${70}  | ${''}                          | ${70}  | ${''}
  ${'distribution 90, level 75'}      | ${75}  | ${75}  | ${''}                          | ${75}  | ${''}
  ${'distribution 90, enterprise 80'} | ${100} | ${100} | ${''}                          | ${80}  | ${''}
  ${'flash 50, paid 60'}              | ${50}  | ${50}  | ${''}                          | ${60}  | ${'paid member'}
  ${'paid 60'}                        | ${100} | ${100} | ${'paid ¥60.00'}               | ${100} | ${''}
  ${'paid 60'}                        | ${100} | ${60}  | ${'paid ¥60.00'}               | ${60}  | ${'paid member'}
  ${'enterprise 80, member 70'}       | ${100} | ${70}  | ${'enterprise 80 fans ¥70.00'} | ${80}  | ${''}
  ${'flash, level 75'}                | ${75}  | ${75}  | ${''}                          | ${75}  | ${'steps'}
  ${'flash'}                          | ${100} | ${100} | ${''}                          | ${100} | ${'steps'}
  ${'flash 0'}                        | ${0}   | ${0}   | ${''}                          | ${100} | ${''}
  ${'member 70'}                      | ${40}  | ${70}  | ${'fans ¥70.00'}               | ${70}  | ${'steps'}
  ${'group 60'}                       | ${60}  | ${40}  | ${''}                          | ${100} | ${'steps'}
  ${'presale 65, flash 50'}           | ${50}  | ${50}  | ${''}                          | ${100} | ${''}
  ${'level 85, member 80'}            | ${85}  | ${80}  | ${'fans ¥85.00'}               | ${80}  | ${''}
`('$has ($note): $list in lists, $detail on the detail, "$beside" beside it, added at $added', (row) => {
  Object.assign(session, { isPaymember: row.note === 'paid member' });
  const priceType = row.note === 'steps' ? 1 : 0;
  const found = map(row.has);
  const enterprise = showEnterprisePrice(found);
  const fans = showFansPriceToString(found);
  const paid = showPayMemberAndFansPriceToString(found);
  const beside = [enterprise && `enterprise ${enterprise}`, fans && `fans ${fans}`, paid && `paid ${paid}`];
  expect({
    list: showActivityPrice(found, priceType, 40, 100),
    detail: showPriceForDetail(found, priceType, 40, 100, 0).price,
    beside: beside.filter(Boolean).join(' '),
    added: getBestPriceForAdd(labels(row.has), 100),
  }).toEqual({ list: row.list, detail: row.detail, beside: row.beside, added: row.added });
});

test('a visitor gets no paid-member price, whatever the flag says', () => {
  Object.assign(session, { token: '', isPaymember: true });
  expect(showPriceForDetail(map('paid 60'), 0, undefined, 100, 0).price).toBe(100);
  expect(getBestPriceForAdd(labels('paid 60'), 100)).toBe(100);
});

test.each([
  [100, 100, 0, 0],
  [90, 100, 0, 100],
  [90, 100, 120, 120],
  [130, 100, 120, 0],
])('beside %d with the base price %d and the line price %d, %d is struck through', (price, base, line, struck) => {
  expect(getLinePrice(price, base, line)).toBe(struck);
});

test('the last label of a type counts in a map, the first in a list', () => {
  const two = labels('flash 50, flash 40');
  expect([getMarketings(two)[5]?.pluginPrice, getMarketing(two, 5)?.pluginPrice]).toEqual([40, 50]);
  expect(getMarketings([{ marketingType: 8 }, { marketingType: 999 }])).toEqual({});
});

test('promotions over the whole order are listed in their own order', () => {
  const found = getMarketingFull([7, 0, 101, 8].map((marketingType) => ({ marketingType })));
  expect(found.map((label) => label.marketingType)).toEqual([0, 8, 7]);
});

test.each([
  ['member 0', 0, '¥0.00'],
  ['member 70.5', 200, '200积分+¥70.50'],
  ['reduction', 0, undefined],
])('the fans price of %s with %d points reads %s', (has, points, text) => {
  expect(showFansPriceToString(map(has), points)).toBe(text);
});

test('the line price stands while an activity replaces the price', () => {
  const shown = ['flash 50', 'presale 0', 'presale 65', 'flash 50, distribution 90', 'member 70'];
  expect(shown.map((has) => showLinePrice(map(has), 120))).toEqual([120, undefined, 120, undefined, undefined]);
});

test('the activity price is the first running one, even without a price', () => {
  const shown = ['flash, group 60', 'presale 65, distribution 90', 'presale 0, distribution 90', 'member 70'];
  expect(shown.map((has) => showMarketingPrice(map(has)))).toEqual([undefined, 65, 90, undefined]);
  expect(showMarketingPrice()).toBeUndefined();
});

test('a shared card shows the price of the activity', () => {
  expect(getSharePrice(labels('appointment 55, flash 50'), 100)).toEqual({ price: 50 });
  expect(getSharePrice(labels('flash 0, appointment 55'), 100)).toEqual({ price: 100 });
  expect(getSharePrice(labels('flash 50'), 100, false, true)).toEqual({ price: 100 });
});

describe('the price that a customer really pays', () => {
  const pays = (has: string, price: number, options = {}) => getActualPurchasePrice(labels(has))(price)(options);

  test('is the lowest that is open to them, with the fields of its label', () => {
    expect(pays('member 45, enterprise 30', 50)).toEqual({
      actualPurchasePrice: 45,
      marketingType: 108,
      pluginPrice: 45,
    });
    expect(pays('member 45, enterprise 30', 50, { isEnterpriseCustomer: true }).actualPurchasePrice).toBe(30);
    expect(pays('member 60', 50)).toEqual({ actualPurchasePrice: 50 });
    expect(pays('member 45', 50, { activityPrice: 20 })).toMatchObject({ actualPurchasePrice: 20, marketingType: 108 });
    expect(pays('member 45', 50, { vopPrice: 48 })).toEqual({ actualPurchasePrice: 48 });
  });
  test('is not 0 when a label has no price', () => {
    expect(pays('member', 50)).toEqual({ actualPurchasePrice: 50 });
  });
  test('is the plain price for a visitor', () => {
    session.token = '';
    expect(pays('member 45', 50)).toEqual({ actualPurchasePrice: 50 });
  });
});

test.each([
  // Cart count for a distributor, share to earn, opens as a group purchase.
  ['distribution 90', false, true, false],
  ['distribution 90, flash 50', true, false, false],
  ['group 60', true, false, true],
  ['group 60, distribution 90', false, true, false],
])('%s: cart count %s, share %s, group purchase %s', (has, count, share, groupon) => {
  const found = map(has);
  expect([showCartCount(found, false, true), showShare(found), isGroupon(found, 0)]).toEqual([count, share, groupon]);
});

test('the mask over a picture names the running activity', () => {
  const running = getMarketings([{ marketingType: 5 }, { marketingType: 101, marketingDesc: '3人团' }]);
  expect(showActivityMaskDesc(running, false, false)).toBe('3人团');
  expect(showActivityMaskDesc(running, true)).toBeUndefined();
  expect(showActivityMaskDesc(map('flash'))).toBe('');
  expect(showActivityMaskDesc(map('member 70'))).toBeUndefined();
});

test('the fans price is the member-level price, or else the member price', () => {
  expect(showFansPrice(map('member 80, level 85'))).toBe(85);
});
