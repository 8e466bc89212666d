/** How the names of kinds, states and switches end: `marketingType`, `auditStatus`, `addedFlag`, `deliverWay`. */
const ENDING = /(type|status|state|flag|way|mode|style)$/i;

/** Yes or no: `isOpen`. */
const QUESTION = /^is[A-Z]/;

/** Those whose names don't show it. */
const OTHERS = new Set([
  'deliveryCycle',
  'drawCashChannel',
  'enable',
  'enabled',
  'gender',
  'postage',
  'storeTobe',
  'supportInvoice',
  'terminal',
  'vendibility',
]);

const isOneOfFew = (name: string) => ENDING.test(name) || QUESTION.test(name) || OTHERS.has(name);

/** "007" and "1.0" are texts. */
const SHORT_NUMBER = /^(0|-?[1-9]\d{0,2})$/;

/**
 * A copy of what has come under a name, as the code counts on it: what is empty is absent, and kinds, states and switches
 * are numbers, also where one of the server's services sends them as text.
 */
export function asExpected(value: unknown, name = ''): unknown {
  if (typeof value === 'string') return SHORT_NUMBER.test(value) && isOneOfFew(name) ? Number(value) : value;
  if (Array.isArray(value)) {
    // `thirdPlatformTypes`
    const one = name.replace(/s$/, '');
    return value.filter((item) => item != null).map((item) => asExpected(item, one));
  }
  if (typeof value !== 'object' || value === null) return value ?? undefined;
  const copy: Record<string, unknown> = {};
  for (const [key, item] of Object.entries(value)) if (item != null) copy[key] = asExpected(item, key);
  return copy;
}
