// What clients pay by card ends in a wallet, less the fee.
import type { Business } from '#sandbox/model/business.ts';
import type { Deposit, Payment } from '#sandbox/model/orders.ts';
import type { Sale } from '#sandbox/model/sales.ts';
import type { WalletEntry } from '#sandbox/model/wallets.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { dayOnClock } from '#sandbox/world/wallClock.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import { compareAmounts, roundAmount, subtractAmounts } from '#src/localisation/money/money.ts';
import type { WalletEntryType } from '#src/payment-processing/wallet/wire.ts';
import { shareOut } from '#src/localisation/money/shareOut.ts';
import { cardFeeOf } from './cardFees.ts';
import { isPositive, addUp } from '#sandbox/engines/prices/amounts.ts';
import { placeOfDeposit } from '#sandbox/engines/payments/depositOrigin.ts';
import { wayOf } from '#sandbox/engines/payments/paymentKinds.ts';
import { walletFor, walletIdOf, workingDayAfter, writeEntry } from './wallets.ts';
import { isBanked, isCredit, partsOfDeposit, partsOfPayment, type Part } from './whoseMoney.ts';
import type { Writer } from '#sandbox/world/author.ts';

type Way = Pick<Payment, 'paymentMethodType'>;

function typeOf(payment: Way & Pick<Payment, 'amount'>, isDeposit = false): WalletEntryType {
  const goesBack = Number(payment.amount) < 0;
  if (isCredit(payment) && isDeposit)
    return goesBack ? 'quorvel_credit_deposit_refund' : 'quorvel_credit_deposit_collection';
  if (isCredit(payment))
    return goesBack ? 'quorvel_credit_refund_successful' : 'quorvel_credit_redemption_successful';
  if (isDeposit) return goesBack ? 'deposit_refund' : 'deposit';
  return goesBack ? 'refund' : 'card_payment';
}

const MERCHANT = walletIdOf('merchant', '');

const merchantOfWallet = ({ walletId }: Pick<WalletEntry, 'walletId'>) =>
  walletId.startsWith(MERCHANT) ? walletId.slice(MERCHANT.length) : undefined;

const isMove = ({ type }: WalletEntry) => type === 'transfer_received' || type === 'transfer_sent';

/**
 * Whether money has moved between wallets after a sale's day, because somebody has corrected who did the work. Reports
 * and books of that day stay as they are.
 */
function isMovedLater(tables: Tables, entry: WalletEntry, { businessId, createdAt }: Sale) {
  if (!isMove(entry)) return false;
  const dayOf = dayOnClock(tables.businesses.need(businessId));
  return dayOf(entry.at) > dayOf(createdAt);
}

/** What the wallets have of a payment or deposit. With a sale: what they had on its day. */
function partsIn(tables: Tables, sourceId: string, places: number, sale?: Sale): Part[] {
  const entries = tables
    .entriesOfSource(sourceId)
    .filter((entry) => !sale || !isMovedLater(tables, entry, sale));
  return [...Map.groupBy(entries, merchantOfWallet)]
    .map(([merchantId, own]) => ({ merchantId, amount: addUp(own, places) }))
    .filter(({ amount }) => Number(amount));
}

const placesIn = (tables: Tables, businessId: string) =>
  placesOf(tables.businesses.need(businessId).currencyCode);

/**
 * For reports: whose a deposit was on the day of its sale, or is until then. Cash and the like stay with the business.
 */
export function walletPartsOfDeposit(tables: Tables, deposit: Deposit, isNow = false): Part[] {
  const places = placesIn(tables, deposit.businessId);
  const sale = isNow ? undefined : tables.sales.get(deposit.used?.saleId);
  const booked = partsIn(tables, `deposit-${deposit.id}`, places, sale);
  return booked.length ? booked : partsOfDeposit(tables, deposit, deposit.createdAt);
}

interface DatedPart extends Part {
  at: string;
}

/**
 * For reports and books, by day: to whom a deposit was paid, and what has moved between wallets since, because its visit
 * has gone to somebody else.
 */
export function datedPartsOfDeposit(tables: Tables, deposit: Deposit): DatedPart[] {
  const { id, createdAt, used } = deposit;
  const entries = tables.entriesOfSource(`deposit-${id}`);
  if (!entries.length)
    return walletPartsOfDeposit(tables, deposit).map((part) => ({ ...part, at: createdAt }));
  const sale = tables.sales.get(used?.saleId);
  return entries
    .filter((entry) => Number(entry.amount) && !(sale && isMovedLater(tables, entry, sale)))
    .map((entry) => ({
      merchantId: merchantOfWallet(entry),
      amount: entry.amount,
      at: isMove(entry) ? entry.at : createdAt,
    }));
}

/** What the business has of a deposit. The rest is in the wallets of self-employed people. */
export const salonPartOfDeposit = (tables: Tables, deposit: Deposit) =>
  walletPartsOfDeposit(tables, deposit).find(({ merchantId }) => !merchantId)?.amount ?? '0';

