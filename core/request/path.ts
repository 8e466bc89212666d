type Value = string | number | boolean | null | undefined;

/** One value inside a path: encoded, so that it can never select another path. */
export function segment(value: Value): string {
  const text = String(value);
  if (text === '.' || text === '..') throw new RangeError(`"${text}" can't be part of a path`);
  return encodeURIComponent(text);
}
