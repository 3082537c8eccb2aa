// Which timesheet is meant, who may touch it, and what planned breaks it has.
import { workplacesOn } from './employment.ts';
import { isBlockedOn, workedShiftsOn } from './workingDays.ts';
import { reaches, visibleLocation } from '#sandbox/engines/access/sight.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Employee } from '#sandbox/model/people.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { readDay } from '#sandbox/world/wallClock.ts';
import { TIMESHEET_ERRORS } from '#src/team/wire.ts';
import type { Timesheet } from '#sandbox/model/timesheets.ts';

/** "5000003-5000001-20260319": the id says whose it is, so a stranger is refused before anybody looks for it. */
const idOf = (employeeId: string, locationId: string, date: string) =>
  [employeeId, locationId, date.replaceAll('-', '')].join('-');

export function demandTimesheetsOf(visit: Visit, employeeId: string) {
  if (employeeId !== visit.employee.id) visit.demand('EDIT_OTHER_TEAM_MEMBER_TIMESHEETS');
  return visit.own(visit.tables.employees, employeeId);
}

export const seesTimesheet = (visit: Visit, { employeeId, locationId }: Timesheet) =>
  employeeId === visit.employee.id ||
  (visit.may('EDIT_OTHER_TEAM_MEMBER_TIMESHEETS') && reaches(visit, locationId));

function demandSight(visit: Visit, timesheet: Timesheet) {
  if (!seesTimesheet(visit, timesheet)) throw new Refusal(403, 'You don’t have access to this timesheet.');
}

/** One for each shift of the day, or a single one without a shift. Before somebody clocks in, nothing is stored. */
export function plannedTimesheets(
  tables: Tables,
  { id: employeeId, businessId }: Employee,
  locationId: string,
  date: string,
) {
  const idOfDay = idOf(employeeId, locationId, date);
  const shifts = workedShiftsOn(tables, employeeId, locationId, date);
  return (shifts.length ? shifts : [null]).map((shift, place): Timesheet => ({
    id: shift && place ? `${idOfDay}-${shift.start.slice(0, 5).replace(':', '')}` : idOfDay,
    businessId,
    employeeId,
    locationId,
    date,
    shift,
    clockIn: null,
    clockOut: null,
    isPaid: false,
    breaks: [],
    activity: [],
  }));
}

/** The first to which nobody has clocked in yet, and whose shift isn't over by that time. */
export const nextTimesheet = ({ timesheets }: Tables, planned: Timesheet[], time = '00:00:00') =>
  planned
    .map((one) => timesheets.get(one.id) ?? one)
    .find(({ clockIn, shift }) => clockIn === null && (!shift || time < shift.end));

/** One more for a day on which somebody has worked already. */
export function furtherTimesheet({ timesheets }: Tables, ofDay: Timesheet): Timesheet {
  let number = 2;
  while (timesheets.get(`${ofDay.id}-${number}`)) number++;
  return { ...ofDay, id: `${ofDay.id}-${number}`, shift: null };
}

export const isOpen = ({ clockIn, clockOut }: Timesheet) => clockIn !== null && clockOut === null;

/** Somebody may have forgotten to clock out of an earlier one. */
const lastOpen = (timesheets: readonly Timesheet[]) =>
  timesheets.filter(isOpen).toSorted((a, b) => b.clockIn! - a.clockIn!)[0];

/** Whether its location isn't among those where the person works any more. */
export const hasMovedOn = ({ employees }: Tables, { employeeId, locationId }: Timesheet) =>
  !employees.need(employeeId).locationIds.includes(locationId);

/**
 * The one that is still open, else that of today's next shift, else today's last. Whoever was moved to another location
 * during a shift has to clock out of that one first, wherever they are now.
 */
