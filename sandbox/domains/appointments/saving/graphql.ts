/*
 * Creates and updates whole appointments for the drawer, and finds one again by the key it was
 * saved with. Both mutations read and check their input before they write, then work out what the
 * client has to be asked for, send the messages, and end in `answer`. An update may first be
 * refused with open questions; if the visit goes to another client, the save is rehearsed so that
 * the question can name its effects. `save` is therefore a closure that serves the rehearsal as
 * well as the real run.
 */
import { linksOfRequest } from '#sandbox/engines/automatedMessages/requestLinks.ts';
import { readEntryToFulfil } from '#sandbox/domains/appointments/waitlist/fulfilEntry.ts';
import { confirmAppointment } from '#sandbox/engines/automatedMessages/send.ts';
import { visitsToCome } from '#sandbox/engines/automatedMessages/visitWords.ts';
import { requestForms } from '#sandbox/engines/forms/requestForms.ts';
import { isFixedAgainst } from '#sandbox/engines/orders/followAppointment.ts';
import { depositsFor } from '#sandbox/engines/orders/balance.ts';
import { isHandedBack } from '#sandbox/engines/orders/deposits.ts';
import { nameOfWay, wayBackOfDeposit } from '#sandbox/engines/payments/paymentKinds.ts';
import {
  askWhileTelling,
  hasLeft,
  prepareRequest,
  readProtection,
  refuseUnlessClientCanLeave,
  type WantedProtection,
} from '#sandbox/engines/protection/protect.ts';
import { refusedAsPaid } from '#sandbox/engines/protection/endAppointment.ts';
import { protectRepeats } from '#sandbox/engines/protection/protectRepeats.ts';
import type { UpdateType } from '#sandbox/engines/visits/reschedule.ts';
import { changeableAppointment, clientNames } from '#sandbox/engines/access/sight.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Deposit } from '#sandbox/model/orders.ts';
import type { AppliedProtection } from '#sandbox/model/protection.ts';
import { leaveUntold } from '#sandbox/world/footprint.ts';
import { doAsSeen, type Moved, rehearse } from '#sandbox/world/rehearse.ts';
import { APPOINTMENT_UPDATE_ERROR_CODES } from '#src/appointments/shared/rescheduleAnswers.ts';
import { readAppointment, type AppointmentInput, type Wanted } from './readAppointment.ts';
import { prepareTelling, whomToTell } from './tellOfSave.ts';
import { warningsOf } from './warnings.ts';
import { createAppointment, repeatsToCancel, staysInSeries, updateAppointment } from './writeAppointment.ts';
import { canMove } from '#sandbox/engines/calendar/canMove.ts';

interface CreateInput {
  /**
   * Compared with the `saveKey` of stored appointments, so a sender whose answer got lost can ask
   * whether the save went through.
   */
  idempotencyKey: string;
  appointment: AppointmentInput;
  isConfirmed?: boolean | null;
}

interface UpdateInput extends CreateInput {
  appointmentId: string;
  /**
   * The version that the sender has read. An update is refused unless it is still the stored one.
   */
  version: number;
  /**
   * Must be given if the visit stays in its series; elsewhere a missing value counts as 'on_date'.
   */
  recurrenceUpdateType?: UpdateType | null;
  /**
   * `null` counts as unanswered, just like a missing value.
   */
  shouldNotifyCustomer?: boolean | null;
  /**
   * The `moves` of an earlier question, sent back to show which refunds the person knows of. They
   * are only used if the visit changes hands.
   */
  seenMoves?: readonly string[] | null;
}

/**
 * What the client has to be asked for: a deposit or a card. Whoever gets a series is asked for its first visit, unless the
 * team has chosen what this one needs. Those in `known` were there before the save.
 */
function protectSaved(
  visit: Visit,
  id: string,
  wanted: WantedProtection | null | undefined,
  known: readonly Appointment[],
): AppliedProtection | undefined {
  const { world, tables } = visit;
  const formerClients = new Map(known.map((one) => [one.id, one.clientId]));
  // An id that is not in `known` gives `undefined`, which differs even from a `null` client, so a
  // visit that was just created is new. One that was there before is new only if its client
  // changed.
  const isNew = (one: Appointment) => formerClients.get(one.id) !== one.clientId;
  const saved = tables.appointments.need(id);
  const [next] = visitsToCome(world, saved).filter(isNew);
  // The request goes to the next new visit to come only if the saved visit is new too and the team
  // has chosen nothing. Otherwise it stays with the saved visit, also when no new one lies ahead.
  const first = isNew(saved) && !wanted && next ? next : saved;
  const request = prepareRequest(visit.world, first.id, wanted, isNew(saved));
  const visits = saved.seriesId ? tables.appointmentsOfSeries(saved.seriesId) : [];
  // Leaves out the visit that was just asked for and those that keep their client. Outside a
  // series the list is empty.
  protectRepeats(
    visit.world,
    first,
    visits.filter((one) => one.id !== first.id && isNew(one)),
  );
  return request;
}

