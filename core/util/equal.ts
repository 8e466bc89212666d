const kind = (value: unknown) => Object.prototype.toString.call(value ?? null);

/** Whether two values hold the same. Absent equals null, any two functions are equal. */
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
