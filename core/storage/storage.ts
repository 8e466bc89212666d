import { plainStore } from '~/platform/plainStore';
import { secureStore } from '~/platform/secureStore';
import { ownJson } from '../util/text';
import { cache, outlivesCustomer } from './keys';

/** Records that hold a bearer token: they lie in the device's secure store, where it has one. */
const SECURE = new Set<string>([cache.LOGIN_DATA, cache.PENDING_AND_REFUSED, cache.ALIYUN_TOKEN]);

/**
 * Runs at the first start of this version. An iPhone's keychain outlives the app: a login from an earlier installation
 * is deleted. Earlier versions also left much of the customer's data on the device when he logged out.
 */
async function dropLeftovers(): Promise<void> {
  if (await plainStore.get(cache.INSTALLED)) return;
  if (secureStore) for (const key of SECURE) await secureStore.remove(key);
  if (!(await plainStore.get(cache.LOGIN_DATA))) await eraseBut(outlivesCustomer);
  await plainStore.set(cache.INSTALLED, 'yes');
}

let queue: Promise<unknown> = dropLeftovers().catch(() => undefined);

/** Runs reads and writes in the order of their calls, also when they are not awaited. */
function inTurn<T>(work: () => Promise<T>): Promise<T> {
  const result = queue.then(work);
  queue = result.catch(() => undefined);
  return result;
}

/**
 * Values that the device's store has refused, being full or inaccessible, for as long as the app runs. Null: the key
 * could not be removed.
 */
const inMemory = new Map<string, string | null>();

async function read(key: string): Promise<string | null> {
  if (!secureStore || !SECURE.has(key)) return plainStore.get(key);
  // Earlier versions keep the record in the plain store. If there is one, it is the newer one, also after a roll-back.
  const left = await plainStore.get(key).catch(() => null);
  if (left === null) return secureStore.get(key);
  // If the secure store refuses the record, it stays in the plain one.
  await write(key, left).catch(() => undefined);
  return left;
}

async function write(key: string, value: string): Promise<void> {
  if (!secureStore || !SECURE.has(key)) return plainStore.set(key, value);
  await secureStore.set(key, value);
  await plainStore.remove(key);
}

async function erase(key: string): Promise<void> {
  if (secureStore && SECURE.has(key)) await secureStore.remove(key);
  await plainStore.remove(key);
}

async function get(key: string): Promise<string | null> {
  const value = inMemory.get(key);
  return value === undefined ? read(key).catch(() => null) : value;
}

async function set(key: string, value: string): Promise<void> {
  try {
    await write(key, value);
    inMemory.delete(key);
  } catch {
    // The old value must not come back at the next start.
    await erase(key).catch(() => undefined);
    inMemory.set(key, value);
  }
}

async function remove(key: string): Promise<void> {
  try {
    await erase(key);
    inMemory.delete(key);
  } catch {
    inMemory.set(key, null);
  }
}

/** Removes all keys but those that stay. The secure store can't list its keys, but holds only those in `SECURE`. */
async function eraseBut(stays: (key: string) => boolean): Promise<void> {
  const keys = new Set([...(await plainStore.keys().catch(() => [])), ...inMemory.keys(), ...SECURE]);
  await Promise.all([...keys].map((key) => !stays(key) && remove(key)));
}

/** The app's data on the device: texts by key. It never rejects: values that can't be stored are kept in memory. */
export const storage = {
  get: (key: string) => inTurn(() => get(key)),
  set: (key: string, value: string) => inTurn(() => set(key, value)),
  remove: (...keys: string[]) => inTurn(() => Promise.all(keys.map(remove)).then(() => undefined)),
  /** All keys but those of the secure store. */
  keys: () => inTurn(() => plainStore.keys().catch(() => [])),
  /** Removes everything but the keys that stay. */
  keepOnly: (stays: (key: string) => boolean) => inTurn(() => eraseBut(stays)),
  /** The record stored under the key; absent when there is none, or none that can be read. */
  getJson: async <T>(key: string) => ownJson<T>(await storage.get(key)),
  setJson: (key: string, value: unknown) => storage.set(key, JSON.stringify(value)),
};
