import Big from 'big.js';

/** Splits an amount by weights, so that the shares add up exactly. Without any weights, all shares are equal. */
export function shareOut(amount: string, weights: readonly (string | number)[], places: number): string[] {
  const parts = weights.map((weight) => new Big(weights.some(Number) ? weight : 1));
  const whole = parts.reduce((sum, part) => sum.plus(part), new Big(0));
  // Rounding the running total instead of each share distributes every cent.
  let [weighed, given] = [new Big(0), new Big(0)];
  return parts.map((part) => {
    weighed = weighed.plus(part);
    const share = weighed.times(amount).div(whole).round(places).minus(given);
    given = given.plus(share);
    return share.toFixed(places);
  });
}
