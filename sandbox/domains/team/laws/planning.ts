// When people are to work, and when they are away.
import type { Action } from '#sandbox/laws/Field.ts';
import { addDays } from '#sandbox/laws/numbers.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import type { Crew } from './crew.ts';

/**
 * Each action draws its choices first and returns nothing when they don't fit, so a step without a
 * result has changed nothing. Where a change touches the current day, replan follows it.
 */
export function planning({
  salon,
  random,
  places,
  colleague,
  team,
  newcomers,
  isEmployed,
  plan,
  replan,
  drawDay,
}: Crew): Record<string, Action> {
  const { tables, today, mutate, send } = salon;
  const { below, pick, chance } = random;

  return {
    async 'shifts planned'() {
      const one = pick(newcomers());
      const from = addDays(today(), below(8));
      if (!one || !isEmployed(one, from)) return;
      // One plan in five gets an end: starting on 1 March with 4 drawn, it runs until 11 March.
      // The others have null and stay open.
      await plan(one.id, pick(one.locationIds), from, chance(0.2) ? addDays(from, 6 + below(20)) : null);
      if (from === today()) replan(one.id);
      return { did: 'shifts planned' };
    },
    async 'another shift for a day'() {
      const one = pick(newcomers());
      // Starts tomorrow at the earliest, so today's hours stay as they were and no replan is
      // needed.
      const date = addDays(today(), 1 + below(10));
      if (!one || !isEmployed(one, date)) return;
      const place = one.locationIds[0]!;
      const shifts = drawDay();
      await mutate('setScheduleDayV2', { employeeId: one.id, locationId: place, date, shifts });
      // Remembered only after the mutation has gone through, so a failed request leaves no shift
      // behind in the plans. The same date at both ends makes it a plan for one day.
      colleague(one).plans!.push({ place, from: date, to: date, day: shifts });
      return { did: 'another shift for a day' };
    },
    async 'time off'() {
      const { id } = pick(team());
      const startDate = addDays(today(), below(9));
      const [startTime, endTime] = chance(0.7)
        ? ['00:00:00', '23:59:00']
        : pick([
            ['09:00:00', '12:00:00'],
            ['14:00:00', '20:00:00'],
          ]);
      const endDate = addDays(startDate, chance(0.7) ? 0 : below(5));
      await mutate('saveTimeOff', {
        employeeId: id,
        typeName: tables.timeOffTypesOf(SALON)[0]!.name,
        startDate,
        endDate,
        startTime,
        endTime,
        note: '',
      });
      if (startDate === today()) replan(id);
      return { did: 'time off' };
    },
    async 'closed for a day'() {
      if (chance(0.85)) return;
      const start = addDays(today(), 1 + below(12));
      const allLocations = chance(0.5);
      // An empty list goes with allLocations; readRoster likewise takes a closure without
      // locations as one for every place.
      const locations = { data: allLocations ? [] : [{ type: 'locations', id: pick(places) }] };
      await send(
        'POST',
        '/api/closed-dates',
        { start, end: start, description: 'Holiday', allLocations },
        { locations },
      );
      return { did: 'closed for a day' };
    },
  };
}
