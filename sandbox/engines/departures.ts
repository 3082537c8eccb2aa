// When somebody takes no bookings any more, because they leave or only change their work.
import { Refusal } from '#sandbox/http/answers.ts';
import { refusedForm } from '#sandbox/http/jsonApi.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Appointment, Booking } from '#sandbox/model/appointments.ts';
import type { Employee } from '#sandbox/model/people.ts';
import type { World } from '#sandbox/world/World.ts';
import { toSeconds } from '#sandbox/world/wallClock.ts';
import { pick } from '#src/core/values/records.ts';
import { BOOKING_STATUS } from '#src/core/wire.ts';
import { TEAM_MEMBER_ERRORS } from '#src/team/wire.ts';
import { teamAt } from './freeTimes.ts';
import { counterOf } from './orders/counter.ts';
import { canMove, moveBooking } from './reschedule.ts';
import { reaches } from './sight.ts';

/** Tells the bookings of a business that are still to come from the others. */
export function isToCome({ tables, clock }: World, businessId: string) {
  const { timeZone } = tables.businesses.need(businessId);
  const now = clock.now().toZonedDateTimeISO(timeZone);
  const today = now.toPlainDate().toString();
  const seconds = toSeconds(now.toPlainTime().toString().slice(0, 8));
  return ({ date, startInSeconds, appointmentId }: Booking) =>
    (date > today || (date === today && startInSeconds >= seconds)) &&
    canMove(tables.appointments.need(appointmentId));
}

/** What somebody is still booked for. */
export const upcomingBookings = (world: World, { id, businessId }: Employee): Booking[] =>
  world.tables.bookingsOfEmployee(id).filter(isToCome(world, businessId));

/** The appointments that these bookings belong to. */
export const appointmentsOf = ({ tables }: World, bookings: readonly Booking[]): Appointment[] =>
  [...new Set(bookings.map(({ appointmentId }) => appointmentId))].map((id) => tables.appointments.need(id));

/** Until when the calendar needs a column for somebody at a location where they take no bookings. */
export function lastAppointments({ tables }: World, employee: Employee) {
  const isBookable = !employee.deletedAt && employee.providesServices;
  const left = tables
    .bookingsOfEmployee(employee.id)
    .filter(({ locationId }) => !isBookable || !employee.locationIds.includes(locationId))
    .filter(
      ({ appointmentId }) => tables.appointments.need(appointmentId).status !== BOOKING_STATUS.CANCELLED,
    );
  return [...Map.groupBy(left, ({ locationId }) => locationId)].map(([locationId, bookings]) => ({
    locationId,
    date: bookings
      .map(({ date }) => date)
      .toSorted()
      .at(-1)!,
  }));
}

const HANDED_OVER = [
  'date',
  'startInSeconds',
  'locationId',
  'resourceIds',
  'segments',
] as const satisfies (keyof Booking)[];

/**
 * Where nobody else can be booked, a colleague takes over everything that is still to come, and belongs to the
 * location from then on. Everywhere else the appointments stay with the people who have them.
 */
export function handOver(
  visit: Visit,
  leaving: readonly Employee[],
  replacements: Record<string, string> = {},
) {
  const { world, tables, own, workspace } = visit;
  const locationIds = [...new Set(leaving.flatMap((employee) => employee.locationIds))].filter(
    (id) => !tables.locations.need(id).deletedAt,
  );
  if (!locationIds.every((id) => reaches(visit, id)))
    throw refusedForm([{ code: TEAM_MEMBER_ERRORS.NO_ACCESS_TO_LOCATIONS }], 403);

  const isLeaving = ({ id }: Employee) => leaving.some((employee) => employee.id === id);
  const upcoming = leaving.flatMap((employee) => upcomingBookings(world, employee));
  const emptied = locationIds.filter((id) => {
    const team = teamAt(tables, id);
    return upcoming.length > 0 && team.length > 0 && team.every(isLeaving);
  });
  const open = emptied.filter((id) => !replacements[id]);
  if (open.length)
    throw refusedForm([{ code: TEAM_MEMBER_ERRORS.REPLACEMENT_NEEDED, meta: { locationIds: open } }]);

  const heirs = emptied.map((locationId) => {
    const heir = own(tables.employees, replacements[locationId]);
    if (heir.deletedAt || !heir.providesServices || isLeaving(heir))
      throw new Refusal(422, `${heir.firstName} takes no bookings.`);
    return { locationId, heirId: heir.id };
  });
  for (const { locationId, heirId } of heirs) {
    const known = tables.employees.need(heirId).locationIds;
    tables.employees.change(heirId, { locationIds: [...new Set([...known, locationId])] });
    const moved = upcoming
      .filter((booking) => booking.locationId === locationId)
      .flatMap((booking) =>
        moveBooking(
          counterOf(visit),
          booking,
          { ...(pick(booking, HANDED_OVER) as Booking), employeeId: heirId },
          'on_date',
        ),
      );
    // The client had asked for somebody else, if for anybody.
    for (const { id } of moved) tables.bookings.change(id, { employeeRequested: false });
    world.publish({ table: 'bookings', businessId: workspace.id, ids: moved.map(({ id }) => id) });
  }
  const heirIds = heirs.map(({ heirId }) => heirId);
  if (heirIds.length) world.publish({ table: 'employees', businessId: workspace.id, ids: heirIds });
  return heirIds;
}
