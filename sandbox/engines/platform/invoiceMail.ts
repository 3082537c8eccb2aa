// What the owner reads about an invoice of the platform.
import { ownerOf } from '#sandbox/engines/messages/ownersWords.ts';
import type { Words } from '#sandbox/engines/messages/words.ts';
import { sumOf } from '#sandbox/engines/prices/amounts.ts';
import type { PlatformInvoice } from '#sandbox/model/billing.ts';
import type { World } from '#sandbox/world/World.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import { BILLING_PATHS } from '#src/settings/paths.ts';

export const totalOf = ({ items, tax, currencyCode }: PlatformInvoice) =>
  sumOf([...items.map(({ amount }) => amount), tax.amount], placesOf(currencyCode));

/** When it was issued, and how it is paid. */
export function describePayment(
  { issuedOn, paidBy, paidOn }: Pick<PlatformInvoice, 'issuedOn' | 'paidBy' | 'paidOn'>,
  { say, date }: Pick<Words, 'say' | 'date'>,
): string[] {
  if (!issuedOn) return [];
  const issued = say('Issued on $1.', date(issuedOn));
  return [
    issued,
    paidBy
      ? say('Paid on $1: $2.', date(paidOn ?? issuedOn), say(paidBy))
      : say('Not paid yet. To pay now, add a card under Settings, Billing.'),
  ];
}

/** To the owner: once it is issued, and once it is paid if that is later. */
export function mailInvoice(world: World, invoice: PlatformInvoice) {
  const { businessId, year, month, currencyCode, items } = invoice;
  const owner = ownerOf(world.tables, businessId);
  if (!items.length || !owner?.email) return;
  const { email: to } = owner;
  world.tables.platformInvoices.change(invoice.id, { isMailed: true });
  world.send(owner, (words) => ({
    kind: 'email',
    to,
    subject: words.say(
      'Your invoice for $1: $2',
      words.month(year, month),
      words.money(totalOf(invoice), currencyCode),
    ),
    text: [
      ...describePayment(invoice, words),
      words.say('You’ll find everything here: $1', `${world.appOrigin}${BILLING_PATHS.INVOICES}`),
    ].join(' '),
  }));
}
