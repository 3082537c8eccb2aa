import { balanceOfCart, depositsFor } from '#sandbox/engines/orders/balance.ts';
import { counterOf } from '#sandbox/engines/orders/counter.ts';
import { isPositive, readAmount, refusedOrder } from '#sandbox/engines/prices/amounts.ts';
import { cartOfAppointment } from '#sandbox/engines/prices/appointmentCart.ts';
import { visibleAppointment } from '#sandbox/engines/sight.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { compareAmounts } from '#src/localisation/money/money.ts';

export default {
  Mutation: {
    Deposits_requestDeposit: (
      _,
      { input }: { input: Record<'appointmentId' | 'amount' | 'paymentMethodId', string> },
      visit,
    ) => {
      const { tables, world, own, demand } = visit;
      demand('CAN_CHECKOUT_SALES');
      const appointment = visibleAppointment(visit, input.appointmentId);
      const { id: appointmentId, businessId } = appointment;
      const { kind } = own(tables.paymentTypes, input.paymentMethodId);
      if (kind === 'cash') demand('CAN_COLLECT_CASH');
      if (appointment.salesOrderId)
        throw refusedOrder('APPOINTMENT_UNAVAILABLE', 'This appointment is being checked out.');
      const cart = cartOfAppointment(tables, appointment);
      const amount = readAmount(input.amount, cart.places);
      const { due, total } = balanceOfCart(cart, { deposits: depositsFor(tables, [appointmentId]) });
      if (!isPositive(amount) || compareAmounts(amount, due) > 0)
        throw refusedOrder('INVALID_AMOUNT', 'That is not left to pay.');
      const { id } = tables.deposits.add({
        id: tables.deposits.newId(businessId),
        ...{ businessId, appointmentId, amount },
        description: 'Deposit',
        isPrepayment: amount === total,
        paymentMethodType: kind === 'cash' ? 'CASH' : 'OTHER',
        createdAt: counterOf(visit).now,
        refundedAt: null,
        used: null,
      });
      world.publish({ table: 'deposits', businessId, ids: [id] });
      return { transactionId: id };
    },

    Deposits_refundDeposits: (_, { input }: { input: { depositIds: string[] } }, visit) => {
      const { tables, world, workspace, own, demand } = visit;
      demand('CAN_REFUND_SALES');
      const deposits = input.depositIds.map((id) => own(tables.deposits, id));
      for (const { appointmentId, used } of deposits) {
        visibleAppointment(visit, appointmentId);
        if (used) throw refusedOrder('REFUND_CHANGED', 'A sale has used this deposit.');
      }
      for (const { id, refundedAt } of deposits)
        tables.deposits.change(id, { refundedAt: refundedAt ?? counterOf(visit).now });
      world.publish({ table: 'deposits', businessId: workspace.id, ids: input.depositIds });
      return input;
    },
  },
} satisfies Resolvers;
