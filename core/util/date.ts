type Time = number | string | Date;

/**
 * Reads a time in milliseconds or a date text. The server writes "2024-03-05 14:08:09" without a zone: it means
 * local time, on every engine.
 */
export function toDate(time: Time): Date {
  if (typeof time !== 'string') return new Date(time);
  const local = /^(\d{4})[-/](\d{1,2})[-/](\d{1,2})(?:[ T](\d{1,2}):(\d{2})(?::(\d{2})(?:\.\d+)?)?)?$/.exec(
    time.trim(),
  );
  if (!local) return new Date(time);
  const [year = 0, month = 1, day = 1, hours = 0, minutes = 0, seconds = 0] = local
    .slice(1)
    .map((part) => Number(part ?? 0));
  return new Date(year, month - 1, day, hours, minutes, seconds);
}

/**
 * Writes a date by a pattern of "y", "M", "d", "h" (0-23), "m", "s", "q" (quarter) and "S" (milliseconds). One letter
 * gives the plain number, more give two digits; "yyyy-MM-dd hh:mm:ss" gives 2023-04-05 09:07:03. "YYYY-MM-DD HH:mm:ss"
 * says the same.
 */
export function formatBy(time: Time, pattern: string): string {
  const date = toDate(time);
  if (Number.isNaN(date.getTime())) return '';
  const parts: [RegExp, number][] = [
    [/M+/, date.getMonth() + 1],
    [/[dD]+/, date.getDate()],
    [/[hH]+/, date.getHours()],
    [/m+/, date.getMinutes()],
    [/s+/, date.getSeconds()],
    [/q+/, Math.floor(date.getMonth() / 3) + 1],
    [/S/, date.getMilliseconds()],
  ];
  const withYear = pattern.replace(/[yY]+/, (run) => String(date.getFullYear()).slice(-run.length));
  return parts.reduce(
    (text, [run, value]) =>
      text.replace(run, (token) => (token.length > 1 ? String(value).padStart(2, '0') : String(value))),
    withYear,
  );
}

export const formatDate = (time: Time): string => formatBy(time, 'yyyy-MM-dd hh:mm:ss');
export const formatDateOblique = (time: Time): string => formatBy(time, 'yyyy/MM/dd hh:mm:ss');
export const formatDay = (time: Time): string => formatBy(time, 'yyyy-MM-dd');
