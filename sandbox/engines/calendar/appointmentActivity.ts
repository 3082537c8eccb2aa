// An appointment's story. A write looks at it before and after, and the difference is what happened.
import type { Visit } from '#sandbox/http/Visit.ts';
import type { AppointmentActivity } from '#sandbox/model/appointmentActivity.ts';
import type { Appointment, Booking } from '#sandbox/model/appointments.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { World } from '#sandbox/world/World.ts';
import type { AppointmentActivityType } from '#src/appointments/wire.ts';
import type { BookingStatus } from '#src/core/wire.ts';
import { serviceOf, timesOf } from './calendarDay.ts';
import { teller, type TellTeam } from '#sandbox/world/tellTeam.ts';
import { tellTeamOfVisit } from './tellTeamOfVisit.ts';

/** Who writes, and when; a `Author` is one. Without a team member it is the system, or the client. */
export interface Author {
  tables: Tables;
  now: string;
  employeeId: string | null;
  /**
   * Matters only without an employeeId, which takes precedence in noteActivity.
   */
  isClient?: boolean;
  tellTeam?: TellTeam;
}

/**
 * The clock is read once, here, so everything noted with this author carries the same time.
 */
export const authorOf = ({ world, tables, employee }: Visit): Author => ({
  tables,
  now: world.clock.now().toString(),
  employeeId: employee.id,
  tellTeam: teller(world, employee.id),
});

type Happening = Pick<AppointmentActivity, 'type' | 'details' | 'message'>;

/**
 * Client and location are read when the entry is made. After a write that changes the client, the
 * entry therefore belongs to the new one.
 */
export function noteActivity(author: Author, appointmentId: string, happening: Happening) {
  const { tables, now: at, employeeId, isClient } = author;
  const { businessId, clientId, locationId } = tables.appointments.need(appointmentId);
  const outsider = isClient ? 'CUSTOMER' : 'SYSTEM';
  tables.appointmentActivity.add({
    ...happening,
    businessId,
    appointmentId,
    clientId,
    locationId,
    employeeId,
    at,
    id: tables.appointmentActivity.newId(businessId),
    triggeredBy: employeeId ? 'EMPLOYEE' : outsider,
  });
}

/** Sends a message, and lets the appointment that it is about remember it. */
export function sendAbout(world: World, appointmentId: string | null, ...sent: Parameters<World['send']>) {
  const { tables, clock } = world;
  const { kind, to, subject } = world.send(...sent);
  // The message has gone out by now. Only the entry is skipped if there is no appointment to hold
  // it.
  if (!appointmentId || !tables.appointments.get(appointmentId)) return;
  noteActivity({ tables, now: clock.now().toString(), employeeId: null }, appointmentId, {
    type: 'notification',
    message: { kind, to, subject },
  });
}

/**
 * The order counts: statusChanges compares positions to tell back from forward. Statuses not
 * listed get -1, so leaving one of them is never a step back.
 */
const STEPS: BookingStatus[] = ['UNCONFIRMED', 'CONFIRMED', 'ARRIVED', 'STARTED'];

type ByStatus = Partial<Record<BookingStatus, AppointmentActivityType>>;

const REACHED: ByStatus = {
  CONFIRMED: 'confirmed',
  ARRIVED: 'arrived',
  STARTED: 'started',
  COMPLETED: 'completed',
  NO_SHOW: 'no_show',
  CANCELLED: 'cancelled',
};

/**
 * Keyed by the status that is left, whereas REACHED is keyed by the one that is entered.
 */
const UNDONE: ByStatus = {
  CONFIRMED: 'confirmation_undone',
  ARRIVED: 'arrival_undone',
  STARTED: 'start_undone',
};

function statusChanges(tables: Tables, before: Appointment, after: Appointment): Happening[] {
  if (before.statusLabelId === after.statusLabelId && before.status === after.status) return [];
  // Has to precede the comparison of steps: NO_SHOW isn't among them, so a return to CONFIRMED
  // would read as 'confirmed'.
  if (before.status === 'NO_SHOW') return [{ type: 'no_show_undone' }];
  const step = STEPS.indexOf(after.status);
  // From STARTED (3) to ARRIVED (2) is back and gives 'start_undone'. From CONFIRMED to CANCELLED
  // (-1) isn't, and gives 'cancelled'.
  const isBack = step >= 0 && step < STEPS.indexOf(before.status);
  const type = before.status !== after.status && (isBack ? UNDONE[before.status] : REACHED[after.status]);
  if (type) return [{ type, details: { reason: after.cancellation?.reason } }];
  // Left for a new label within the same status, or a status without a type of its own, such as
  // CANCELLED to UNCONFIRMED.
  return [
    { type: 'status_changed', details: { statusName: tables.statusLabels.need(after.statusLabelId).name } },
  ];
}

