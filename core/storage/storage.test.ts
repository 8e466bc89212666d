import AsyncStorage from '@react-native-async-storage/async-storage';
import { cache } from './keys';
import { storage } from './storage';

const { held } = jest.requireMock<{ held: Map<string, string> }>('expo-secure-store');
const login = (name: string) => JSON.stringify({ token: name, customerName: '林小满'.repeat(700) });
afterEach(() => jest.restoreAllMocks());

test('a long record with a token fits the secure store, and only that', async () => {
  await storage.set(cache.LOGIN_DATA, login('long'));
  expect(await storage.get(cache.LOGIN_DATA)).toBe(login('long'));
  for (const [key, value] of held) {
    expect(key).toMatch(/^[\w.-]+$/);
    expect(Buffer.byteLength(value)).toBeLessThanOrEqual(2_048);
  }
  expect(await AsyncStorage.getAllKeys()).toEqual([]);
  await storage.remove(cache.LOGIN_DATA);
  expect(held.size).toBe(0);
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
    isDone = await storage.set(cache.LOGIN_DATA, login('new')).then(
      () => true,
      () => false,
    );
    write.mockRestore();
    expect(await storage.get(cache.LOGIN_DATA)).toBe(login(isDone ? 'new' : 'old'));
  }
});

test('a login that an earlier version left in the plain store is found and moved', async () => {
  await AsyncStorage.setItem(cache.LOGIN_DATA, login('earlier'));
  expect(await storage.get(cache.LOGIN_DATA)).toBe(login('earlier'));
  expect(await AsyncStorage.getItem(cache.LOGIN_DATA)).toBeNull();
  expect(await storage.get(cache.LOGIN_DATA)).toBe(login('earlier'));
});

test('what is asked for first is done first, also when nobody waits', async () => {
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
