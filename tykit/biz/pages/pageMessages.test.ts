import { waitFor } from '@testing-library/react-native';
import { session } from '~/core/session';
import { asked, logIn, pass, world } from '~/test/world';
import { answerPage } from './pageMessages';

const list = { routeName: 'GoodsListWithoutBottom', showGoBack: true };
const follow = (app: object) => answerPage(JSON.stringify({ type: 'goLink', content: { app } }));

/** The page builder leaves fields empty: an empty one takes nothing away from what the link says besides. */
test.each([
  ['no parameters', { routeName: 'GoodsList', params: null }, {}],
  ['an empty category', { routeName: 'GoodsList', cateUuid: 'u1', params: { cateUuid: null } }, { cateUuid: 'u1' }],
  ['the older category', { routeName: 'GoodsList', params: { search: { cateUuid2: 'u2' } } }, { cateUuid: 'u2' }],
  ['goods that were found', { routeName: 'GoodsList', params: { searchIdList: ['s1'] } }, { searchIdList: ['s1'] }],
  ['a store and no path', { routeName: 'StoreMain', params: { storeId: 7 } }, { storeId: 7 }],
])('a link with %s opens what it names', (_name, app, expected) => {
  follow(app);
  expect(world.opened).toEqual([{ ...list, ...expected }]);
});

test('a tab gets no way back from a page', () => {
  session.routerList = ['allProduct'];
  follow({ routeName: 'GoodsList', params: { showGoBack: true } });
  expect(world.opened).toEqual([{ routeName: 'GoodsList', showGoBack: false }]);
});

test.each([null, '', -1, 'all'])('a page that names %j as a count leaves the cart alone', async (num) => {
  answerPage(JSON.stringify({ type: 'cartNum', content: { goodsId: '9002001', num } }));
  await pass(0);
  expect([asked(), world.tips]).toEqual([[], []]);
});

test('customer service is reached also when its settings can’t be read', async () => {
  await logIn();
  world.sandbox.fail('/customerService/weChat/detail/0', { code: 'K1', message: '系统维护中' });
  follow({ routeName: 'OnlineService' });
  await waitFor(() => expect(world.opened).toEqual([{ routeName: 'ChoseService' }]));
  expect(world.tips).toEqual(['系统维护中']);
});
