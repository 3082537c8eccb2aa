// Sales from before the world began. Their ids and receipt numbers are their own, so that they come out the same
// whenever they are unpacked, and today's first sale is still number 1. They have moved no stock.
import { withCommissionTerms } from '#sandbox/engines/wages/commissionBase.ts';
import { appointmentIdsOf } from '#sandbox/engines/orders/balance.ts';
import { addAmounts, roundAmount } from '#src/localisation/money/money.ts';
import { priceCart } from '#sandbox/engines/prices/priceCart.ts';
import { methodIdOf } from '#sandbox/engines/payments/paymentKinds.ts';
import { partsOfAmount, partsOfChoice, refund, type RefundedParts } from '#sandbox/engines/refunds/refund.ts';
import { type Refundable, refundableOf } from '#sandbox/engines/sales/refundable.ts';
import type { Cart, Payment } from '#sandbox/model/orders.ts';
import type { Sale } from '#sandbox/model/sales.ts';
import type { Site } from './Site.ts';
import type { Author } from '#sandbox/world/author.ts';

/**
 * The part of a payment that says how it was made. sell adds the amount, the ids and the times.
 */
export type Paid = Pick<Payment, 'paymentMethodType' | 'paymentMethodId' | 'description' | 'card'>;

export const BY_CARD: Paid = {
  paymentMethodType: 'TERMINAL',
  paymentMethodId: 'past',
  description: 'Visa *4242',
  card: { brand: 'visa', last4: '4242' },
};

/** Where the ranges of ids begin that only past sales use. */
const FIRST_NUMBER = 380_000;

/**
 * Ids are grouped by business: for business 5, sales above 5,380,000 are past ones. A range passed
 * to openPast must therefore not begin below FIRST_NUMBER.
 */
export const isPastSale = ({ id, businessId }: Sale) =>
  Number(id) > Number(businessId) * 1_000_000 + FIRST_NUMBER;

/** `first` begins a range of ids that nobody else uses. */
export function openPast(
  { tables, business: { id: businessId }, today }: Site,
  first: number,
  series: string,
) {
  // Shared by sales and refunds of this range, so the order of the calls decides their numbers.
  // Moving a call renumbers those after it.
  let count = 0;
  // The id raises the count and the receipt number then reads it, so the order of these two
  // properties matters. With business 5 and a first of 380,000, the first sale gets 5380001 and a
  // receipt ending in 1.
  const named = ({ locationId }: Pick<Cart, 'locationId'>) => ({
    id: String(Number(businessId) * 1_000_000 + first + ++count),
    receiptNumber: `${tables.locationSelling.need(locationId).receiptPrefix}${series}${count}`,
  });

  // Writes an order, a payment and a sale that share one id, each in its own table. The cart needs
  // at least one item, because the first one's employee stands for the whole sale. Pass prices to
  // replace those worked out from the cart.
  function sell(cart: Cart, paid: Paid, createdAt: string, prices = priceCart(cart)): Sale {
    const { id, receiptNumber } = named(cart);
    const { employeeId } = cart.items[0]!;
    const common = { ...cart, id, employeeId, note: '' };
    const appointmentIds = appointmentIdsOf(cart);
    for (const one of appointmentIds) tables.appointments.change(one, { salesOrderId: id, saleId: id });
    tables.orders.add({
      ...common,
      type: 'SALES_ORDER',
      status: 'COMPLETED',
      intendedPayments: [],
      openedAt: createdAt,
      saleId: id,
    });
    // Tips come on top of the total: 95 with a tip of 5 is paid as 100. If nothing is due, no
    // payment is added, though the sale still counts as paid.
    const amount = roundAmount(addAmounts(prices.total, ...cart.tips.map((tip) => tip.amount)), cart.places);
    if (Number(amount))
      tables.payments.add({
        ...paid,
        id,
        businessId,
        employeeId,
        createdAt,
        amount,
        orderId: id,
        saleId: id,
        status: 'COMPLETED',
        change: roundAmount(0, cart.places),
      });
    return tables.sales.add({
      ...common,
      receiptNumber,
      createdAt,
      appointmentIds,
      orderId: id,
      paymentStatus: 'PAID',
      items: withCommissionTerms(tables, prices.items),
      discounts: prices.discounts,
      serviceCharges: prices.serviceCharges,
      tips: cart.tips.map((tip) => ({ ...tip, at: createdAt })),
      originalSaleId: null,
      voidance: null,
    });
  }

  /** An hour later, the way it was paid. */
  function giveBack(sale: Sale, choose: (left: Refundable) => RefundedParts, cardsFail = false): Sale {
    const now = new Date(Date.parse(sale.createdAt) + 3_600_000).toISOString();
    // The refund gets its own time instead of the world's present, and publish does nothing, so
    // nobody is told about it.
    const author: Author = { tables, today, now, employeeId: sale.employeeId, publish() {} };
    const left = refundableOf(tables, sale);
    // The method comes from the first payment left to refund, so the sale must have one.
    const details = {
      reason: 'client_request',
      merchantId: null,
      key: null,
      methodId: methodIdOf(left.payments[0]!),
      cardsFail,
    };
    return refund(author, sale, left, choose(left), details, named(sale));
  }

  /** Refunds the sale's first item. */
  const takeBack = (sale: Sale, cardsFail = false) =>
    giveBack(
      sale,
      (left) =>
        partsOfChoice(sale, left, {
          items: [{ id: sale.items[0]!.id, units: [0] }],
          serviceChargeIds: [],
          withTips: false,
        }),
      cardsFail,
    );

  /** Only the money goes back: products that have left no shelf can't return to one. */
  const payBack = (sale: Sale) => giveBack(sale, (left) => partsOfAmount(tables, sale, left, left.amount));

  // The sale stays in its table and is only marked as void, at the moment it was made.
  const cancel = ({ id, createdAt, employeeId }: Sale) =>
    tables.sales.change(id, { voidance: { at: createdAt, employeeId: employeeId! } });

  // Gives undefined if the business has no payment type of that name, which callers must handle
  // before they sell.
  const paidBy = (name: string): Paid | undefined => {
    const type = tables.paymentTypesOf(businessId).find((one) => one.name === name);
    return (
      type && {
        paymentMethodType: type.kind === 'cash' ? 'CASH' : 'OTHER',
        paymentMethodId: type.id,
        description: name,
      }
    );
  };

  return { sell, takeBack, payBack, cancel, paidBy };
}
