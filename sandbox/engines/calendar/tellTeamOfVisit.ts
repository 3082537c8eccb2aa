/*
 * Turns what one write did to a visit into at most one message for its team. The order of `TOLD`
 * picks the kind of message, then the visit, its business and its bookings supply the rest, and
 * the result goes to the `tell` that the caller passes in.
 */
import type { AppointmentActivity } from '#sandbox/model/appointmentActivity.ts';
import type { StaffNotificationType } from '#src/engagement/wire.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { TellTeam } from '#sandbox/world/tellTeam.ts';
import { timesOf } from './calendarDay.ts';

type Happening = Pick<AppointmentActivity, 'type' | 'details'>;

/** One write may change a visit in several ways: the team is told about the first of these. */
const TOLD: [StaffNotificationType, AppointmentActivity['type'][]][] = [
  ['appointment_booked', ['created']],
  ['appointment_canceled', ['cancelled']],
  ['appointment_missed', ['no_show']],
  ['appointment_moved', ['rescheduled']],
  ['appointment_changed', ['reassigned', 'dynamically_reassigned', 'changed', 'client_changed']],
];

export function tellTeamOfVisit(
  tables: Tables,
  tell: TellTeam | undefined,
  appointmentId: string,
  happened: readonly Happening[],
) {
  // The order of `TOLD` decides, not that of `happened`: 'changed' followed by 'rescheduled' still
  // gives 'appointment_moved'.
  const [type] = TOLD.find(([, types]) => happened.some((one) => types.includes(one.type))) ?? [];
  if (!type || !tell) return;
  const { businessId, locationId, clientId } = tables.appointments.need(appointmentId);
  const { timeZone } = tables.businesses.need(businessId);
  const bookings = tables.bookingsOf(appointmentId);
  // Whoever had a booking before is included, as the current bookings no longer name them.
  // Bookings without an employee drop out.
  const employeeIds = [
    ...bookings.map(({ employeeId }) => employeeId),
    ...happened.map(({ details }) => details?.previousEmployeeId),
  ].filter((id) => id != null);
  tell({
    type,
    businessId,
    locationId,
    clientId,
    appointmentId,
    employeeIds: [...new Set(employeeIds)],
    startsAt: bookings.map((booking) => timesOf(booking, timeZone).start).toSorted()[0],
  });
}
