// Giving back. Everything is checked before anything is written, so that a refusal leaves all as it was.
import { presentPlaceOf } from '#sandbox/engines/access/presentPlace.ts';
import { recountEarnings } from '#sandbox/engines/loyalty/earning.ts';
import { moveLedgers, takeReceiptNumber } from '#sandbox/engines/orders/pay.ts';
import { isValuable } from '#sandbox/engines/prepaid/refundedValue.ts';
import { strandedSessions } from '#sandbox/engines/prepaid/uses.ts';
import { canBeUsedAgain, redeemPayment } from '#sandbox/engines/prepaid/valuables.ts';
import {
  isPositive,
  refusedOrder,
  smallerOf,
  sumOf,
  addUp,
  negated,
} from '#sandbox/engines/prices/amounts.ts';
import { chargedFor } from '#sandbox/engines/prices/priceCart.ts';
import type { Payment } from '#sandbox/model/orders.ts';
import type { Sale, SaleItem, Taxed } from '#sandbox/model/sales.ts';
import type { Sold } from '#sandbox/model/soldPrepaid.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { compareAmounts, roundAmount, subtractAmounts } from '#src/localisation/money/money.ts';
import { shareOut } from '#src/localisation/money/shareOut.ts';
import { reportsSales } from '#sandbox/engines/locations/fiscal.ts';
import { ELECTRONIC, methodIdOf, wayOf } from '#sandbox/engines/payments/paymentKinds.ts';
import {
  isFromHoldings,
  portionOf,
  type Refundable,
  refundableOf,
} from '#sandbox/engines/sales/refundable.ts';
import { moveRewards } from './refundedRewards.ts';
import { moveStoreOrder } from './refundedStoreOrder.ts';
import { tellOfVisits } from '#sandbox/engines/sales/refundedVisit.ts';
import type { Author, Till } from '#sandbox/world/author.ts';

/** What goes back, in negative amounts. */
export type RefundedParts = Pick<Sale, 'items' | 'serviceCharges'> & { tips: Sale['tips'] };

export const refundChanged = () => refusedOrder('REFUND_CHANGED', 'This has already been refunded.');

const tooMuch = () => refusedOrder('INVALID_AMOUNT', 'This is more than what’s left to refund.');

function givenBack(left: Taxed, amount: string, places: number): Taxed {
  const { net, gross, takenTaxes } = portionOf(left, amount, places);
  return {
    net: negated(net, places),
    gross: negated(gross, places),
    takenTaxes: takenTaxes.map((tax) => ({ ...tax, amount: negated(tax.amount, places) })),
  };
}

function itemBack(
  sale: Sale,
  { sold, left }: Refundable['items'][number],
  amount: string,
  units: number[],
): SaleItem {
  const back = givenBack(left, amount, sale.places);
  const totalPrice = chargedFor({ ...sold, ...back }, sale);
  return { ...sold, ...back, totalPrice, takenDiscounts: [], units, quantity: 0 - units.length };
}

export interface ChosenParts {
  items: readonly { id: string; units: readonly number[] }[];
  serviceChargeIds: readonly string[];
  withTips: boolean;
}

/** What is left to refund if these items go back together. */
export const leftFor = (tables: Tables, sale: Sale, { items }: Pick<ChosenParts, 'items'>) =>
  refundableOf(
    tables,
    sale,
    sale.items.flatMap((item) => {
      const quantity = new Set(items.flatMap(({ id, units }) => (id === item.id ? units : []))).size;
      return quantity ? { ...item, quantity } : [];
    }),
  );

export function partsOfChoice(sale: Sale, left: Refundable, chosen: ChosenParts): RefundedParts {
  const { places } = sale;
  const items = [...Map.groupBy(chosen.items, ({ id }) => id)].flatMap(([id, asked]) => {
    const numbers = [...new Set(asked.flatMap(({ units }) => units))];
    if (!numbers.length) return [];
    const item = left.items.find(({ sold }) => sold.id === id);
    const units = item?.units.filter(({ number }) => numbers.includes(number));
    if (!item || units?.length !== numbers.length) throw refundChanged();
    return itemBack(sale, item, addUp(units, places), numbers);
  });
  const serviceCharges = [...new Set(chosen.serviceChargeIds)].map((id) => {
    const charge = left.serviceCharges.find(({ sold }) => sold.id === id);
    if (!charge) throw refundChanged();
    return { ...charge.sold, ...givenBack(charge.left, charge.left.gross, places) };
  });
  const tips = chosen.withTips
    ? left.tips.map((tip) => ({ ...tip, amount: negated(tip.amount, places) }))
    : [];
  if (!items.length && !serviceCharges.length && !tips.length)
    throw refusedOrder('EMPTY_ORDER', 'There’s nothing to refund.');
  return { items, serviceCharges, tips };
}

export const partsOfEverything = (sale: Sale, left: Refundable) =>
  partsOfChoice(sale, left, {
    items: left.items.map(({ sold, units }) => ({ id: sold.id, units: units.map(({ number }) => number) })),
    serviceChargeIds: left.serviceCharges.map(({ sold }) => sold.id),
    withTips: true,
  });

