/*
 * Divides payments and deposits among the people whose work or goods they paid for. `soldPayments`
 * takes the salon's payments, drops those outside the period and passes each row to `rowsOf`,
 * which returns a row for each person's part. Parts of a sale are worked out for all its payments
 * at once and kept in `splitSales`, because each part depends on the payments before it.
 */
import { priceCart } from '#sandbox/engines/prices/priceCart.ts';
import { MINOR_UNITS } from '#sandbox/engines/prices/minorUnits.ts';
import { takingsIn } from '#sandbox/engines/wallets/takings.ts';
import { walletPartsOf } from '#sandbox/engines/wallets/cardMoney.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Deposit, Payment } from '#sandbox/model/orders.ts';
import type { Sale } from '#sandbox/model/sales.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import { addAmounts, subtractAmounts } from '#src/localisation/money/money.ts';
import { shareOut } from '#src/localisation/money/shareOut.ts';
import { dayOnClock } from '#sandbox/world/wallClock.ts';
import { type Received, salonPayments } from './payments.ts';
import { isIn } from './periods.ts';
import { linesOf } from './sales.ts';
import type { Source } from './Source.ts';

/** What somebody has sold, or their part of a payment. Charges belong to nobody. */
interface Part {
  /**
   * Null is a seller like any other here: what belongs to nobody keeps its own part.
   */
  employeeId: string | null;
  amount: string;
}

/**
 * Splits the salon's money among those who sold what it was paid for, whoever took it at the desk: so each finds their
 * sales paid.
 */
export function amongSellers(visit: Visit) {
  const { tables, workspace } = visit;
  const places = placesOf(workspace.currencyCode);
  const takingsOf = takingsIn(tables, workspace.id);

  // One part for each person, in the order of their first line. `split` and `partsIn` match parts
  // by index, so the order has to stay the same within a sale.
  function bySeller(sold: readonly Part[]): Part[] {
    const own = Map.groupBy(sold, ({ employeeId }) => employeeId);
    return [...own].map(([employeeId, parts]) => ({
      employeeId,
      amount: addAmounts(...parts.map(({ amount }) => amount)),
    }));
  }
  // With one seller there is nothing to round, so they get the whole amount. If nothing was sold,
  // it goes to nobody instead of getting lost.
  function split(amount: string, sold: readonly Part[]): Part[] {
    if (sold.length < 2) return [{ employeeId: sold[0]?.employeeId ?? null, amount }];
    const shares = shareOut(
      amount,
      sold.map((part) => part.amount),
      places,
    );
    return sold.map(({ employeeId }, index) => ({ employeeId, amount: shares[index]! }));
  }
  // Lines are in minor units, but the money helpers take decimal strings, hence the division and
  // the currency's number of places.
  const soldIn = (sale: Sale) =>
    bySeller(
      linesOf(visit, takingsOf(sale).salon).map(({ employeeId, gross, tip }) => ({
        employeeId,
        amount: ((gross + tip) / MINOR_UNITS).toFixed(places),
      })),
    );

  const salonPartOf = (payment: Payment) =>
    walletPartsOf(tables, payment).find(({ merchantId }) => !merchantId)?.amount ?? '0';
  // Lives as long as one call of `amongSellers`, so that a sale with several payments is split
  // once.
  const splitSales = new Map<string, Map<string, Part[]>>();
  /** The payments of a sale together, so that everybody's parts end in what they have sold. */
  function partsIn(sale: Sale) {
    const known = splitSales.get(sale.id);
    if (known) return known;
    const sold = soldIn(sale);
    const parts = new Map<string, Part[]>();
    // Starts from a split of zero, which has the same people in the same order as every later
    // split.
    let [paid, given] = ['0', split('0', sold)];
    for (const payment of tables.paymentsOfSale(sale.id)) {
      // Other payments get no entry, so `ofPayment` finds no parts for them and their rows
      // disappear.
      if (payment.status !== 'COMPLETED') continue;
      paid = addAmounts(paid, salonPartOf(payment));
      // Splits the running total, not the single payment, so that rounding can't pile up. If one
      // person sold 60 and another 40, payments of 50 and 50 bring the totals to 30 and 20, then
      // 60 and 40. The second payment's parts are the differences, 30 and 20.
      const now = split(paid, sold);
      const before = given;
      parts.set(
        payment.id,
        now.map((part, index) => ({ ...part, amount: subtractAmounts(part.amount, before[index]!.amount) })),
      );
      given = now;
    }
    splitSales.set(sale.id, parts);
    return parts;
  }

  function ofPayment(payment: Payment): Part[] {
    const sale = tables.sales.get(payment.saleId);
    if (sale) return partsIn(sale).get(payment.id) ?? [];
    // Without a sale, the order's cart and tips tell who sold what.
    const order = tables.orders.need(payment.orderId!);
    const lines = priceCart(order).items.map(({ employeeId, gross: amount }) => ({ employeeId, amount }));
    return split(salonPartOf(payment), bySeller([...lines, ...order.tips]));
  }
  /** Until a sale uses it, it counts for whoever will do the work. */
  function ofDeposit({ used, appointmentId }: Deposit, amount: string): Part[] {
    const sale = tables.sales.get(used?.saleId);
    const booked = tables
      .bookingsOf(appointmentId)
      .map(({ employeeId, price }) => ({ employeeId, amount: price }));
    return split(amount, sale ? soldIn(sale) : bySeller(booked));
  }

  return {
    ofPayment,
    /** One row for each person. */
    rowsOf(row: Received): Received[] {
      // Rows without an origin stay whole. The others are copied for each part, which replaces
      // only the person and the amount.
      const { origin } = row;
      if (!origin) return [row];
      if ('payment' in origin) return ofPayment(origin.payment).map((part) => ({ ...row, ...part }));
      return ofDeposit(origin.deposit, row.amount).map((part) => ({ ...row, ...part }));
    },
  };
}

/** The salon's payments, for whoever has sold what they paid for. */
export function soldPayments(visit: Visit): Source<Received> {
  const source = salonPayments(visit);
  const dayOf = dayOnClock(visit.workspace);
  return {
    ...source,
    rows(period) {
      const { rowsOf } = amongSellers(visit);
      // The source may return rows from outside the period. Dropping them first doesn't change the
      // parts, since `partsIn` reads all payments of a sale from the tables.
      const paid = source.rows(period).filter(({ createdAt }) => !period || isIn(period, dayOf(createdAt)));
      return paid.flatMap(rowsOf);
    },
  };
}
