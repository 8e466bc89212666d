/** Yuan without what is smaller than a cent. */
export const cents = (price: number): number => Math.round(price * 100) / 100;

/** Splits yuan by weights, to the cent: the shares always add up to the whole. */
export function split(amount: number, weights: readonly number[]): number[] {
  const all = weights.reduce((sum, weight) => sum + weight, 0);
  let given = 0;
  let passed = 0;
  return weights.map((weight) => {
    passed += weight;
    const upToHere = all > 0 ? cents((amount * passed) / all) : 0;
    const share = cents(upToHere - given);
    given = upToHere;
    return share;
  });
}

export const sum = (amounts: readonly number[]): number => cents(amounts.reduce((all, amount) => all + amount, 0));
