/** A line of the list: one row, or several side by side. */
export interface Line<Row> {
  key: string;
  /** The index of its first row. */
  index: number;
  rows: Row[];
}

const field = (row: object, name: string) => (row as Record<string, unknown>)[name];

/** Groups the rows into lines with unique keys, also when the server repeats a row on a later page. */
export function linesOf<Row extends object>(rows: readonly Row[], keyProps: string, columns: number): Line<Row>[] {
  const used = new Set<string>();
  const keyOf = (row: Row, index: number) => {
    const key = String(field(row, keyProps) ?? '') || String(index);
    const uniqueKey = used.has(key) ? `${key}@${index}` : key;
    used.add(uniqueKey);
    return uniqueKey;
  };
  return Array.from({ length: Math.ceil(rows.length / columns) }, (_, line) => {
    const index = line * columns;
    const beside = rows.slice(index, index + columns);
    return { key: beside.map((row, at) => keyOf(row, index + at)).join(), index, rows: beside };
  });
}

/** One row for each key, at the place of the first, with the values of the last. Rows without a key are all kept. */
export const onePerKey = <Row extends object>(rows: readonly Row[], keyProps: string): Row[] => [
  ...new Map(rows.map((row) => [field(row, keyProps) ?? row, row])).values(),
];
