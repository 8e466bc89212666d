/** How far the mall's clock is ahead of UTC, in milliseconds. It doesn't depend on the computer's time zone. */
const AHEAD = Number(process.env.EXPO_PUBLIC_UTC_OFFSET || 8) * 3_600_000;
const DAY = 24 * 3_600_000;

/** A time as the server writes it: "2027-01-01 08:30:00", in the mall's time zone, which it doesn't name. */
export const writeTime = (time: number): string => new Date(time + AHEAD).toISOString().slice(0, 19).replace('T', ' ');

/** Reads a time that the server has written. NaN without a text. */
export const readTime = (text = ''): number => Date.parse(`${text.replace(' ', 'T')}Z`) - AHEAD;

/** The start of the day in which a time lies. */
export const startOfDay = (time: number): number => time - ((time + AHEAD) % DAY);

/** The day of the week; 0 is Sunday. */
export const weekdayOf = (time: number): number => new Date(time + AHEAD).getUTCDay();

/** The same day and hour some months later, or earlier for a negative number. */
export const addMonths = (time: number, months: number): number =>
  new Date(time + AHEAD).setUTCMonth(new Date(time + AHEAD).getUTCMonth() + months) - AHEAD;

/** Rounds a deadline down to whole seconds, as the server sends it, so that it ends exactly when the app says. */
export const wholeSecond = (time: number): number => time - (time % 1_000);
