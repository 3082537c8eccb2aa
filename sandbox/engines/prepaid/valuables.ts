// Gift cards and vouchers. A payment with one has the type GIFT_CARD or VOUCHER, and its id as `paymentMethodId`.
import { randomInt } from 'node:crypto';
import { isPositive, refusedOrder, sumOf } from '#sandbox/engines/prices/amounts.ts';
import { wayOf } from '#sandbox/engines/payments/paymentKinds.ts';
import type { IntendedPayment, Payment } from '#sandbox/model/orders.ts';
import type { VoucherTemplate } from '#sandbox/model/prepaidTemplates.ts';
import type {
  GiftCard,
  GiftCardEvent,
  SoldVoucher,
  Valuable,
  ValueMovement,
} from '#sandbox/model/soldPrepaid.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { ValuableStatus } from '#src/checkout/wire.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import { compareAmounts, roundAmount, subtractAmounts } from '#src/localisation/money/money.ts';
import { refundedValueOf } from './refundedValue.ts';
import { lastDayOf, soldIn, withdrawalOf, type Purchase } from '#sandbox/engines/prices/sold.ts';
import type { Author, Till } from '#sandbox/world/author.ts';

type Either = GiftCard | SoldVoucher;

/**
 * Tells the two kinds apart by whether the key `ownerId` exists, not by its value. That is why a
 * gift card without an owner has to be stored with `ownerId: null`: left out, the card would be
 * looked up among the vouchers.
 */
const isGiftCard = (valuable: Either): valuable is GiftCard => 'ownerId' in valuable;

const placesFor = (tables: Tables, { businessId }: Valuable) =>
  placesOf(tables.businesses.need(businessId).currencyCode);

/**
 * The lookup is picked first and then called as a bare function, so both lookups have to work
 * without `this`.
 */
const movementsOf = (tables: Tables, valuable: Either) =>
  (isGiftCard(valuable) ? tables.giftCardMovementsOf : tables.voucherMovementsOf)(valuable.id);

/**
 * The balance isn't stored, it is added up from the movements. A card sold for 50 has a line of
 * 50; a payment of 20 adds a line of -20, which leaves 30. With no lines at all the sum is zero.
 */
const sumOfLines = (tables: Tables, valuable: Either) =>
  sumOf(
    movementsOf(tables, valuable).map(({ amount }) => amount),
    placesFor(tables, valuable),
  );

/** What has been paid with it and not given back. */
export const redeemedValueOf = (tables: Tables, valuable: Either) =>
  roundAmount(subtractAmounts(valuable.value, sumOfLines(tables, valuable)), placesFor(tables, valuable));

/** An expired one keeps its balance, since its date can be changed. One whose sale was taken back has none. */
export const remainingValueOf = (tables: Tables, valuable: Either) =>
  roundAmount(
    withdrawalOf(tables, valuable)
      ? 0
      : subtractAmounts(sumOfLines(tables, valuable), refundedValueOf(tables, valuable)),
    placesFor(tables, valuable),
  );

/**
 * The last day still counts, because the comparison is strict. Without a date, today is compared
 * with itself, so it never expires.
 */
const hasExpired = ({ today }: Till, { expiresOn }: Valuable) => (expiresOn ?? today) < today;

/**
 * The order of the checks decides which status wins. A withdrawn one has a remaining value of 0,
 * so it would be reported as redeemed if the withdrawal weren't looked at first. One that is both
 * used up and past its date is redeemed, not expired.
 */
export function valuableStatusOf(till: Till, valuable: Either): ValuableStatus {
  const { tables } = till;
  const withdrawal = withdrawalOf(tables, valuable);
  if (withdrawal) return withdrawal.reason;
  if (!isPositive(remainingValueOf(tables, valuable))) return 'redeemed';
  return hasExpired(till, valuable) ? 'expired' : 'active';
}

/**
 * Makes codes comparable: "ab3d-ef 4g" becomes "AB3DEF4G". Both sides of a comparison have to go
 * through it.
 */
const plain = (code: string) => code.toUpperCase().replaceAll(/[\s-]/g, '');

/** Finds it whatever its status. Upper and lower case, spaces and dashes don't matter. */
export const findByCode = <One extends Pick<Valuable, 'code'>>(among: readonly One[], code: string) =>
  among.find((one) => plain(one.code) === plain(code));

// Without the letters that are misread.
const LETTERS = 'ABCDEFGHJKLMNPQRSTUVWXYZ23456789';

