/** Formats a long number for reading, in groups of four. */
export const inFours = (number = ''): string => number.replace(/(.{4})(?=.)/g, '$1 ');

/**
 * The text of a field while a long number is typed. A correction in the middle leaves the groups alone, so that the
 * caret keeps its place. They are formed again when the user goes on typing at the end.
 */
export function typedInFours(before: string, typed: string): string {
  const isAtEnd = typed.startsWith(before) || before.startsWith(typed);
  return isAtEnd ? inFours(typed.replace(/\s/g, '')) : typed;
}
