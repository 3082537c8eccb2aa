/*
 * Takes an appointment through the fee for a cancellation or a no-show. Initializing creates an
 * enforcement and, if a fee was agreed, its order; updating changes the amount or the way to pay;
 * charging hands the order and the ending to the engine. The enforcement ties the appointment, the
 * order and the agreed amount together, and its revision puts the edits in order. Each mutation
 * answers through resultOf, which reads the tables again, so a repeated request can simply be
 * given the current state.
 */
import { readEnding, type EndingInput } from '#sandbox/domains/appointments/ending/readEnding.ts';
import { balanceOf, depositsFor } from '#sandbox/engines/orders/balance.ts';
import { refuseIfClosed, refuseIfPaying } from '#sandbox/engines/orders/orders.ts';
import { paymentMethodsOf } from '#sandbox/engines/orders/lineUp.ts';
import { cardsOnFileOf, hasExpired } from '#sandbox/engines/payments/cards.ts';
import { isPositive, readAmount, refusedOrder } from '#sandbox/engines/prices/amounts.ts';
import { hasPayments } from '#sandbox/engines/prices/ledgers.ts';
import { refuseUnlessEndable } from '#sandbox/engines/protection/endAppointment.ts';
import { agreedFee, chargeFee, newFeeOrder, setFee } from '#sandbox/engines/protection/enforce.ts';
import { changeableAppointment } from '#sandbox/engines/access/sight.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Enforcement } from '#sandbox/model/protection.ts';
import type { OrderPaymentMethodType } from '#src/checkout/wire.ts';
import { compareAmounts } from '#src/localisation/money/money.ts';
import { authorOf } from '#sandbox/world/author.ts';

interface Update {
  enforcementId: string;
  revision: number;
  feeAmount: string;
  paymentMethod?: {
    paymentMethodId: string;
    type: OrderPaymentMethodType;
    cardId?: string | null;
    giftCardId?: string | null;
  } | null;
}

/**
 * The `leftToPay` sent here is the amount that the person saw as due, and the charge is checked
 * against it.
 */
type Charge = EndingInput & Pick<Update, 'enforcementId' | 'revision'> & { leftToPay: string };

/**
 * The keys are fee types and the values are statuses. The const assertion keeps the literal types,
 * which readEnding needs for its `status`.
 */
const STATUSES = { CANCELLATION: 'CANCELLED', NO_SHOW: 'NO_SHOW' } as const;

/** The client isn't there, so only these ways to pay are possible. */
const WITHOUT_CLIENT = ['QUORVEL_PAY', 'CASH', 'QUORVEL_CREDIT', 'GIFT_CARD'];

/**
 * The way in for the query, the update and the charge. The result of changeableAppointment is
 * dropped, as only its check matters here.
 */
function enforcementOf(visit: Visit, id: string): Enforcement {
  visit.demand('CAN_BOOK_APPOINTMENTS');
  const enforcement = visit.own(visit.tables.enforcements, id);
  changeableAppointment(visit, enforcement.appointmentId);
  return enforcement;
}

/**
 * The card that the client confirmed with, or else one of theirs that is good. Somebody else may have booked in the client’s
 * name, and agreed to the fee.
 */
function cardFor(visit: Visit, { id, clientId, isClaimed }: Appointment) {
  const good = cardsOnFileOf(visit.tables, { clientId, feeForId: id }).filter(
    (card) => !hasExpired(card, authorOf(visit).today),
  );
  const confirmedWith = visit.tables.appliedProtections.get(id)?.card?.id;
  // A claimed appointment accepts only the card it was confirmed with. If that card has expired
  // and the client has another good one, an unclaimed appointment falls back to the other, while a
  // claimed one gets null.
  const card = good.find((one) => one.id === confirmedWith) ?? (isClaimed ? undefined : good[0]);
  if (!card || visit.workspace.quorvelPayStatus !== 'enabled') return null;
  return { paymentMethodType: 'QUORVEL_PAY' as const, paymentDetails: { quorvelPay: { cardId: card.id } } };
}

function resultOf(visit: Visit, id: string) {
  const { tables } = visit;
  const enforcement = tables.enforcements.need(id);
  const order = tables.orders.get(enforcement.orderId);
  const deposits = depositsFor(tables, [enforcement.appointmentId]);
  const balance = order && balanceOf(tables, order);
  const methods = order ? paymentMethodsOf(authorOf(visit), order) : [];
  const rest = balance?.overpaidDeposit ?? '0';
  // Without an order there is no fee, so every deposit is offered back in full. With one, only the
  // last deposit is listed, and its amount is replaced by what the deposits exceed the fee by. An
  // amount of zero is filtered out below.
  const refunds = balance ? deposits.slice(-1).map((deposit) => ({ ...deposit, amount: rest })) : deposits;
  const [payment] = order?.intendedPayments ?? [];
  // Spread first, so that a payment or refund with its own ids overrides these, and one without
  // them still has both keys.
  const none = { paymentMethodId: null, instrumentId: null };
  // The list of types also sets the order of the payment methods, because it is the outer loop.
  // Cash stays in the list but is disabled for somebody who may not collect it.
  return {
    appointmentProtectionEnforcement: enforcement,
    paymentMethods: WITHOUT_CLIENT.flatMap((type) => methods.filter((method) => method.type === type)).map(
      (method) => ({
        ...method,
        name: visit.words.payment(method.name),
        disabled: method.type === 'CASH' && !visit.may('CAN_COLLECT_CASH'),
      }),
    ),
    intendedTransaction: payment ? { ...none, ...payment } : null,
    intendedRefunds: refunds
      .filter(({ amount }) => isPositive(amount))
      .map((refund) => ({ ...none, ...refund })),
    deposits,
    leftToPay: balance?.due ?? '0',
    isCustomAmountSupported: Boolean(order),
  };
}

