// What the owner reads about an invoice of the platform.
import { ownerOf } from '#sandbox/engines/messages/ownersWords.ts';
import type { Words } from '#sandbox/engines/messages/words.ts';
import { isPositive } from '#sandbox/engines/prices/amounts.ts';
import type { PlatformInvoice } from '#sandbox/model/billing.ts';
import type { World } from '#sandbox/world/World.ts';
import { subtractAmounts } from '#src/localisation/money/money.ts';
import { BILLING_PATHS } from '#src/settings/paths.ts';
import { amountDue, totalOf } from './invoiceAmounts.ts';

const priceOn =
  ({ currencyCode, billedTo: { countryCode } }: PlatformInvoice, { money }: Pick<Words, 'money'>) =>
  (amount: string) =>
    money(amount, { currencyCode, countryCode });

/**
 * When it was issued, how much of it was paid with a purchase before, and how the rest is paid. What was given back is
 * taken off the invoice, but has been refunded before.
 */
export function describePayment(invoice: PlatformInvoice, words: Words): string[] {
  const { say, date } = words;
  const { issuedOn, paidBy, paidOn } = invoice;
  if (!issuedOn) return [];
  const due = amountDue(invoice);
  const earlier = subtractAmounts(totalOf(invoice), due);
  const price = priceOn(invoice, words);
  const rest = Number(earlier) ? [price(due)] : [];
  return [
    say('Issued on $1.', date(issuedOn)),
    ...(isPositive(earlier) ? [say('You paid $1 of it at the time of purchase.', price(earlier))] : []),
    ...(isPositive(due)
      ? [
          paidBy
            ? say('Paid on $1: $2.', date(paidOn ?? issuedOn), [...rest, say(paidBy)].join(' · '))
            : say('Not paid yet. To pay now, add a card under Settings, Billing.'),
        ]
      : []),
  ];
}

/** To the owner: once it is issued, and once it is paid if that is later. */
export function mailInvoice(world: World, invoice: PlatformInvoice) {
  const { businessId, year, month, items } = invoice;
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
      priceOn(invoice, words)(totalOf(invoice)),
    ),
    text: [
      ...describePayment(invoice, words),
      words.say('You’ll find everything here: $1', `${world.appOrigin}${BILLING_PATHS.INVOICES}`),
    ].join(' '),
  }));
}
