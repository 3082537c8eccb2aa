// What a business has to pay the platform with, and why something can't pay.
import { isPositive } from '#sandbox/engines/prices/amounts.ts';
import { keepWallets } from '#sandbox/engines/wallets/keepWallets.ts';
import { balanceOf } from '#sandbox/engines/wallets/wallets.ts';
import type { Refusal } from '#sandbox/http/answers.ts';
import { refusedForm } from '#sandbox/http/jsonApi.ts';
import type {
  PaymentPreference,
  PlatformCharge,
  PlatformPaymentMethod,
} from '#sandbox/model/platformPayments.ts';
import { writerOf } from '#sandbox/world/author.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { todayIn } from '#sandbox/world/wallClock.ts';
import type { World } from '#sandbox/world/World.ts';
import { addAmounts, compareAmounts, subtractAmounts } from '#src/localisation/money/money.ts';
import { PLATFORM_PAYMENT_REFUSAL as REFUSAL } from '#src/payment-processing/wire.ts';
import { amountDue, monthOfCharge } from './invoiceAmounts.ts';

export const CREDITS = { variant: 'credits', label: 'Credits' };

/** Stands in for the id of a stored payment method. */
export const creditsId = (businessId: string) => `credits ${businessId}`;

/** What was bought with credits, in a month such as "2026-03" or ever. */
export function creditsSpent(tables: Tables, businessId: string, month = ''): string {
  const spent = tables
    .platformChargesOf(businessId)
    .filter(({ method, refundedAt }) => method.variant === CREDITS.variant && !refundedAt)
    .filter((charge) => monthOfCharge(tables, charge).startsWith(month))
    .flatMap(({ subtotal, tax }) => [subtotal, tax]);
  return addAmounts(...spent);
}

/** The remaining credits, after what was bought with them and the invoices that they have paid. */
export function creditsOf(tables: Tables, businessId: string): string {
  const invoiced = tables
    .platformInvoicesOf(businessId)
    .filter(({ paidBy }) => paidBy === CREDITS.label)
    .map(amountDue)
    .filter(isPositive);
  const spent = addAmounts(creditsSpent(tables, businessId), ...invoiced);
  return subtractAmounts(tables.businessCredits.get(businessId)?.granted ?? 0, spent);
}

export const hasExpired = ({ expiresOn }: Pick<PlatformPaymentMethod, 'expiresOn'>, day: string) =>
  expiresOn !== undefined && expiresOn <= day;

/** What pays, as charges name it. */
type Payer = Pick<PlatformCharge, 'method' | 'walletId'>;

const refusedPayment = (code: string, detail: string) => refusedForm([{ code, detail }], 402);

export const cannotPay = (detail: string) => refusedPayment(REFUSAL.METHOD_UNAVAILABLE, detail);

/** What pays this amount if a business chooses it, or the refusal that says why it can't. */
export function payerOf(
  world: World,
  { businessId, methodId, walletId }: Pick<PaymentPreference, 'businessId' | 'methodId' | 'walletId'>,
  amount: string,
  day = todayIn(world, world.tables.businesses.need(businessId).timeZone).toString(),
): Payer | Refusal {
  const { tables, outside } = world;
  if (walletId) {
    const writer = writerOf(world);
    // Payouts that are due leave it first.
    const wallets = keepWallets(writer, tables.businesses.need(businessId));
    const wallet = wallets.find(({ id }) => id === walletId);
    if (!wallet) return cannotPay('You can’t use this wallet for this payment.');
    return compareAmounts(balanceOf(writer, wallet).settled, amount) < 0
      ? cannotPay('There isn’t enough money in this wallet.')
      : { method: { variant: 'wallet', label: 'Wallet balance' }, walletId };
  }
  if (methodId === creditsId(businessId))
    return compareAmounts(creditsOf(tables, businessId), amount) < 0
      ? refusedPayment(REFUSAL.DECLINED, 'You don’t have enough credits.')
      : { method: CREDITS };
  const method = tables.platformPaymentMethods.get(methodId);
  if (method?.businessId !== businessId) return cannotPay('This payment method is no longer on file.');
  if (hasExpired(method, day)) return cannotPay('This card has expired.');
  return outside.platformCard === 'decline'
    ? refusedPayment(REFUSAL.DECLINED, 'The payment was declined.')
    : { method: { variant: method.brand, label: `•••• ${method.last4}` } };
}
