/*
 * Describes three lists, of sales, of movements of money and of booked services, as settings that
 * `runReport` carries out. Each gives its rows, their place and time, and one function per column,
 * which works out a cell when it is asked for. The list of money joins payments with deposits in
 * one row shape, and counts a deposit when it is collected or given back, not when a sale uses it.
 * Cells made with `counted` keep an invalid amount visible but out of the totals.
 */
import { payerOf, placeOfDeposit } from '#sandbox/engines/payments/depositOrigin.ts';
import { isPositive, negated } from '#sandbox/engines/prices/amounts.ts';
import { priceOfBooking } from '#sandbox/engines/prices/visitPrices.ts';
import {
  ownersIn,
  placeOfPayment,
  placeOfReturn,
  type SoldLine,
} from '#sandbox/engines/wallets/whoseMoney.ts';
import { refundableOf } from './refundable.ts';
import { nameOfWay, wayBackOfDeposit, wayOf, wayOfDeposit } from '#sandbox/engines/payments/paymentKinds.ts';
import { lengthOf } from '#sandbox/engines/menu/segments.ts';
import { seesAppointment, seesBooking } from '#sandbox/engines/access/sight.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Booking } from '#sandbox/model/appointments.ts';
import type { Deposit, Payment } from '#sandbox/model/orders.ts';
import type { Sale } from '#sandbox/model/sales.ts';
import { momentText } from '#sandbox/world/wallClock.ts';
import { SALE_PAYMENT_STATUSES } from '#src/checkout/wire.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import type { ReportCell } from '#src/reports/wire.ts';
import { MINOR_UNITS, minorOf } from '#sandbox/engines/prices/minorUnits.ts';
import { counted, namedCells, saleCell, text, type Report } from './listReport.ts';
import { byDay, isTipApart } from './byDay.ts';
import { amountsIn } from './clientSales.ts';
import { nameLine } from '#sandbox/engines/prices/nameLine.ts';

/**
 * Adds in minor units because decimal fractions drift: 0.1 + 0.2 isn't exactly 0.3, but here
 * "0.10" and "0.20" give "0.30" with two places. No amounts give zero with the sale's places.
 */
const sumIn = ({ places }: Sale, amounts: string[]) =>
  (amounts.reduce((sum, amount) => sum + minorOf(amount), 0) / MINOR_UNITS).toFixed(places);

const tipsOf = ({ tips }: Sale) => tips.map(({ amount }) => amount);

/**
 * The order matters: a voided refund reads as voided, not as a refund. The payment status only
 * shows for a sale that is neither.
 */
function statusOf({ voidance, originalSaleId, paymentStatus }: Sale) {
  if (voidance) return SALE_PAYMENT_STATUSES.VOIDED;
  return originalSaleId ? SALE_PAYMENT_STATUSES.REFUND : SALE_PAYMENT_STATUSES[paymentStatus];
}

export const sales: Report<Sale> = {
  rights: ['INVOICES', 'ACCESS_OWN_SALES_INVOICES'],
  // `runReport` has already demanded one of the two rights. Whoever lacks `INVOICES` gets only the
  // rows that carry their own employee id.
  rows({ tables, workspace, employee, may }) {
    const all = tables.salesOf(workspace.id).flatMap(byDay);
    return may('INVOICES') ? all : all.filter(({ employeeId }) => employeeId === employee.id);
  },
  locationOf: ({ locationId }) => locationId,
  timeOf: ({ createdAt }) => Date.parse(createdAt),
  cells(visit) {
    const { tables, words } = visit;
    const { client, location } = namedCells(visit);
    const isTip = (sale: Sale) => isTipApart(tables, sale);
    return {
      // A row of tips apart has the id of its sale, so the time is added to tell the two rows from
      // each other.
      id: (sale) => text(isTip(sale) ? `${sale.id} ${sale.createdAt}` : sale.id),
      sale: saleCell,
      client: ({ clientId }) => client(clientId),
      status: (sale) => text(statusOf(sale)),
      date: ({ createdAt }) => text(createdAt),
      location: ({ locationId }) => location(locationId),
      tips: (sale) => counted(sumIn(sale, tipsOf(sale)), !sale.voidance),
      // A voided sale of 25.00 shows 25.00 struck through and adds 0 to the total.
      total: (sale) => counted(sumIn(sale, amountsIn(sale)), !sale.voidance),
      items: (sale) =>
        text(isTip(sale) ? words.say('Tips') : sale.items.map((item) => nameLine(item, visit)).join(', ')),
      // Gives 1 or 0. Voided sales and refunds come out as 0, because `refundableOf` finds nothing
      // open in them.
      refundable: (sale) => text(Number(!isTip(sale) && isPositive(refundableOf(tables, sale).amount))),
    };
  },
  searched: ['sale', 'client', 'items'],
  totalled: ['tips', 'total'],
  // Cuts a sale down to the lines of one employee, and drops it if they have none. Owners are
  // worked out from the whole sale before anything is removed. Service charges are emptied, so
  // they don't count for a single person. The copy keeps the sale's id, by which `refundableOf`
  // still finds the stored lines and payments.
  partFor(visit, sale, { employeeId }) {
    if (!employeeId) return sale;
    const sellerOf = ownersIn(visit.tables, sale);
    const isTheirs = (line: SoldLine) => sellerOf(line).employeeId === employeeId;
    const [items, tips] = [sale.items.filter(isTheirs), sale.tips.filter(isTheirs)];
    return items.length + tips.length ? { ...sale, items, tips, serviceCharges: [] } : undefined;
  },
};

