// What clients pay by card ends in a wallet, less the fee.
import type { Business } from '#sandbox/model/business.ts';
import type { MerchantAgreement } from '#sandbox/model/merchants.ts';
import type { Deposit, Payment } from '#sandbox/model/orders.ts';
import type { WalletEntry } from '#sandbox/model/wallets.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import { compareAmounts, roundAmount, subtractAmounts } from '#src/localisation/money/money.ts';
import type { WalletEntryType } from '#src/payment-processing/wallet/wire.ts';
import { shareOut } from '#src/localisation/money/shareOut.ts';
import { cardFeeOf } from './cardFees.ts';
import type { Ledger } from '#sandbox/engines/loyalty/ledger.ts';
import { isInForce } from './merchants.ts';
import { sumOf } from '#sandbox/engines/prices/amounts.ts';
import { priceCart } from '#sandbox/engines/prices/priceCart.ts';
import { ELECTRONIC, wayOf } from '#sandbox/engines/sales/paymentKinds.ts';
import { addUp } from '#sandbox/engines/sales/refundable.ts';
import { bookEntry, walletFor, walletIdOf, workingDayAfter } from './wallets.ts';

type Way = Pick<Payment, 'paymentMethodType'>;

const isCredit = ({ paymentMethodType }: Way) => paymentMethodType === 'QUORVEL_CREDIT';
export const isBanked = (payment: Way) => Boolean(ELECTRONIC[payment.paymentMethodType]) || isCredit(payment);

function typeOf(payment: Way & Pick<Payment, 'amount'>, isDeposit = false): WalletEntryType {
  const goesBack = Number(payment.amount) < 0;
  if (isCredit(payment) && isDeposit)
    return goesBack ? 'quorvel_credit_deposit_refund' : 'quorvel_credit_deposit_collection';
  if (isCredit(payment))
    return goesBack ? 'quorvel_credit_refund_successful' : 'quorvel_credit_redemption_successful';
  if (isDeposit) return goesBack ? 'deposit_refund' : 'deposit';
  return goesBack ? 'refund' : 'card_payment';
}

/** Nobody opens their wallet once they have left or deleted their account. */
function hasLeft(tables: Tables, { employeeId }: MerchantAgreement) {
  const employee = tables.employees.get(employeeId);
  return !employee?.accountId || employee.deletedAt !== null;
}

const byEmployee = (agreements: readonly MerchantAgreement[]) =>
  new Map(agreements.map(({ employeeId, merchantProviderId }) => [employeeId, merchantProviderId]));

/** Self-employed people who take their own payments at the moment, by their id in the team. */
export const merchantsOf = (tables: Tables, businessId: string) =>
  byEmployee(
    tables.merchantAgreementsOf(businessId).filter((one) => isInForce(one) && !hasLeft(tables, one)),
  );

/** Includes those whose agreement has ended, for what they sold before. */
export const merchantsEverOf = (tables: Tables, businessId: string) =>
  byEmployee(tables.merchantAgreementsOf(businessId));

interface Part {
  /** Whose wallet it is for, unless it is the business's. */
  merchantId: string | undefined;
  amount: string;
}

const MERCHANT = walletIdOf('merchant', '');
const merchantOfWallet = ({ walletId }: Pick<WalletEntry, 'walletId'>) =>
  walletId.startsWith(MERCHANT) ? walletId.slice(MERCHANT.length) : undefined;

/** A part payment was booked as such, before the rest of the money made it a prepayment. */
const bookedAsPayment = (tables: Tables, deposit: Deposit | undefined) =>
  tables.entriesOfSource(`payment-${deposit?.paymentId}`);

/** The entry of the wallet that has a deposit now: the last one, since people who leave hand theirs over. */
export const heldDeposit = (tables: Tables, id: string | undefined) =>
  [...bookedAsPayment(tables, tables.deposits.get(id)), ...tables.entriesOfSource(`deposit-${id}`)].at(-1);