/** Takes from the first group as far as that goes, then from the next, and spreads it within each. */
function shareInTurn(amount: string, groups: readonly (readonly string[])[], places: number): string[][] {
  let rest = amount;
  return groups.map((weights) => {
    const part = smallerOf(rest, sumOf(weights, places));
    rest = subtractAmounts(rest, part);
    return shareOut(part, weights, places);
  });
}

/**
 * Spreads an amount over all items and charges. Gift cards and vouchers may be presents, and tips belong to the team,
 * so these are only used for the rest.
 */
export function partsOfAmount(tables: Tables, sale: Sale, left: Refundable, amount: string): RefundedParts {
  const { places } = sale;
  if (!isPositive(amount)) throw refusedOrder('INVALID_AMOUNT', 'Enter a refund amount above zero.');
  if (compareAmounts(amount, left.amount) > 0) throw tooMuch();
  const isEverything = !compareAmounts(amount, left.amount);
  const weightsIf = (isWanted: (sold: SaleItem) => boolean) =>
    left.items.map((item) => (isWanted(item.sold) ? item.left.gross : '0'));
  const [ofOthers, ofValuables, ofTips] = shareInTurn(
    amount,
    [
      [...weightsIf((sold) => !isValuable(sold)), ...left.serviceCharges.map((charge) => charge.left.gross)],
      weightsIf(isValuable),
      left.tips.map((tip) => tip.amount),
    ],
    places,
  ) as [string[], string[], string[]];
  const shares = left.items.map((item, index) => {
    const share = (isValuable(item.sold) ? ofValuables : ofOthers)[index]!;
    // When the last of its balance is refunded, a used gift card is returned, too, so that it can't be used any more.
    return { item, share, isEmptied: isPositive(item.spent) && !compareAmounts(share, item.left.gross) };
  });
  const endsNow = ({ saleId, saleItemId }: Sold) =>
    saleId === sale.id && shares.some(({ item, isEmptied }) => isEmptied && item.sold.id === saleItemId);
  // With all of the money, the client gets back the sessions that have paid for the rest, unless these would be money,
  // too: it would be more than the amount.
  const returnsSession = ({ sold }: Refundable['items'][number]) =>
    isFromHoldings(sold) && !strandedSessions(tables, [sold], places, endsNow).length;
  return {
    items: shares
      .map(({ item, share, isEmptied }) => {
        const isReturned = isEmptied || (isEverything && returnsSession(item));
        return itemBack(sale, item, share, isReturned ? item.units.map(({ number }) => number) : []);
      })
      .filter(({ gross, units }) => Number(gross) || units!.length),
    serviceCharges: left.serviceCharges
      .map((charge, index) => ({
        ...charge.sold,
        ...givenBack(charge.left, ofOthers[left.items.length + index]!, places),
      }))
      .filter(({ gross }) => Number(gross)),
    tips: left.tips
      .map((tip, index) => ({ ...tip, amount: negated(ofTips[index]!, places) }))
      .filter((tip) => Number(tip.amount)),
  };
}

export const totalOf = ({ items, serviceCharges, tips }: RefundedParts, places: number) =>
  sumOf(
    [...[...items, ...serviceCharges].map(({ gross }) => gross), ...tips.map(({ amount }) => amount)],
    places,
  );

type Way = Pick<
  Payment,
  'paymentMethodType' | 'paymentMethodId' | 'description' | 'card' | 'refundOfId' | 'amount'
>;

/** Where money can go back to, and how much: to each payment's own method, and in cash for the rest. */
export function waysBack(till: Till, sale: Sale, left: Refundable): Way[] {
  const open = left.payments.filter((payment) => canBeUsedAgain(till, payment));
  const own = open.map(({ id, paymentMethodType, paymentMethodId, description, card, amount }) => ({
    paymentMethodType,
    paymentMethodId,
    description,
    card,
    amount,
    refundOfId: id,
  }));
  const cash = till.tables.paymentTypesOf(sale.businessId).find(({ kind }) => kind === 'cash');
  if (!cash) return own;
  return [
    ...own,
    { paymentMethodType: 'CASH', paymentMethodId: cash.id, description: cash.name, amount: left.amount },
  ];
}

interface RefundShare {
  methodId: string;
  amount: string;
}

interface RefundDetails extends NonNullable<Sale['refund']> {
  /** This method gets what the others don't. */
  methodId: string;
  otherShares?: readonly RefundShare[];
  transactionId?: string | null;
  /** The bank refuses what goes back to a card. */
  cardsFail?: boolean;
}

function payOut(
  ways: readonly Way[],
  amount: string,
  { methodId, otherShares = [], transactionId }: RefundDetails,
  places: number,
): Way[] {
  const rest = roundAmount(subtractAmounts(amount, addUp(otherShares, places)), places);
  if (Number(rest) < 0) throw tooMuch();
  return [{ methodId, amount: rest }, ...otherShares].flatMap((share) =>
    payOutShare(ways, share, transactionId, places),
  );
}

