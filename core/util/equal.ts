const kind = (value: unknown) => Object.prototype.toString.call(value ?? null);

/** Whether two values have equal content. Absent equals null, and any two functions are equal. */
export function deepEqual(a: unknown, b: unknown): boolean {
  if (a === b) return true;
  if (kind(a) !== kind(b)) return false;
  if (typeof a === 'function') return true;
  if (Array.isArray(a) && Array.isArray(b))
    return a.length === b.length && a.every((item, at) => deepEqual(item, b[at]));
  if (kind(a) !== '[object Object]') return String(a ?? null) === String(b ?? null);
  const [left, right] = [a, b] as [Record<string, unknown>, Record<string, unknown>];
  const [keys, others] = [Object.keys(left), Object.keys(right)];
  return (
    keys.length === others.length && [...new Set([...keys, ...others])].every((key) => deepEqual(left[key], right[key]))
  );
}

/** The later value, with its unchanged parts taken from the earlier one: comparing by identity finds the changes. */
export function keepSame<T>(earlier: unknown, later: T): T {
  if (Object.is(earlier, later) || kind(earlier) !== kind(later)) return later;
  // An instance of a class would lose its class.
  if (!Array.isArray(later) && Object.getPrototypeOf(later ?? 0) !== Object.prototype) return later;
  const [before, after] = [earlier, later] as [Record<string, unknown>, Record<string, unknown>];
  const keys = Object.keys(after);
  const parts = keys.map((key) => [key, keepSame(before[key], after[key])] as const);
  const isSame = keys.length === Object.keys(before).length && parts.every(([key, part]) => part === before[key]);
  if (isSame) return earlier as T;
  return (Array.isArray(later) ? parts.map(([, part]) => part) : Object.fromEntries(parts)) as T;
}
