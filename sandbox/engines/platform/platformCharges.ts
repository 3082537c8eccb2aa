// The ledger of everything that a business pays the platform.
import { isPositive } from '#sandbox/engines/prices/amounts.ts';
import { refusedForm } from '#sandbox/http/jsonApi.ts';
import type { PlatformCharge } from '#sandbox/model/platformPayments.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { dayOnClock } from '#sandbox/world/wallClock.ts';
import type { World } from '#sandbox/world/World.ts';
import { addAmounts, subtractAmounts } from '#src/localisation/money/money.ts';
import { PLATFORM_PAYMENT_REFUSAL as REFUSAL } from '#src/payment-processing/wire.ts';
import { balanceOf, bookEntry } from '#sandbox/engines/wallets/wallets.ts';
import { writerOf } from '#sandbox/world/author.ts';

type Bought = Pick<PlatformCharge, 'businessId' | 'purpose' | 'subjectId' | 'subtotal' | 'tax'>;

/** The charge for this purchase, unless it was refunded. */
export const chargeFor = (tables: Tables, { purpose, subjectId }: Pick<Bought, 'purpose' | 'subjectId'>) =>
  tables.platformChargesFor(subjectId).find((charge) => charge.purpose === purpose && !charge.refundedAt);

const refusePayment = (code: string, detail: string) => refusedForm([{ code, detail }], 402);

const CREDITS = { variant: 'credits', label: 'Credits' };

/** Stands in for the id of a stored payment method. */
export const creditsId = (businessId: string) => `credits ${businessId}`;

/** The month, such as "2026-03", whose invoice a purchase is on: by the business's own clock. */
export const monthOfCharge = (
  { businesses }: Tables,
  { businessId, paidAt }: Pick<PlatformCharge, 'businessId' | 'paidAt'>,
) => dayOnClock(businesses.need(businessId))(paidAt).slice(0, 7);

/** What was paid with credits, in a month such as "2026-03" or ever. */
export function creditsSpent(tables: Tables, businessId: string, month = ''): string {
  const spent = tables
    .platformChargesOf(businessId)
    .filter(({ method, refundedAt }) => method.variant === CREDITS.variant && !refundedAt)
    .filter((charge) => monthOfCharge(tables, charge).startsWith(month))
    .flatMap(({ subtotal, tax }) => [subtotal, tax]);
  return addAmounts(...spent);
}

/** The remaining credits. */
export const creditsOf = (tables: Tables, businessId: string): string =>
  subtractAmounts(tables.businessCredits.get(businessId)?.granted ?? 0, creditsSpent(tables, businessId));

/** What was bought, as its wallet and its invoice name it. */
export const NAMES_OF_BOUGHT: Record<PlatformCharge['purpose'], string> = {
  campaign: 'Text messages',
  terminal: 'Card terminal',
  'top-up': 'Top-up',
  messages: 'Communication balance',
};

const priceOf = ({ subtotal, tax }: Pick<Bought, 'subtotal' | 'tax'>) => addAmounts(subtotal, tax);

function payFromWallet(world: World, bought: Bought, walletId: string) {
  const wallet = world.tables.wallets.get(walletId);
  if (wallet?.businessId !== bought.businessId || bought.purpose === 'top-up')
    throw refusePayment(REFUSAL.METHOD_UNAVAILABLE, 'You can’t use this wallet for this payment.');
  if (Number(balanceOf(writerOf(world), wallet).settled) < Number(priceOf(bought)))
    throw refusePayment(REFUSAL.METHOD_UNAVAILABLE, 'There isn’t enough money in this wallet.');
  return { method: { variant: 'wallet', label: 'Wallet balance' }, walletId };
}

function methodFor({ tables, clock }: World, bought: Bought, preferenceId: string) {
  const { businessId } = bought;
  const preference = tables.paymentPreferences.get(preferenceId);
  if (preference?.methodId === creditsId(businessId)) {
    if (isPositive(subtractAmounts(priceOf(bought), creditsOf(tables, businessId))))
      throw refusePayment(REFUSAL.DECLINED, 'You don’t have enough credits.');
    return CREDITS;
  }
  const method = tables.platformPaymentMethods.get(preference?.methodId);
  if (preference?.businessId !== businessId || method?.businessId !== businessId)
    throw refusePayment(REFUSAL.METHOD_UNAVAILABLE, 'This payment method is no longer on file.');
  if (method.expiresOn && method.expiresOn < clock.now().toString())
    throw refusePayment(REFUSAL.METHOD_UNAVAILABLE, 'This card has expired.');
  return { variant: method.brand, label: `•••• ${method.last4}` };
}

/**
 * Takes the money for one thing, once: people who ask again get the first charge. Throws a 402 whose `code` says why
 * nothing was taken.
 */
export function chargeBusiness(world: World, bought: Bought, paymentPreferenceId: string): PlatformCharge {
  const { tables, outside, clock } = world;
  const earlier = chargeFor(tables, bought);
  if (earlier) return earlier;
  const walletId = tables.paymentPreferences.get(paymentPreferenceId)?.walletId;
  const paid = walletId
    ? payFromWallet(world, bought, walletId)
    : { method: methodFor(world, bought, paymentPreferenceId) };
  if (!walletId && paid.method !== CREDITS && outside.platformCard === 'decline')
    throw refusePayment(REFUSAL.DECLINED, 'The payment was declined.');
  const charge = tables.platformCharges.add({
    ...bought,
    ...paid,
    id: tables.platformCharges.newId(bought.businessId),
    paidAt: clock.now().toString(),
    refundedAt: null,
  });
  bookPurchase(world, charge, `-${priceOf(charge)}`);
  return charge;
}

function bookPurchase(world: World, { id, walletId, purpose }: PlatformCharge, amount: string) {
  if (!walletId) return;
  const type = Number(amount) < 0 ? 'purchase' : 'purchase_refund';
  const party = NAMES_OF_BOUGHT[purpose];
  bookEntry(writerOf(world), { walletId, type, amount, party, sourceId: `charge-${id}` });
}

export function refundCharge(world: World, what: Pick<Bought, 'purpose' | 'subjectId'>) {
  const { tables, clock } = world;
  const charge = chargeFor(tables, what);
  if (!charge) return;
  tables.platformCharges.change(charge.id, { refundedAt: clock.now().toString() });
  bookPurchase(world, charge, priceOf(charge));
}
