/** A time as the server writes it: "2027-01-01 08:30:00", local and without a zone. */
export function writeTime(time: number): string {
  const two = (value: number) => String(value).padStart(2, '0');
  const date = new Date(time);
  const day = [date.getFullYear(), two(date.getMonth() + 1), two(date.getDate())].join('-');
  return `${day} ${[date.getHours(), date.getMinutes(), date.getSeconds()].map(two).join(':')}`;
}

/** The same text as a time; no number without one. */
export const readTime = (text = ''): number => Date.parse(text.replace(' ', 'T'));

/** Times are told in whole seconds. What ends when it was told to end is kept in them too. */
export const wholeSecond = (time: number): number => time - (time % 1_000);
