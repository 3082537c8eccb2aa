/*
 * Answers the GraphQL fields and mutations for deposits, the money taken for an appointment before
 * its sale. A new deposit is checked for permission and amount first and then splits by payment
 * method: cash and other methods are recorded at once, while card methods open a charge on the
 * appointment's purchase order and wait for an answer. A refund checks the whole list before it
 * returns the first deposit, so a refusal by those checks comes before any money moves. Refusals
 * are thrown, not returned.
 */
import type { OrderOnWire } from '#sandbox/engines/onWire/orderOnWire.ts';
import { balanceOfCart, depositsFor } from '#sandbox/engines/orders/balance.ts';
import { refuseIfPaying, saveOrder } from '#sandbox/engines/orders/orders.ts';
import { addDeposit, returnDeposit, tellOfDeposits } from '#sandbox/engines/orders/deposits.ts';
import { lineUp, paymentMethodsOf, type WantedPayment } from '#sandbox/engines/orders/lineUp.ts';
import { awaitAnswer } from '#sandbox/engines/orders/pay.ts';
import { openCharge } from '#sandbox/engines/payments/charges.ts';
import { isPositive, readAmount, refusedOrder } from '#sandbox/engines/prices/amounts.ts';
import { cartOfAppointment } from '#sandbox/engines/prices/appointmentCart.ts';
import { refuseUnlessAllGoBack } from '#sandbox/engines/payments/paymentKinds.ts';
import { visibleAppointment } from '#sandbox/engines/access/sight.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Deposit } from '#sandbox/model/orders.ts';
import { isFinalBookingStatus } from '#src/appointments/wire.ts';
import type { OrderPaymentMethodType } from '#src/checkout/wire.ts';
import { compareAmounts } from '#src/localisation/money/money.ts';
import { authorOf } from '#sandbox/world/author.ts';

interface WantedDeposit extends Pick<WantedPayment, 'amount' | 'paymentDetails'> {
  appointmentId: string;
  paymentMethodId: string;
  seenDepositIds?: string[] | null;
}

/** Checks whether this deposit can be taken now. */
function readDeposit(visit: Visit, appointment: Appointment, { seenDepositIds, ...wanted }: WantedDeposit) {
  const { tables } = visit;
  if (appointment.salesOrderId || isFinalBookingStatus(appointment.status))
    throw refusedOrder('APPOINTMENT_UNAVAILABLE', 'This appointment is over or is being checked out.');
  const deposits = depositsFor(tables, [appointment.id]);
  // Only an id that the sender hasn't seen refuses the request: with a seen and both a and b paid,
  // b does. A listed id that no longer exists is ignored. A missing or null list skips the check,
  // while an empty one refuses as soon as there is any deposit.
  if (seenDepositIds && deposits.some(({ id }) => !seenDepositIds.includes(id)))
    throw refusedOrder('ORDER_CHANGED', 'A deposit has since been paid.');
  const cart = cartOfAppointment(tables, appointment);
  const amount = readAmount(wanted.amount, cart.places);
  // The limit is what is due once the deposits above are counted. With 30.00 due, 30.00 passes,
  // while 30.01, zero and negative amounts are refused.
  if (!isPositive(amount) || compareAmounts(amount, balanceOfCart(cart, { deposits }).due) > 0)
    throw refusedOrder('INVALID_AMOUNT', 'This is more than the client still owes.');
  return amount;
}

/** Cards that the client presents or has read out at the counter. */
const RUNNING_ON: OrderPaymentMethodType[] = ['QUORVEL_PAY', 'TERMINAL', 'TAP_TO_PAY', 'MANUAL_CARD_ENTRY'];

export default {
  Checkout_Order: {
    requestedDepositAmount: ({ appointmentIds }: OrderOnWire, _args, { tables }) => {
      // Looks at the first appointment alone, so an order for several reports that one's amount.
      // No protection, or one with another strategy, gives '0'.
      const protection = tables.appliedProtections.get(appointmentIds[0]);
      return protection?.strategy === 'DEPOSIT' ? protection.depositAmount : '0';
    },
  },

  Checkout_OrderDeposit: {
    description: ({ description }: Deposit, _args, { words }) => words.payment(description),
  },

  Mutation: {
    Deposits_requestDeposit: (_, { input }: { input: WantedDeposit }, visit) => {
      visit.demand('CAN_CHECKOUT_SALES');
      const author = authorOf(visit);
      const appointment = visibleAppointment(visit, input.appointmentId);
      const order = visit.tables.orders.get(appointment.purchaseOrderId);
      if (order) refuseIfPaying(author, order);
      const amount = readDeposit(visit, appointment, input);
      // The type comes from the methods offered for this appointment, not from the input. An
      // unknown id leaves it undefined, which skips both permission checks and the cash branch and
      // ends in the refusal below.
      const method = paymentMethodsOf(author, appointment).find(({ id }) => id === input.paymentMethodId);
      const type = method?.type;
      if (type === 'CASH') visit.demand('CAN_COLLECT_CASH');
      if (type === 'TAP_TO_PAY') visit.demand('CAN_USE_TAP_TO_PAY');
      // No charge is opened for these two, so they work without a purchase order. The name is
      // there to read because a type is known only if a method was found.
      if (type === 'CASH' || type === 'OTHER') {
        const way = {
          paymentMethodType: type,
          paymentMethodId: input.paymentMethodId,
          description: method!.name,
        };
        return { transactionId: addDeposit(author, appointment, { amount, ...way }).id };
      }

      // A card charge needs an order to run on, so an appointment without one is refused with the
      // same code as an unsupported method.
      if (!order || !type || !RUNNING_ON.includes(type))
        throw refusedOrder(
          'PAYMENT_METHOD_UNAVAILABLE',
          'You can’t take a deposit with this payment method.',
        );
      // The type found above stands after the spread, so it wins over a field of that name in the
      // input.
      const [intended] = lineUp(author, order, { ...input, paymentMethodType: type }).intendedPayments;
      // The charge is opened before the wait for its answer begins, and the order is saved last.
      // The id returned is the payment's, since no deposit is added on this path.
      const payment = openCharge(author, order, intended!);
      awaitAnswer(author, payment);
      saveOrder(author, order);
      return { transactionId: payment.id };
    },

    Deposits_refundDeposits: (_, { input }: { input: { depositIds: string[] } }, visit) => {
      const { tables, world, workspace, own, demand } = visit;
      demand('CAN_REFUND_SALES');
      const deposits = input.depositIds.map((id) => own(tables.deposits, id));
      for (const { appointmentId, used } of deposits) {
        visibleAppointment(visit, appointmentId);
        if (used) throw refusedOrder('REFUND_CHANGED', 'This deposit has already been used for a sale.');
      }
      // Deposits that already carry a refund date are left out here and skipped in the loop below,
      // so naming one again is no error and returns no money for it.
      refuseUnlessAllGoBack(
        authorOf(visit),
        deposits.filter(({ refundedAt }) => !refundedAt),
      );
      for (const deposit of deposits) if (!deposit.refundedAt) returnDeposit(authorOf(visit), deposit);
      world.publish({ table: 'deposits', businessId: workspace.id, ids: input.depositIds });
      // Runs after all returns are done, so no appointment is told of a half-finished refund. Each
      // appointment is read from the table again.
      for (const { appointmentId } of deposits)
        tellOfDeposits(authorOf(visit), tables.appointments.need(appointmentId));
      return input;
    },
  },
} satisfies Resolvers;
