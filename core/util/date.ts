import { config } from '../config';

// All times and days are in the mall's time zone, wherever the phone is. Only this file knows that zone.

type Time = number | string | Date;

/** How far the mall's clock is ahead of UTC, in milliseconds. */
const AHEAD = config.UTC_OFFSET * 3_600_000;

/**
 * The moment of a date and time at the mall. Months count from 1. Values out of range carry over: day 0 is the last day
 * of the month before.
 */
export const dayAt = (year: number, month: number, day: number, hours = 0, minutes = 0, seconds = 0): Date =>
  new Date(Date.UTC(year, month - 1, day, hours, minutes, seconds) - AHEAD);

/** The date and time at the mall at a given moment. Months count from 1, weekdays from 0 (Sunday). */
export function calendarAt(time: Time) {
  const there = new Date(toDate(time).getTime() + AHEAD);
  return {
    year: there.getUTCFullYear(),
    month: there.getUTCMonth() + 1,
    day: there.getUTCDate(),
    weekday: there.getUTCDay(),
    hours: there.getUTCHours(),
    minutes: there.getUTCMinutes(),
    seconds: there.getUTCSeconds(),
  };
}
export type Calendar = ReturnType<typeof calendarAt>;

/**
 * Reads a time in milliseconds, as a number or a text, or a date text. The server writes "2024-03-05 14:08:09" without a
 * zone, and means the mall's time. JavaScript engines read such a text in different ways, so it is parsed here.
 */
export function toDate(time: Time): Date {
  if (typeof time !== 'string') return new Date(time);
  const parts = /^(\d{4})[-/](\d{1,2})[-/](\d{1,2})(?:[ T](\d{1,2}):(\d{2})(?::(\d{2})(?:\.\d+)?)?)?$/.exec(
    time.trim(),
  );
  if (!parts) return new Date(/^\d{9,}$/.test(time) ? Number(time) : time);
  const [year = 0, month = 1, day = 1, hours = 0, minutes = 0, seconds = 0] = parts
    .slice(1)
    .map((part) => Number(part ?? 0));
  return dayAt(year, month, day, hours, minutes, seconds);
}

/**
 * Writes a date by a pattern of "y", "M", "d", "h" (0-23), "m", "s", "q" (quarter) and "S" (milliseconds). One letter
 * gives the plain number, more give two digits: "yyyy-MM-dd hh:mm:ss" gives 2023-04-05 09:07:03. "Y", "D" and "H" mean
 * the same as "y", "d" and "h".
 */
export function formatBy(time: Time, pattern: string): string {
  const { year, month, day, hours, minutes, seconds } = calendarAt(time);
  if (Number.isNaN(year)) return '';
  const parts: [RegExp, number][] = [
    [/M+/, month],
    [/[dD]+/, day],
    [/[hH]+/, hours],
    [/m+/, minutes],
    [/s+/, seconds],
    [/q+/, Math.ceil(month / 3)],
    [/S/, toDate(time).getUTCMilliseconds()],
  ];
  const withYear = pattern.replace(/[yY]+/, (run) => String(year).slice(-run.length));
  return parts.reduce(
    (text, [run, value]) =>
      text.replace(run, (token) => (token.length > 1 ? String(value).padStart(2, '0') : String(value))),
    withYear,
  );
}

export const formatDate = (time: Time): string => formatBy(time, 'yyyy-MM-dd hh:mm:ss');
export const formatDateOblique = (time: Time): string => formatBy(time, 'yyyy/MM/dd hh:mm:ss');
export const formatDay = (time: Time): string => formatBy(time, 'yyyy-MM-dd');