/**
 * Draws two groups of four letters, and draws again for as long as the code is among `taken`. The
 * check goes through `findByCode`, so a code that differs only in its dashes counts as taken too.
 * It is unique only within the list that is passed in.
 */
function newCode(taken: readonly Valuable[]): string {
  const four = () => Array.from({ length: 4 }, () => LETTERS[randomInt(LETTERS.length)]).join('');
  const code = `${four()}-${four()}`;
  return findByCode(taken, code) ? newCode(taken) : code;
}

/**
 * Every change of balance in this module goes through here. A positive amount puts value on, a
 * negative one takes it off, and the `value` of the card or voucher stays what it was sold for.
 */
function addLine(
  { tables, now, employeeId, publish }: Author,
  valuable: Either,
  line: Pick<ValueMovement, 'amount' | 'reason' | 'paymentId'>,
) {
  const { id: valuableId, businessId } = valuable;
  const table = isGiftCard(valuable) ? tables.giftCardMovements : tables.voucherMovements;
  table.add({ ...line, id: table.newId(businessId), businessId, valuableId, employeeId, at: now });
  // Announces the card or voucher and not the movement, as its balance is what has changed.
  publish({ table: isGiftCard(valuable) ? 'giftCards' : 'soldVouchers', businessId, ids: [valuableId] });
}

export interface WantedGiftCard extends Partial<
  Pick<GiftCard, 'code' | 'senderName' | 'recipientName' | 'message' | 'voucherName'>
> {
  value: string;
  /** "months_3", or "never". */
  validityPeriod: string;
  /** It is no gift: it goes into the buyer's wallet. */
  claimByBuyer?: boolean;
}

/**
 * Stores the card without an owner, books its value as the first movement, and only then claims it
 * if it is for the buyer. Without a client on the sale, `claimByBuyer` has no effect and the card
 * stays unclaimed.
 */
export function issueGiftCard(author: Author, purchase: Purchase, wanted: WantedGiftCard): GiftCard {
  const { tables, today } = author;
  const { businessId, clientId, places } = purchase.sale;
  const card = tables.giftCards.add({
    ...soldIn(purchase),
    id: tables.giftCards.newId(businessId),
    code: wanted.code || newCode(tables.giftCardsOf(businessId)),
    value: roundAmount(wanted.value, places),
    expiresOn: lastDayOf(today, wanted.validityPeriod),
    ownerId: null,
    senderName: wanted.senderName ?? '',
    recipientName: wanted.recipientName ?? '',
    message: wanted.message ?? '',
    voucherName: wanted.voucherName,
  });
  // This line gives the card its balance; without it the card would count as redeemed from the
  // start. It takes the rounded value from the stored card, so that value and balance agree to the
  // last decimal.
  addLine(author, card, { amount: card.value, reason: 'sold', paymentId: null });
  return wanted.claimByBuyer && clientId ? claimGiftCard(author, card, clientId) : card;
}

/**
 * Only logs the event and announces the card. The change itself is up to the caller, as in
 * `claimGiftCard` and `changeExpiry`.
 */
export function noteOnGiftCard(
  { tables, now, employeeId, publish }: Author,
  { id: giftCardId, businessId }: GiftCard,
  event: Omit<GiftCardEvent, 'id' | 'businessId' | 'giftCardId' | 'employeeId' | 'at'>,
) {
  const id = tables.giftCardEvents.newId(businessId);
  tables.giftCardEvents.add({ ...event, id, businessId, giftCardId, employeeId, at: now });
  publish({ table: 'giftCards', businessId, ids: [giftCardId] });
}

export function claimGiftCard(author: Author, card: GiftCard, clientId: string): GiftCard {
  noteOnGiftCard(author, card, { type: 'claimed', clientId });
  return author.tables.giftCards.change(card.id, { ownerId: clientId });
}

/**
 * Null removes the date. The same date again leaves no event behind. A date that is earlier than
 * the old one is logged under the same type as a later one.
 */
export function changeExpiry(author: Author, card: GiftCard, expiresOn: string | null): GiftCard {
  if (expiresOn === card.expiresOn) return card;
  noteOnGiftCard(author, card, {
    type: 'expiry_extended',
    oldExpirationDate: card.expiresOn,
    newExpirationDate: expiresOn,
  });
  return author.tables.giftCards.change(card.id, { expiresOn });
}

/**
 * What a voucher is issued from. `id` ends up as its `templateId` and may be null, for a voucher
 * that comes from no template.
 */
type VoucherTerms = Pick<
  VoucherTemplate,
  'name' | 'description' | 'color' | 'value' | 'expirationPeriod' | 'offerItemIds'
