import { waitFor } from '@testing-library/react-native';
import { session } from '~/core/session';
import { asked, logIn, pass, world } from '~/test/world';
import { answerPage } from './pageMessages';

const list = { routeName: 'GoodsListWithoutBottom', showGoBack: true };
const follow = (app: object) => answerPage(JSON.stringify({ type: 'goLink', content: { app } }));

/** The page builder leaves fields empty. An empty field must not override another one of the link. */
test.each([
  ['no parameters', { routeName: 'GoodsList', params: null }, {}],
  ['an empty category', { routeName: 'GoodsList', cateUuid: 'u1', params: { cateUuid: null } }, { cateUuid: 'u1' }],
  ['the older category', { routeName: 'GoodsList', params: { search: { cateUuid2: 'u2' } } }, { cateUuid: 'u2' }],
  ['the results of a search', { routeName: 'GoodsList', params: { searchIdList: ['s1'] } }, { searchIdList: ['s1'] }],
  ['a store without a path', { routeName: 'StoreMain', params: { storeId: 7 } }, { storeId: 7 }],
])('a link with %s opens its target', (_name, app, expected) => {
  follow(app);
  expect(world.opened).toEqual([{ ...list, ...expected }]);
});

test('a tab opened from a page has no back button', () => {
  session.routerList = ['allProduct'];
  follow({ routeName: 'GoodsList', params: { showGoBack: true } });
  expect(world.opened).toEqual([{ routeName: 'GoodsList', showGoBack: false }]);
});

test.each([null, '', -1, 'all'])('a message with the count %j doesn’t change the cart', async (num) => {
  answerPage(JSON.stringify({ type: 'cartNum', content: { goodsId: '9002001', num } }));
  await pass(0);
  expect([asked(), world.tips]).toEqual([[], []]);
});

test('customer service opens even if its settings can’t be read', async () => {
  await logIn();
  world.sandbox.fail('/customerService/weChat/detail/0', { code: 'K1', message: '系统维护中' });
  follow({ routeName: 'OnlineService' });
  await waitFor(() => expect(world.opened).toEqual([{ routeName: 'ChoseService' }]));
  expect(world.tips).toEqual(['系统维护中']);
});
