/*
 * Resolves appointments, their bookings and their status labels, and lets a person put a label on
 * an appointment. Most fields of an appointment are derived from its bookings in order of time, so
 * bookingsOf decides the start, the primary booking and the list. Prices come from the agreed
 * items of the visit where there is one for the booking, and otherwise from the booking or its
 * pricing level. Setting a label may also change the status, but never into or out of a final one.
 */
import { reviseAppointment } from '#sandbox/engines/calendar/appointmentActivity.ts';
import { serviceOf, timesOf } from '#sandbox/engines/calendar/calendarDay.ts';
import { changeableAppointment, visibleAppointment } from '#sandbox/engines/access/sight.ts';
import { agreedItemsOf } from '#sandbox/engines/prices/visitPrices.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Appointment, AppointmentSeries, Booking, StatusLabel } from '#sandbox/model/appointments.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { isFinalBookingStatus } from '#src/appointments/wire.ts';
import { authorOf } from '#sandbox/world/author.ts';

/**
 * Dates are compared as text, which works because ISO dates sort in order of time; seconds settle
 * bookings on the same day. Callers that take the first element rely on this order and on there
 * being at least one booking.
 */
const bookingsOf = ({ tables }: Visit, { id }: Appointment) =>
  tables
    .bookingsOf(id)
    .toSorted((a, b) => a.date.localeCompare(b.date) || a.startInSeconds - b.startInSeconds);

/**
 * Items with a parent are skipped, so that a part of another item isn't taken for the price of the
 * booking itself.
 */
const agreedItemOf = (tables: Tables, { id, appointmentId }: Booking) =>
  agreedItemsOf(tables, appointmentId).find(({ booked, parent }) => booked?.bookingId === id && !parent);

