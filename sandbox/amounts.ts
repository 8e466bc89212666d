/** Rounds yuan to cents. Half a cent rounds up, also where binary numbers can't hold it exactly, as in 13.545. */
export function cents(price: number): number {
  const all = Math.round(Number(Math.abs(price * 100).toPrecision(14)));
  return (Math.sign(price) * all) / 100 + 0;
}

/** Splits yuan by weights, to the cent. The shares always add up to the amount. */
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
