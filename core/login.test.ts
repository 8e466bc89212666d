import { emitted } from '../test/world';
import { beginLogin, endLogin, expireLogin, wakeLogin } from './login';
import { session } from './session';
import { pageSlice } from './state/slice';
import { cache } from './storage/keys';
import { storage } from './storage/storage';

/** The login that another browser tab has stored; null if there is none. */
let mockElsewhere: string | null = null;
jest.mock('../platform/otherTabs', () => ({ storedNow: () => mockElsewhere }));
beforeEach(() => {
  mockElsewhere = null;
});

const lin = { token: 'lin', customerId: 'c1' };
const wang = { token: 'wang', customerId: 'c2' };
const page = pageSlice('notesMain', 'NOTES_', { note: '' });

/** Leaves data of a customer on the device, in memory and in a page's slice. */
async function leaveTraces(): Promise<void> {
  for (const key of [cache.PURCHASE_ADDRESS, 'a-key-of-next-year', cache.PURCHASE_CACHE, 'kLastThemeColor']) {
    await storage.set(key, 'there');
  }
  Object.assign(session, { isPaymember: true, needLogin: true });
  page.set({ note: '门口有狗' });
}
async function traces() {
  const keys = [cache.PURCHASE_ADDRESS, 'a-key-of-next-year', cache.PURCHASE_CACHE, 'kLastThemeColor'];
  const stored = await Promise.all(keys.map(async (key) => (await storage.get(key)) !== null));
  return [...stored, session.needLogin, page.read().note !== '', emitted('router: clear').length === 0];
}
const ALL = [true, true, true, true, true, true, true];
const MALLS_ONLY = [false, false, true, true, true, false, false];

const expired = (next: typeof lin) => () => {
  expireLogin('lin');
  beginLogin(next);
};

const beside = (login: string) => () => {
  mockElsewhere = login;
  beginLogin(wang);
};

test.each([
  ['a customer who logs out', [lin], endLogin, MALLS_ONLY],
  ['a customer after whom another one logs in', [lin], () => beginLogin(wang), MALLS_ONLY],
  ['an expired login, for another customer', [lin], expired(wang), MALLS_ONLY],
  ['an expired login, for the same customer', [lin], expired({ ...lin, token: 'new' }), ALL],
  [
    'an expired login that an earlier version has stored with a number as id, for the same customer',
    [],
    async () => {
      await storage.setJson(cache.LOGIN_DATA, { token: 'lin', customerId: 1001 });
      await wakeLogin();
      expired({ token: 'new', customerId: '1001' })();
    },
    ALL,
  ],
  ['a visitor who logs in', [], () => beginLogin(lin), ALL],
  [
    'a visitor who logs in while another tab holds another customer’s login',
    [],
    beside(JSON.stringify(lin)),
    MALLS_ONLY,
  ],
  ['a visitor who logs in while another tab holds an expired login', [], beside(''), MALLS_ONLY],
  ['a visitor who logs in while another tab holds his own login', [], beside(JSON.stringify(wang)), ALL],
  ['a visitor who gives up a registration', [], endLogin, ALL],
])('what is left of %s', async (_who, before, event, left) => {
  before.forEach(beginLogin);
  await leaveTraces();
  await event();
  expect(await traces()).toEqual(left);
});

test.each([
  ['an expired login is deleted at the next start, with the customer’s data', '', null],
  ['a visitor finds his data again at the next start', null, 'there'],
])('%s', async (_what, login, left) => {
  await storage.set(cache.GOODS_DETAIL_ADDRESS, 'there');
  // An order's address was being changed when the app was closed.
  await storage.set(cache.IS_FROM_MODIFY_ADRESS, 'true');
  if (login !== null) await storage.set(cache.LOGIN_DATA, login);
  await wakeLogin();
  const keys = [cache.GOODS_DETAIL_ADDRESS, cache.LOGIN_DATA, cache.IS_FROM_MODIFY_ADRESS];
  expect(await Promise.all(keys.map(storage.get))).toEqual([left, null, null]);
});

test('only the present token can expire', async () => {
  await storage.setJson(cache.LOGIN_DATA, lin);
  // This request was sent before the stored login was read.
  expireLogin('');
  await wakeLogin();
  expireLogin('an earlier one');
  expect(session.token).toBe('lin');
  expect(emitted('loginModal:toggleVisible')).toHaveLength(1);
  expireLogin('lin');
  expect([session.token, await storage.get(cache.LOGIN_DATA)]).toEqual(['', '']);
});