/**
 * One movement of money. Refunds have a negative `amount`, so adding up the rows gives what is
 * left after them.
 */
export interface Transaction extends Pick<
  Payment,
  'id' | 'amount' | 'description' | 'employeeId' | 'createdAt' | 'paymentMethodType'
> {
  type: 'sale' | 'refund' | 'deposit-collection';
  /**
   * True for both rows that a deposit can have, and what the `deposits` filter goes by. A payment
   * row has false here even if it gives money back from a deposit; `isOfDeposit` covers that.
   */
  isDeposit: boolean;
  /** Collected as a deposit, or given back from one. */
  isOfDeposit?: boolean;
  /** What it was made from. */
  origin?: { payment: Payment } | { deposit: Deposit };
  locationId: string;
  clientId: string | null;
  /** The sale, draft or appointment that it was for. */
  reference: ReportCell;
}

/**
 * The number is the appointment's id in hexadecimal, so 255 reads "FF". It always shows, but the
 * link, which opens the booking, is only there for those who may see the appointment.
 */
const appointmentCell = (visit: Visit, { id, appointmentId }: Booking): ReportCell => ({
  value: Number(appointmentId).toString(16).toUpperCase(),
  ...(seesAppointment(visit, appointmentId) && { interlink: { id, target: 'APPOINTMENT_DRAWER' } }),
});

function paymentsOf({ tables, workspace }: Visit): Transaction[] {
  // Reading the sales and drafts unpacks the past, including its payments.
  tables.salesOf(workspace.id);
  tables.draftBacklogs.all();
  return tables.payments.all().flatMap((payment) => {
    const { businessId, status, amount, paymentMethodType } = payment;
    const sale = tables.sales.get(payment.saleId);
    const source = sale ?? tables.orders.get(payment.orderId);
    // The sign alone makes a refund. A negative `DEPOSIT` payment stays in the list, since money
    // does move then.
    const isRefund = Number(amount) < 0;
    // A deposit's money came when it was collected, not when a sale used it.
    const isSpentDeposit = paymentMethodType === 'DEPOSIT' && !isRefund;
    // The table holds payments of other businesses too. Skipping spent deposits keeps money from
    // counting twice: a 50.00 sale paid with a 20.00 deposit and 30.00 by card gives 30.00 here
    // and 20.00 in `depositsOf`.
    if (businessId !== workspace.id || status !== 'COMPLETED' || !source || sale?.voidance || isSpentDeposit)
      return [];
    // `depositsOf` lists deposits from their own table.
    if (payment.isDeposit) return [];
    const draft: ReportCell = {
      value: Number(source.id).toString(16).toUpperCase(),
      type: 'draft_sale',
      recordId: source.id,
    };
    // The spread of `wayOf` has to follow the payment to replace its way of paying. `isOfDeposit`
    // therefore reads the payment's own method, not the one in the row.
    return {
      ...payment,
      ...wayOf(tables, payment),
      isOfDeposit: paymentMethodType === 'DEPOSIT',
      origin: { payment },
      type: isRefund ? 'refund' : 'sale',
      isDeposit: false,
      locationId: placeOfPayment(tables, payment),
      clientId: source.clientId,
      reference: sale ? saleCell(sale) : draft,
    };
  });
}

/**
 * Gives one row for a deposit, or two once it has been refunded. A deposit of 20.00 counts as
 * 20.00 at its collection and as -20.00 at its return, so a range of days with both adds up to
 * zero.
 */
function depositsOf(visit: Visit): Transaction[] {
  const { tables, workspace } = visit;
  return tables.deposits
    .where(({ businessId }) => businessId === workspace.id)
    .flatMap((deposit) => {
      // The first booking stands for the appointment. If there is none, the reference stays empty.
      const [booking] = tables.bookingsOf(deposit.appointmentId);
      const collected: Transaction = {
        ...deposit,
        ...wayOfDeposit(deposit),
        locationId: placeOfDeposit(tables, deposit),
        clientId: payerOf(tables, deposit)?.id ?? null,
        id: `deposit-${deposit.id}`,
        type: 'deposit-collection',
        isDeposit: true,
        isOfDeposit: true,
        origin: { deposit },
        employeeId: deposit.employeeId ?? null,
        reference: booking ? appointmentCell(visit, booking) : text(null),
      };
      // Whatever the second row doesn't replace is the same as at collection, including
      // `isDeposit`, so excluding deposits removes both rows. If nobody is noted for the refund,
      // the employee who collected it is shown.
      if (!deposit.refundedAt) return collected;
      const amount = negated(deposit.amount, placesOf(workspace.currencyCode));
      return [
        collected,
        {
          ...collected,
          ...wayBackOfDeposit(deposit),
          locationId: placeOfReturn(tables, deposit),
          employeeId: (deposit.refundedBy ?? collected).employeeId,
          id: `${collected.id}-back`,
          type: 'refund',
          amount,
          createdAt: deposit.refundedAt,
        },
      ];
    });
}

