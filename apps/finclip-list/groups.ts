import { pinyin } from 'pinyin-pro';
import type { FinclipVO } from '~/api/records/partners';
import type { RowGroup } from '~/tykit/list/GroupedList';

/** The group for programs without a name. */
const NAMELESS = '#';

/** The first letter of the pinyin for a Chinese character, otherwise the first character itself. */
function initialOf(name = ''): string {
  const [first = NAMELESS] = name;
  const letter = /[\u4E00-\u9FA5]/.test(first) ? pinyin(first, { pattern: 'first', toneType: 'none' }) : first;
  return letter.toUpperCase();
}

const isDigit = (initial: string) => /\d/.test(initial);

/** Groups by the initials of the names, digits before letters. Each group keeps the server's order. */
export function groupByInitialLetter(list: readonly FinclipVO[]): RowGroup<FinclipVO>[] {
  const groups = new Map<string, FinclipVO[]>();
  for (const program of list) {
    const title = initialOf(program.name);
    groups.set(title, [...(groups.get(title) ?? []), program]);
  }
  return [...groups]
    .map(([title, list]) => ({ title, list }))
    .sort((a, b) => Number(isDigit(b.title)) - Number(isDigit(a.title)) || a.title.localeCompare(b.title));
}
