/** A month in weeks that begin on Monday: its days, after as many empty places as the first week has before them. */
export function monthCells(day: Date): (number | undefined)[] {
  const [year, month] = [day.getFullYear(), day.getMonth()];
  const before = (new Date(year, month, 1).getDay() + 6) % 7;
  const length = new Date(year, month + 1, 0).getDate();
  return Array.from({ length: before + length }, (_, at) => (at < before ? undefined : at - before + 1));
}
