/*
 * Loads the working week for the roster's rows and keeps it up to date. The requested places are
 * grouped by location, each location is read with two requests, and the results are merged into
 * one map by row id. The hook reads again when the set of rows, the first day or the shared
 * version changes. Live table changes and retry both go through forgetWorkingTime instead of
 * reading directly.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { askServer, WORKING_HOURS_SERVICE } from '#src/calendar/data/calendarGraphqlClient.ts';
import { forgetWorkingTime, workingTimeStore } from '#src/calendar/data/workingTimeChanges.ts';
import { closedDateSelectors } from '#src/calendar/scheduling-settings/closedDateSelectors.ts';
import { readAllClosedDates } from '#src/calendar/scheduling-settings/closedPeriods.ts';
import { scheduledMinutesOfDay, shiftsWithout, toShift } from '#src/calendar/shifts/shiftRules.ts';
import { rosterBlockedTimes, workingHours } from '#src/calendar/shifts/workingHours.graphql.ts';
import type { Employee } from '#src/core/entities/Employee.ts';
import { followTables } from '#src/core/graphql/followTables.ts';
import type { TableName } from '#src/core/wire.ts';
import { store } from '#src/core/store/store.ts';
import { closedDayMap, rosterRowTotals, toLanes } from './rosterRules.ts';

/** The team member and location that a row is about. */
export interface RosterPlace {
  employee: Employee;
  location: { id: string; name: string };
}

/**
 * People without items get no key at all, so lookups in the result need a fallback.
 */
const byEmployee = <Item extends { employeeId: string }>(items: readonly Item[]) =>
  Map.groupBy(items, ({ employeeId }) => employeeId);

/**
 * All places must belong to one location and there must be at least one, because the first place's
 * location is used for the whole request.
 */
async function readLocationWeek(
  places: readonly RosterPlace[],
  dates: readonly string[],
  closedDatesRead: Promise<unknown>,
) {
  const week = { locationId: places[0]!.location.id, dateFrom: dates[0]!, dateTo: dates.at(-1)! };
  const employeeIds = places.map(({ employee }) => employee.id);
  // The closed dates are awaited for their timing alone: their result is ignored here, and the
  // selector below takes them from the store. If one of the three fails, the whole read fails.
  const [hours, { blockedTimeOccurrences }] = await Promise.all([
    askServer(workingHours, week, WORKING_HOURS_SERVICE),
    askServer(rosterBlockedTimes, { ...week, employeeIds }, WORKING_HOURS_SERVICE),
    closedDatesRead,
  ]);
  const periods = closedDateSelectors.getClosedDatesWithinRange(
    store.getState(),
    week.locationId,
    week.dateFrom,
    week.dateTo,
  );
  const closedDays = closedDayMap(dates, periods);
  const [planned, away, blocked] = [
    byEmployee(hours.employeeScheduleDays),
    byEmployee(hours.timesOffOccurrences),
    byEmployee(blockedTimeOccurrences),
  ];

  return employeeIds.map((employeeId) => {
    const timesOff = away.get(employeeId) ?? [];
    // The empty default covers employees who have no entry in the grouped map.
    const on = <Item extends { date: string }>(date: string, items: readonly Item[] = []) =>
      items.filter((item) => item.date === date);
    // Closed days are dropped first, so they add neither shifts nor minutes to the totals. On the
    // remaining days, time off is taken out of the shifts before anything is counted.
    const days = (planned.get(employeeId) ?? [])
      .filter(({ date }) => !closedDays[date]?.closed)
      .map(({ date, shifts }) => [date, shiftsWithout(shifts.map(toShift), on(date, timesOff))] as const);
    // The minutes start from shifts already reduced by time off, and blocked times then come off
    // as well. A shift from 9 to 17 with an hour blocked counts as 420 minutes but remains one
    // shift.
    const data = {
      shiftDict: Object.fromEntries(days),
      workingMinutesByDay: Object.fromEntries(
        days.map(([date, shifts]) => [
          date,
          scheduledMinutesOfDay(shifts, on(date, blocked.get(employeeId))),
        ]),
      ),
    };
    // Occurrences are listed by day, so one time off can appear several times with the same id.
    // The map keeps one of each, which gives one entry in the lanes instead of one for each day.
    return {
      ...data,
      ...rosterRowTotals(rowIdOf(employeeId, week.locationId), data, dates),
      closedDays,
      timeOffLanes: toLanes([...new Map(timesOff.map((time) => [time.id, time])).values()]),
    };
  });
}

