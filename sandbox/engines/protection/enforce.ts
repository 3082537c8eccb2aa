// The fee of a late cancellation or a no-show: an order, and once it is paid a sale that ends the appointment.
import { balanceOf } from '#sandbox/engines/orders/balance.ts';
import { isRunning, newOrder, saveOrder } from '#sandbox/engines/orders/orders.ts';
import { lineUp, type WantedPayment } from '#sandbox/engines/orders/lineUp.ts';
import { repeatSale, takePayments } from '#sandbox/engines/orders/pay.ts';
import { isPositive, sumOf } from '#sandbox/engines/prices/amounts.ts';
import { PLAIN } from '#sandbox/engines/prices/items.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Order } from '#sandbox/model/orders.ts';
import type { Enforcement } from '#sandbox/model/protection.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { isFinalBookingStatus } from '#src/appointments/wire.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import { compareAmounts, subtractAmounts } from '#src/localisation/money/money.ts';
import { changeAppointment, endAppointment, tellOfEnding, type Ending } from './endAppointment.ts';
import { policyOf } from './fees.ts';
import { countingDeposits, isAwaited, standingOf } from './protect.ts';
import { describeFee } from './terms.ts';
import { startOf } from '#sandbox/engines/calendar/startOf.ts';
import { type Author, authorFor, authorOf } from '#sandbox/world/author.ts';

/**
 * Also for a deposit that was taken at the counter without a request. A client who has paid ahead hasn't agreed to any
 * fee by that. A request that nobody has to answer, because card payments are off or nothing is to pay, doesn't count.
 */
export function protectionOf(tables: Tables, { id, businessId }: Appointment) {
  const stored = tables.appliedProtections.get(id);
  const paid = countingDeposits(tables, id);
  // A pending request that isn't awaited ends here, so agreedFee then finds no protection and
  // answers '0'.
  if (stored && standingOf(tables, stored).status === 'PENDING' && !isAwaited(tables, stored))
    return undefined;
  // A stored protection wins over anything derived from deposits. With neither, the result is
  // undefined.
  if (stored || !paid.length) return stored;
  // Prepayments are left out: a deposit of 20 beside a prepayment of 30 gives 20. Rounding follows
  // the currency of the business.
  const depositAmount = sumOf(
    paid.filter(({ isPrepayment }) => !isPrepayment).map(({ amount }) => amount),
    placesOf(tables.businesses.need(businessId).currencyCode),
  );
  // Nothing was stored for this visit, so the window is the one in the policy at the time of the
  // call.
  const { lateCancellationAndRescheduleWindowInMinutes } = policyOf(tables, businessId);
  // Built anew on each call and not written to the tables. As the strategy is DEPOSIT, agreedFee
  // doesn't read the cancellation fee of '0' here.
  return {
    id,
    strategy: 'DEPOSIT' as const,
    depositAmount,
    lateCancellationAndRescheduleWindowInMinutes,
    total: depositAmount,
    cancellationFeeAmount: '0',
    noShowFeeAmount: '0',
    hasOwnFee: false,
    termsAndConditions: '',
    autoCancellation: null,
    autoCancelAt: null,
    card: null,
  };
}

/** What the client has agreed to pay if it happens now. */
export function agreedFee(
  { tables, now }: Author,
  appointment: Appointment,
  feeType: Enforcement['feeType'],
): string {
  const protection = protectionOf(tables, appointment);
  if (!protection || standingOf(tables, protection).status !== 'CONFIRMED') return '0';
  const { depositAmount, noShowFeeAmount, lateCancellationAndRescheduleWindowInMinutes: window } = protection;
  // The higher of the two counts: a no-show fee of 50 beats a deposit of 20, but a deposit of 30
  // beats a fee of 10. The window plays no part, so this comes before it.
  if (feeType === 'NO_SHOW')
    return compareAmounts(noShowFeeAmount, depositAmount) > 0 ? noShowFeeAmount : depositAmount;
  // Negative once the visit has begun, which counts as late for any window above zero.
  const minutesLeft = (startOf(tables, appointment).epochMilliseconds - Date.parse(now)) / 60_000;
  // With a window of 1440, a client who cancels exactly 1440 minutes ahead owes nothing, and one
  // with 1439 left owes the fee. A window of 0 skips this check, so the fee is due however early
  // they cancel.
  if (window > 0 && minutesLeft >= window) return '0';
  return protection.strategy === 'DEPOSIT' ? depositAmount : protection.cancellationFeeAmount;
}

/**
 * The item costs '0' until setFee gives it a price. The appointment needs at least one booking,
 * because the first one supplies the employee.
 */
