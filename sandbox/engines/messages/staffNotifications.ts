// Who in the team is told about what happened in the salon.
import type { Visit } from '#sandbox/http/Visit.ts';
import type { AppointmentActivity } from '#sandbox/model/appointmentActivity.ts';
import type { StaffNotification } from '#sandbox/model/staffNotifications.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { World } from '#sandbox/world/World.ts';
import {
  STAFF_NOTIFICATION_DAYS,
  STAFF_NOTIFICATION_TYPES,
  type StaffNotificationType,
} from '#src/engagement/wire.ts';
import { timesOf } from '#sandbox/engines/visits/calendarDay.ts';
import { reaches } from '#sandbox/engines/access/sight.ts';

export type Notice = Omit<StaffNotification, 'id' | 'at' | 'byEmployeeId'>;
/** Missing for salons that are still being created. */
export type TellTeam = (notice: Notice) => void;

/** For all but the first of many changes that the team is only told about once. */
export const quietly = <Author extends { tellTeam?: TellTeam }>(author: Author): Author => ({
  ...author,
  tellTeam: undefined,
});

/**
 * For the later visits of a series: whoever has one of them hears of it once, unless they are among those who are `told`
 * of the first.
 */
export function tellingOthers<Author extends { tellTeam?: TellTeam }>(
  author: Author,
  told: readonly (string | null)[],
): Author {
  const { tellTeam } = author;
  const known = new Set(told);
  const tell = (notice: Notice) => {
    const employeeIds = notice.employeeIds.filter((id) => !known.has(id));
    for (const id of employeeIds) known.add(id);
    if (employeeIds.length) tellTeam?.({ ...notice, employeeIds });
  };
  return { ...author, tellTeam: tellTeam && tell };
}

export const teller =
  (world: World, byEmployeeId: string | null): TellTeam =>
  (notice) => {
    const { businessId } = notice;
    const { staffNotifications } = world.tables;
    const id = staffNotifications.newId(businessId);
    staffNotifications.add({ ...notice, id, byEmployeeId, at: world.clock.now().toString() });
    world.publish({ table: 'staffNotifications', businessId, ids: [id] });
  };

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
  const [type] = TOLD.find(([, types]) => happened.some((one) => types.includes(one.type))) ?? [];
  if (!type || !tell) return;
  const { businessId, locationId, clientId } = tables.appointments.need(appointmentId);
  const { timeZone } = tables.businesses.need(businessId);
  const bookings = tables.bookingsOf(appointmentId);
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

/** The locations that a person wants to hear about. Once none of these is theirs any more, it is all of their locations. */
export function notificationLocationsOf({ tables, employee, may }: Visit) {
  const accessToAllLocations = may('ALL_LOCATIONS');
  const available = tables
    .locationsOf(employee.businessId)
    .filter(({ id, deletedAt }) => !deletedAt && (accessToAllLocations || employee.locationIds.includes(id)));
  const all = available.map(({ id }) => id);
  const wanted = tables.notificationLocations.get(employee.id)?.locationIds ?? [];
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
  const hours = { hours: 24 * STAFF_NOTIFICATION_DAYS };
  const since = world.clock.now().subtract(hours).epochMilliseconds;
  const { locationIds, isChosen } = notificationLocationsOf(visit);
  const [seesAll, hearsOfTips] = [may('ALL_CALENDARS'), may('TIPS_NOTIFICATIONS')];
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
  const read = tables.staffNotificationReadings.get(`${employee.id}-${STAFF_NOTIFICATION_TYPES[type]}`);
  return Number(id) > (read?.upTo ?? 0);
}