/** For reports: whose a payment was on the day of its sale, or is until then. With `isNow`: whose it is by now. */
export function walletPartsOf(tables: Tables, payment: Payment, isNow = false): Part[] {
  const { id, businessId, amount, paymentMethodType, paymentMethodId } = payment;
  const isUsedDeposit = paymentMethodType === 'DEPOSIT' && Number(amount) > 0;
  if (isUsedDeposit) return walletPartsOfDeposit(tables, tables.deposits.need(paymentMethodId), isNow);
  const places = placesIn(tables, businessId);
  const sale = isNow ? undefined : tables.sales.get(payment.saleId);
  const booked = partsIn(tables, `payment-${id}`, places, sale);
  if (!booked.length) return partsOfPayment(tables, payment);
  if (isBanked(wayOf(tables, payment))) return booked;
  // The business has handed out cash, and got a part of it from the wallets of others.
  const own = booked.filter(({ merchantId }) => merchantId);
  const rest = roundAmount(subtractAmounts(amount, addUp(own, places)), places);
  return [...own, { merchantId: undefined, amount: rest }].filter((part) => Number(part.amount));
}

const paysFees = (tables: Tables, businessId: string, merchantId: string | undefined) =>
  !merchantId ||
  tables
    .merchantAgreementsOf(businessId)
    .findLast(({ merchantProviderId }) => merchantProviderId === merchantId)?.terms
    .merchantPaysPaymentFees !== false;

interface Booking {
  parts: readonly Part[];
  sourceId: string;
  /** For fees that the business has agreed to pay for somebody. They come out of the location's wallet. */
  feeSourceId: string;
  fee: string;
  locationId: string;
  details: Pick<WalletEntry, 'type' | 'party' | 'at' | 'settlesAt'>;
}

function bookParts(writer: Writer, business: Business, booking: Booking) {
  const { parts, sourceId, feeSourceId, fee, locationId, details } = booking;
  const ofLocation = () => walletFor(writer, business, 'location', locationId).id;
  const fees = shareOut(
    fee,
    parts.map(({ amount }) => amount),
    placesOf(business.currencyCode),
  );
  for (const [index, { merchantId, amount }] of parts.entries()) {
    const own = fees[index]!;
    const isOwnFee = !Number(own) || paysFees(writer.tables, business.id, merchantId);
    const walletId = merchantId ? walletFor(writer, business, 'merchant', merchantId).id : ofLocation();
    writeEntry(writer, { ...details, walletId, amount, fee: isOwnFee ? own : '0', sourceId });
    if (!isOwnFee)
      writeEntry(writer, {
        ...details,
        walletId: ofLocation(),
        type: 'card_payment',
        amount: '0',
        fee: own,
        sourceId: feeSourceId,
      });
  }
}

/** Moves what is booked to those whose work it is now, each with its part of the fee. */
function follow(
  writer: Writer,
  business: Business,
  { sourceId, parts, locationId }: Pick<Booking, 'sourceId' | 'parts' | 'locationId'>,
) {
  const { tables, now } = writer;
  const places = placesOf(business.currencyCode);
  const entries = tables.entriesOfSource(sourceId);
  const held = partsIn(tables, sourceId, places);
  const amountIn = (list: readonly Part[], id: string | undefined) =>
    list.find(({ merchantId }) => merchantId === id)?.amount ?? '0';
  const merchantIds = new Set([...held, ...parts].flatMap(({ merchantId }) => merchantId ?? []));
  const settlesAt = entries
    .map((entry) => entry.settlesAt)
    .filter((at) => Date.parse(at) > Date.parse(now))
    .toSorted()
    .at(-1);
  const [whole, wholeFee] = [
    Number(addUp(held, places)),
    entries.reduce((sum, { fee }) => sum + Number(fee), 0),
  ];
  const ofSalon =
    entries.findLast((entry) => !merchantOfWallet(entry))?.walletId ??
    walletFor(writer, business, 'location', locationId).id;
  for (const merchantId of merchantIds) {
    const moved = roundAmount(
      subtractAmounts(amountIn(parts, merchantId), amountIn(held, merchantId)),
      places,
    );
    if (!Number(moved)) continue;
    const isFeeMoved = whole && paysFees(tables, business.id, merchantId);
    const fee = roundAmount(isFeeMoved ? (wholeFee * Number(moved)) / whole : 0, places);
    const { alias = '' } =
      tables.merchantAgreementsOf(business.id).find((one) => one.merchantProviderId === merchantId) ?? {};
    const move = (walletId: string, party: string, amount: string, ownFee: string) =>
      writeEntry(writer, {
        walletId,
        party,
        amount,
        fee: ownFee,
        sourceId,
        settlesAt,
        type: isPositive(amount) ? 'transfer_received' : 'transfer_sent',
      });
    const less = (amount: string) => roundAmount(subtractAmounts(0, amount), places);
    move(walletFor(writer, business, 'merchant', merchantId).id, business.name, moved, fee);
    move(ofSalon, alias, less(moved), less(fee));
  }
}

