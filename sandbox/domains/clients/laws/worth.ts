// What became of the money that clients have paid ahead, worked out from sales and payments, and not from the ledgers of
// gift cards, memberships and packages.
import { wayOf, wayOfDeposit } from '#sandbox/engines/payments/paymentKinds.ts';
import { add, cents, sumOf } from '#sandbox/laws/numbers.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import type { Order, Payment } from '#sandbox/model/orders.ts';
import { type Bought, type Holdings, isCover, isInSessions, keyOf, wholeOf } from './holdings.ts';

const VALUABLE: Partial<Record<string, string>> = {
  GIFT_CARD: 'gift card',
  VOUCHER: 'voucher',
  QUORVEL_CREDIT: 'credit',
};

export const soldAs = (held: Holdings, key: string) => (held.get(key) ?? held.get(`${key}-1`))!.sold!;

export function worthOf({ tables }: Salon) {
  const earlierSales = new Set(tables.salesOf(SALON).map(({ id }) => id));
  const earlier = {
    payments: tables.payments.all().length,
    deposits: tables.deposits.all().length,
    sales: tables.sales.all().length,
  };

  /** How much of each thing has paid for something that stands. */
  function uses() {
    const used = new Map<string, number>();
    const note = (way: Pick<Payment, 'paymentMethodType' | 'paymentMethodId'>, amount: string) => {
      const kind = VALUABLE[way.paymentMethodType];
      if (kind) add(used, `${kind} ${way.paymentMethodId}`, cents(amount));
    };
    for (const one of tables.payments.all().slice(earlier.payments))
      if (one.status === 'COMPLETED' && !one.isDeposit && !tables.sales.get(one.saleId ?? '')?.voidance)
        note(wayOf(tables, one), one.amount);
    // What can't go back to a card that is over is returned in another way.
    for (const one of tables.deposits.all().slice(earlier.deposits))
      if (!one.refundedAt || one.returnedTo) note(wayOfDeposit(one), one.used?.amount ?? one.amount);
    for (const { voidance, items } of tables.sales.all().slice(earlier.sales))
      for (const { quantity, discounts } of voidance ? [] : items)
        for (const one of discounts) if (quantity && isCover(one)) add(used, keyOf(one), Math.sign(quantity));
    return used;
  }

  /** What visits that are paid ahead, and drafts that are paid in part, count on. */
  function promises() {
    const isPaidInPart = ({ id, type, status }: Order) =>
      type === 'SALES_ORDER' &&
      status === 'OPEN' &&
      tables.paymentsOfOrder(id).some((one) => one.status === 'COMPLETED');
    const prepaid = tables.deposits
      .where(({ isPrepayment, refundedAt, used }) => isPrepayment && !refundedAt && !used)
      .flatMap(({ appointmentId }) => tables.appointments.get(appointmentId) ?? [])
      .filter(({ status }) => status !== 'CANCELLED' && status !== 'NO_SHOW')
      .flatMap(({ purchaseOrderId }) => tables.orders.get(purchaseOrderId ?? '') ?? []);
    const promised = new Map<string, number>();
    for (const order of new Set([...tables.ordersOf(SALON).filter(isPaidInPart), ...prepaid]))
      for (const one of order.items.flatMap(({ discounts }) => discounts))
        if (isCover(one)) add(promised, keyOf(one), 1);
    return promised;
  }

  function paidFor({ saleId, saleItemId, price }: Bought) {
    if (!saleId) return cents(price);
    const standing = [tables.sales.get(saleId), ...tables.refundsOf(saleId)].filter(
      (sale) => sale && !sale.voidance,
    );
    return sumOf(
      standing.flatMap((sale) => sale!.items).filter(({ id }) => id === saleItemId),
      'gross',
    );
  }
  /** Of each thing: what was paid for it, less what was used or is left. Above zero, a client has lost money. */
  function gaps(held: Holdings) {
    const [used, promised, worth] = [uses(), promises(), new Map<string, number>()];
    for (const [key, { left, sold }] of held) {
      if (!sold?.of || !Number.isFinite(sold.of) || earlierSales.has(sold.saleId ?? '')) continue;
      // Money for what is over goes back, except for what visits still count on.
      const kept = !left && isInSessions(key) ? (promised.get(key) ?? 0) : 0;
      add(worth, wholeOf(key), (left + (used.get(key) ?? 0) + kept) * (cents(sold.price) / sold.of));
    }
    return new Map([...worth].map(([key, amount]) => [key, paidFor(soldAs(held, key)) - amount]));
  }

  return { earlierSales, uses, promises, gaps };
}
