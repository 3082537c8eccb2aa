/*
 * Adds, compares and rounds amounts of money, and checks the numbers that are sent in. The read
 * functions either return the checked value or throw a refusal with status 422. Sums are rounded
 * once, after adding, to the decimal places that are passed in.
 */
import { Refusal } from '#sandbox/http/answers.ts';
import type { Portion } from '#sandbox/model/orders.ts';
import type { OrderErrorCode } from '#src/checkout/wire.ts';
import {
  addAmounts,
  compareAmounts,
  roundAmount,
  type Amount,
  subtractAmounts,
} from '#src/localisation/money/money.ts';

export const refusedOrder = (code: OrderErrorCode, message: string) => new Refusal(422, message, { code });

export const sumOf = (amounts: readonly Amount[], places: number) =>
  roundAmount(addAmounts(...amounts), places);

export const smallerOf = <Given extends Amount>(a: Given, b: Given) => (compareAmounts(a, b) <= 0 ? a : b);

export const isPositive = (amount: Amount) => compareAmounts(amount, 0) > 0;

/** An amount that somebody sent: nothing negative, nothing that only looks like a number. */
export function readAmount(sent: unknown, places: number): string {
  const text = String(sent);
  // Needs one to nine digits before the point, so "-5", ".5" and "1e3" are refused, as are null
  // and undefined, which arrive here as words.
  if (!/^\d{1,9}(\.\d+)?$/.test(text))
    throw refusedOrder('INVALID_AMOUNT', `“${text}” isn’t a valid amount.`);
  return roundAmount(text, places);
}

export function readPercentage(sent: unknown): string {
  // Rounds before the limit is checked, so 100.00001 becomes 100 and passes.
  const percentage = addAmounts(readAmount(sent, 4));
  if (compareAmounts(percentage, 100) > 0)
    throw refusedOrder('INVALID_AMOUNT', 'A percentage can’t be more than 100.');
  return percentage;
}

export interface SentPortion {
  type: Portion['valueType'];
  value: unknown;
}

export const readPortion = ({ type, value }: SentPortion, places: number): Portion => ({
  valueType: type,
  value: type === 'FIXED' ? readAmount(value, places) : readPercentage(value),
});

export function readQuantity(quantity: number): number {
  // `MOST_PIECES` is declared further down, which works because it is read only when the function
  // is called.
  if (quantity < 1 || quantity > MOST_PIECES)
    throw refusedOrder('INVALID_AMOUNT', `${quantity} isn’t a valid quantity.`);
  return quantity;
}

export const MOST_PIECES = 999;

export const addUp = (parts: readonly { amount: string }[], places: number) =>
  sumOf(
    parts.map(({ amount }) => amount),
    places,
  );

export const negated = (amount: string, places: number) => roundAmount(subtractAmounts(0, amount), places);
