// Who in the team is told about what happened in the salon.
import type { Visit } from '#sandbox/http/Visit.ts';
import type { StaffNotification } from '#sandbox/model/staffNotifications.ts';
import { STAFF_NOTIFICATION_DAYS, STAFF_NOTIFICATION_TYPES } from '#src/engagement/wire.ts';
import { reaches } from './sight.ts';

/** The locations that a person wants to hear about. Once none of these is theirs any more, it is all of their locations. */
export function notificationLocationsOf({ tables, employee, may }: Visit) {
  const accessToAllLocations = may('ALL_LOCATIONS');
  const available = tables
    .locationsOf(employee.businessId)
    .filter(({ id, deletedAt }) => !deletedAt && (accessToAllLocations || employee.locationIds.includes(id)));
  const all = available.map(({ id }) => id);
  const wanted = tables.notificationLocations.get(employee.id)?.locationIds ?? [];
  // Starting from the available locations drops chosen ones that were deleted or are no longer
  // theirs. If only B was chosen and B closes, this is empty, and `locationIds` falls back to all.
  const chosen = all.filter((id) => wanted.includes(id));
  return {
    available,
    accessToAllLocations,
    locationIds: chosen.length ? chosen : all,
    isChosen: chosen.length > 0,
  };
}

/** The newest first. */
export function notificationsFor(visit: Visit): StaffNotification[] {
  const { world, tables, workspace, employee, may } = visit;
  // Given in hours because `Temporal.Instant` can't subtract days.
  const hours = { hours: 24 * STAFF_NOTIFICATION_DAYS };
  const since = world.clock.now().subtract(hours).epochMilliseconds;
  const { locationIds, isChosen } = notificationLocationsOf(visit);
  const [seesAll, hearsOfTips] = [may('ALL_CALENDARS'), may('TIPS_NOTIFICATIONS')];
  // Nobody hears of what they did themselves. A choice of locations also silences notices that
  // name the person; without a choice, those are heard from anywhere. Others need both the right
  // to all calendars and access to the place.
  return tables
    .staffNotificationsOf(workspace.id)
    .filter(
      ({ type, at, employeeIds, byEmployeeId, locationId }) =>
        Date.parse(at) >= since &&
        byEmployeeId !== employee.id &&
        (!isChosen || locationIds.includes(locationId)) &&
        (hearsOfTips || type !== 'tip_received') &&
        (employeeIds.includes(employee.id) || (seesAll && reaches(visit, locationId))),
    )
    .toReversed();
}

export function isUnread({ tables, employee }: Visit, { id, type }: StaffNotification) {
  // Types that map to the same value share one reading mark per person.
  const read = tables.staffNotificationReadings.get(`${employee.id}-${STAFF_NOTIFICATION_TYPES[type]}`);
  // The mark includes its own id: with `upTo` at 12, notice 12 is read and 13 is unread. Without a
  // mark, counting starts from 0.
  return Number(id) > (read?.upTo ?? 0);
}
