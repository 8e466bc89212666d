import { emitted, logIn, world } from '~/test/world';
import { navigateToQiYuKeFuFn } from './onlineService';

test('a visitor is asked to log in, without a request to the server', async () => {
  expect(await navigateToQiYuKeFuFn()).toBe(true);
  expect([emitted('loginModal:toggleVisible').length, world.opened, world.sandbox.calls]).toEqual([1, [], []]);
});

test.each([
  [{ qiYuOnlineServerRop: { status: 1 } }, [{ routeName: 'QiYuKeFu', storeId: 7 }]],
  [{ qiYuOnlineServerRop: { status: 0 } }, []],
  [null, []],
])('a service of %j opens %j', async (context, opened) => {
  await logIn();
  world.sandbox.fail('/customerService/qiYu/detail/7', { code: 'K000000', context });
  expect(await navigateToQiYuKeFuFn({ storeId: '7' })).toBe(opened.length > 0);
  expect(world.opened).toEqual(opened);
});