> & { id: string | null };

/**
 * Works like `issueGiftCard`: first the row, then the movement that gives it its balance. A code
 * is made up only if none is passed.
 */
export function issueVoucher(
  author: Author,
  purchase: Purchase,
  { id: templateId, name: title, description, color, value, expirationPeriod, offerItemIds }: VoucherTerms,
  code?: string,
): SoldVoucher {
  const { tables, today } = author;
  const { businessId, places } = purchase.sale;
  const voucher = tables.soldVouchers.add({
    ...soldIn(purchase),
    templateId,
    title,
    description,
    color,
    expirationPeriod,
    offerItemIds,
    id: tables.soldVouchers.newId(businessId),
    code: code ?? newCode(tables.soldVouchersOf(businessId)),
    value: roundAmount(value, places),
    expiresOn: lastDayOf(today, expirationPeriod),
  });
  addLine(author, voucher, { amount: voucher.value, reason: 'sold', paymentId: null });
  return voucher;
}

type PaidWith = Pick<IntendedPayment, 'paymentMethodType' | 'paymentMethodId'>;

/** Undefined for all other payment types. */
export function valuableOf(tables: Tables, { paymentMethodType, paymentMethodId }: PaidWith) {
  if (paymentMethodType === 'GIFT_CARD') return tables.giftCards.need(paymentMethodId);
  return paymentMethodType === 'VOUCHER' ? tables.soldVouchers.need(paymentMethodId) : undefined;
}

/** What goes back onto a disabled or expired one would be lost to the client. Other payment types pass. */
export function canBeUsedAgain(till: Till, payment: Pick<Payment, 'description'> & PaidWith) {
  // The amount is set to a negative one because the question is about money going back. `wayOf`
  // then gives the payment type and id that are looked up.
  const valuable = valuableOf(till.tables, wayOf(till.tables, { ...payment, amount: '-1' }));
  // The balance plays no part: a card that is used up can take money back and becomes active
  // again.
  return !valuable || !(withdrawalOf(till.tables, valuable) || hasExpired(till, valuable));
}

/** Checks the balance when the money is taken, before anything is written. Other payment types pass. */
export function refuseUnlessCovered(till: Till, payment: PaidWith & { amount: string }) {
  const valuable = valuableOf(till.tables, payment);
  if (!valuable) return;
  const status = valuableStatusOf(till, valuable);
  // An active one has a balance above zero, so the comparison below only has to find payments that
  // are too large. With 30.00 left, 30.00 passes and 30.01 is refused.
  if (status !== 'active') throw refusedOrder('INSUFFICIENT_BALANCE', `${valuable.code} is ${status}.`);
  if (compareAmounts(payment.amount, remainingValueOf(till.tables, valuable)) > 0)
    throw refusedOrder('INSUFFICIENT_BALANCE', 'Insufficient balance');
}

type Redeemed = Omit<IntendedPayment, 'id' | 'employeeId'> &
  Pick<Payment, 'businessId'> & { id: string | null };

/**
 * Takes a stored payment off its gift card or voucher; a negative one goes back onto it, also if it had paid a deposit.
 * Other ways to pay pass.
 */
export function redeemPayment(author: Author, payment: Redeemed, reason: 'payment' | 'void' = 'payment') {
  const { tables, now, employeeId } = author;
  const { id: paymentId, businessId } = payment;
  const way = wayOf(tables, payment);
  // Turns the payment into a movement. A payment of 20 becomes -20 and a refund of -20 becomes 20.
  // For a void the sign stays, so voiding a payment of 20 puts 20 back, and voiding a refund of
  // -20 takes 20 off again.
  const back = reason === 'void' ? payment.amount : subtractAmounts(0, payment.amount);
  const valuable = valuableOf(tables, way);
  const places = placesOf(tables.businesses.need(businessId).currencyCode);
  const amount = roundAmount(back, places);
  if (valuable) return addLine(author, valuable, { amount, reason, paymentId });
  // The platform's credit is what its payments leave of it, and a deposit's refund is none of them.
  if (way.paymentMethodType === 'QUORVEL_CREDIT' && payment.paymentMethodType === 'DEPOSIT')
    tables.payments.add({
      ...way,
      id: tables.payments.newId(businessId),
      businessId,
      orderId: null,
      saleId: null,
      isDeposit: true,
      status: 'COMPLETED',
      amount: roundAmount(subtractAmounts(0, amount), places),
      change: roundAmount(0, places),
      employeeId,
      createdAt: now,
    });
}
