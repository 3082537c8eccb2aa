// When somebody takes no bookings any more, because they leave or only change their work.
import { Refusal } from '#sandbox/http/answers.ts';
import { refusedForm } from '#sandbox/http/jsonApi.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Booking } from '#sandbox/model/appointments.ts';
import type { Employee } from '#sandbox/model/people.ts';
import type { World } from '#sandbox/world/World.ts';
import type { Dependent } from '#src/shared-ui/wire.ts';
import { TEAM_MEMBER_ERRORS } from '#src/team/wire.ts';
import { tellOfMoves } from '#sandbox/engines/visits/tellOfMove.ts';
import { dependent } from '#sandbox/http/dependents.ts';
import { teamAt } from '#sandbox/engines/calendar/freeTimes.ts';
import { joinLocation } from '#sandbox/engines/work/joinLocation.ts';
import { moveBooking } from '#sandbox/engines/visits/reschedule.ts';
import { lengthOf } from '#sandbox/engines/menu/segments.ts';
import { segmentsWith } from '#sandbox/engines/calendar/usualLength.ts';
import { reachesAllPlacesOf } from '#sandbox/engines/access/sight.ts';
import { upcomingBookings, appointmentsOf } from '#sandbox/engines/calendar/toCome.ts';
import { authorOf } from '#sandbox/world/author.ts';

/** At the same time, for as long as the heir needs. */
const handedTo = (heirId: string, { tables }: World, booking: Booking) => ({
  ...booking,
  employeeId: heirId,
  segments: segmentsWith(tables, booking, { ...booking, employeeId: heirId }),
});

type Replacements = Readonly<Record<string, string>>;

/** The locations where nobody but these people can be booked, if they are booked at all. */
function emptiedBy({ tables }: World, leaving: readonly Employee[], upcoming: readonly Booking[]) {
  const isLeaving = ({ id }: Employee) => leaving.some((employee) => employee.id === id);
  return [...new Set(leaving.flatMap(({ locationIds }) => locationIds))].filter((id) => {
    const team = tables.locations.need(id).deletedAt ? [] : teamAt(tables, id);
    return upcoming.length > 0 && team.length > 0 && team.every(isLeaving);
  });
}

const endOf = ({ startInSeconds, segments }: Booking) => startInSeconds + lengthOf(segments);

/** Those that would be at the same time as something else that their new owner has. */
function overlapping(world: World, bookings: readonly Booking[], heirId: string): Booking[] {
  const own = upcomingBookings(world, world.tables.employees.need(heirId));
  const taken = bookings.map((booking) => handedTo(heirId, world, booking));
  const byDay = Map.groupBy([...own, ...taken], ({ date }) => date);
  return taken.filter((one) =>
    byDay
      .get(one.date)!
      .some(
        (other) =>
          other.id !== one.id &&
          other.startInSeconds < endOf(one) &&
          one.startInSeconds < endOf(other) &&
          other.appointmentId !== one.appointmentId,
      ),
  );
}

/** What stays behind when these people stop taking bookings. */
export function dependentsOfPeople(
  world: World,
  leaving: readonly Employee[],
  replacements: Replacements = {},
): Dependent[] {
  const upcoming = leaving.flatMap((employee) => upcomingBookings(world, employee));
  const emptied = emptiedBy(world, leaving, upcoming);
  const staying = upcoming.filter(({ locationId }) => !emptied.includes(locationId));
  const clashes = emptied.flatMap((id) =>
    replacements[id]
      ? overlapping(
          world,
          upcoming.filter(({ locationId }) => locationId === id),
          replacements[id],
        )
      : [],
  );
  return [
    ...dependent('STAYING_APPOINTMENTS', appointmentsOf(world, staying).length),
    ...dependent('OVERLAPPING_APPOINTMENTS', appointmentsOf(world, clashes).length),
  ];
}

/**
 * For somebody who leaves without asking anybody: where nobody else can be booked, the colleague whose own appointments
 * get least in the way. Empty if there is none.
 */
export function replacementsFor(world: World, employee: Employee): Record<string, string> {
  const upcoming = upcomingBookings(world, employee);
  const team = world.tables
    .employeesOf(employee.businessId)
    .filter(({ id, deletedAt, providesServices }) => id !== employee.id && !deletedAt && providesServices);
  return Object.fromEntries(
    emptiedBy(world, [employee], upcoming).map((id) => {
      const taken = upcoming.filter(({ locationId }) => locationId === id);
      const [best] = team
        .map((colleague) => ({ id: colleague.id, count: overlapping(world, taken, colleague.id).length }))
        .toSorted((a, b) => a.count - b.count);
      return [id, best?.id ?? ''];
    }),
  );
}

/**
 * Where nobody else can be booked, a colleague takes over everything that is still to come, and belongs to the
 * location from then on. Everywhere else the appointments stay with the people who have them. Call it before these
 * people leave, and the returned function afterwards: until then, their free times would be offered to others.
 */
export function handOver(
  visit: Visit,
  leaving: readonly Employee[],
  replacements: Replacements = {},
): () => string[] {
  const { world, tables, own } = visit;
  const { id: businessId } = visit.workspace;
  if (!leaving.every((employee) => reachesAllPlacesOf(visit, employee)))
    throw refusedForm([{ code: TEAM_MEMBER_ERRORS.NO_ACCESS_TO_LOCATIONS }], 403);

  const upcoming = leaving.flatMap((employee) => upcomingBookings(world, employee));
  const emptied = emptiedBy(world, leaving, upcoming);
  const open = emptied.filter((id) => !replacements[id]);
  if (open.length)
    throw refusedForm([{ code: TEAM_MEMBER_ERRORS.REPLACEMENT_NEEDED, meta: { locationIds: open } }]);

  const heirs = emptied.map((locationId) => {
    const heir = own(tables.employees, replacements[locationId]);
    if (heir.deletedAt || !heir.providesServices || leaving.some(({ id }) => id === heir.id))
      throw new Refusal(422, `${heir.firstName} doesn’t take bookings.`);
    return { locationId, heirId: heir.id };
  });
  const author = authorOf(visit);

  return () => {
    for (const { locationId, heirId } of heirs) {
      joinLocation(world, heirId, locationId);
      const moved = upcoming
        .filter((booking) => booking.locationId === locationId)
        .flatMap((booking) => moveBooking(author, booking, handedTo(heirId, world, booking), 'on_date'));
      // The client had asked for somebody else, if for anybody.
      for (const { id } of moved) tables.bookings.change(id, { employeeRequested: false });
      tellOfMoves(world, appointmentsOf(world, moved));
      world.publish({ table: 'bookings', businessId, ids: moved.map(({ id }) => id) });
    }
    const heirIds = heirs.map(({ heirId }) => heirId);
    if (heirIds.length) world.publish({ table: 'employees', businessId, ids: heirIds });
    return heirIds;
  };
}
