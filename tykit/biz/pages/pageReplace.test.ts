import { session } from '~/core/session';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { logIn, pass, world } from '~/test/world';
import { pageReplace, type RoutingRecord } from './pageReplace';

const goodInfo = { skuId: 's1', storeId: 7, tid: 'o1' };

test.each<[RoutingRecord | null, string?, object?]>([
  [{ type: 0, skuId: 's1' }, 'GoodsDetail', { skuId: 's1' }],
  [{ type: 3, cateId: 2, cateName: '茶' }, 'GoodsListWithoutBottom', { showGoBack: true, cateId: 2, cateName: '茶' }],
  [{ type: 5, node: '2', mid: 'm1' }, 'GoodsListPromotion', { mid: 'm1' }],
  [{ type: 5, node: 4, skuId: 's1' }],
  [{ type: 8, node: 1 }, 'MyCoupon'],
  [{ type: 8, node: 2 }, 'PointsList'],
  [{ type: 8, node: 9 }, 'BalanceCashRecord'],
  [{ type: 8 }],
  [{ type: 9, node: 5, id: 'o1' }, 'OrderDetail', { oId: 'o1' }],
  [{ type: 9, node: 7, ...goodInfo }, 'EvaluateSubmit', { queryType: 0, goodInfo }],
  [{ type: 9, node: 8, ...goodInfo }, 'EvaluateSubmit', { queryType: 1, goodInfo }],
  [{ type: 9, node: 12, id: 'g1' }, 'GroupBuyDetail', { grouponNo: 'g1' }],
  [{ type: 9, node: 13 }],
  [{ type: 10, node: 5, id: 'r1' }, 'ReturnDetail', { rid: 'r1' }],
  [{ type: 11, node: 3 }, 'MyCustomer'],
  [{ type: 99 }],
  [null],
])('%j', (record, ...[routeName, params]) => {
  pageReplace(record);
  expect(world.opened).toEqual(routeName ? [{ routeName, ...params }] : []);
});

test('the goods list opens as a tab if the server’s bar has it', () => {
  session.routerList = ['main', 'allProduct'];
  pageReplace({ type: 12, router: 'GoodsList' });
  expect(world.opened).toEqual([{ routeName: 'GoodsList', showGoBack: false }]);
});

test('a page of the page builder belongs to no store', async () => {
  await storage.set(cache.STORE_ID, '7');
  pageReplace({ type: 6, pageType: 'poster', pageCode: 'p1' });
  expect(await storage.get(cache.STORE_ID)).toBeNull();
  expect(world.opened).toEqual([{ routeName: 'PageLink', pageType: 'poster', pageCode: 'p1' }]);
});

test.each([
  ['an account', { code: 'K000000', context: { enabled: 1 } }, 'CreditCenter'],
  ['an application', { code: 'K000000', context: { enabled: 0, changeRecordId: 'c1' } }, 'CreditCenter'],
  ['neither', { code: 'K000000', context: { enabled: 0 } }, 'CreditApply'],
  ['a failing code', { code: 'K1' }, undefined],
  ['no connection', 'no connection', undefined],
] as const)('credit: %s', async (_name, fault, routeName) => {
  await logIn();
  world.sandbox.fail('/credit/query/getCreditAccount', fault);
  pageReplace({ type: 8, node: 12 });
  await pass(10);
  expect(world.opened).toEqual(routeName ? [{ routeName }] : []);
});
