type Operand = number | string | null | undefined;

const text = (value: Operand) => plain(Number(value ?? 0));
const decimals = (value: Operand) => text(value).split('.')[1]?.length ?? 0;

/** A number's digits without an exponent: 1e-7 reads "0.0000001". */
function plain(value: number): string {
  const written = String(value);
  const [digits = '', exponent] = written.split('e');
  if (!exponent) return written;
  return value.toFixed(Math.max(0, (digits.split('.')[1]?.length ?? 0) - Number(exponent)));
}

/** The value times 10^places, computed from its digits to avoid binary rounding. */
function scaled(value: Operand, places: number): number {
  const [whole = '', fraction = ''] = text(value).split('.');
  return Number(whole + fraction.padEnd(places, '0'));
}

/** Exact decimal arithmetic for prices and points. An absent operand counts as 0. */
export function add(a: Operand, b: Operand): number {
  const places = Math.max(decimals(a), decimals(b));
  return Number(((scaled(a, places) + scaled(b, places)) / 10 ** places).toFixed(places));
}
export function sub(a: Operand, b: Operand): number {
  return add(a, -Number(b ?? 0));
}
export function mul(a: Operand, b: Operand): number {
  const places = Math.max(decimals(a), decimals(b));
  return (scaled(a, places) * scaled(b, places)) / 10 ** (2 * places);
}
export function div(a: Operand, b: Operand): number {
  const places = Math.max(decimals(a), decimals(b));
  return scaled(a, places) / scaled(b, places);
}
