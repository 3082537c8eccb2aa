// What pays the platform's invoices: what the business has chosen, or else what is on file.
import { isPositive } from '#sandbox/engines/prices/amounts.ts';
import { bookEntry } from '#sandbox/engines/wallets/wallets.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { PlatformInvoice } from '#sandbox/model/billing.ts';
import type { Business } from '#sandbox/model/business.ts';
import type { PlatformCharge } from '#sandbox/model/platformPayments.ts';
import { todayIn } from '#sandbox/world/wallClock.ts';
import type { World } from '#sandbox/world/World.ts';
import { upperCaseFirstLetter } from '#src/core/values/letterCase.ts';
import { addAmounts } from '#src/localisation/money/money.ts';
import { amountDue } from './invoiceAmounts.ts';
import { mailInvoice } from './invoiceMail.ts';
import { CREDITS, payerOf } from './payers.ts';
import { writerOf } from '#sandbox/world/author.ts';

const dayOf = (at: number, timeZone: string) =>
  Temporal.Instant.fromEpochMilliseconds(at).toZonedDateTimeISO(timeZone).toPlainDate().toString();

/** Only who has signed up can owe anything: the demo salons have always paid. */
export const isUnpaid = ({ signedUpOn }: Business, invoice: PlatformInvoice) =>
  signedUpOn !== undefined && invoice.paidBy === null && isPositive(amountDue(invoice));

/** As papers name it. */
const nameOf = ({ variant, label }: PlatformCharge['method']) =>
  ['wallet', CREDITS.variant].includes(variant) ? label : `${upperCaseFirstLetter(variant)} ${label}`;

/**
 * Pays with what the business had chosen last on that day. If that can't pay, another method on file does, but the choice
 * stays: the wallet pays again once it has enough. If nothing can pay, the invoice stays open.
 */
export function payInvoice(
  world: World,
  { id: businessId, timeZone }: Business,
  invoice: PlatformInvoice,
  day: string,
): Pick<PlatformInvoice, 'paidBy'> & Partial<PlatformInvoice> {
  const { paymentPreferences, platformPaymentMethodsOf } = world.tables;
  const [chosen] = paymentPreferences
    .where((choice) => choice.businessId === businessId && dayOf(choice.chosenAt, timeZone) <= day)
    .toSorted((a, b) => b.chosenAt - a.chosenAt);
  const onFile = platformPaymentMethodsOf(businessId).map(({ id: methodId }) => ({ businessId, methodId }));
  const due = amountDue(invoice);
  for (const choice of [...(chosen ? [chosen] : []), ...onFile.toReversed()]) {
    const payer = payerOf(world, choice, due, day);
    if (payer instanceof Refusal) continue;
    const { method, walletId } = payer;
    if (walletId && isPositive(due))
      bookEntry(writerOf(world), {
        walletId,
        type: 'purchase',
        party: 'Quorvel invoice',
        amount: `-${due}`,
        sourceId: `invoice-${invoice.id}`,
      });
    const paidWithCredits = method === CREDITS && isPositive(due) && addAmounts(invoice.paidWithCredits, due);
    return { paidBy: nameOf(method), ...(paidWithCredits && { paidWithCredits }) };
  }
  return { paidBy: null };
}

/** Call it once there is something new to pay with: it pays what was waiting for that, and tells the owner. */
export function payOpenInvoices(world: World, businessId: string) {
  const { tables } = world;
  const business = tables.businesses.need(businessId);
  const paidOn = todayIn(world, business.timeZone).toString();
  for (const invoice of tables.platformInvoicesOf(businessId)) {
    if (!isUnpaid(business, invoice)) continue;
    const payment = payInvoice(world, business, invoice, paidOn);
    if (payment.paidBy)
      mailInvoice(world, tables.platformInvoices.change(invoice.id, { ...payment, paidOn }));
  }
}
