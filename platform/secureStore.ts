import * as SecureStore from 'expo-secure-store';
import type { KeyValueStore } from './keyValueStore';

/** The store takes at most 2,048 bytes a value; a character needs at most 4 of them. */
const PIECES = /.{1,500}/gsu;

/** Keys may hold letters, digits, ".", "-" and "_" only. */
const safe = (key: string) => key.replace(/[^\w.-]/g, (character) => `_${character.charCodeAt(0)}_`);
const piece = (key: string, generation: string, at: number) => `${safe(key)}.${generation}.${at}`;

/** After a phone's encryption keys have changed, older values can't be read any more: they count as missing. */
const readOne = (key: string) => SecureStore.getItemAsync(key).catch(() => null);

/** The entry under the key itself says which generation of pieces holds the value, and how many there are. */
async function entry(key: string): Promise<{ generation: string; count: number }> {
  const [generation = 'b', count = '0'] = (await readOne(safe(key)))?.split(':') ?? [];
  return { generation, count: Number(count) };
}

async function drop(key: string, { generation, count }: { generation: string; count: number }) {
  for (let at = 0; at < count; at++) await SecureStore.deleteItemAsync(piece(key, generation, at));
}

/**
 * The device's keychain or keystore, for values that hold a token. A long value is stored in several pieces. Each new
 * value uses the other one of two generations, so that an interrupted write leaves the old value whole.
 */
export const secureStore: KeyValueStore | undefined = {
  async get(key) {
    const { generation, count } = await entry(key);
    if (!count) return null;
    const pieces = await Promise.all(Array.from({ length: count }, (_, at) => readOne(piece(key, generation, at))));
    return pieces.includes(null) ? null : pieces.join('');
  },
  async set(key, value) {
    const old = await entry(key);
    const generation = old.generation === 'a' ? 'b' : 'a';
    // The pattern never cuts an emoji in two.
    const pieces = value.match(PIECES) ?? [''];
    for (const [at, part] of pieces.entries()) await SecureStore.setItemAsync(piece(key, generation, at), part);
    await SecureStore.setItemAsync(safe(key), `${generation}:${pieces.length}`);
    await drop(key, old);
  },
  async remove(key) {
    const old = await entry(key);
    await SecureStore.deleteItemAsync(safe(key));
    await drop(key, old);
  },
};
