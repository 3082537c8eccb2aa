import { readLocationWorkingHoursRanges } from '#src/core/entities/locationsApi.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import type { JsonApiDocument, JsonApiResource } from '#src/core/json-api/jsonApiDocument.ts';
import { askServer, WORKING_HOURS_SERVICE } from '#src/calendar/data/calendarGraphqlClient.ts';
import { tellServer } from '#src/calendar/data/workingTimeChanges.ts';
import { type OpeningHoursRange, type Shift, toShift, toTimes } from './shiftRules.ts';
import * as documents from './workingHours.graphql.ts';

/** The tables whose changes affect somebody's planned days. */
export const SHIFT_TABLES = ['scheduleDays', 'schedules'] as const;

/** One team member's day at one location. */
export interface ShiftDay {
  employeeId: string;
  locationId: string;
  date: string;
}

export async function setScheduleDay({ shifts, ...day }: ShiftDay & { shifts: readonly Shift[] }) {
  const input = { ...day, shifts: shifts.map(toTimes) };
  const answer = await tellServer(documents.setScheduleDayV2, { input }, WORKING_HOURS_SERVICE);
  if (!answer.setScheduleDayV2.success) throw new Error('setScheduleDay error');
  return true;
}

interface RecurringSchedule extends Omit<ShiftDay, 'date'> {
  startDate: string;
  endDate: string | null;
  /** Each with seven days from Sunday. */
  weeks: readonly (readonly (readonly Shift[])[])[];
}

export function setRecurringSchedule({ weeks, ...schedule }: RecurringSchedule) {
  const input = { ...schedule, weeks: weeks.map((days) => days.map((shifts) => shifts.map(toTimes))) };
  return tellServer(documents.setRecurringScheduleV2, { input }, WORKING_HOURS_SERVICE);
}

export const deleteShiftsFromDate = (input: ShiftDay) =>
  tellServer(documents.deleteRecurringScheduleFromDateV2, { input }, WORKING_HOURS_SERVICE);

export const readRecurringSchedule = async (day: ShiftDay) =>
  (await askServer(documents.recurringSchedule, { ...day }, WORKING_HOURS_SERVICE)).recurringSchedule;

/** The shifts planned for a team member on each day; days without a plan are left out. */
export async function readShiftsByDay(
  { employeeId, locationId }: Omit<ShiftDay, 'date'>,
  dateFrom: string,
  dateTo: string,
): Promise<ReadonlyMap<string, readonly Shift[]>> {
  const asked = { locationId, dateFrom, dateTo, employeeIds: [employeeId] };
  const answer = await askServer(documents.employeeScheduleDays, asked, WORKING_HOURS_SERVICE);
  return new Map(answer.employeeScheduleDays.map(({ date, shifts }) => [date, shifts.map(toShift)]));
}

/** The shifts of one day; undefined without a plan. */
export const readDayShifts = async (day: ShiftDay) =>
  (await readShiftsByDay(day, day.date, day.date)).get(day.date);

/** The breaks and other blocked times of a team member. */
export async function readBlockedTimes({
  employeeId,
  ...days
}: Record<'locationId' | 'employeeId' | 'dateFrom' | 'dateTo', string>) {
  const asked = { ...days, employeeIds: [employeeId] };
  const answer = await askServer(documents.rosterBlockedTimes, asked, WORKING_HOURS_SERVICE);
  return answer.blockedTimeOccurrences;
}

/** If they can't be loaded, editors fall back on the usual hours. */
export function useLocationOpeningHours(locationId: string) {
  const { loading, data } = useLoadOnMount(async () => {
    try {
      const { body } =
        await readLocationWorkingHoursRanges<JsonApiDocument<JsonApiResource<OpeningHoursRange>[]>>(
          locationId,
        );
      return body.data.map(({ attributes }) => attributes!);
    } catch (error) {
      console.error(error);
      return [];
    }
  });
  return { isFetching: loading, locationOpeningHours: data ?? [] };
}