export function currentTimesheet(visit: Visit, employeeId: string, locationId: string) {
  const employee = demandTimesheetsOf(visit, employeeId);
  const left = lastOpen(visit.tables.timesheetsOf(employeeId));
  if (left && hasMovedOn(visit.tables, left) && seesTimesheet(visit, left)) return left;
  visibleLocation(visit, locationId);
  const { tables, workspace, world } = visit;
  const now = world.clock.now().toZonedDateTimeISO(workspace.timeZone).toPlainDateTime();
  const [today = '', time] = now.toString({ smallestUnit: 'second' }).split('T');
  if (!workplacesOn(tables, employee, today).includes(locationId)) return null;
  const planned = plannedTimesheets(tables, employee, locationId, today);
  const here = tables.timesheetsOf(employeeId).filter((timesheet) => timesheet.locationId === locationId);
  return (
    lastOpen(here) ??
    nextTimesheet(tables, planned, time) ??
    here.findLast(({ date }) => date === today) ??
    planned[0]!
  );
}

/** One that somebody has clocked in to. */
export function startedTimesheet(visit: Visit, id: string) {
  const [employeeId = ''] = id.split('-');
  if (employeeId !== visit.employee.id) visit.demand('EDIT_OTHER_TEAM_MEMBER_TIMESHEETS');
  const timesheet = visit.own(visit.tables.timesheets, id);
  demandSight(visit, timesheet);
  return timesheet;
}

/** Also one of a day on which nobody has clocked in yet. */
export function visibleTimesheet(visit: Visit, id: string): Timesheet {
  const [employeeId = '', locationId = '', day = ''] = id.split('-');
  const employee = demandTimesheetsOf(visit, employeeId);
  const date = day.replace(/^(\d{4})(\d\d)(\d\d)$/, '$1-$2-$3');
  const timesheet = visit.tables.timesheets.get(id) ?? pendingOne();
  demandSight(visit, timesheet);
  return timesheet;

  function pendingOne() {
    const { tables } = visit;
    const planned =
      workplacesOn(tables, employee, readDay(date).toString()).includes(locationId) &&
      plannedTimesheets(tables, employee, locationId, date).find((one) => one.id === id);
    if (!planned) throw new Refusal(404, 'This timesheet doesn’t exist.');
    return planned;
  }
}

/** The day's blocked times that have a type, as long as nobody has begun them. */
export function plannedBreaks(tables: Tables, { employeeId, locationId, date, breaks }: Timesheet) {
  return tables.blockedTimesAt(locationId).flatMap((time) => {
    const type = tables.blockedTimeTypes.get(time.typeId);
    const id = `${time.id}-${date.replaceAll('-', '')}`;
    const isPlanned = type && time.employeeIds.includes(employeeId) && isBlockedOn(time, date);
    return isPlanned && !breaks.some((taken) => taken.id === id) ? [{ id, time, type }] : [];
  });
}

const EARTH_RADIUS = 6_371_000;
const radians = (degrees: number) => (degrees * Math.PI) / 180;

interface Point {
  latitude: number;
  longitude: number;
}

function metresBetween(a: Point, b: Point) {
  const half = (from: number, to: number) => Math.sin(radians(to - from) / 2) ** 2;
  const height = half(a.latitude, b.latitude);
  const width =
    Math.cos(radians(a.latitude)) * Math.cos(radians(b.latitude)) * half(a.longitude, b.longitude);
  return 2 * EARTH_RADIUS * Math.asin(Math.sqrt(height + width));
}

export interface Position {
  latitude?: number | null;
  longitude?: number | null;
}

/** Where the business controls it, a clock action counts only near the location. One without coordinates is near to all. */
export function demandProximity({ tables, workspace, world }: Visit, locationId: string, sent: Position) {
  const settings = tables.timesheetSettings.get(workspace.id);
  const { latitude, longitude } = tables.locations.need(locationId);
  if (!settings?.proximityControl || latitude === undefined || longitude === undefined) return;
  if (typeof sent.latitude !== 'number' || typeof sent.longitude !== 'number')
    throw new Refusal(422, 'location_required', { code: 'LOCATION_REQUIRED' });
  const there = { latitude: sent.latitude, longitude: sent.longitude };
  // A browser's position can't be chosen, but the control page can set the distance to the salon.
  const measured = world.outside.deviceDistance ?? metresBetween({ latitude, longitude }, there);
  const distanceMeters = Math.round(Number(measured));
  if (distanceMeters > settings.proximityDistanceMeters)
    throw new Refusal(422, TIMESHEET_ERRORS.TOO_FAR, { code: 'TOO_FAR', distanceMeters });
}
