// What clients pay by card ends in a wallet, less the fee. Payments and deposits say whose they are.
import type { Business } from '#sandbox/model/business.ts';
import type { Deposit, MoneyShare, Payment } from '#sandbox/model/orders.ts';
import type { Sale } from '#sandbox/model/sales.ts';
import type { WalletEntry } from '#sandbox/model/wallets.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import { compareAmounts, roundAmount, subtractAmounts } from '#src/localisation/money/money.ts';
import type { WalletEntryType } from '#src/payment-processing/wallet/wire.ts';
import { shareOut } from '#src/localisation/money/shareOut.ts';
import { cardFeeOf } from './cardFees.ts';
import { addUp, isPositive, negated } from '#sandbox/engines/prices/amounts.ts';
import { placeOfDeposit } from '#sandbox/engines/payments/depositOrigin.ts';
import { wayOf } from '#sandbox/engines/payments/paymentKinds.ts';
import { noteDeposit, noteSale } from './noteMoney.ts';
import { walletFor, walletIdOf, workingDayAfter, writeEntry } from './wallets.ts';
import {
  isBanked,
  isCredit,
  isSpentDeposit,
  placeOfPayment,
  placeOfReturn,
  sharesOf,
  sharesOfDeposit,
} from './whoseMoney.ts';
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

/** What a wallet gets or gives. */
interface Part {
  /** Whose wallet it is, unless it is the business's. */
  merchantId: string | null;
  amount: string;
}

/** The wallets that an amount is for. */
function partsOf(shares: readonly MoneyShare[], amount: string, places: number): Part[] {
  const own = [
    ...Map.groupBy(
      shares.filter(({ isInWallet }) => isInWallet),
      ({ ownerId }) => ownerId,
    ),
  ];
  const parts = own.map(([merchantId, all]): Part => ({ merchantId, amount: addUp(all, places) }));
  const rest = roundAmount(subtractAmounts(amount, addUp(parts, places)), places);
  return [...parts, { merchantId: null, amount: rest }].filter((part) => Number(part.amount));
}

const paysFees = (tables: Tables, businessId: string, merchantId: string | null) =>
  !merchantId ||
  tables
    .merchantAgreementsOf(businessId)
    .findLast(({ merchantProviderId }) => merchantProviderId === merchantId)?.terms
    .merchantPaysPaymentFees !== false;

interface Booking {
  shares: readonly MoneyShare[];
  amount: string;
  sourceId: string;
  /** For fees that the business has agreed to pay for somebody. They come out of the location's wallet. */
  feeSourceId: string;
  fee: string;
  locationId: string;
  details: Pick<WalletEntry, 'type' | 'party' | 'at' | 'settlesAt'>;
}

const isFirst = ({ at }: MoneyShare) => !at;

