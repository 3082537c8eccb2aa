/*
 * Answers GraphQL requests about the deposit or card that protects an appointment, from quoting
 * the fees to reading, reminding and removing. Ids from the caller pass through own,
 * visibleAppointment, visibleLocation or changeableAppointment, and the engines then work out or
 * change the data. Both mutations refuse with status 422 and a code when the state of the
 * appointment doesn't fit, and give back their input on success. The resolvers for a deposit
 * derive their fields from the stored record, with nothing looked up again by its id.
 */
import { payerOf } from '#sandbox/engines/payments/depositOrigin.ts';
import { isHandedBack, isReturnedInCash } from '#sandbox/engines/orders/deposits.ts';
import { depositsFor } from '#sandbox/engines/orders/balance.ts';
import { paymentMethodsOf } from '#sandbox/engines/orders/lineUp.ts';
import { readAmount } from '#sandbox/engines/prices/amounts.ts';
import { changeAppointment } from '#sandbox/engines/protection/endAppointment.ts';
import { protectionOf } from '#sandbox/engines/protection/enforce.ts';
import { feesFor } from '#sandbox/engines/protection/fees.ts';
import {
  deadlineToCome,
  isAwaited,
  sendRequest,
  standingOf,
  withdrawRequest,
} from '#sandbox/engines/protection/protect.ts';
import { nameOfWay, wayOfDeposit } from '#sandbox/engines/payments/paymentKinds.ts';
import { changeableAppointment, visibleAppointment, visibleLocation } from '#sandbox/engines/access/sight.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Deposit } from '#sandbox/model/orders.ts';
import { isFinalBookingStatus } from '#src/appointments/wire.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import { authorOf } from '#sandbox/world/author.ts';

interface FeesInput {
  customerId?: string | null;
  items: { id?: string | null; totalGross: string; serviceAddOnCorrelationId: string }[];
}

type OfAppointment = { appointmentId: string };

