import { session } from '~/core/session';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { emitted, logIn, world } from '~/test/world';
import { checkNavigate, isLogin, isLoginOrNotOpen, logout, storedLogin, testToken } from './loggedIn';

/** How often the cart's count was refreshed. */
const counts = () => emitted('purchaseNum:refresh').length;
beforeEach(logIn);

test('a logout sends the token that it ends, and leaves no login on the device', async () => {
  const { token } = session;
  Object.assign(session, { accountToken: 'half registered', isDistributor: '1', openFlag: 1 });
  await storage.set(cache.PURCHASE_ADDRESS, '{}');
  logout();
  expect(isLoginOrNotOpen()).toBe(false);
  expect(session).toMatchObject({ accountToken: '', isDistributor: '', openFlag: 0 });
  expect([await storedLogin(), await storage.get(cache.PURCHASE_ADDRESS)]).toEqual([undefined, null]);
  expect(world.sandbox.calls).toMatchObject([{ url: '/logout', headers: { Authorization: `Bearer ${token}` } }]);
  expect([counts(), world.tips]).toEqual([1, []]);
});

test('a login that is only on the device is restored, unless it has expired', async () => {
  const { token } = session;
  session.token = '';
  expect([await isLogin(), session.token]).toEqual([true, token]);
  session.token = '';
  await storage.set(cache.LOGIN_DATA, '');
  expect(await isLogin()).toBe(false);
});

test('a visitor logs in first', () => {
  const go = jest.fn();
  checkNavigate(go);
  session.token = '';
  checkNavigate(go);
  expect([go.mock.calls.length, emitted('loginModal:toggleVisible')]).toEqual([1, [{ callBack: go }]]);
});

test('a fresh token that arrives after a logout is dropped', async () => {
  const { answer } = world.sandbox;
  world.sandbox.fail('/login', { code: 'K000000', context: 'fresh' });
  world.sandbox.answer = (call) => {
    if (call.url === '/login') session.token = '';
    return answer(call);
  };
  await testToken();
  expect(session.token).toBe('');
});

test.each([
  ['a fresh token is taken', { code: 'K000000', context: 'fresh' }, 'fresh', [], 0],
  ['a refused login ends', { code: 'K1', message: '已停用' }, '', ['已停用'], 1],
  ['no connection says nothing about the login', 'no connection', 'kept', [], 0],
] as const)('asking for a new token: %s', async (_name, fault, expected, tips, counted) => {
  session.token = 'kept';
  world.sandbox.fail('/login', fault);
  await testToken();
  expect([session.token, world.tips, counts()]).toEqual([expected, tips, counted]);
});