function bookParts(writer: Writer, business: Business, booking: Booking) {
  const { shares, amount: whole, sourceId, feeSourceId, fee, locationId, details } = booking;
  const places = placesOf(business.currencyCode);
  const parts = partsOf(shares.filter(isFirst), whole, places);
  const ofLocation = () => walletFor(writer, business, 'location', locationId).id;
  const fees = shareOut(
    fee,
    parts.map(({ amount }) => amount),
    places,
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

/** Moves what is somebody else's by now, at the moment since when it is, with its part of the fee. */
function bookMoves(
  writer: Writer,
  business: Business,
  { shares, sourceId, locationId }: Pick<Booking, 'shares' | 'sourceId' | 'locationId'>,
) {
  const { tables, now } = writer;
  const places = placesOf(business.currencyCode);
  const moved = shares.filter(({ at, isInWallet }) => at && isInWallet);
  for (const [at, atOnce] of Map.groupBy(moved, (share) => share.at!))
    for (const [merchantId, own] of Map.groupBy(atOnce, ({ ownerId }) => ownerId!)) {
      const walletId = walletFor(writer, business, 'merchant', merchantId).id;
      const entries = tables.entriesOfSource(sourceId);
      const booked = entries.filter(
        (entry) => isMove(entry) && entry.at === at && entry.walletId === walletId,
      );
      const amount = roundAmount(subtractAmounts(addUp(own, places), addUp(booked, places)), places);
      if (!Number(amount)) continue;
      const settlesAt = entries
        .map((entry) => entry.settlesAt)
        .filter((one) => Date.parse(one) > Date.parse(now))
        .toSorted()
        .at(-1);
      const whole = Number(addUp(entries, places));
      const wholeFee = entries.reduce((sum, { fee }) => sum + Number(fee), 0);
      const isFeeMoved = whole && paysFees(tables, business.id, merchantId);
      const fee = roundAmount(isFeeMoved ? (wholeFee * Number(amount)) / whole : 0, places);
      const { alias = '' } =
        tables.merchantAgreementsOf(business.id).find((one) => one.merchantProviderId === merchantId) ?? {};
      const ofSalon = walletFor(writer, business, 'location', locationId).id;
      const move = (to: string, party: string, part: string, ownFee: string) =>
        writeEntry(writer, {
          at,
          walletId: to,
          party,
          amount: part,
          fee: ownFee,
          sourceId,
          settlesAt,
          type: isPositive(part) ? 'transfer_received' : 'transfer_sent',
        });
      move(walletId, business.name, amount, fee);
      move(ofSalon, alias, negated(amount, places), negated(fee, places));
    }
}

function bookPayment(writer: Writer, business: Business, payment: Payment) {
  const { tables } = writer;
  const { id, refundOfId, createdAt, description, paymentMethodType, paymentMethodId, amount } = payment;
  const way = { ...payment, ...wayOf(tables, payment) };
  const sourceId = `payment-${id}`;
  const isBooked = tables.entriesOfSource(sourceId).length > 0;
  const isByBank = isBanked(way);
  // Nothing has moved between wallets unless the payment says so, or was cash that was given back.
  if ((isBooked || (!isByBank && Number(amount) > 0)) && !payment.shares) return;
  if (!payment.saleId && !payment.orderId) return;
  const shares = sharesOf(tables, payment);
  const locationId = placeOfPayment(tables, payment);
  if (isByBank && !isBooked) {
    const isDeposit = paymentMethodType === 'DEPOSIT';
    const [given] = tables.entriesOfSource(
      isDeposit ? `deposit-${paymentMethodId}` : `payment-${refundOfId}`,
    );
    // If the payment hasn't settled yet, its refund settles at the same time, so that the money never becomes
    // available.
    const backAt = given && given.settlesAt > createdAt ? given.settlesAt : createdAt;
    bookParts(writer, business, {
      shares,
      amount,
      sourceId,
      feeSourceId: `fee-${id}`,
      fee: isCredit(way) ? '0' : cardFeeOf(way, placesOf(business.currencyCode)),
      locationId,
      details: {
        type: typeOf(way, isDeposit),
        party: description,
        at: createdAt,
        settlesAt: Number(amount) < 0 ? backAt : workingDayAfter(createdAt, business.timeZone),
      },
    });
  }
  // The business has handed out cash, and gets it from the wallets of those whose work was refunded.
  const moves = isByBank ? shares : shares.map((share) => ({ ...share, at: share.at ?? createdAt }));
  bookMoves(writer, business, { shares: moves, sourceId, locationId });
}

/** The deposit or payment that this one was a part of, until a sale didn't need it or its service became another visit. */
function* wholesOf(tables: Tables, { id, appointmentId, paymentId, partOfId, createdAt }: Deposit) {
  for (let one = tables.deposits.get(partOfId); one; one = tables.deposits.get(one.partOfId))
    yield { sourceId: `deposit-${one.id}`, own: one.amount };
  for (const one of tables.depositsOf(appointmentId))
    if (one.id !== id && one.createdAt === createdAt)
      yield { sourceId: `deposit-${one.id}`, own: one.amount };
  const payment = tables.payments.get(paymentId);
  if (payment) yield { sourceId: `payment-${payment.id}`, own: payment.isDeposit ? '0' : payment.amount };
}

/** If the money of the whole has been booked, this deposit's is a part of it: no wallet gets or loses any. */
function takeFromBooked(tables: Tables, deposit: Deposit, places: number): boolean {
  const whole = [...wholesOf(tables, deposit)].find(({ sourceId, own }) => {
    const entries = tables.entriesOfSource(sourceId);
    const more = subtractAmounts(addUp(entries, places), own);
    return entries.length > 0 && compareAmounts(more, deposit.amount) >= 0;
  });
  if (!whole) return false;
  const { walletEntries } = tables;
  const shares = sharesOfDeposit(tables, deposit);
  const sourceId = `deposit-${deposit.id}`;
  const momentOf = (entry: WalletEntry) => (isMove(entry) ? entry.at : undefined);
  const groups = Map.groupBy(
    tables.entriesOfSource(whole.sourceId),
    (entry) => `${entry.walletId} ${momentOf(entry)}`,
  );
  for (const [entry] of groups.values() as Iterable<[WalletEntry]>) {
    const then = shares.filter(({ at }) => at === momentOf(entry));
    const parts = partsOf(then, momentOf(entry) ? '0' : deposit.amount, places);
    const part = parts.find(
      ({ merchantId }) => (merchantId ?? undefined) === merchantOfWallet(entry),
    )?.amount;
    if (!part) continue;
    const rest = roundAmount(subtractAmounts(entry.amount, part), places);
    const [fee, feeLeft] = shareOut(entry.fee, [part, rest], places);
    if (Number(rest)) {
      walletEntries.change(entry.id, { amount: rest, fee: feeLeft! });
      const id = walletEntries.newId(entry.businessId);
      walletEntries.add({ ...entry, id, sourceId, amount: part, fee: fee! });
    } else walletEntries.change(entry.id, { sourceId });
  }
  return true;
}

function bookDeposit(writer: Writer, business: Business, known: Deposit) {
  const { tables } = writer;
  // From now on, wallets have to follow it.
  if (!known.shares) noteDeposit(tables, known, known.createdAt);
  const deposit = tables.deposits.need(known.id);
  const { id, amount, createdAt, refundedAt, description } = deposit;
  const shares = sharesOfDeposit(tables, deposit);
  const places = placesOf(business.currencyCode);
  const sourceId = `deposit-${id}`;
  const settlesAt = workingDayAfter(createdAt, business.timeZone);
  if (!tables.entriesOfSource(sourceId).length && !takeFromBooked(tables, deposit, places))
    bookParts(writer, business, {
      shares,
      amount,
      sourceId,
      feeSourceId: `deposit-fee-${id}`,
      fee: isCredit(deposit) ? '0' : cardFeeOf(deposit, places),
      locationId: placeOfDeposit(tables, deposit),
      details: { type: typeOf(deposit, true), party: description, at: createdAt, settlesAt },
    });
  bookMoves(writer, business, { shares, sourceId, locationId: placeOfDeposit(tables, deposit) });
  if (!refundedAt || tables.entriesOfSource(`deposit-back-${id}`).length) return;
  for (const { merchantId, amount: part } of partsOf(shares, amount, places)) {
    const [kind, owner] = merchantId
      ? (['merchant', merchantId] as const)
      : (['location', placeOfReturn(tables, deposit)] as const);
    const back = negated(part, places);
    writeEntry(writer, {
      walletId: walletFor(writer, business, kind, owner).id,
      party: description,
      amount: back,
      type: typeOf({ ...deposit, amount: back }, true),
      sourceId: `deposit-back-${id}`,
      at: refundedAt,
      settlesAt: settlesAt > refundedAt ? settlesAt : refundedAt,
    });
  }
}

/** Notes at once whose the money of a sale is, and moves it: otherwise that happens after the write. */
export function settleSale(writer: Writer, sale: Sale) {
  const { tables } = writer;
  noteSale(writer, sale);
  // Until somebody opens a wallet, there is nothing to move: all is booked then.
  if (tables.walletEntries.isUntouched || !tables.merchantAgreementsOf(sale.businessId).length) return;
  const business = tables.businesses.need(sale.businessId);
  for (const payment of tables.paymentsOfSale(sale.id)) {
    if (payment.status !== 'COMPLETED') continue;
    const deposit = isSpentDeposit(payment) && tables.deposits.need(payment.paymentMethodId);
    if (!deposit) bookPayment(writer, business, payment);
    else if (isBanked(deposit)) bookDeposit(writer, business, deposit);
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
    if (!payment.isDeposit && !isSpentDeposit(payment)) bookPayment(writer, business, payment);
}
