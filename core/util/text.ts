import { asExpected } from '../request/expected';

export const isPhoneNumber = (text?: string | null): boolean => /^1\d{10}$/.test(text ?? '');

/** 13812345678 reads 138****5678. */
export function safeMobile<T extends string | null | undefined>(text: T): T | string {
  return text && text.length > 7 ? `${text.slice(0, 3)}****${text.slice(7)}` : text;
}

/** A customer's name, masked when it is a mobile number. */
export function safeNameAndMobile<T extends string | null | undefined>(text: T): T | string {
  return isPhoneNumber(text) ? safeMobile(text) : text;
}

/** No character stands three or more times in a row. */
export const sameStr = (password: string): boolean => !/(.)\1\1/.test(password);

/** No run of three or more consecutive characters, up or down: "abc", "321". */
export function lxStr(password: string): boolean {
  const codes = [...password].map((character) => character.charCodeAt(0));
  return !codes.some((code, at) => {
    const step = (codes[at + 1] ?? Number.NaN) - code;
    return Math.abs(step) === 1 && (codes[at + 2] ?? Number.NaN) - code === 2 * step;
  });
}

/** 8 to 20 characters that combine at least two of letters, digits and symbols. */
export function checkPasswordType(password: string): boolean {
  const kinds = [/[A-Za-z]/, /\d/, /[^A-Za-z\d\s]/].filter((kind) => kind.test(password)).length;
  return /^\S{8,20}$/.test(password) && kinds >= 2;
}

/** Whether version `a` comes before version `b`, number by number: 1.9.0 is older than 1.10.0. */
export function isOlderVersion(a: string, b: string): boolean {
  const [left, right] = [a, b].map((version) => version.split('.').map((part) => Number.parseInt(part, 10) || 0));
  for (let at = 0; at < Math.max(left?.length ?? 0, right?.length ?? 0); at++) {
    const difference = (left?.[at] ?? 0) - (right?.[at] ?? 0);
    if (difference) return difference < 0;
  }
  return false;
}

/** Parses JSON that the app itself has written. An unreadable text gives nothing. */
export function ownJson<T>(text: string | null | undefined): T | undefined {
  try {
    return text ? ((JSON.parse(text) as T | null) ?? undefined) : undefined;
  } catch {
    return undefined;
  }
}

/** Parses JSON from outside, and converts its fields to the types that the records declare. */
export const parseJson = <T>(text: string | null | undefined) => asExpected(ownJson(text)) as T | undefined;