export const transactions: Report<Transaction> = {
  rights: ['DAILY_SALES'],
  // Payments come before deposits, and `runReport` falls back on this order for rows of the same
  // moment.
  rows: (visit) => [...paymentsOf(visit), ...depositsOf(visit)],
  locationOf: ({ locationId }) => locationId,
  timeOf: ({ createdAt }) => Date.parse(createdAt),
  cells(visit) {
    const { client, employee, location } = namedCells(visit);
    return {
      id: ({ id }) => text(id),
      sale: ({ reference }) => reference,
      date: ({ createdAt }) => text(createdAt),
      client: ({ clientId }) => client(clientId),
      location: ({ locationId }) => location(locationId),
      employee: ({ employeeId }) => employee(employeeId),
      type: ({ type }) => text(type),
      // Rows of deposits are named by the way the money went, the others by the payment's own
      // description.
      method: (row) =>
        text(row.isOfDeposit ? nameOfWay(visit.words, row) : visit.words.payment(row.description)),
      total: ({ amount }) => text(amount),
    };
  },
  searched: ['sale', 'client', 'method'],
  totalled: ['total'],
  // Amounts are compared by size, so a refund of -30.00 passes a range from 25 to 30; both ends
  // are included. A filter that is missing or empty lets everything through.
  passes(row, { employeeId, type, vouchers, deposits, amountFrom, amountTo }) {
    const size = Math.abs(Number(row.amount));
    const isVoucher = row.paymentMethodType === 'VOUCHER' || row.paymentMethodType === 'GIFT_CARD';
    return (
      (!employeeId || row.employeeId === employeeId) &&
      (!type || row.type === type) &&
      !(isVoucher && vouchers === 'exclude') &&
      !(row.isDeposit && deposits === 'exclude') &&
      !(amountFrom && size < Number(amountFrom)) &&
      !(amountTo && size > Number(amountTo))
    );
  },
};

/**
 * Keeps the start next to the booking, so that it is worked out once and serves the range of days,
 * the sorting and the date cell.
 */
export interface Booked {
  booking: Booking;
  startsAt: string;
}

export const appointments: Report<Booked> = {
  rights: ['BOOKING_SALES'],
  // The text is cut at the bracket because `Date.parse` can't be relied on to read a zone name:
  // "10:00:00+02:00[Europe/Berlin]" keeps its offset, which is enough to fix the moment.
  rows: (visit) =>
    visit.tables
      .bookingsIn(visit.workspace.id)
      .filter((booking) => seesBooking(visit, booking))
      .map((booking) => ({
        booking,
        startsAt: momentText(booking.date, booking.startInSeconds, visit.workspace.timeZone).split('[')[0]!,
      })),
  locationOf: ({ booking }) => booking.locationId,
  timeOf: ({ startsAt }) => Date.parse(startsAt),
  cells(visit) {
    const { tables } = visit;
    const { client, employee, location } = namedCells(visit);
    // Client, status and sale belong to the appointment, so all bookings of one appointment show
    // the same ones.
    const visitOf = ({ booking }: Booked) => tables.appointments.need(booking.appointmentId);
    return {
      id: ({ booking }) => text(booking.id),
      appointment: ({ booking }) => appointmentCell(visit, booking),
      client: (row) => client(visitOf(row).clientId),
      service: ({ booking }) =>
        text(tables.services.need(tables.pricingLevels.need(booking.pricingLevelId).serviceId).name),
      date: ({ startsAt }) => text(startsAt),
      duration: ({ booking }) => text(lengthOf(booking.segments)),
      location: ({ booking }) => location(booking.locationId),
      employee: ({ booking }) => employee(booking.employeeId),
      // The status filter of `runReport` compares with this cell, so it expects the id of a label,
      // while `total` goes by the appointment's `status`.
      status: (row) => text(visitOf(row).statusLabelId),
      // A cancelled or missed booking shows its price struck through and adds 0 to the total.
      total(row) {
        const isCounted = !['CANCELLED', 'NO_SHOW'].includes(visitOf(row).status);
        return counted(priceOfBooking(tables, row.booking), isCounted);
      },
      sale(row) {
        const sale = tables.sales.get(visitOf(row).saleId);
        return sale ? saleCell(sale) : text(null);
      },
    };
  },
  searched: ['appointment', 'client', 'service'],
  totalled: ['total'],
  // A booking has one employee, so the row is kept or dropped whole and needs no `partFor` as
  // sales do.
  passes: ({ booking }, { employeeId }) => !employeeId || booking.employeeId === employeeId,
};
