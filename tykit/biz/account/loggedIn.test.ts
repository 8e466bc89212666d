import { msg } from '../../../core/msg';
import { session } from '../../../core/session';
import { cache } from '../../../core/storage/keys';
import { storage } from '../../../core/storage/storage';
import { logIn, world } from '../../../test/world';
import { checkNavigate, isLogin, isLoginOrNotOpen, logout, storedLogin, testToken } from './loggedIn';

const told: unknown[] = [];
const offs = [
  msg.on('app:tip', ({ text }) => told.push(text)),
  msg.on('loginModal:toggleVisible', (request) => told.push(request?.callBack)),
  msg.on('purchaseNum:refresh', () => told.push('count the cart')),
];
afterAll(() => offs.forEach((off) => off()));
beforeEach(async () => {
  told.splice(0);
  await logIn();
});

test('a logout is told to the server with the token that it ends, and leaves none', async () => {
  const { token } = session;
  Object.assign(session, { accountToken: 'half registered', isDistributor: '1', openFlag: 1 });
  await storage.set(cache.PURCHASE_ADDRESS, '{}');
  logout();
  expect(isLoginOrNotOpen()).toBe(false);
  expect(session).toMatchObject({ accountToken: '', isDistributor: '', openFlag: 0 });
  expect([await storedLogin(), await storage.get(cache.PURCHASE_ADDRESS)]).toEqual([undefined, null]);
  expect(world.sandbox.calls).toMatchObject([{ url: '/logout', headers: { Authorization: `Bearer ${token}` } }]);
  expect(told).toEqual(['count the cart']);
});

test('a login that is only on the device is taken up; after an expiry there is none', async () => {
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
  expect([go.mock.calls.length, told]).toEqual([1, [go]]);
});

test('an answer about a login that has ended changes nothing', async () => {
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
  ['a fresh token is taken', { code: 'K000000', context: 'fresh' }, 'fresh', []],
  ['a refused login ends', { code: 'K1', message: '已停用' }, '', ['已停用', 'count the cart']],
  ['no connection says nothing about the login', 'no connection', 'kept', []],
] as const)('asking for a new token: %s', async (_name, fault, expected, tips) => {
  session.token = 'kept';
  world.sandbox.fail('/login', fault);
  await testToken();
  expect([session.token, told]).toEqual([expected, tips]);
});
