// Deposits that are paid at the counter.
import { reviseAppointment } from '#sandbox/engines/calendar/appointmentActivity.ts';
import { canBeUsedAgain, redeemPayment } from '#sandbox/engines/prepaid/valuables.ts';
import { presentPlaceOf } from '#sandbox/engines/access/presentPlace.ts';
import { placeOfDeposit } from '#sandbox/engines/payments/depositOrigin.ts';
import { splitShares } from '#sandbox/engines/wallets/splitShares.ts';
import { isPositive } from '#sandbox/engines/prices/amounts.ts';
import { keepPrice } from '#sandbox/engines/prices/appointmentCart.ts';
import { priceOfVisit } from '#sandbox/engines/prices/visitPrices.ts';
import { canGoBack, wayBackOfDeposit } from '#sandbox/engines/payments/paymentKinds.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Deposit, Order, Payment } from '#sandbox/model/orders.ts';
import { labelFor } from '#sandbox/engines/calendar/labelFor.ts';
import { roundAmount, subtractAmounts } from '#src/localisation/money/money.ts';
import { appointmentIdsOf } from './balance.ts';
import { isRunning, saveOrder } from './orders.ts';
import { tellOfDeposit } from './tellPayer.ts';
import type { Author, Till } from '#sandbox/world/author.ts';

/** Everyone who has the appointment's order open is told about it. */
export function tellOfDeposits({ publish }: Author, { businessId, purchaseOrderId }: Appointment) {
  if (purchaseOrderId) publish({ table: 'orders', businessId, ids: [purchaseOrderId] });
}

type TakenDeposit = Pick<
  Payment,
  'amount' | 'paymentMethodType' | 'paymentMethodId' | 'description' | 'card'
> &
  Partial<
    Pick<
      Deposit,
      'paymentId' | 'isPrepayment' | 'createdAt' | 'locationId' | 'clientId' | 'employeeId' | 'shares'
    >
  >;

/**
 * A deposit confirms its appointment. It keeps the day, the place and the people of its payment; without them, it is
 * paid here and now by the visit's client.
 */
export function addDeposit(author: Author, appointment: Appointment, taken: TakenDeposit): Deposit {
  const { tables, now, publish, world } = author;
  const { amount, paymentMethodType, paymentMethodId, description, card, paymentId } = taken;
  const { id: appointmentId, businessId, status } = appointment;
  const isPrepayment = taken.isPrepayment ?? amount === priceOfVisit(tables, appointment);
  // A checkout has agreed on the price already.
  if (isPrepayment && !paymentId) keepPrice(tables, appointment);
  const deposit = tables.deposits.add({
    id: tables.deposits.newId(businessId),
    businessId,
    appointmentId,
    amount,
    paymentMethodType,
    paymentMethodId,
    methodName: description,
    card,
    paymentId,
    description: taken.isPrepayment ? 'Prepayment' : 'Deposit',
    isPrepayment,
    createdAt: taken.createdAt ?? now,
    locationId: taken.locationId ?? presentPlaceOf(tables, appointment.locationId),
    clientId: taken.clientId === undefined ? appointment.clientId : taken.clientId,
    employeeId: taken.employeeId === undefined ? author.employeeId : taken.employeeId,
    shares: taken.shares,
    refundedAt: null,
    used: null,
  });
  // The salon has asked the client. On their own pages, somebody else may pay.
  if (appointment.isClaimed && !author.isClient) tables.appointments.change(appointmentId, { hasPaid: true });
  const confirmed = {
    status: 'CONFIRMED',
    statusLabelId: labelFor(tables, businessId, 'CONFIRMED'),
  } as const;
  reviseAppointment(author, appointmentId, status === 'UNCONFIRMED' ? confirmed : {});
  publish({ table: 'bookings', businessId, ids: tables.bookingsOf(appointmentId).map(({ id }) => id) });
  publish({ table: 'deposits', businessId, ids: [deposit.id] });
  tellOfDeposits(author, appointment);
  // A checkout may have paid for several visits at once.
  if (world && !paymentId) tellOfDeposit(world, tables.appointments.need(appointmentId), deposit);
  return deposit;
}

