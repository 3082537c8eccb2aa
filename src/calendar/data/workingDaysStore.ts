/*
 * Loads shifts, leave and blocked times for a set of columns over a run of dates. Employees and
 * resources are answered by different queries, so the columns are split by type and the readers
 * that are needed run side by side. Each reader returns a lookup by id and date, and the lookups
 * fill one list per date in the order of the columns. Invalidating the resource request cache
 * invalidates this store as well.
 */
import { resourceRequestCache } from '#src/catalog/shared/resourceRequestCache.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import { calendarColumnToken } from '#src/calendar/rules/columnTokens.ts';
import type { BookableAsset } from '#src/calendar/state/CalendarState.ts';
import { BOOKABLE_ASSET_TYPE, type BookableAssetType } from '#src/calendar/wire.ts';
import { askServer, WORKING_HOURS_SERVICE } from './calendarGraphqlClient.ts';
import { createColumnDayStore, type ColumnDay, type ColumnDays } from './columnDayStore.ts';
import {
  calendar_resourceBlockedTimesOccurrences,
  employeeWorkingDays,
  resourceScheduleDays,
} from './workingDays.graphql.ts';
import { readTimes, toBlockedTimeEvent, toTimeOffEvent, type WorkingDay } from './workingDays.ts';

const { EMPLOYEE, RESOURCE } = BOOKABLE_ASSET_TYPE;

/**
 * Answers from records that have already arrived, so calling it sends no request.
 */
type ReadDay = (id: string, date: string) => WorkingDay;

const idsOf = (columns: readonly BookableAsset[], wanted: BookableAssetType) =>
  columns.flatMap(({ type, id }) => (type === wanted ? [id] : []));

/** Finds the records of one column on one day. */
function byDay<Item extends { date: string }>(items: readonly Item[], idOf: (item: Item) => unknown) {
  // Grouping once spares a search through all records for each column and day. Ids become text in
  // the key, so a numeric 7 and "7" both end up under "7,2026-03-19".
  const groups = Map.groupBy(items, (item) => `${idOf(item)},${item.date}`);
  // Without records the list is empty, so the day counts as known but without shifts or events.
  return (id: string, date: string): readonly Item[] => groups.get(`${id},${date}`) ?? [];
}

async function readEmployeeDays({ locationId, dates, columns }: ColumnDays): Promise<ReadDay> {
  // One range covers all the dates, so `dates` must be in ascending order and not empty.
  const variables = {
    dateFrom: dates[0]!,
    dateTo: dates.at(-1)!,
    locationId,
    employeeIds: idsOf(columns, EMPLOYEE),
  };
  const data = await askServer(employeeWorkingDays, variables, WORKING_HOURS_SERVICE);

  const employeeIdOf = ({ employeeId }: { employeeId: unknown }) => employeeId;
  const scheduleDays = byDay(data.employeeScheduleDays, employeeIdOf);
  const timesOff = byDay(data.timesOffOccurrences, employeeIdOf);
  const blockedTimes = byDay(data.blockedTimeOccurrences, employeeIdOf);
  return (id, date) => {
    const columnKey = calendarColumnToken({ type: EMPLOYEE, id });
    // A day may have several schedule records, so their shifts are flattened into one list.
    return {
      shifts: scheduleDays(id, date).flatMap(({ shifts }) => shifts.map(readTimes)),
      events: [
        ...timesOff(id, date).map((time) => toTimeOffEvent(time, columnKey)),
        ...blockedTimes(id, date).map((time) => toBlockedTimeEvent(time, columnKey)),
      ],
    };
  };
}

async function readResourceDays({ locationId, dates, columns }: ColumnDays): Promise<ReadDay> {
  const resourceIds = idsOf(columns, RESOURCE);
  const [from, to] = [dates[0]!, dates.at(-1)!];
  // The two requests don't depend on each other and go out together. If either fails, the whole
  // read rejects, so no day is stored with hours but without its blocked times.
  const [hours, blocked] = await Promise.all([
    askServer(resourceScheduleDays, { dateFrom: from, dateTo: to, resourceIds }),
    askServer(calendar_resourceBlockedTimesOccurrences, {
      fromDate: from,
      toDate: to,
      locationId,
      resourceIds,
    }),
  ]);

  const resourceIdOf = ({ resourceId }: { resourceId: string }) => resourceId;
  const scheduleDays = byDay(hours.resourceScheduleDays, resourceIdOf);
  const blockedTimes = byDay(blocked.resourceBlockedTimeOccurrences, resourceIdOf);
  return (id, date) => {
    const columnKey = calendarColumnToken({ type: RESOURCE, id });
    // Only blocked times become events here; leave is read for employees alone.
    return {
      shifts: scheduleDays(id, date).flatMap(({ timeRanges }) => timeRanges.map(readTimes)),
      events: blockedTimes(id, date).map((time) => toBlockedTimeEvent(time, columnKey)),
    };
  };
}

async function readWorkingDays(days: ColumnDays): Promise<ReadonlyMap<string, readonly WorkingDay[]>> {
  const has = (wanted: BookableAssetType) => days.columns.some(({ type }) => type === wanted);
  // A type without columns sends no request, and its lookup stays undefined.
  const [employeeDay, resourceDay] = await Promise.all([
    has(EMPLOYEE) ? readEmployeeDays(days) : undefined,
    has(RESOURCE) ? readResourceDays(days) : undefined,
  ]);
  // The `!` holds because a reader was started for every type found among these same columns.
  // Whatever isn't an employee is looked up as a resource.
  const read = ({ type, id }: BookableAsset, date: string) =>
    (type === EMPLOYEE ? employeeDay : resourceDay)!(id, date);
  // Each day sits at the same index as its column in `days.columns`.
  return new Map(days.dates.map((date) => [date, days.columns.map((column) => read(column, date))]));
}

/**
 * Unlike the keys for bookings, this one leaves out the visibility filters, so a change of filters
 * still finds the same working days.
 */
export const resourceTimelineCacheKey = ({ locationId, date, bookableAsset }: ColumnDay) =>
  `location:${locationId},date:${date},resourceType:${bookableAsset.type},resourceId:${bookableAsset.id}`;

/** The working hours, leave and blocked times of each column and day. */
export const workingDaysStore = createColumnDayStore<WorkingDay>({
  keyOf: resourceTimelineCacheKey,
  read: readWorkingDays,
  // Timelines compare their hours by identity. Returning the earlier object for equal data lets
  // them be reused after a reload.
  keep: (before, after) => (deepEqual(before, after) ? before : after),
});

resourceRequestCache.onInvalidate(workingDaysStore.invalidateCache);