/**
 * Both ids are needed, since an employee can work at several locations. useRoster builds the same
 * id to find a row's week.
 */
export const rowIdOf = (employeeId: string, locationId: string) => `${employeeId}-${locationId}`;

type RowWeek = Awaited<ReturnType<typeof readLocationWeek>>[number];
export type RosterRow = RosterPlace & RowWeek;

async function readWeek(places: readonly RosterPlace[], dates: readonly string[]) {
  // An empty map means loaded with no rows, which differs from the undefined of a week still
  // loading.
  if (!places.length) return new Map<string, RowWeek>();
  // Started once and shared, so that several locations don't each read the closed dates again.
  const closedDatesRead = readAllClosedDates();
  const locations = [...Map.groupBy(places, ({ location }) => location.id).values()];
  const rows = await Promise.all(locations.map((here) => readLocationWeek(here, dates, closedDatesRead)));
  return new Map(rows.flat().map((row) => [row.id, row]));
}

const LIVE_TABLES: readonly TableName[] = [
  'blockedTimes',
  'closedDates',
  'scheduleDays',
  'schedules',
  'timesOff',
];

/**
 * The week of each row, by the row's id. After a change the old week stays until the new one has loaded, and also if
 * that fails.
 */
export function useRosterWeek(places: readonly RosterPlace[], dates: readonly string[]) {
  const version = workingTimeStore((state) => state.version);
  // The ids are sorted so that a new sort order alone doesn't load the week again. The first day
  // is enough to identify the dates because useRoster passes seven days in a row.
  const key = [
    dates[0],
    ...places.map(({ employee, location }) => rowIdOf(employee.id, location.id)).toSorted(),
  ].join();
  // The key records which rows and week the answer belongs to, so that it can be ignored once
  // something else is asked for.
  const [answer, setAnswer] = useState<{
    key: string;
    weeks?: ReadonlyMap<string, RowWeek>;
    error?: unknown;
  }>();
  // Gives the effect the latest places and dates without making them dependencies. As arrays
  // rebuilt while rendering, they would otherwise start a new read each time.
  const read = useEffectEvent(() => readWeek(places, dates));

  useEffect(() => {
    // Set to false once a newer read starts or the component goes away. The old request still runs
    // to its end, but its late answer can't overwrite the newer one.
    let isWanted = true;
    read().then(
      (weeks) => isWanted && setAnswer({ key, weeks }),
      (error: unknown) =>
        isWanted &&
        setAnswer((shown) => ({ key, error, weeks: shown?.key === key ? shown.weeks : undefined })),
    );
    return () => {
      isWanted = false;
    };
  }, [key, version]);
  useEffect(() => followTables(LIVE_TABLES, forgetWorkingTime), []);

  function retry() {
    // Clears the error but leaves loaded weeks on screen. If there are none, the answer becomes
    // undefined, which is the loading state again.
    setAnswer((shown) => shown?.weeks && { ...shown, error: undefined });
    forgetWorkingTime();
  }
  // Checked while rendering, so the previous week's rows disappear as soon as the key changes,
  // before the effect has run. With the same key they stay during a reload.
  const { weeks, error } = (answer?.key === key && answer) || { weeks: undefined, error: undefined };
  return { weeks, error, retry };
}
