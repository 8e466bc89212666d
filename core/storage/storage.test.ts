import AsyncStorage from '@react-native-async-storage/async-storage';
import { plainStore } from '~/platform/plainStore';
import { secureStore } from '~/platform/secureStore';
import { cache, outlivesCustomer } from './keys';
import { storage } from './storage';

const { held } = jest.requireMock<{ held: Map<string, string> }>('expo-secure-store');
const login = (name: string) => JSON.stringify({ token: name, customerName: '林小满🌟。'.repeat(700) });
afterEach(() => jest.restoreAllMocks());

test('a long record with a token is stored in pieces that fit the secure store, and nowhere else', async () => {
  await storage.set(cache.LOGIN_DATA, login('long'));
  expect(await storage.get(cache.LOGIN_DATA)).toBe(login('long'));
  for (const [key, value] of held) {
    expect(key).toMatch(/^[\w.-]+$/);
    expect(Buffer.byteLength(value)).toBeLessThanOrEqual(2_048);
    // No character was cut in two.
    expect(Buffer.from(value).toString()).toBe(value);
  }
  expect(await AsyncStorage.getAllKeys()).toEqual([]);
  await storage.remove(cache.LOGIN_DATA);
  expect(held.size).toBe(0);
});

/** Makes these functions of the device's plain store fail until the test is over. */
function refuse(...ways: ('get' | 'set' | 'remove' | 'keys')[]): void {
  for (const way of ways) jest.spyOn(plainStore, way).mockRejectedValue(new Error('QuotaExceededError'));
}

test('a value that a full store refuses is kept in memory, and the old one is deleted', async () => {
  for (const key of [cache.PURCHASE_ADDRESS, cache.LOGIN_DATA]) await storage.set(key, 'old');
  refuse('set');
  jest.spyOn(held, 'set').mockImplementation(() => {
    throw new Error('no room');
  });
  for (const key of [cache.PURCHASE_ADDRESS, cache.LOGIN_DATA]) {
    await storage.set(key, 'new');
    expect(await storage.get(key)).toBe('new');
  }
  expect([await AsyncStorage.getAllKeys(), held.size]).toEqual([[], 0]);
  await storage.keepOnly((key) => key === cache.LOGIN_DATA);
  expect([await storage.get(cache.PURCHASE_ADDRESS), await storage.get(cache.LOGIN_DATA)]).toEqual([null, 'new']);

  jest.restoreAllMocks();
  await storage.set(cache.LOGIN_DATA, 'newer');
  expect([await storage.get(cache.LOGIN_DATA), held.size]).toEqual(['newer', 2]);
});

test('a store that refuses all access counts as empty, and new values are kept in memory', async () => {
  await storage.set(cache.PURCHASE_ADDRESS, 'old');
  refuse('get', 'set', 'remove', 'keys');
  expect(await storage.get(cache.PURCHASE_ADDRESS)).toBeNull();
  await storage.set(cache.PURCHASE_ADDRESS, 'new');
  expect(await storage.get(cache.PURCHASE_ADDRESS)).toBe('new');
  await storage.keepOnly(() => false);
  expect(await storage.get(cache.PURCHASE_ADDRESS)).toBeNull();
});

test('a write that is cut short leaves the old login or the new one, whole', async () => {
  for (let steps = 0, isDone = false; !isDone; steps++) {
    held.clear();
    await storage.set(cache.LOGIN_DATA, login('old'));
    let left = steps;
    const write = jest.spyOn(held, 'set').mockImplementation((key, value) => {
      if (left-- <= 0) throw new Error('the phone went off');
      return Map.prototype.set.call(held, key, value) as typeof held;
    });
    const written = secureStore?.set(cache.LOGIN_DATA, login('new'));
    isDone = await Promise.resolve(written).then(
      () => true,
      () => false,
    );
    write.mockRestore();
    expect(await storage.get(cache.LOGIN_DATA)).toBe(login(isDone ? 'new' : 'old'));
  }
});

test('a login that an earlier version left in the plain store is the newest, and moves to the secure one once that works', async () => {
  // The app was rolled back, and then updated again.
  await storage.set(cache.LOGIN_DATA, login('before'));
  await AsyncStorage.setItem(cache.LOGIN_DATA, login('newest'));
  jest.spyOn(held, 'set').mockImplementation(() => {
    throw new Error('could not encrypt');
  });
  expect(await storage.get(cache.LOGIN_DATA)).toBe(login('newest'));
  jest.restoreAllMocks();
  expect(await storage.get(cache.LOGIN_DATA)).toBe(login('newest'));
  expect(await AsyncStorage.getItem(cache.LOGIN_DATA)).toBeNull();
  expect(await storage.get(cache.LOGIN_DATA)).toBe(login('newest'));
});

test('reads and writes run in the order of their calls, also when none is awaited', async () => {
  void storage.set(cache.LOGIN_DATA, login('old'));
  void storage.remove(cache.LOGIN_DATA, cache.PURCHASE_ADDRESS);
  void storage.set(cache.LOGIN_DATA, 'new');
  void storage.set(cache.PURCHASE_ADDRESS, 'new');
  expect(await Promise.all([cache.LOGIN_DATA, cache.PURCHASE_ADDRESS].map(storage.get))).toEqual(['new', 'new']);
});

test('a login can be stored over one that the device can no longer read', async () => {
  await storage.set(cache.LOGIN_DATA, login('old'));
  const read = jest.spyOn(held, 'get').mockImplementation(() => {
    throw new Error('could not decrypt');
  });
  expect(await storage.get(cache.LOGIN_DATA)).toBeNull();
  await storage.set(cache.LOGIN_DATA, login('new'));
  read.mockRestore();
  expect(await storage.get(cache.LOGIN_DATA)).toBe(login('new'));
});

/** Starts the app anew on the same device. */
function start(): typeof storage {
  const [plain, secure] = [AsyncStorage, jest.requireMock('expo-secure-store')];
  let started = storage;
  jest.isolateModules(() => {
    jest.doMock('@react-native-async-storage/async-storage', () => plain);
    jest.doMock('expo-secure-store', () => secure);
    started = require('./storage').storage;
  });
  return started;
}

test.each([
  ['is deleted if its customer has logged out', '', [null, 'there']],
  ['stays if its customer is logged in', login('earlier'), ['there', 'there']],
])('at the first start, data of an earlier version %s', async (_whose, kept, left) => {
  const keys = ['selectAddress', cache.PURCHASE_CACHE];
  const leave = () => Promise.all(keys.map((key) => AsyncStorage.setItem(key, 'there')));
  const found = (started: typeof storage) => Promise.all(keys.map(started.get));
  await AsyncStorage.setItem(cache.LOGIN_DATA, kept);
  await leave();
  expect(await found(start())).toEqual(left);
  await leave();
  expect(await found(start())).toEqual(['there', 'there']);
});

test('a login that an earlier installation left in the keychain is dropped', async () => {
  await storage.set(cache.LOGIN_DATA, login('earlier'));
  const first = start();
  expect(await first.get(cache.LOGIN_DATA)).toBeNull();
  await first.keepOnly(outlivesCustomer);
  await first.set(cache.LOGIN_DATA, login('new'));
  expect(await start().get(cache.LOGIN_DATA)).toBe(login('new'));
});
