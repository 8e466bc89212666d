type Count = number | string | null | undefined;

/** Whether a SKU can't be bought: there is none, or less than the smallest order, if there is one. */
export function returnStockFlag(stock: Count, count: Count): boolean {
  const [held, least] = [Number(stock), Number(count ?? 0)];
  return Number.isNaN(held) || Number.isNaN(least) || held <= 0 || least > held;
}

/** Whether there is none of a SKU. */
export const returnCartStockFlag = (stock: Count): boolean => !(Number(stock) > 0);
