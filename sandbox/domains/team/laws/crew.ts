// The team as its own people know it: who is there, who works when, and what was said last.
import { workedShiftsOn } from '#sandbox/engines/work/workingDays.ts';
import { deskOf } from '#sandbox/laws/desk.ts';
import { addDays } from '#sandbox/laws/numbers.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import { PLACES, type Salon } from '#sandbox/laws/Salon.ts';
import type { Employee } from '#sandbox/model/people.ts';
import type { Random } from '#sandbox/world/Random.ts';
import { type Colleague, type Shift, wageFrom } from './staff.ts';

const SHIFTS: Shift[] = [
  { startTime: '09:00:00', endTime: '17:00:00' },
  { startTime: '10:00:00', endTime: '18:00:00' },
  { startTime: '09:00:00', endTime: '13:00:00' },
  { startTime: '12:00:00', endTime: '20:00:00' },
];
const TWO_SHIFTS: Shift[] = [
  { startTime: '09:00:00', endTime: '12:00:00' },
  { startTime: '14:00:00', endTime: '18:00:00' },
];

/**
 * Negative minutes go back, so 09:00 and -15 give 08:45. Past midnight the time wraps round. The
 * result has hours, minutes and seconds in two digits each, so times can be compared as text.
 */
export const later = (time: string, minutes: number) =>
  Temporal.PlainTime.from(time).add({ minutes }).toString();
/**
 * Days count from Monday as 1 to Sunday as 7: a Wednesday goes back two days and a Sunday six.
 */
export const mondayOf = (date: string) => addDays(date, 1 - Temporal.PlainDate.from(date).dayOfWeek);

export type Crew = ReturnType<typeof crewOf>;

/**
 * Starts the record of what is known about the team afresh and returns the helpers that the
 * actions share. `staff` is the same Map as `known.staff`, so people whom an action adds there are
 * found by colleague at once.
 */
export function crewOf(salon: Salon, random: Random) {
  const { tables, known, today, time, mutate, send } = salon;
  const { pick, chance } = random;
  const staff = new Map<string, Colleague>();
  Object.assign(known, {
    firstDay: today(),
    staff,
    adjusted: new Map(),
    replanned: new Set(),
    discounts: new Map(),
  } satisfies Partial<typeof known>);
  // People from before the first day get no `plans`, which keeps them out of newcomers.
  for (const { id, deletedAt, wagesAndTimesheets } of tables.employeesOf(SALON)) {
    if (deletedAt) continue;
    const commissions = tables.commissionCampaignsOfEmployee(id).map((terms) => ({
      from: terms.validFrom,
      terms,
      isForSomeDays: terms.weekdayFilter.length > 0,
    }));
    staff.set(id, { wages: [wageFrom('', wagesAndTimesheets?.wages)], commissions });
  }

  // Expects somebody with an entry in `staff`; for anyone else the result is undefined, whatever
  // its type says.
  const colleague = ({ id }: Pick<Employee, 'id'>) => staff.get(id)!;
  // Read from the table on each call, so it reflects hires and departures straight away. The owner
  // and people without a location are left out.
  const team = () =>
    tables
      .employeesOf(SALON)
      .filter((one) => !one.deletedAt && one.roleId !== 'owner' && one.locationIds.length);
  // Shifts come location by location, so those of somebody with two locations needn't be in order
  // of time.
  const shiftsOf = ({ id, locationIds }: Employee, date = today()) =>
    locationIds.flatMap((place) =>
      workedShiftsOn(tables, id, place, date).map((shift) => ({ place, ...shift })),
    );

  return {
    salon,
    random,
    desk: deskOf(salon, random),
    /** Those that are open. */
    places: [...PLACES] as string[],
    colleague,
    team,
    /** Those who were hired since the first day: their shifts are known. */
    newcomers: () => team().filter((one) => colleague(one).plans),
    isEmployed(one: Employee, date: string) {
      // An unknown first day is open to the past, since '' sorts before any date, and '9' does the
      // same for the future. Both ends are inclusive.
      const { from = '', until = '9' } = colleague(one);
      return date >= from && date <= until;
    },
    shiftsOf,
    // A shift counts from 15 minutes before its start up to, but not including, its end: 09:00 to
    // 17:00 matches from 08:45.
    shiftNow: (one: Employee) =>
      shiftsOf(one).find(({ start, end }) => later(start, -15) <= time() && time() < end),
    openSheet: ({ id }: Employee) =>
      tables.timesheetsOf(id).find(({ clockIn, clockOut }) => clockIn !== null && clockOut === null),
    /** Notes that somebody's hours have changed on the day itself. */
    replan: (id: string) => known.replanned.add(`${id} ${today()}`),
    /** Overtime is counted by the week: other hours of that week may become overtime, or cease to be. */
    payOf: (id: string, date: string) => (one: string, day: string) => {
      const hasOvertime = staff.get(id)!.wages.some(({ overtime }) => overtime);
      return one === id && (day === date || (hasOvertime && mondayOf(day) === mondayOf(date)));
    },
    edit: (id: string, attributes: object) =>
      send('PATCH', `/api/v2/employees/${id}`, { isConfirmed: true, ...attributes }),
    // Two of the seven choices are empty, which means a day off.
    drawDay: () => pick([[], [], TWO_SHIFTS, ...SHIFTS.map((shift) => [shift])]),
    /** Gives somebody shifts for every week. */
    async plan(id: string, place: string, from: string, to: string | null = null) {
      const week = () => {
        const shift = pick(SHIFTS);
        // Day 0 is free, and each other day has the week's one shift with a chance of three in
        // four.
        return Array.from({ length: 7 }, (_, day) => (day && chance(0.75) ? [shift] : []));
      };
      // One plan in five alternates between two different weeks.
      const weeks = chance(0.2) ? [week(), week()] : [week()];
      await mutate('setRecurringScheduleV2', {
        employeeId: id,
        locationId: place,
        startDate: from,
        endDate: to,
        weeks,
      });
      // Noted only once the mutation has succeeded, so a refused plan leaves no trace here. The
      // person has to be a newcomer, as others have no `plans`.
      staff.get(id)!.plans!.push({ place, from, to, weeks });
    },
  };
}
