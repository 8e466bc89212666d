/** The mall's clock is as far ahead of UTC, in milliseconds, on whatever computer the sandbox runs. */
const AHEAD = Number(process.env.EXPO_PUBLIC_UTC_OFFSET || 8) * 3_600_000;
const DAY = 24 * 3_600_000;

/** A time as the server writes it: "2027-01-01 08:30:00", by the mall's clock and without a zone. */
export const writeTime = (time: number): string => new Date(time + AHEAD).toISOString().slice(0, 19).replace('T', ' ');

/** The same text as a time; no number without one. */
export const readTime = (text = ''): number => Date.parse(`${text.replace(' ', 'T')}Z`) - AHEAD;

/** When the day of a time begins. */
export const startOfDay = (time: number): number => time - ((time + AHEAD) % DAY);

/** The day of the week, from Sunday, which is 0. */
export const weekdayOf = (time: number): number => new Date(time + AHEAD).getUTCDay();

/** The same day and hour, so many months later or, below 0, earlier. */
export const addMonths = (time: number, months: number): number =>
  new Date(time + AHEAD).setUTCMonth(new Date(time + AHEAD).getUTCMonth() + months) - AHEAD;

/** Times are told in whole seconds. What ends when it was told to end is kept in them too. */
export const wholeSecond = (time: number): number => time - (time % 1_000);