/** The self-employed person whose wallet has or gets a deposit, if it isn't the business's. */
export function merchantOfDeposit(tables: Tables, deposit: Deposit, merchants: Map<string, string>) {
  const { id, appointmentId, unneededById, createdAt, partOfId } = deposit;
  if (!isBanked(deposit)) return undefined;
  const whole = unneededById
    ? tables.depositsOf(appointmentId).find((one) => one.used && one.createdAt === createdAt)
    : undefined;
  const held = heldDeposit(tables, id) ?? heldDeposit(tables, whole?.id ?? partOfId);
  if (held) return merchantOfWallet(held);
  return merchants.get(tables.bookingsOf(appointmentId)[0]?.employeeId ?? '');
}

/** Into which wallets a payment goes: as it was booked, or as it will be. Cash and the like stay with the business. */
export function walletPartsOf(tables: Tables, payment: Payment, merchants: Map<string, string>): Part[] {
  const { id, businessId, amount, paymentMethodType, paymentMethodId, refundOfId } = payment;
  const whole = (merchantId?: string) => [{ merchantId, amount }];
  if (paymentMethodType === 'DEPOSIT')
    return whole(merchantOfDeposit(tables, tables.deposits.need(paymentMethodId), merchants));
  if (!isBanked(payment)) return whole();
  const booked = tables.entriesOfSource(`payment-${id}`);
  if (booked.length)
    return booked.map((entry) => ({ merchantId: merchantOfWallet(entry), amount: entry.amount }));
  const given = tables.payments.get(refundOfId);
  if (!given) return partsOf(tables, payment, merchants);
  // A refund comes out of the wallets that the payment went into, even if an agreement has changed since. For people
  // who have left, the business pays it.
  const staying = tables.merchantAgreementsOf(businessId).filter((one) => !hasLeft(tables, one));
  const isStaying = (merchantId?: string) => staying.some((one) => one.merchantProviderId === merchantId);
  const takers = new Set(
    walletPartsOf(tables, given, merchants).map(({ merchantId }) =>
      isStaying(merchantId) ? merchantId : undefined,
    ),
  );
  const [only] = takers;
  if (takers.size === 1) return whole(only);
  const taking = staying.filter(({ merchantProviderId }) => takers.has(merchantProviderId));
  return partsOf(tables, payment, byEmployee(taking));
}

export interface Sold {
  employeeId: string | null;
  merchantId?: string | null;
}

/** The one of these self-employed people who has sold something, if it isn't the business. */
export function sellerOf(merchants: Map<string, string>) {
  const ids = new Set(merchants.values());
  return ({ employeeId, merchantId }: Sold) => {
    const id = merchantId ?? merchants.get(employeeId ?? '');
    return id && ids.has(id) ? id : undefined;
  };
}

/** Splits a payment between the merchants who did the work and the business. */
function partsOf(tables: Tables, payment: Payment, merchants: Map<string, string>): Part[] {
  const sale = tables.sales.get(payment.saleId);
  const order = tables.orders.get(payment.orderId);
  const cart = sale ?? order;
  const merchantOf = sellerOf(merchants);
  if (!cart?.items.some(merchantOf)) return [{ merchantId: undefined, amount: payment.amount }];
  const lines = [
    ...(sale ?? priceCart(order!)).items.map((item) => ({
      merchantId: merchantOf(item),
      worth: item.gross,
      isLater: false,
    })),
    ...cart.tips.map((tip) => ({
      merchantId: merchantOf(tip),
      worth: tip.amount,
      isLater: tip.channel === 'POST_TIP',
    })),
  ];
  // A tip that is left later has a payment of its own, which nobody else gets a part of.
  const isForLater = (one: Payment) => Boolean((tables.payments.get(one.refundOfId) ?? one).isPostTip);
  const isApart = sale && tables.paymentsOfSale(sale.id).some(isForLater);
  const paid = lines.filter(({ isLater }) => !isApart || isLater === isForLater(payment));
  const byMerchant = [...Map.groupBy(paid.length ? paid : lines, ({ merchantId }) => merchantId)];
  const amounts = shareOut(
    payment.amount,
    byMerchant.map(([, own]) =>
      sumOf(
        own.map(({ worth }) => worth),
        cart.places,
      ),
    ),
    cart.places,
  );
  return byMerchant
    .map(([merchantId], index) => ({ merchantId, amount: amounts[index]! }))
    .filter(({ amount }) => Number(amount));
}