export default {
  Query: {
    AppointmentProtection_appointmentProtectionEnforcement: (_, { id }: { id: string }, visit) =>
      enforcementOf(visit, id),
  },

  Mutation: {
    AppointmentProtection_initializeAppointmentProtectionEnforcement: (
      _,
      { input }: { input: Pick<Enforcement, 'appointmentId' | 'feeType'> },
      visit,
    ) => {
      const { tables } = visit;
      const appointment = changeableAppointment(visit, input.appointmentId);
      const { id: appointmentId, businessId, feeOrderId } = appointment;
      // An order that has payments but no sale yet is a fee in progress. Its enforcement is
      // returned, so that no second order is started beside the one already holding money.
      if (feeOrderId && !tables.orders.need(feeOrderId).saleId && hasPayments(tables, feeOrderId))
        return resultOf(visit, tables.enforcements.find(({ orderId }) => orderId === feeOrderId)!.id);
      const { feeType } = input;
      refuseUnlessEndable(visit.world, appointment, STATUSES[feeType]);

      const author = authorOf(visit);
      const agreedAmount = agreedFee(author, appointment, feeType);
      // With no agreed fee there is no order. The enforcement is stored with a null `orderId`, and
      // resultOf then reports nothing to pay and no payment methods.
      const orderId = isPositive(agreedAmount)
        ? setFee(author, newFeeOrder(author, appointment, feeType), agreedAmount, cardFor(visit, appointment))
            .id
        : null;
      const id = tables.enforcements.newId(businessId);
      tables.enforcements.add({ id, businessId, appointmentId, feeType, agreedAmount, orderId, revision: 0 });
      return resultOf(visit, id);
    },

    AppointmentProtection_updateAppointmentProtectionEnforcement: (
      _,
      { input }: { input: Update },
      visit,
    ) => {
      const { tables, own } = visit;
      const { id, orderId, agreedAmount, revision } = enforcementOf(visit, input.enforcementId);
      // Revisions must grow. With 3 stored, a late 2 or a repeated 3 changes nothing and gets the
      // current state, so requests that arrive out of order can't undo a newer edit.
      if (input.revision <= revision) return resultOf(visit, id);
      const author = authorOf(visit);
      const order = refuseIfPaying(author, refuseIfClosed(own(tables.orders, orderId)));
      const amount = readAmount(input.feeAmount, order.places);
      // The fee may be lowered but not raised: with 50 agreed, 20 and 50 pass, while 0 and 51 are
      // refused.
      if (!isPositive(amount) || compareAmounts(amount, agreedAmount) > 0)
        throw refusedOrder('INVALID_AMOUNT', 'The client hasn’t agreed to this fee.');
      const { paymentMethod: chosen } = input;
      if (chosen && !WITHOUT_CLIENT.includes(chosen.type))
        throw refusedOrder('PAYMENT_METHOD_UNAVAILABLE', 'This payment method can’t be used for the fee.');
      const paymentDetails = {
        quorvelPay: { cardId: chosen?.cardId },
        giftCard: { giftCardId: chosen?.giftCardId },
      };
      setFee(
        author,
        order,
        amount,
        chosen && { paymentMethodType: chosen.type, paymentMethodId: chosen.paymentMethodId, paymentDetails },
      );
      // Stored after setFee, so an edit refused before this point doesn't use up its revision.
      tables.enforcements.change(id, { revision: input.revision });
      return resultOf(visit, id);
    },

    AppointmentProtection_chargeForAppointmentProtectionEnforcement: (
      _,
      { input }: { input: Charge },
      visit,
    ) => {
      const { tables, own, demand } = visit;
      const { id, orderId, appointmentId, feeType, revision, agreedAmount } = enforcementOf(
        visit,
        input.enforcementId,
      );
      demand('CAN_CHECKOUT_SALES');
      const order = own(tables.orders, orderId);
      // Comes before the checks below, so that repeating a charge that went through returns its
      // result and doesn't take the fee twice.
      if (order.saleId || hasPayments(tables, order.id)) return resultOf(visit, id);
      const appointment = tables.appointments.need(appointmentId);
      refuseUnlessEndable(visit.world, appointment, STATUSES[feeType]);
      const { due, leftToPay } = balanceOf(tables, refuseIfClosed(order));
      const isAgreed = agreedFee(authorOf(visit), appointment, feeType) === agreedAmount;
      // Charges only what the person agreed to on screen. The agreed fee must still work out the
      // same, the revision must match, and `due` must equal the amount sent, since resultOf
      // reports `due` under the name `leftToPay`. The balance's own `leftToPay` is something else
      // and must be zero.
      if (
        !isAgreed ||
        revision !== input.revision ||
        compareAmounts(due, input.leftToPay) ||
        Number(leftToPay)
      )
        throw refusedOrder('ORDER_CHANGED', 'The fee has changed.');
      if (order.intendedPayments[0]?.paymentMethodType === 'CASH') demand('CAN_COLLECT_CASH');
      chargeFee(visit, order, readEnding(visit, STATUSES[feeType], input));
      return resultOf(visit, id);
    },
  },

  AppointmentProtection_Enforcement: {
    // The fee is the first item of the order. An enforcement without an order shows 0.
    feeAmount: ({ orderId }: Enforcement, _args, { tables }) =>
      tables.orders.get(orderId)?.items[0]!.listPrice ?? '0',
    saleId: ({ orderId }: Enforcement, _args, { tables }) => tables.orders.get(orderId)?.saleId,
    payments: ({ orderId }: Enforcement, _args, { tables }) =>
      orderId ? tables.paymentsOfOrder(orderId) : [],
  },
} satisfies Resolvers;
