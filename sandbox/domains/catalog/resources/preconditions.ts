/*
 * Counts what still depends on a resource or a resource type. Both exported functions fetch the
 * row through `own`, collect the dependants and spread the results of `precondition`, which gives
 * an empty list for a count of zero, so the answer holds only conditions that apply. Upcoming
 * bookings and remaining resources are marked as blocking, services aren't.
 */
import { Visit } from '#sandbox/http/Visit.ts';
import { todayAt } from '#sandbox/world/wallClock.ts';
import { isFinalBookingStatus } from '#src/appointments/wire.ts';
import { servicesUsing } from './saveResource.ts';

const precondition = (type: string, isBlocking: boolean, count: number, names: readonly string[] = []) =>
  count ? [{ type, isBlocking, count, names }] : [];

const namesOf = (rows: readonly { name: string }[]) => rows.map(({ name }) => name);

export function resourcePreconditions(visit: Visit, id: string) {
  const { tables, own } = visit;
  const resource = own(tables.resources, id);
  const today = todayAt(visit);
  // Only dates are compared, so a booking from earlier today still counts unless its appointment
  // has reached a final status.
  const upcoming = tables.bookings.where(
    ({ resourceIds, date, appointmentId }) =>
      resourceIds.includes(id) &&
      date >= today &&
      !isFinalBookingStatus(tables.appointments.need(appointmentId).status),
  );
  const services = servicesUsing(tables, resource).filter(({ isDeleted }) => !isDeleted);
  return [
    ...precondition('HAS_UPCOMING_BOOKINGS', true, upcoming.length),
    ...precondition('USED_BY_SERVICES', false, services.length, namesOf(services)),
  ];
}

export function resourceTypePreconditions({ tables, own }: Visit, id: string) {
  const { businessId } = own(tables.resourceTypes, id);
  const resources = tables.resources.where(({ typeId, state }) => typeId === id && state !== 'DELETED');
  // Reads the needs themselves, so a service counts even if its `resourceIds` is empty.
  const services = tables
    .servicesOf(businessId)
    .filter(
      ({ isDeleted, resourceNeeds }) =>
        !isDeleted && resourceNeeds.some(({ resourceTypeId }) => resourceTypeId === id),
    );
  return [
    ...precondition('HAS_RESOURCES', true, resources.length, namesOf(resources)),
    ...precondition('USED_BY_SERVICES', false, services.length, namesOf(services)),
  ];
}
