import Big from 'big.js';

/** An amount as the servers send it, as decimal text: "19.90". */
export type Amount = string | number;

const HALF_AWAY_FROM_ZERO = 1;

export const addAmounts = (...amounts: Amount[]): string =>
  amounts.reduce<Big>((sum, amount) => sum.plus(amount), new Big(0)).toFixed();

export const subtractAmounts = (from: Amount, amount: Amount): string =>
  new Big(from).minus(amount).toFixed();

export const multiplyAmount = (amount: Amount, factor: Amount): string =>
  new Big(amount).times(factor).toFixed();

export const divideAmount = (amount: Amount, divisor: Amount): string =>
  new Big(amount).div(divisor).toFixed();

/** "2.5" with 2 places gives "2.50"; "0.125" gives "0.13". */
export const roundAmount = (amount: Amount, places: number): string =>
  new Big(amount).toFixed(places, HALF_AWAY_FROM_ZERO);

/** Negative when the first is smaller: for `sort`, or compared with "0" to get the sign. */
export const compareAmounts = (a: Amount, b: Amount): number => new Big(a).cmp(b);
