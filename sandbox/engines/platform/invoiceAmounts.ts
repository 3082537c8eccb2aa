// What an invoice of the platform comes to, and how much of it is still to be paid.
import { sumOf } from '#sandbox/engines/prices/amounts.ts';
import type { PlatformInvoice } from '#sandbox/model/billing.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import { multiplyAmount, roundAmount } from '#src/localisation/money/money.ts';
import { NAMES_OF_BOUGHT } from './platformCharges.ts';

export const totalOf = ({ items, tax, currencyCode }: PlatformInvoice) =>
  sumOf([...items.map(({ amount }) => amount), tax.amount], placesOf(currencyCode));

/** Without what was bought in that month, which was paid for at once. */
export function amountDue({ items, tax, currencyCode }: PlatformInvoice): string {
  const places = placesOf(currencyCode);
  const bought = new Set(Object.values(NAMES_OF_BOUGHT));
  const net = sumOf(
    items.filter(({ text }) => !bought.has(text)).map(({ amount }) => amount),
    places,
  );
  return sumOf([net, roundAmount(multiplyAmount(net, tax.rate ?? 0), places)], places);
}