export function newFeeOrder(
  author: Author,
  appointment: Appointment,
  feeType: Enforcement['feeType'],
): Order {
  const { tables } = author;
  const order = newOrder(author, appointment.locationId, appointment.clientId);
  const isNoShow = feeType === 'NO_SHOW';
  const item = {
    ...PLAIN,
    id: tables.orderParts.newId(order.businessId),
    type: isNoShow ? ('APPOINTMENT_NO_SHOW' as const) : ('APPOINTMENT_CANCELLATION' as const),
    catalogId: appointment.id,
    name: isNoShow ? 'No-show fee' : 'Late cancellation fee',
    employeeId: tables.bookingsOf(appointment.id)[0]!.employeeId,
    listPrice: '0',
  };
  // feeForId is how chargeFee and finish get from the order back to its appointment.
  return { ...order, items: [item], feeForId: appointment.id };
}

/** Saves the fee's order, with a planned payment for what the deposits don't cover. */
export function setFee(
  author: Author,
  order: Order,
  listPrice: string,
  method?: Omit<WantedPayment, 'amount'> | null,
): Order {
  // Earlier planned payments are dropped before the balance is read, so that setting a fee again
  // plans afresh.
  const priced = {
    ...order,
    items: order.items.map((item) => ({ ...item, listPrice })),
    intendedPayments: [],
  };
  // For a fee of 47.50 and a deposit of 19, 28.50 is due and gets planned. For a fee of 15 nothing
  // is due, and the order is saved without a payment, even if a method was given.
  const { due: amount } = balanceOf(author.tables, priced);
  return saveOrder(
    author,
    method && isPositive(amount) ? lineUp(author, priced, { ...method, amount, isAgreed: true }) : priced,
  );
}

/**
 * Needs an order that already has its sale. An appointment may have reached a final status while a
 * card was being charged, and then it is neither ended nor announced a second time.
 */
function finish(author: Author, order: Order, ending: Ending) {
  const { tables } = author;
  const appointment = tables.appointments.need(order.feeForId);
  if (isFinalBookingStatus(appointment.status)) return;
  const ended = endAppointment(author, appointment, ending);
  changeAppointment(author, appointment.id, { saleId: order.saleId!, salesOrderId: order.id });
  // What the client is told comes from the order's balance: a total of 47.50 with 19 of deposits
  // used gives 19 kept and 28.50 charged.
  const { total, depositsUsed: kept } = balanceOf(tables, order);
  const charged = subtractAmounts(total, kept);
  tellOfEnding(author.world!, appointment, ended, (words) => describeFee({ kept, charged }, words));
}

/** The client cancels, and what they have paid covers the fee. */
export function keepDeposit(author: Author, appointment: Appointment, fee: string, ending: Ending) {
  // No method is passed, so no payment is planned and the deposits have to cover the whole fee.
  // finish relies on takePayments returning an order with a sale.
  const order = setFee(author, newFeeOrder(author, appointment, 'CANCELLATION'), fee);
  author.tables.appointments.change(appointment.id, { feeOrderId: order.id });
  finish(author, takePayments(author, order), ending);
}

/** A card answers later. If it declines, the appointment stays as it was. */
export function chargeFee(visit: Visit, order: Order, ending: Ending) {
  const { world, tables, employee } = visit;
  const author = authorOf(visit);
  const charged = takePayments(author, order);
  // Linked whether or not the payment has gone through, so the appointment points to its fee order
  // while the card is still pending.
  tables.appointments.change(order.feeForId!, { feeOrderId: order.id });
  if (charged.saleId) return finish(author, charged, ending);

  // Without a sale yet, this listener waits for a change to this very order that leaves none of
  // its payments running. It also gives up once the world has other tables, since the order
  // belongs to the old ones.
  const stop = world.onChange(({ table, ids }) => {
    if (world.tables !== tables) return stop();
    if (table !== 'orders' || !ids.includes(order.id) || tables.paymentsOfOrder(order.id).some(isRunning))
      return;
    // Stops before anything else is written, so that changes made by repeatSale or finish can't
    // start this listener again.
    stop();
    const later = authorFor(visit.world, order.businessId, employee.id);
    const ended = tables.orders.need(order.id);
    // The payments may be over while the sale itself failed. Only an error marked as repeatable
    // gets another try, and without a saleId after that the appointment isn't ended.
    const sold = ended.saleError?.isRepeatable ? repeatSale(later, ended) : ended;
    if (sold.saleId) finish(later, sold, ending);
  });
}
