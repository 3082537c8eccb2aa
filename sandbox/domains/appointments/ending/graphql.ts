/*
 * Supplies the GraphQL resolvers that write an appointment's note, end an appointment without a
 * fee, and work out fields about its ending. Each mutation first resolves the id through
 * changeableAppointment, then writes on behalf of the visit's author and returns its own input as
 * the result. Both endings without charge share one function and differ only in the status they
 * pass. The appointment fields are computed from the tables when asked for, so they follow earlier
 * changes.
 */
import { readerOf } from '#sandbox/engines/calendar/companions.ts';
import { isSwitchedOn } from '#sandbox/engines/automatedMessages/settings.ts';
import {
  changeAppointment,
  endAppointment,
  endSeries,
  laterRepeatsOf,
  openCompanionsOf,
  refuseUnlessEndable,
  tellOfEnding,
  type Ending,
} from '#sandbox/engines/protection/endAppointment.ts';
import { wayTo } from '#sandbox/engines/automatedMessages/tellClient.ts';
import { changeableAppointment } from '#sandbox/engines/access/sight.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import { NOTE_MAX_LENGTH } from '#src/appointments/wire.ts';
import { reopeningOf } from './reopening.ts';
import { readEnding, type EndingInput } from './readEnding.ts';
import { authorOf } from '#sandbox/world/author.ts';

type Input = { input: EndingInput & { appointmentId: string } };

/**
 * Handles two situations: an appointment that already has the wanted status, where only later
 * repeats may still need ending, and one that must first pass the check for being endable. The
 * input is read before either, so a bad request fails without changing anything here.
 */
function endWithoutCharge(visit: Visit, status: Ending['status'], { input }: Input) {
  const appointment = changeableAppointment(visit, input.appointmentId);
  const ending = readEnding(visit, status, input);
  // A repeated request, after a lost answer, may now include the later repeats.
  if (appointment.status === status) {
    // Each repeat is ended with withLaterRepeats turned off, since this loop already visits them
    // all. Without the flag in the request the list is empty and nothing changes. This path never
    // reaches tellOfEnding, so repeating a request doesn't announce the ending again.
    for (const repeat of ending.withLaterRepeats ? laterRepeatsOf(authorOf(visit), appointment) : [])
      endAppointment(authorOf(visit), repeat, { ...ending, withLaterRepeats: false });
    if (ending.withLaterRepeats) endSeries(visit.tables, appointment);
    return input;
  }
  // The check must come before endAppointment, which changes the data. That call is an argument of
  // tellOfEnding, so the ending is carried out first and its result is handed to the telling.
  refuseUnlessEndable(visit.world, appointment, status);
  tellOfEnding(visit.world, appointment, endAppointment(authorOf(visit), appointment, ending));
  return input;
}

export default {
  Mutation: {
    Appointments_setAppointmentNote: (
      _,
      { input }: { input: { appointmentId: string; note: string } },
      visit,
    ) => {
      const { id } = changeableAppointment(visit, input.appointmentId);
      // The length is measured before trimming, so surrounding spaces count; a note of exactly
      // NOTE_MAX_LENGTH is accepted.
      if (input.note.length > NOTE_MAX_LENGTH) throw new Refusal(422, 'This note is too long.');
      // A note of nothing but spaces is stored as an empty string.
      changeAppointment(authorOf(visit), id, { note: input.note.trim() });
      return input;
    },
    AppointmentProtection_cancelAppointmentWithNoCharge: (_, args: Input, visit) =>
      endWithoutCharge(visit, 'CANCELLED', args),
    AppointmentProtection_noShowAppointmentWithNoCharge: (_, args: Input, visit) =>
      endWithoutCharge(visit, 'NO_SHOW', args),
  },

  Appointments_Appointment: {
    bookedOnline: ({ channel }: Appointment) => Boolean(channel),
    reopening: (appointment: Appointment, _args, visit) => reopeningOf(visit, appointment),
    cancellation: ({ cancellation }: Appointment) => cancellation,
    // True when wayTo finds a way to reach whoever readerOf picks for this appointment, who need
    // not be its own client.
    clientNotificationEnabled: (appointment: Appointment, _args, { tables }) =>
      Boolean(wayTo(readerOf(tables, appointment))),
    cancellationMessageEnabled: ({ businessId }: Appointment, _args, { tables }) =>
      isSwitchedOn(tables, businessId, 'CANCELLATION'),
    noShowMessageEnabled: ({ businessId }: Appointment, _args, { tables }) =>
      isSwitchedOn(tables, businessId, 'NO_SHOW'),
    companionsCount: (appointment: Appointment, _args, { tables }) =>
      openCompanionsOf(tables, appointment).length,
    // Uses the same laterRepeatsOf call as the repeated request above, so the count matches what
    // that path would end.
    futureBookingsCount: (appointment: Appointment, _args, visit) =>
      laterRepeatsOf(authorOf(visit), appointment).length,
  },
} satisfies Resolvers;