/**
 * Two bookings have equal terms if these strings match. Number keeps "50" and "50.00" from
 * counting as a change, while the order of segments, add-ons and resources does count.
 */
const termsOf = ({ segments, price, addOns = [], resourceIds }: Booking) =>
  JSON.stringify([
    segments.map(({ type, durationInSeconds }) => [type, durationInSeconds]),
    addOns.map(({ id, quantity }) => [id, quantity]),
    Number(price),
    resourceIds,
  ]);

/**
 * Expects at least one booking on both sides, as the visit's start and location are read from
 * them.
 */
function bookingChanges(tables: Tables, timeZone: string, before: Booking[], after: Booking[]): Happening[] {
  const nameOf = ({ pricingLevelId }: Booking) => serviceOf(tables, pricingLevelId).service.name;
  // The pricing level must match too, so a booking switched to another one is told as a service
  // removed and a service added.
  const twinIn = (all: Booking[], one: Booking) =>
    all.find(({ id, pricingLevelId }) => id === one.id && pricingLevelId === one.pricingLevelId);
  const startOf = (all: Booking[]) => all.map((one) => timesOf(one, timeZone).start).toSorted()[0]!;
  const kept = after.flatMap((now) => {
    const then = twinIn(before, now);
    return then ? [{ then, now }] : [];
  });
  const changes: Happening[] = [];

  const [previousStart, start] = [startOf(before), startOf(after)];
  // Only the earliest start and the first booking's location decide whether the whole visit moved.
  const isMoved = previousStart !== start || before[0]!.locationId !== after[0]!.locationId;
  if (isMoved) changes.push({ type: 'rescheduled', details: { previousStart, start } });

  for (const { then, now } of kept) {
    if (then.employeeId === now.employeeId) continue;
    const who = { previousEmployeeId: then.employeeId, newEmployeeId: now.employeeId };
    changes.push({ type: 'reassigned', details: { serviceName: nameOf(now), ...who } });
  }

  const addedServices = after.filter((one) => !twinIn(before, one)).map(nameOf);
  const removedServices = before.filter((one) => !twinIn(after, one)).map(nameOf);
  // In a visit at 10:00 and 11:00, moving just the second booking to 11:30 keeps the earliest
  // start, so it is told as 'changed'. If both move by an hour, 'rescheduled' covers it and the
  // single starts are ignored.
  const isAltered = kept.some(
    ({ then, now }) => termsOf(then) !== termsOf(now) || (!isMoved && startOf([then]) !== startOf([now])),
  );
  if (isAltered || addedServices.length || removedServices.length)
    changes.push({ type: 'changed', details: { addedServices, removedServices } });
  return changes;
}

/** Call it before a write, and the returned function afterwards. */
export function watchAppointment(author: Author, id: string): () => void {
  const { tables } = author;
  // Kept for the comparison, which works only if the write replaces these records and doesn't
  // alter them in place.
  const [before, bookingsBefore] = [tables.appointments.need(id), tables.bookingsOf(id)];
  return () => {
    const after = tables.appointments.need(id);
    const { timeZone } = tables.businesses.need(after.businessId);
    const changes = [
      ...bookingChanges(tables, timeZone, bookingsBefore, tables.bookingsOf(id)),
      ...statusChanges(tables, before, after),
    ];
    if (before.clientId !== after.clientId) changes.push({ type: 'client_changed' });
    if (before.note !== after.note) changes.push({ type: 'note_changed' });
    // A move from one group straight to another is told as 'added_to_group'.
    if (before.groupId !== after.groupId)
      changes.push({ type: after.groupId ? 'added_to_group' : 'removed_from_group' });
    for (const change of changes) noteActivity(author, id, change);
    // Gets the whole list at once, after the entries are stored, and is called even when nothing
    // changed.
    tellTeamOfVisit(tables, author.tellTeam, id, changes);
  };
}

/** Changes the appointment's own record, as a new version and with its story. */
export function reviseAppointment(author: Author, id: string, changes: Partial<Appointment>): Appointment {
  const { appointments } = author.tables;
  const noteChanges = watchAppointment(author, id);
  // The version comes after the spread, so one passed in the changes has no effect: version 4
  // becomes 5 whatever they say.
  const changed = appointments.change(id, { ...changes, version: appointments.need(id).version + 1 });
  noteChanges();
  return changed;
}
