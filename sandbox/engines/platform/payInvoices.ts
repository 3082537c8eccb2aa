// What pays the platform's invoices: the wallet that the business has chosen, or what is on file.
import { isPositive } from '#sandbox/engines/prices/amounts.ts';
import { keepWallets } from '#sandbox/engines/wallets/keepWallets.ts';
import { balanceOf, bookEntry } from '#sandbox/engines/wallets/wallets.ts';
import type { PlatformInvoice } from '#sandbox/model/billing.ts';
import type { Business } from '#sandbox/model/business.ts';
import type { PaymentPreference as Choice } from '#sandbox/model/platformPayments.ts';
import { todayIn } from '#sandbox/world/wallClock.ts';
import type { World } from '#sandbox/world/World.ts';
import { upperCaseFirstLetter } from '#src/core/values/letterCase.ts';
import { compareAmounts } from '#src/localisation/money/money.ts';
import { amountDue } from './invoiceAmounts.ts';
import { mailInvoice } from './invoiceMail.ts';
import { writerOf } from '#sandbox/world/author.ts';

const WALLET = 'Wallet balance';

/** Only who has signed up can owe anything: the demo salons have always paid. */
export const isUnpaid = ({ signedUpOn }: Business, invoice: PlatformInvoice) =>
  signedUpOn !== undefined && invoice.paidBy === null && isPositive(amountDue(invoice));

/** The wallet that the business has chosen by that day, if it has enough. */
function takeFromWallet(
  world: World,
  business: Business,
  invoice: PlatformInvoice,
  day: string,
  choice: Choice,
) {
  const { walletId, chosenAt } = choice;
  const chosen = Temporal.Instant.fromEpochMilliseconds(chosenAt).toZonedDateTimeISO(business.timeZone);
  if (!walletId || chosen.toPlainDate().toString() > day) return false;
  const writer = writerOf(world);
  const wallet = keepWallets(writer, business).find(({ id }) => id === walletId);
  const due = amountDue(invoice);
  if (!wallet || compareAmounts(balanceOf(writer, wallet).settled, due) < 0) return false;
  const entry = { walletId, type: 'purchase', party: 'Quorvel invoice' } as const;
  if (isPositive(due)) bookEntry(writer, { ...entry, amount: `-${due}`, sourceId: `invoice-${invoice.id}` });
  return true;
}

/**
 * Pays with what the business has chosen last, and names it as its papers do. Where the wallet doesn't have enough, a
 * method on file pays. Without one, nothing is paid.
 */
export function payInvoice(world: World, business: Business, invoice: PlatformInvoice, day: string) {
  const { paymentPreferences, platformPaymentMethods, platformPaymentMethodsOf } = world.tables;
  const [latest] = paymentPreferences
    .where(({ businessId }) => businessId === business.id)
    .toSorted((a, b) => b.chosenAt - a.chosenAt);
  if (latest && takeFromWallet(world, business, invoice, day, latest)) return WALLET;
  const method = platformPaymentMethods.get(latest?.methodId) ?? platformPaymentMethodsOf(business.id).at(-1);
  return method ? `${upperCaseFirstLetter(method.brand)} •••• ${method.last4}` : null;
}

/** Call it once there is something new to pay with: it pays what was waiting for that, and tells the owner. */
export function payOpenInvoices(world: World, businessId: string) {
  const { tables } = world;
  const business = tables.businesses.need(businessId);
  const paidOn = todayIn(world, business.timeZone).toString();
  for (const invoice of tables.platformInvoicesOf(businessId)) {
    const paidBy = isUnpaid(business, invoice) && payInvoice(world, business, invoice, paidOn);
    if (paidBy) mailInvoice(world, tables.platformInvoices.change(invoice.id, { paidBy, paidOn }));
  }
}