type FeeDetails = Pick<WalletEntry, 'sourceId' | 'party' | 'at' | 'settlesAt'> & { locationId: string };

/** Returns the fee for a wallet's own entry. Where the business has agreed to pay it, it comes out of the location's. */
function feeFor(
  ledger: Ledger,
  business: Business,
  merchantId: string | undefined,
  fee: string,
  { locationId, ...details }: FeeDetails,
): string {
  const agreement = ledger.tables
    .merchantAgreementsOf(business.id)
    .findLast(({ merchantProviderId }) => merchantProviderId === merchantId);
  if (!agreement || agreement.terms.merchantPaysPaymentFees || !Number(fee)) return fee;
  const { id: walletId } = walletFor(ledger, business, 'location', locationId);
  bookEntry(ledger, { ...details, walletId, type: 'card_payment', amount: '0', fee });
  return '0';
}

function bookPayment(ledger: Ledger, business: Business, payment: Payment, merchants: Map<string, string>) {
  const { tables } = ledger;
  const source = tables.sales.get(payment.saleId) ?? tables.orders.get(payment.orderId);
  const isDeposit = payment.paymentMethodType === 'DEPOSIT';
  const way = { ...payment, ...wayOf(tables, payment) };
  if (!source || tables.entriesOfSource(`payment-${payment.id}`).length) return;
  const places = placesOf(business.currencyCode);
  const takers = isDeposit
    ? [heldDeposit(tables, payment.paymentMethodId)].filter((one) => one !== undefined)
    : tables.entriesOfSource(`payment-${payment.refundOfId}`);
  const [given] = takers;
  const parts = walletPartsOf(tables, payment, merchants);
  const fee = isCredit(way) ? '0' : cardFeeOf(way, places);
  const fees = shareOut(
    fee,
    parts.map(({ amount }) => amount),
    places,
  );
  const settlesAt = workingDayAfter(payment.createdAt, business.timeZone);
  const isBack = Number(payment.amount) < 0;
  // If the payment hasn't settled yet, its refund settles at the same time, so that the money never becomes
  // available.
  const backAt = given && given.settlesAt > payment.createdAt ? given.settlesAt : payment.createdAt;
  for (const [index, { merchantId, amount }] of parts.entries()) {
    const wallet = merchantId
      ? walletFor(ledger, business, 'merchant', merchantId)
      : walletFor(ledger, business, 'location', source.locationId);
    const taker = takers.find((entry) => merchantOfWallet(entry) === merchantId);
    const details = {
      party: payment.description,
      at: payment.createdAt,
      settlesAt: isBack ? backAt : settlesAt,
    };
    bookEntry(ledger, {
      ...details,
      walletId: taker?.walletId ?? wallet.id,
      type: typeOf(way, isDeposit),
      amount,
      fee: feeFor(ledger, business, merchantId, fees[index]!, {
        ...details,
        locationId: source.locationId,
        sourceId: `fee-${payment.id}`,
      }),
      sourceId: `payment-${payment.id}`,
    });
  }
}

/** Names the deposit or payment that a part of these entries' money belongs to now. No wallet gets or loses any. */
function passOn(tables: Tables, entries: readonly WalletEntry[], amount: string, to: string, places: number) {
  const parts = shareOut(
    amount,
    entries.map((entry) => entry.amount),
    places,
  );
  for (const [index, entry] of entries.entries()) {
    const part = parts[index]!;
    const rest = roundAmount(subtractAmounts(entry.amount, part), places);
    const [fee, feeLeft] = shareOut(entry.fee, [part, rest], places);
    const { walletEntries } = tables;
    if (Number(rest)) {
      walletEntries.change(entry.id, { amount: rest, fee: feeLeft! });
      const id = walletEntries.newId(entry.businessId);
      walletEntries.add({ ...entry, id, sourceId: to, amount: part, fee: fee! });
    } else walletEntries.change(entry.id, { sourceId: to });
  }
}

/**
 * A deposit may have been made out of a payment or another deposit: a sale didn't need it, or a service became a visit of
 * its own. If that one's money has been booked, this one's is a part of it.
 */