/** A gift card or voucher that had paid it has been disabled or has expired. */
export const isReturnedInCash = (till: Till, deposit: Deposit) =>
  Boolean(deposit.paymentMethodId) && !canBeUsedAgain(till, wayBackOfDeposit(deposit));

/** Cash, bank transfers and the salon's own card machine: only somebody at the desk can give the money back. */
export const isHandedBack = ({ paymentMethodType }: Pick<Deposit, 'paymentMethodType'>) =>
  paymentMethodType === 'CASH' || paymentMethodType === 'OTHER';

/** Whether it goes back as soon as nobody needs it. Otherwise it stays a deposit that the desk can refund later. */
export const goesBackAtOnce = (author: Author, deposit: Deposit) =>
  canGoBack(author, deposit) && !isReturnedInCash(author, deposit);

/** The money goes back the way it came, also onto a gift card that can still be used. */
export function returnDeposit(author: Author, deposit: Deposit) {
  const { tables, now } = author;
  const { id, businessId, amount, description, paymentId = null } = deposit;
  const cash = tables.paymentTypesOf(businessId).find(({ kind }) => kind === 'cash');
  const returnedTo =
    cash && isReturnedInCash(author, deposit)
      ? { paymentMethodType: 'CASH' as const, paymentMethodId: cash.id, methodName: cash.name }
      : undefined;
  const refundedBy = {
    employeeId: author.employeeId,
    locationId: presentPlaceOf(tables, placeOfDeposit(tables, deposit)),
  };
  tables.deposits.change(id, { refundedAt: now, refundedBy, returnedTo });
  redeemPayment(author, {
    id: paymentId,
    businessId,
    amount: `-${amount}`,
    description,
    paymentMethodType: 'DEPOSIT',
    paymentMethodId: id,
  });
}

/** The rest of it goes back to the client, if that is possible now. Nobody hands cash to a client who isn't there. */
export function keepOfDeposit(
  author: Author,
  deposit: Deposit,
  kept: string,
  more: Pick<Deposit, 'unneededById'> = {},
  isClientHere = true,
) {
  const { deposits } = author.tables;
  const rest = subtractAmounts(deposit.amount, kept);
  if (!isPositive(rest)) return;
  const isSplit = isPositive(kept);
  const places = kept.split('.')[1]?.length ?? 0;
  const amount = roundAmount(rest, places);
  const shares = splitShares(deposit.shares, amount, places);
  if (isSplit) deposits.change(deposit.id, { amount: kept, shares: shares.staying });
  const id = isSplit ? deposits.newId(deposit.businessId) : deposit.id;
  const unneeded = isSplit
    ? deposits.add({ ...deposit, ...more, id, amount, shares: shares.leaving })
    : deposits.change(deposit.id, more);
  if (goesBackAtOnce(author, unneeded) && (isClientHere || !isHandedBack(unneeded)))
    returnDeposit(author, unneeded);
}

/** What a card pays on a purchase order becomes a deposit, never a sale. */
export function endDepositPayment(author: Author, order: Order, payment: Payment): Order {
  const { tables } = author;
  const appointment = tables.appointments.get(appointmentIdsOf(order)[0]);
  if (payment.status === 'COMPLETED' && appointment) {
    // Marked first, because listeners read the order as soon as the deposit is added.
    tables.payments.change(payment.id, { isDeposit: true });
    addDeposit(author, appointment, payment);
  }
  return saveOrder(author, order);
}

/** For an appointment that ends or is paid for: a card that answered later would leave a deposit that nothing uses. */
export function stopDepositPayments(author: Author, appointmentId: string) {
  const { tables } = author;
  const appointment = tables.appointments.need(appointmentId);
  if (!appointment.purchaseOrderId) return;
  for (const { id } of tables.paymentsOfOrder(appointment.purchaseOrderId).filter(isRunning)) {
    tables.payments.change(id, { status: 'CANCELLED' });
    tellOfDeposits(author, appointment);
  }
}