function bookPayment(writer: Writer, business: Business, payment: Payment) {
  const { tables } = writer;
  const { id, refundOfId, createdAt, description, paymentMethodType, paymentMethodId } = payment;
  const source = tables.sales.get(payment.saleId) ?? tables.orders.get(payment.orderId);
  if (!source || tables.entriesOfSource(`payment-${id}`).length) return;
  const isDeposit = paymentMethodType === 'DEPOSIT';
  const way = { ...payment, ...wayOf(tables, payment) };
  const [given] = tables.entriesOfSource(isDeposit ? `deposit-${paymentMethodId}` : `payment-${refundOfId}`);
  const isBack = Number(payment.amount) < 0;
  // If the payment hasn't settled yet, its refund settles at the same time, so that the money never becomes
  // available.
  const backAt = given && given.settlesAt > createdAt ? given.settlesAt : createdAt;
  bookParts(writer, business, {
    parts: partsOfPayment(tables, payment),
    sourceId: `payment-${id}`,
    feeSourceId: `fee-${id}`,
    fee: isCredit(way) ? '0' : cardFeeOf(way, placesOf(business.currencyCode)),
    locationId: source.locationId,
    details: {
      type: typeOf(way, isDeposit),
      party: description,
      at: createdAt,
      settlesAt: isBack ? backAt : workingDayAfter(createdAt, business.timeZone),
    },
  });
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

function bookDeposit(writer: Writer, business: Business, deposit: Deposit) {
  const { tables, now } = writer;
  const { id, createdAt, refundedAt, description } = deposit;
  const locationId = placeOfDeposit(tables, deposit);
  const places = placesOf(business.currencyCode);
  const sourceId = `deposit-${id}`;
  const settlesAt = workingDayAfter(createdAt, business.timeZone);
  if (!tables.entriesOfSource(sourceId).length && !takeFromBooked(tables, deposit, places))
    bookParts(writer, business, {
      parts: partsOfDeposit(tables, deposit, createdAt),
      sourceId,
      feeSourceId: `deposit-fee-${id}`,
      fee: isCredit(deposit) ? '0' : cardFeeOf(deposit, places),
      locationId,
      details: { type: typeOf(deposit, true), party: description, at: createdAt, settlesAt },
    });
  if (!refundedAt) {
    follow(writer, business, { sourceId, parts: partsOfDeposit(tables, deposit, now), locationId });
    return;
  }
  if (tables.entriesOfSource(`deposit-back-${id}`).length) return;
  // It comes out of the wallets that have the deposit, even if the visit or an agreement has changed since.
  for (const [walletId, entries] of Map.groupBy(
    tables.entriesOfSource(sourceId),
    (entry) => entry.walletId,
  )) {
    const amount = roundAmount(subtractAmounts(0, addUp(entries, places)), places);
    if (!Number(amount)) continue;
    writeEntry(writer, {
      walletId,
      party: description,
      amount,
      type: typeOf({ ...deposit, amount }, true),
      sourceId: `deposit-back-${id}`,
      at: refundedAt,
      settlesAt: settlesAt > refundedAt ? settlesAt : refundedAt,
    });
  }
}

/** Call it when a sale is made, corrected, refunded or voided: what cards have paid goes to those whose work it is now. */
export function settleSale(writer: Writer, sale: Sale) {
  const { tables } = writer;
  // Until somebody opens a wallet, there is nothing to move: all is booked then.
  if (tables.walletEntries.isUntouched || !tables.merchantAgreementsOf(sale.businessId).length) return;
  const business = tables.businesses.need(sale.businessId);
  const places = placesOf(business.currencyCode);
  for (const payment of tables.paymentsOfSale(sale.id)) {
    if (payment.status !== 'COMPLETED') continue;
    const { id, paymentMethodType, paymentMethodId, amount } = payment;
    if (paymentMethodType === 'DEPOSIT' && Number(amount) > 0) {
      const deposit = tables.deposits.need(paymentMethodId);
      if (isBanked(deposit)) bookDeposit(writer, business, deposit);
      continue;
    }
    const sourceId = `payment-${id}`;
    const isByBank = isBanked(wayOf(tables, payment));
    if (isByBank) bookPayment(writer, business, payment);
    const parts = sale.voidance && !isByBank ? [] : partsOfPayment(tables, payment);
    const own = parts.filter(({ merchantId }) => merchantId);
    const rest = roundAmount(subtractAmounts(isByBank ? amount : 0, addUp(own, places)), places);
    follow(writer, business, {
      sourceId,
      parts: [...own, { merchantId: undefined, amount: rest }],
      locationId: sale.locationId,
    });
  }
}

/** Each payment once, however often it is called. */
export function bookCardMoney(writer: Writer, business: Business) {
  const { tables } = writer;
  // Unpacks the past first, or its card payments would only be booked in the middle of the day.
  tables.salesHistories.all();
  tables.draftBacklogs.all();
  // Books deposits first, so that refunds know which wallet their money is in.
  for (const deposit of tables.deposits.where((one) => one.businessId === business.id && isBanked(one)))
    bookDeposit(writer, business, deposit);
  for (const payment of tables.paymentsTakenBy(business.id))
    if (isBanked(wayOf(tables, payment)) && !payment.isDeposit) bookPayment(writer, business, payment);
}