function takeFromBooked(tables: Tables, deposit: Deposit, places: number): boolean {
  const { id, appointmentId, paymentId, partOfId, createdAt, amount } = deposit;
  const wholes: Deposit[] = [];
  for (let one = tables.deposits.get(partOfId); one; one = tables.deposits.get(one.partOfId))
    wholes.push(one);
  const alongside = tables
    .depositsOf(appointmentId)
    .filter((other) => other.id !== id && other.createdAt === createdAt);
  const payment = tables.payments.get(paymentId);
  const sources = [
    ...[...wholes, ...alongside].map((one) => ({ sourceId: `deposit-${one.id}`, own: one.amount })),
    ...(payment
      ? [{ sourceId: `payment-${payment.id}`, own: payment.isDeposit ? '0' : payment.amount }]
      : []),
  ];
  for (const { sourceId, own } of sources) {
    const entries = tables.entriesOfSource(sourceId);
    const isPart = compareAmounts(subtractAmounts(addUp(entries, places), own), amount) >= 0;
    if (!entries.length || !isPart) continue;
    passOn(tables, entries, amount, `deposit-${id}`, places);
    return true;
  }
  return false;
}

function bookDeposit(ledger: Ledger, business: Business, deposit: Deposit, merchants: Map<string, string>) {
  const { tables } = ledger;
  const { id, appointmentId, amount, createdAt, refundedAt, description } = deposit;
  const merchantId = merchantOfDeposit(tables, deposit, merchants);
  const { locationId } = tables.appointments.need(appointmentId);
  const { id: walletId } = merchantId
    ? walletFor(ledger, business, 'merchant', merchantId)
    : walletFor(ledger, business, 'location', locationId);
  const places = placesOf(business.currencyCode);
  const isBooked =
    tables.entriesOfSource(`deposit-${id}`).length > 0 || takeFromBooked(tables, deposit, places);
  // A refund comes out of the wallet that has the deposit, even if the visit or an agreement has changed since.
  const common = { walletId: heldDeposit(tables, id)?.walletId ?? walletId, party: description };
  const settlesAt = workingDayAfter(createdAt, business.timeZone);
  if (!isBooked) {
    const fee = isCredit(deposit) ? '0' : cardFeeOf(deposit, places);
    const details = { party: description, at: createdAt, settlesAt };
    bookEntry(ledger, {
      ...common,
      ...details,
      amount,
      type: typeOf(deposit, true),
      sourceId: `deposit-${id}`,
      fee: feeFor(ledger, business, merchantId, fee, {
        ...details,
        locationId,
        sourceId: `deposit-fee-${id}`,
      }),
    });
  }
  if (!refundedAt || tables.entriesOfSource(`deposit-back-${id}`).length) return;
  const back = `-${amount}`;
  bookEntry(ledger, {
    ...common,
    amount: back,
    type: typeOf({ ...deposit, amount: back }, true),
    sourceId: `deposit-back-${id}`,
    at: refundedAt,
    settlesAt: settlesAt > refundedAt ? settlesAt : refundedAt,
  });
}

/** Where a sale's payment has gone, as far as it is booked. A deposit had gone there before the visit. */
export const walletsPaidBy = (tables: Tables, { id, paymentMethodType, paymentMethodId }: Payment) =>
  paymentMethodType === 'DEPOSIT'
    ? [heldDeposit(tables, paymentMethodId)].flatMap((held) => held?.walletId ?? [])
    : tables.entriesOfSource(`payment-${id}`).map(({ walletId }) => walletId);

/** Each payment once, however often it is called. */
export function bookCardMoney(ledger: Ledger, business: Business) {
  const { tables } = ledger;
  // Unpacks the past first, or its card payments would only be booked in the middle of the day.
  tables.salesHistories.all();
  tables.draftBacklogs.all();
  const merchants = merchantsOf(tables, business.id);
  // Books deposits first, so that refunds know which wallet their money is in.
  for (const deposit of tables.deposits.where((one) => one.businessId === business.id && isBanked(one)))
    bookDeposit(ledger, business, deposit, merchants);
  for (const payment of tables.paymentsTakenBy(business.id))
    if (isBanked(wayOf(tables, payment)) && !payment.isDeposit)
      bookPayment(ledger, business, payment, merchants);
}
