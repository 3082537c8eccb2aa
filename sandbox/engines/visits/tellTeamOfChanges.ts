// Whoever gets, loses or keeps a visit at another time hears of it once, unless they were told already.
import { timesOf } from '#sandbox/engines/calendar/calendarDay.ts';
import type { ChangedVisit, WholeVisit } from '#sandbox/engines/calendar/changedVisits.ts';
import type { AppointmentActivity } from '#sandbox/model/appointmentActivity.ts';
import type { StaffNotification } from '#sandbox/model/staffNotifications.ts';
import type { Trace } from '#sandbox/world/traces.ts';
import type { World } from '#sandbox/world/World.ts';
import { isCancelledOrNoShow } from '#src/appointments/wire.ts';
import type { StaffNotificationType } from '#src/engagement/wire.ts';
import { teller } from '#sandbox/world/tellTeam.ts';

/**
 * Rows as the write left them. A trace without `after` gives nothing, and a row that was traced
 * twice comes twice.
 */
const written = <Row>(traces: readonly Trace[], name: string) =>
  traces.flatMap(({ table, after }) => (table.name === name && after ? (after as Row) : []));

const isAboutVisit = ({ type }: StaffNotification) => type.startsWith('appointment_');

/** Who has to be where and when. */
function timesIn({ tables, clock }: World, visit: WholeVisit | undefined) {
  // A cancelled visit counts like a missing one, so cancelling it leaves every earlier time
  // without a counterpart and its staff get news.
  if (!visit || isCancelledOrNoShow(visit.appointment.status)) return [];
  const { timeZone } = tables.businesses.need(visit.appointment.businessId);
  return visit.bookings.flatMap((booking) => {
    const { id, employeeId, locationId } = booking;
    const { start } = timesOf(booking, timeZone);
    const isToCome = Temporal.ZonedDateTime.from(start).epochMilliseconds > clock.milliseconds;
    // The key holds all that matters to the team. A booking whose price alone changed keeps its
    // key and causes no notice, while another start, place or employee makes a new one.
    return employeeId && isToCome
      ? { employeeId, start, key: [id, employeeId, locationId, start].join() }
      : [];
  });
}

function typeOf({ was, is }: ChangedVisit, employeeId: string): StaffNotificationType {
  // This comes first because a deleted visit has no `is`, and the lines below read its bookings.
  if (!is || isCancelledOrNoShow(is.appointment.status)) return 'appointment_canceled';
  if (!was) return 'appointment_booked';
  const hadIt = was.bookings.some((one) => one.employeeId === employeeId);
  // Seen from one employee: if a booking passes from A to B, A only had it and B only has it, so
  // both get 'appointment_changed'. Whoever is in the visit before and after gets
  // 'appointment_moved'.
  return hadIt && is.bookings.some((one) => one.employeeId === employeeId)
    ? 'appointment_moved'
    : 'appointment_changed';
}

export function tellTeamOfChanges(world: World, changed: readonly ChangedVisit[], traces: readonly Trace[]) {
  // Only notices about visits count here. Somebody who was notified of something else in the same
  // write still hears of the change.
  const told = new Set(
    written<StaffNotification>(traces, 'staffNotifications')
      .filter(isAboutVisit)
      .flatMap(({ employeeIds }) => employeeIds),
  );
  // Keeps the times found on one side only. Those in both cancel out, so an untouched booking of a
  // changed visit is no news to its employee.
  const news = changed.flatMap((visit) => {
    const [before, after] = [timesIn(world, visit.was), timesIn(world, visit.is)];
    const isIn = (times: typeof before, key: string) => times.some((one) => one.key === key);
    return [
      ...before.filter(({ key }) => !isIn(after, key)),
      ...after.filter(({ key }) => !isIn(before, key)),
    ].map(({ employeeId, start }) => ({ employeeId, start, visit }));
  });
  // Sorting comes before grouping, so the first entry of each group is that employee's earliest,
  // and the groups themselves follow in order of start.
  const firstOf = Map.groupBy(
    news.filter(({ employeeId }) => !told.has(employeeId)).toSorted((a, b) => a.start.localeCompare(b.start)),
    ({ employeeId }) => employeeId,
  );
  const [author] = written<AppointmentActivity>(traces, 'appointmentActivity');
  const tell = teller(world, author?.employeeId ?? null);
  const notices = [...firstOf].map(([employeeId, [first]]) => ({
    employeeId,
    start: first!.start,
    type: typeOf(first!.visit, employeeId),
    appointment: (first!.visit.is ?? first!.visit.was)!.appointment,
  }));
  // Colleagues who serve the same client hear of it together.
  for (const together of Map.groupBy(
    notices,
    ({ type, appointment }) => `${type} ${appointment.id}`,
  ).values()) {
    // All in a group share type and appointment, and the order by start has been kept, so the
    // first one's start is the earliest among them.
    const { type, start, appointment } = together[0]!;
    const { id: appointmentId, businessId, locationId, clientId } = appointment;
    const employeeIds = together.map(({ employeeId }) => employeeId);
    tell({ type, businessId, locationId, clientId, appointmentId, employeeIds, startsAt: start });
  }
}