export default {
  Query: {
    AppointmentProtection_appointmentProtectionFees: (_, { input }: { input: FeesInput }, visit) => {
      const { tables, workspace, own, demand } = visit;
      demand('CAN_BOOK_APPOINTMENTS');
      const lines = input.items.map(({ id, totalGross, serviceAddOnCorrelationId: group }) => {
        // A pricing level is checked through the service it belongs to. A line without an id skips
        // the check and still counts with its group and total.
        if (id) own(tables.services, tables.pricingLevels.get(id)?.serviceId);
        return { group, pricingLevelId: id, total: readAmount(totalGross, placesOf(workspace.currencyCode)) };
      });
      // Without a customerId, the fees are worked out for null as the client.
      return feesFor(
        tables,
        workspace.id,
        input.customerId ? own(tables.clients, input.customerId).id : null,
        lines,
      );
    },

    AppointmentProtection_appliedAppointmentProtection: (_, { appointmentId }: OfAppointment, visit) => {
      const { tables, workspace } = visit;
      const protection = protectionOf(tables, visibleAppointment(visit, appointmentId));
      if (!protection) return null;
      const isDeposit = protection.strategy === 'DEPOSIT';
      // Later entries win: standingOf may replace fields of the protection, and the lines below
      // replace both. For a deposit of 20.00, cancellationFeeAmount becomes 20.00 too, while a
      // card protection keeps its own fee. A window of 1440 minutes gives IN_MINUTES, and 0 gives
      // NON_REFUNDABLE.
      return {
        ...protection,
        ...standingOf(tables, protection),
        __typename: `AppointmentProtection_AppliedProtectionFor${isDeposit ? 'Deposit' : 'Card'}`,
        ...(isDeposit && { cancellationFeeAmount: protection.depositAmount }),
        autoCancelAt: deadlineToCome(visit.world, protection),
        currencyCode: workspace.currencyCode,
        cancellationVariant:
          protection.lateCancellationAndRescheduleWindowInMinutes > 0 ? 'IN_MINUTES' : 'NON_REFUNDABLE',
        hasPrepayment: tables.depositsOf(appointmentId).some(({ isPrepayment }) => isPrepayment),
      };
    },

    Deposits_appointmentDeposits: (_, { appointmentId }: OfAppointment, visit) =>
      visit.tables.depositsOf(visibleAppointment(visit, appointmentId).id),

    paymentMethodsForInStoreDeposit: (
      _,
      args: { locationId: string; customerId: string; tapToPayEnabled: boolean },
      visit,
    ) => {
      const { businessId, id: locationId } = visibleLocation(visit, args.locationId);
      const clientId = visit.own(visit.tables.clients, args.customerId).id;
      // Without the right to check out, the caller gets an empty list, not an error.
      if (!visit.may('CAN_CHECKOUT_SALES')) return [];
      // Cash needs a permission of its own, and tap to pay needs both the caller's flag and a
      // permission. Methods that fail are left out, so those that remain can all say disabled:
      // false.
      return paymentMethodsOf(authorOf(visit), { businessId, locationId, clientId })
        .filter(({ type }) => type !== 'CASH' || visit.may('CAN_COLLECT_CASH'))
        .filter(
          ({ type }) => type !== 'TAP_TO_PAY' || (args.tapToPayEnabled && visit.may('CAN_USE_TAP_TO_PAY')),
        )
        .map((method) => ({ ...method, disabled: false }));
    },
  },

  Mutation: {
    AppointmentProtection_sendAppointmentProtectionReminder: (
      _,
      { input }: { input: OfAppointment },
      visit,
    ) => {
      const { id, status } = changeableAppointment(visit, input.appointmentId);
      const protection = visit.tables.appliedProtections.get(id);
      // The missing protection has to be ruled out first, because isAwaited takes it as an
      // argument. A final status refuses even if the request is still awaited.
      if (!protection || isFinalBookingStatus(status) || !isAwaited(visit.tables, protection))
        throw new Refusal(422, 'This appointment doesn’t need to be confirmed.', {
          code: 'NOTHING_TO_CONFIRM',
        });
      if (!sendRequest(visit.world, protection, true))
        throw new Refusal(422, 'This client can’t be reached.', { code: 'CLIENT_UNREACHABLE' });
      return input;
    },

    AppointmentProtection_removeAppointmentProtection: (_, { input }: { input: OfAppointment }, visit) => {
      const { tables } = visit;
      const { id } = changeableAppointment(visit, input.appointmentId);
      // This comes before any change, so a refusal leaves the protection and its request as they
      // were.
      if (depositsFor(tables, [id]).length)
        throw new Refusal(422, 'Refund the deposit first.', { code: 'DEPOSIT_ACTIVE' });
      const protection = tables.appliedProtections.get(id);
      // An appointment without a protection is no error: the mutation goes on and returns its
      // input.
      if (protection) withdrawRequest(tables, protection);
      changeAppointment(authorOf(visit), id);
      return input;
    },
  },

  AppointmentProtection_Deposit: {
    // A refund outranks use: a deposit with both refundedAt and used set is REFUNDED.
    status: ({ refundedAt, used }: Deposit) => (refundedAt ? 'REFUNDED' : used ? 'USED' : 'ACTIVE'),
    collectedAmount: ({ amount }: Deposit) => amount,
    currencyCode: (_, _args, { workspace }) => workspace.currencyCode,
    isReturnedInCash: (deposit: Deposit, _args, visit) => isReturnedInCash(authorOf(visit), deposit),
    isHandedBack,
    // The spread comes first, so the name of the way of payment replaces the description stored
    // with the deposit, such as the card text that the confirmation page saves.
    payment: (deposit: Deposit, _args, { words }) => ({
      ...deposit,
      description: nameOfWay(words, wayOfDeposit(deposit)),
    }),
    payerName: (deposit: Deposit, _args, { tables }) => {
      const payer = payerOf(tables, deposit);
      return payer ? fullNameOf(payer) : null;
    },
    // A card decides before the payment method type: last4 4242 gives the hint *4242. Without a
    // card, only cash has an instrument, and other types give null.
    paymentInstrument: ({ card, paymentMethodType }: Deposit) => {
      if (card) return { instrument: 'card', hint: `*${card.last4}`, displayBrand: card.brand };
      return paymentMethodType === 'CASH' ? { instrument: 'cash', hint: null, displayBrand: null } : null;
    },
  },
} satisfies Resolvers;