/**
 * Reads what happens whatever the team answers, if a save gives the visit to another client: who is asked to confirm it,
 * and which deposits go back to whom.
 */
function effectsOfHandover(visit: Visit, { clientId }: Appointment, heirId: string | null) {
  const { tables, words } = visit;
  const nameOf = (id: string | null) => clientNames(visit)(tables.clients.need(id));
  return ({ traces }: Moved) => {
    // A request counts only if it is the heir's and has at least one link to send; one without
    // links leaves `asked` undefined.
    const isAsked = traces.some(({ table, after }) => {
      const request = table === tables.appliedProtections && (after as AppliedProtection | undefined);
      return request && request.clientId === heirId && linksOfRequest(tables, request).length > 0;
    });
    // Of all deposits that the save touched, only those with a refund date afterwards go back.
    const deposits = traces
      .flatMap(({ table, after }) => (table === tables.deposits ? [after as Deposit] : []))
      .filter(({ refundedAt }) => refundedAt);
    // `returned` is for the person to read, while `moves` puts type and amount into one text per
    // deposit, so a different amount or way back gives a different text.
    return {
      asked: isAsked ? nameOf(heirId) : undefined,
      returned: deposits.map((deposit) => ({
        client: nameOf(clientId),
        amount: deposit.amount,
        method: nameOfWay(words, wayBackOfDeposit(deposit)),
        isHandedBack: isHandedBack(deposit),
      })),
      moves: deposits.map((deposit) => `${wayBackOfDeposit(deposit).paymentMethodType} ${deposit.amount}`),
    };
  };
}

function answer(visit: Visit, id: string, wanted: Wanted) {
  const { world, tables, workspace } = visit;
  // Runs after the save, so these are the bookings as stored now, with any that were added.
  const ids = tables.bookingsOf(id).map((booking) => booking.id);
  const appointment = tables.appointments.need(id);
  requestForms(
    visit,
    appointment.seriesId ? tables.appointmentsOfSeries(appointment.seriesId) : [appointment],
  );
  world.publish({ table: 'bookings', businessId: workspace.id, ids });
  return { appointment, warnings: warningsOf(visit, wanted, id) };
}

