type Count = number | string | null | undefined;

/** Whether a SKU can't be bought: it is sold out, or has fewer pieces left than the smallest order. */
export function returnStockFlag(stock: Count, count: Count): boolean {
  const [pieces, least] = [Number(stock), Number(count ?? 0)];
  return Number.isNaN(pieces) || Number.isNaN(least) || pieces <= 0 || least > pieces;
}

/** Whether a SKU is sold out. */
export const returnCartStockFlag = (stock: Count): boolean => !(Number(stock) > 0);