function payOutShare(
  ways: readonly Way[],
  { methodId, amount }: RefundShare,
  transactionId: RefundDetails['transactionId'],
  places: number,
): Way[] {
  const usable = ways.filter(
    (way) => methodIdOf(way) === methodId && (!transactionId || way.refundOfId === transactionId),
  );
  if (!usable.length)
    throw refusedOrder('PAYMENT_METHOD_UNAVAILABLE', 'You can’t refund to this payment method.');
  let owed = amount;
  const paidOut = usable.flatMap((way) => {
    const part = smallerOf(way.amount, owed);
    owed = subtractAmounts(owed, part);
    return isPositive(part) ? { ...way, amount: negated(part, places) } : [];
  });
  if (isPositive(owed)) throw tooMuch();
  return paidOut;
}

/**
 * Creates the refund sale. Demo sales from the past pass an id and receipt number; their points are worked out later,
 * with those of the whole past, and online orders are filled in as they ended.
 */
export function refund(
  author: Author,
  sale: Sale,
  left: Refundable,
  parts: RefundedParts,
  details: RefundDetails,
  named?: Pick<Sale, 'id' | 'receiptNumber'>,
): Sale {
  const { tables, now, employeeId, publish } = author;
  const { businessId, places } = sale;
  const locationId = presentPlaceOf(tables, sale.locationId);
  const { reason, merchantId, key, cardsFail } = details;
  const amount = negated(totalOf(parts, places), places);
  if (compareAmounts(amount, left.amount) > 0) throw tooMuch();
  const paidOut = payOut(waysBack(author, sale, left), amount, details, places);
  const fails = (way: Way) => Boolean(cardsFail && ELECTRONIC[wayOf(tables, way).paymentMethodType]);

  const made = tables.sales.add({
    ...sale,
    ...parts,
    ...(named ?? {
      id: tables.sales.newId(businessId),
      receiptNumber: takeReceiptNumber(author, { locationId }),
    }),
    locationId,
    tips: parts.tips.map((tip) => ({ ...tip, at: now, locationId })),
    employeeId,
    createdAt: now,
    paymentStatus: paidOut.some(fails) ? 'UNPAID' : 'PAID',
    note: '',
    isReported: reportsSales(tables, businessId),
    discounts: [],
    originalSaleId: sale.id,
    refund: { reason, merchantId, key },
  });
  for (const [index, way] of paidOut.entries())
    tables.payments.add({
      ...way,
      id: named ? `${named.id}${index}` : tables.payments.newId(businessId),
      businessId,
      orderId: null,
      saleId: made.id,
      employeeId,
      status: fails(way) ? 'FAILED' : 'COMPLETED',
      change: roundAmount(0, places),
      createdAt: now,
    });
  for (const payment of tables.paymentsOfSale(made.id)) redeemPayment(author, payment);
  const stranded = named ? [] : strandedSessions(tables, made.items, places);
  moveLedgers(author, made, 'refund');
  refundStranded(author, stranded);
  moveRewards(tables, sale);
  if (!named) {
    moveStoreOrder(author, sale);
    recountEarnings(author, sale);
  }
  publish({ table: 'sales', businessId, ids: [sale.id, made.id] });
  tellOfVisits(author, sale);
  return made;
}

/** The price of sessions that nobody could use any more goes back in cash, from the sale of their package. */
export function refundStranded(author: Author, stranded: ReturnType<typeof strandedSessions>) {
  const { tables } = author;
  for (const { sold, amount } of stranded) {
    const sale = tables.sales.need(sold.saleId);
    const left = refundableOf(tables, sale);
    const item = left.items.find((one) => one.sold.id === sold.saleItemId);
    const owed = smallerOf(amount, item?.left.gross ?? '0');
    if (!item || !isPositive(owed)) continue;
    const cash = waysBack(author, sale, left).at(-1)!;
    // The piece stays ended, even if the refund that has ended it is voided. It has been returned already.
    const back = { ...itemBack(sale, item, owed, [sold.unit]), quantity: 0 };
    refund(
      author,
      sale,
      left,
      { items: [back], serviceCharges: [], tips: [] },
      { reason: 'other', merchantId: null, key: null, methodId: methodIdOf(cash) },
    );
  }
}

/** Asks the bank once more. What has gone through stays as it is, so asking twice pays once. */
export function retryRefund({ tables, now, publish }: Author, made: Sale, cardsFail: boolean) {
  if (!made.originalSaleId || made.voidance)
    throw refusedOrder('ORDER_CLOSED', 'This refund can’t be paid out.');
  const failed = tables.paymentsOfSale(made.id).filter(({ status }) => status === 'FAILED');
  if (failed.length && cardsFail)
    throw refusedOrder('PAYMENT_METHOD_UNAVAILABLE', 'The bank declined the refund.');
  for (const { id } of failed) tables.payments.change(id, { status: 'COMPLETED', createdAt: now });
  tables.sales.change(made.id, { paymentStatus: 'PAID' });
  publish({ table: 'sales', businessId: made.businessId, ids: [made.originalSaleId, made.id] });
}