export default {
  Query: {
    Appointments_createdWithKey: (_, { idempotencyKey }: CreateInput, { tables, workspace, demand }) => {
      demand('CAN_BOOK_APPOINTMENTS');
      // The workspace has to match as well: a key that was used in another one finds nothing here.
      const isIt = ({ saveKey, businessId }: Appointment) =>
        saveKey === idempotencyKey && businessId === workspace.id;
      return tables.appointments.find(isIt)?.id;
    },
  },

  Mutation: {
    Appointments_createAppointment: (_, { input }: { input: CreateInput }, visit) => {
      visit.demand('CAN_BOOK_APPOINTMENTS');
      // These three reads come before the first write, so a refusal from any of them leaves no
      // half-made appointment.
      const wanted = readAppointment(visit, input.appointment);
      const protection = readProtection(visit, input.appointment.protection);
      // Read now but fulfilled later: the function it gives back needs the stored appointment.
      const fulfilEntry = readEntryToFulfil(visit, input.appointment.waitlistEntryId);
      const { id } = createAppointment(visit, wanted, input.idempotencyKey, input.isConfirmed);
      fulfilEntry(visit.tables.appointments.need(id));
      // Nothing was there before, so `known` is empty and every visit of a new series counts as
      // new.
      askWhileTelling(visit.world, protectSaved(visit, id, protection, []), (asked) =>
        confirmAppointment(visit.world, id, { asked }),
      );
      return answer(visit, id, wanted);
    },

    Appointments_updateAppointment: (_, { input }: { input: UpdateInput }, visit) => {
      const { tables } = visit;
      const { recurrenceUpdateType: reach, shouldNotifyCustomer: shouldNotify } = input;
      const appointment = changeableAppointment(visit, input.appointmentId);
      if (!canMove(appointment))
        throw new Refusal(422, 'This appointment is already over.', { code: 'APPOINTMENT_NOT_EDITABLE' });
      // With version 4 stored, an input that was read at version 3 is refused, as it would write
      // over a change its sender has not seen.
      if (input.version !== appointment.version)
        throw new Refusal(409, 'Someone else has changed this appointment.', {
          code: 'APPOINTMENT_CHANGED',
        });
      const wanted = readAppointment(visit, input.appointment, tables.bookingsOf(appointment.id));
      const protection = readProtection(visit, input.appointment.protection);
      if (isFixedAgainst(tables, appointment, wanted.cartOn(wanted.date)))
        throw refusedAsPaid(tables, appointment);
      refuseUnlessClientCanLeave(visit, appointment, wanted.clientId);
      // Settled before `save`, while the appointment can still be compared with what is wanted.
      const isNewClient = wanted.clientId !== appointment.clientId;
      const canceled = repeatsToCancel(visit, appointment, wanted, reach ?? 'on_date');
      const told = whomToTell(visit, appointment, wanted, canceled, reach ?? 'on_date');
      const canNotify = Boolean(told.client ?? told.former);

      const codes: string[] = [];
      // A missing reach becomes an empty text, which is not in the list, so the question is asked.
      // A visit that leaves its series needs no reach.
      if (staysInSeries(tables, appointment, wanted) && !['on_date', 'future', 'all'].includes(reach ?? ''))
        codes.push(APPOINTMENT_UPDATE_ERROR_CODES.RecurrenceUpdateTypeRequired);
      const returnsDeposit =
        hasLeft(appointment, wanted.clientId) && depositsFor(tables, [appointment.id]).length > 0;
      // Asked if there is somebody to tell, a repeat gets canceled or a deposit goes back. Only
      // `true` or `false` settles it.
      if ((canNotify || canceled.length || returnsDeposit) && typeof shouldNotify !== 'boolean')
        codes.push(APPOINTMENT_UPDATE_ERROR_CODES.ShouldNotifyCustomerRequired);
      const save = (isTold = shouldNotify, { isConfirmed } = input) => {
        // A changed repeat rule creates the later visits again, so clients are told of all of them.
        const toldReach = staysInSeries(tables, appointment, wanted) ? (reach ?? 'on_date') : 'future';
        // Prepared before `updateAppointment`, since it compares the visit as it stands with what
        // is wanted.
        const tell = prepareTelling(visit, appointment, wanted, toldReach, canceled);
        // Collected before the update: repeats that the update creates are missing from it and so
        // count as new in `protectSaved`.
        const known = [appointment, ...tables.appointmentsOfSeries(appointment.seriesId ?? 'none')];
        updateAppointment(visit, appointment, wanted, reach ?? 'on_date', isConfirmed);
        const request = protectSaved(visit, appointment.id, protection, known);
        askWhileTelling(visit.world, request, (asked) => {
          // `false` silences everything to clients, even a confirmation. Otherwise the prepared
          // message goes out if there is somebody to tell, and a new client whom it does not cover
          // gets a confirmation instead.
          if (isTold === false) leaveUntold('clients');
          else if (canNotify) tell(asked);
          else if (isNewClient) confirmAppointment(visit.world, appointment.id, { asked });
        });
      };
      // Reads `codes` only when it is called, so codes that are pushed later, as in the callback
      // of `doAsSeen`, are still part of the refusal.
      const ask = (effects: object) =>
        new Refusal(422, 'Answer the open question first.', {
          code: codes[0],
          codes,
          told: { ...told, ...effects },
        });
      const effectsOf = effectsOfHandover(visit, appointment, wanted.clientId);
      const isHandedOver = hasLeft(appointment, wanted.clientId);
      if (codes.length) {
        // Tried out as untold and confirmed, so that the answers still missing do not stop the
        // rehearsal. Without a handover nothing is rehearsed, and the question carries just
        // `told`.
        const tryOut = () => save(false, { ...input, isConfirmed: true });
        throw ask(isHandedOver ? rehearse(visit.world, tryOut, effectsOf) : {});
      }
      doAsSeen(
        visit.world,
        () => save(),
        effectsOf,
        isHandedOver ? input.seenMoves : null,
        (now) => {
          // `codes` is empty here, as any earlier code has thrown already. The notification
          // question therefore comes first and becomes the main `code`, though it was answered
          // before: the effects are no longer those the person saw.
          codes.push(APPOINTMENT_UPDATE_ERROR_CODES.ShouldNotifyCustomerRequired);
          if (staysInSeries(tables, appointment, wanted))
            codes.push(APPOINTMENT_UPDATE_ERROR_CODES.RecurrenceUpdateTypeRequired);
          return ask({ ...now, hasChanged: true });
        },
      );
      return answer(visit, appointment.id, wanted);
    },
  },
} satisfies Resolvers;
