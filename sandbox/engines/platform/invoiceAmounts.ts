// What an invoice of the platform comes to, and how much of it is still to be paid.
import { sumOf } from '#sandbox/engines/prices/amounts.ts';
import type { PlatformInvoice } from '#sandbox/model/billing.ts';
import type { PlatformCharge } from '#sandbox/model/platformPayments.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { dayOnClock } from '#sandbox/world/wallClock.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import { multiplyAmount, roundAmount } from '#src/localisation/money/money.ts';

/** What was bought, as its wallet and its invoice name it. */
export const NAMES_OF_BOUGHT: Record<PlatformCharge['purpose'], string> = {
  campaign: 'Text messages',
  terminal: 'Card terminal',
  'top-up': 'Top-up',
  messages: 'Communication balance',
};

/** The month, such as "2026-03", whose invoice a purchase is on: by the business's own clock. */
export const monthOfCharge = (
  { businesses }: Tables,
  { businessId, paidAt }: Pick<PlatformCharge, 'businessId' | 'paidAt'>,
) => dayOnClock(businesses.need(businessId))(paidAt).slice(0, 7);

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
