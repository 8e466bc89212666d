import { plainStore } from '~/platform/plainStore';
import { secureStore } from '~/platform/secureStore';
import { ownJson } from '../util/text';
import { cache, outlivesCustomer } from './keys';

/** Records that hold a bearer token: they lie in the device's secure store, where it has one. */
const SECURE = new Set<string>([cache.LOGIN_DATA, cache.PENDING_AND_REFUSED, cache.ALIYUN_TOKEN]);

/**
 * The first start of this version. An iPhone's keychain outlives the app: what an earlier installation left there is nobody's
 * login any more. And an earlier version's logout has left much of the customer's on the device.
 */
async function dropLeftovers(): Promise<void> {
  if (await plainStore.get(cache.INSTALLED)) return;
  if (secureStore) for (const key of SECURE) await secureStore.remove(key);
  if (!(await plainStore.get(cache.LOGIN_DATA))) await eraseBut(outlivesCustomer);
  await plainStore.set(cache.INSTALLED, 'yes');
}

let queue: Promise<unknown> = dropLeftovers().catch(() => undefined);

/** Reads and writes apply in the order in which they were asked for, also when nobody waits for them. */
function inTurn<T>(work: () => Promise<T>): Promise<T> {
  const result = queue.then(work);
  queue = result.catch(() => undefined);
  return result;
}

/** What the device did not take, as long as the app runs: its store is full, or shut. What it did not let go of is null. */
const inMemory = new Map<string, string | null>();

async function read(key: string): Promise<string | null> {
  if (!secureStore || !SECURE.has(key)) return plainStore.get(key);
  // An earlier version keeps it in the plain store. What it has left there is the newer, also after a roll-back.
  const left = await plainStore.get(key).catch(() => null);
  if (left === null) return secureStore.get(key);
  // Where the secure store refuses it, it stays.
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
  const held = inMemory.get(key);
  return held === undefined ? read(key).catch(() => null) : held;
}

async function set(key: string, value: string): Promise<void> {
  try {
    await write(key, value);
    inMemory.delete(key);
  } catch {
    // What was there before must not come back when the app starts anew.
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

/** The secure store can't say what it holds, but few keys are ever in it. */
async function eraseBut(stays: (key: string) => boolean): Promise<void> {
  const keys = new Set([...(await plainStore.keys().catch(() => [])), ...inMemory.keys(), ...SECURE]);
  await Promise.all([...keys].map((key) => !stays(key) && remove(key)));
}

/** What the app keeps on the device: texts by key. It never rejects: what the device can't keep lies in memory. */
export const storage = {
  get: (key: string) => inTurn(() => get(key)),
  set: (key: string, value: string) => inTurn(() => set(key, value)),
  remove: (...keys: string[]) => inTurn(() => Promise.all(keys.map(remove)).then(() => undefined)),
  /** Removes everything but the keys that stay. */
  keepOnly: (stays: (key: string) => boolean) => inTurn(() => eraseBut(stays)),
  /** The record stored under the key; absent when there is none, or none that can be read. */
  getJson: async <T>(key: string) => ownJson<T>(await storage.get(key)),
  setJson: (key: string, value: unknown) => storage.set(key, JSON.stringify(value)),
};
