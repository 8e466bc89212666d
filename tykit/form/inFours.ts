/** A long number as it is read: in groups of four. */
export const inFours = (number = ''): string => number.replace(/(.{4})(?=.)/g, '$1 ');

/**
 * What a field shows of a long number that is being typed. Somebody who corrects it in the middle keeps his place: it is
 * grouped again when he goes on at its end.
 */
export function typedInFours(before: string, typed: string): string {
  const isAtEnd = typed.startsWith(before) || before.startsWith(typed);
  return isAtEnd ? inFours(typed.replace(/\s/g, '')) : typed;
}
