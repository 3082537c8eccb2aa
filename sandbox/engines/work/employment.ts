// Who works here, where and since when. Days that are over keep what held on them, wherever somebody works now.
import type { Employee } from '#sandbox/model/people.ts';
import type { Clock } from '#sandbox/world/Clock.ts';
import type { Tables } from '#sandbox/world/tables.ts';

/** Nobody has shifts before their first day or after their last one, whatever their pattern says. */
export const isEmployedOn = (tables: Tables, employeeId: string, date: string) =>
  !startsAfter(tables, employeeId, date) && !hasLeftBy(tables, employeeId, date);

/** The first and the last day that held on a day. Those who came back may have others since. */
const termsOn = ({ employees, formerPlacesOf }: Tables, employeeId: string, date: string) =>
  formerPlacesOf(employeeId).find(({ until, locationIds }) => !locationIds && date < until.slice(0, 10)) ??
  employees.get(employeeId);

/** Whoever has no first day has always worked here. */
export function startsAfter(tables: Tables, employeeId: string, date: string): boolean {
  const first = termsOn(tables, employeeId, date)?.employmentStartDate;
  return Boolean(first) && date < first!;
}

export function hasLeftBy(tables: Tables, employeeId: string, date: string): boolean {
  const last = termsOn(tables, employeeId, date)?.worksUntil;
  return Boolean(last) && last! < date;
}

/** Where somebody belongs until when, by the salon's clock. Whoever has left has no locations. */
interface Stay {
  until: string;
  locationIds: readonly string[] | null;
}

const TO_THIS_DAY = '9';

const onSalonsClock = ({ businesses }: Tables, businessId: string, moment: Temporal.Instant) =>
  moment.toZonedDateTimeISO(businesses.need(businessId).timeZone).toPlainDateTime().toString();

/** The present one, after the end if they have left. */
function latestStays(tables: Tables, { businessId, locationIds, deletedAt }: Employee): Stay[] {
  if (!deletedAt) return [{ until: TO_THIS_DAY, locationIds }];
  return [
    { until: onSalonsClock(tables, businessId, Temporal.Instant.from(deletedAt)), locationIds },
    { until: TO_THIS_DAY, locationIds: null },
  ];
}

/** Call it with somebody as they were before they moved or came back, so that their earlier days stay. */
export function rememberPlaces(
  { tables, clock }: { tables: Tables; clock: Pick<Clock, 'now'> },
  before: Employee,
) {
  const { id: employeeId, businessId, employmentStartDate, worksUntil } = before;
  const now = onSalonsClock(tables, businessId, clock.now());
  for (const { until, locationIds } of latestStays(tables, before))
    tables.formerPlaces.add({
      id: tables.formerPlaces.newId(businessId),
      businessId,
      employeeId,
      until: until === TO_THIS_DAY ? now : until,
      locationIds,
      ...(!locationIds && { employmentStartDate, worksUntil }),
    });
}

/** Tells where somebody belonged at a time, such as "2026-03-20T09:00:00". Null if they had left. */
export function placesOverTime(tables: Tables, employee: Employee) {
  const stays: Stay[] = [...tables.formerPlacesOf(employee.id), ...latestStays(tables, employee)];
  return (time: string) => stays.find(({ until }) => time < until)!.locationIds;
}

/** Where somebody can be at work on a day: where they belong now or did then, and where they help out that day. */
export const workplacesOn = (tables: Tables, employee: Employee, date: string): string[] => [
  ...new Set([
    ...employee.locationIds,
    ...(placesOverTime(tables, employee)(`${date}T24`) ?? []),
    ...tables
      .scheduleDaysOf(employee.id)
      .filter((day) => day.date === date && day.shifts.length)
      .map(({ locationId }) => locationId),
  ]),
];
