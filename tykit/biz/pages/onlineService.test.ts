import { msg } from '../../../core/msg';
import { logIn, world } from '../../../test/world';
import { navigateToQiYuKeFuFn } from './onlineService';

const sent: unknown[] = [];
const offs = [
  msg.on('router: goToNext', (destination) => sent.push(destination)),
  msg.on('loginModal:toggleVisible', () => sent.push('log in')),
];
afterAll(() => offs.forEach((off) => off()));
beforeEach(() => void sent.splice(0));

test('a visitor is asked to log in, without a question to the server', async () => {
  expect(await navigateToQiYuKeFuFn()).toBe(true);
  expect([sent, world.sandbox.calls]).toEqual([['log in'], []]);
});

test.each([
  [{ qiYuOnlineServerRop: { status: 1 } }, [{ routeName: 'QiYuKeFu', customerId: 'c1001', storeId: 7 }]],
  [{ qiYuOnlineServerRop: { status: 0 } }, []],
  [null, []],
])('a service of %j opens %j', async (context, opened) => {
  await logIn();
  world.sandbox.fail('/customerService/qiYu/detail/7', { code: 'K000000', context });
  expect(await navigateToQiYuKeFuFn({ storeId: '7' })).toBe(opened.length > 0);
  expect(sent).toEqual(opened);
});