export default {
  Query: {
    Appointments_appointment: (_, { id, bookingId }: { id?: string; bookingId?: string }, visit) => {
      const { tables, workspace } = visit;
      // `id` wins if both are given. A booking id is enough on its own, as it leads to its
      // appointment.
      const appointment = tables.appointments.get(id ?? tables.bookings.get(bookingId)?.appointmentId);
      // An appointment of another business is answered as if it didn't exist, before
      // visibleAppointment is asked.
      return appointment?.businessId === workspace.id ? visibleAppointment(visit, appointment.id) : undefined;
    },

    Appointments_appointmentStatusLabels: (_, _args, { tables, workspace }) =>
      tables.statusLabels.where((label) => label.businessId === workspace.id),

    Appointments_appointmentsWithStatusLabelExists: (
      _,
      { statusLabelId }: { statusLabelId: string },
      { tables, demand, own },
    ) => {
      demand('BUSINESS_SETTINGS');
      const { id } = own(tables.statusLabels, statusLabelId);
      return {
        exists: tables.appointments.find((appointment) => appointment.statusLabelId === id) !== undefined,
      };
    },
  },

  Mutation: {
    Appointments_setAppointmentStatusLabel: (
      _,
      { input }: { input: { appointmentId: string; statusLabelId: string } },
      visit,
    ) => {
      const { world, tables, own } = visit;
      const { id, businessId, status } = changeableAppointment(visit, input.appointmentId);
      // The label is looked up before anything is written, so an unknown one can't end up on an
      // appointment.
      const label = own(tables.statusLabels, input.statusLabelId);
      // Completing takes a checkout; canceling and a no-show may cost a fee.
      if (isFinalBookingStatus(status) || isFinalBookingStatus(label.systemStatus))
        throw new Refusal(422, 'A label can’t start or end a final status.');
      // A custom label has no system status and leaves the status alone: a CONFIRMED appointment
      // stays CONFIRMED. A label with the system status ARRIVED also moves it to ARRIVED.
      const appointment = reviseAppointment(authorOf(visit), id, {
        statusLabelId: label.id,
        status: label.systemStatus ?? status,
      });
      // The label sits on the appointment, but the message is about the bookings table, so it
      // names each booking of the appointment.
      world.publish({
        table: 'bookings',
        businessId,
        ids: tables.bookingsOf(id).map((booking) => booking.id),
      });
      return { appointment };
    },
  },

  Appointments_AppointmentStatusLabel: {
    providerId: (label: StatusLabel) => label.businessId,
    isCustom: (label: StatusLabel) => label.systemStatus === null,
  },

  Appointments_Appointment: {
    startDatetime: (appointment: Appointment, _args, visit) =>
      timesOf(bookingsOf(visit, appointment)[0]!, visit.workspace.timeZone).start,
    // The booking that starts last needn't end last. With one from 10:00 to 12:00 and another from
    // 11:00 to 11:30, the appointment ends at 12:00, so all the ends are compared.
    endDatetime: (appointment: Appointment, _args, visit) =>
      bookingsOf(visit, appointment)
        .map((booking) => timesOf(booking, visit.workspace.timeZone).end)
        .toSorted()
        .at(-1),
    location: (appointment: Appointment, _args, { tables }) => tables.locations.need(appointment.locationId),
    customerId: (appointment: Appointment) => appointment.clientId,
    customer: (appointment: Appointment, _args, { tables }) => tables.clients.get(appointment.clientId),
    appointmentGroupId: (appointment: Appointment) => appointment.groupId,
    appointmentGroupOwnerId: (appointment: Appointment, _args, { tables }) =>
      tables.appointmentGroups.get(appointment.groupId)?.organiserId,
    recurrenceInfo: (appointment: Appointment, _args, { tables }) =>
      tables.appointmentSeries.get(appointment.seriesId),
    primaryBookingId: (appointment: Appointment, _args, visit) => bookingsOf(visit, appointment)[0]!.id,
    bookings: (appointment: Appointment, _args, visit) => bookingsOf(visit, appointment),
  },

  Appointments_Booking: {
    startDatetime: (booking: Booking, _args, { workspace }) => timesOf(booking, workspace.timeZone).start,
    endDatetime: (booking: Booking, _args, { workspace }) => timesOf(booking, workspace.timeZone).end,
    bookingTimeSegments: (booking: Booking, _args, { workspace }) =>
      timesOf(booking, workspace.timeZone).bookingTimeSegments,
    price: (booking: Booking, _args, { tables }) => agreedItemOf(tables, booking)?.gross ?? booking.price,
    priceType: (booking: Booking, _args, { tables }) => {
      // An agreed STARTS_AT item of 40 keeps its type, and one of 0 becomes FIXED. A typed price
      // counts even when it is 0, because only null means that nobody typed one.
      const agreed = agreedItemOf(tables, booking);
      // "From" doesn't apply to a price that somebody typed, or to one that a membership covers.
      if (
        agreed &&
        (agreed.manualPrice !== null || (agreed.priceType === 'STARTS_AT' && !Number(agreed.gross)))
      )
        return 'FIXED';
      return (agreed ?? tables.pricingLevels.need(booking.pricingLevelId)).priceType;
    },
    servicePricingLevelId: (booking: Booking) => booking.pricingLevelId,
    service: (booking: Booking, _args, { tables }) => {
      const { service, group } = serviceOf(tables, booking.pricingLevelId);
      // The color belongs to the group of the service, so it is added to the service here.
      return { ...service, appointmentColor: group.appointmentColor };
    },
    employee: (booking: Booking, _args, { tables }) => tables.employees.get(booking.employeeId),
    resources: (booking: Booking, _args, { tables }) =>
      booking.resourceIds.map((id) => tables.resources.need(id)),
  },

  AppointmentsManager_Recurrence: {
    // The end date is looked at first, then the number of occurrences. A series with neither gets
    // null. The type name is set by hand, as the plain object doesn't tell which kind of end it
    // is.
    endCondition: ({ endsAt, occurrences }: AppointmentSeries) => {
      if (endsAt) return { __typename: 'AppointmentsManager_RecurrenceEndByDate', endsAt };
      if (occurrences) return { __typename: 'AppointmentsManager_RecurrenceEndByOccurrences', occurrences };
      return null;
    },
  },
} satisfies Resolvers;
