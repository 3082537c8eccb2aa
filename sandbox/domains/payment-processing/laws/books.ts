// What the business has to pay with, and what the platform has charged so far.
import { amountDue } from '#sandbox/engines/platform/invoiceAmounts.ts';
import { cents, total } from '#sandbox/laws/numbers.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import type { Laws } from '#sandbox/laws/Field.ts';
import type { PlatformCharge } from '#sandbox/model/platformPayments.ts';

export type Books = ReturnType<typeof readBooks>;

/** The laws about one subject. */
export type LawGroup = Pick<Laws<Books>, 'always' | 'evenings'>;

export const priceOf = ({ subtotal, tax }: PlatformCharge) => cents(subtotal) + cents(tax);

export function readBooks({ tables, world, today }: Salon) {
  const charges = tables.platformChargesOf(SALON);
  const [choice] = tables.paymentPreferences
    .where(({ businessId }) => businessId === SALON)
    .toSorted((a, b) => b.chosenAt - a.chosenAt);
  const withCredits = charges.filter(({ method, refundedAt }) => method.variant === 'credits' && !refundedAt);
  const invoices = tables
    .platformInvoicesOf(SALON)
    .map((invoice) => ({ ...invoice, due: cents(amountDue(invoice)) }));
  const credits = cents(tables.businessCredits.get(SALON)?.granted) - total(withCredits, priceOf);
  const isDeclined = world.outside.platformCard === 'decline';
  return {
    walletEntries: tables.walletEntries.size,
    charges: charges.length,
    /** After what was bought with them. */
    credits,
    creditsForInvoices:
      credits -
      total(
        invoices.filter(({ paidBy, due }) => paidBy === 'Credits' && due > 0),
        ({ due }) => due,
      ),
    /** What pays the next invoice, if it can. */
    chosen: choice?.walletId ? 'balance' : choice?.methodId.startsWith('credits') ? 'credits' : 'onFile',
    /** The last digits of what is on file, and whether it pays. */
    onFile: new Map(
      tables
        .platformPaymentMethodsOf(SALON)
        .map(({ last4, expiresOn = '9999' }) => [last4, !isDeclined && expiresOn > today()]),
    ),
    invoices: new Map(invoices.map((invoice) => [invoice.id, invoice])),
  };
}
