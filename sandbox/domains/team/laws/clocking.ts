// When people have worked: by the clock, by hand, and automatically.
import type { Action } from '#sandbox/laws/Field.ts';
import { addDays, dateOf, onClock } from '#sandbox/laws/numbers.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import { type Crew, later } from './crew.ts';

const HOUR = 3_600_000;
const BREAK = '5000001';
const UNPAID_BREAK = '5000002';

/**
 * Cutting at eight characters drops fractions of a second: 09:05:30.123 becomes 09:05:30.
 */
const clockAt = (moment: number) => {
  const at = onClock(Temporal.Instant.fromEpochMilliseconds(moment));
  return { date: at.toPlainDate().toString(), time: at.toPlainTime().toString().slice(0, 8) };
};

/**
 * Each action looks for a situation that suits it and returns nothing if there is none. Otherwise
 * it sends one mutation and tells what it did. Where finished hours change, mayChangePay tells for
 * which person and days the pay may now differ.
 */
export function clocking(crew: Crew): Record<string, Action> {
  const { salon, random, team, newcomers, isEmployed, shiftsOf, shiftNow, openSheet, payOf } = crew;
  const { tables, known, world, today, time, mutate } = salon;
  const { below, pick, chance } = random;
  // Remembers who has a lunch, so that nobody gets a second weekly series.
  const lunches = new Set<string>();

  return {
    async 'clocked in'() {
      const one = pick(team().filter((person) => !openSheet(person) && shiftNow(person)));
      if (!one) return;
      await mutate('clockIn', { employeeId: one.id, locationId: shiftNow(one)!.place });
      return { did: 'clocked in' };
    },
    async 'clocked out'() {
      const atWork = team().flatMap((one) => {
        const sheet = openSheet(one);
        return sheet ? [{ one, sheet }] : [];
      });
      // Somebody is done when the sheet is from an earlier day or no shift of today has more than
      // 15 minutes left. With shifts until 12:00 and 18:00 that is from 17:45. A chance of one in
      // ten lets people leave early.
      const isDone = ({ one, sheet }: (typeof atWork)[number]) =>
        sheet.date < today() || chance(0.1) || !shiftsOf(one).some(({ end }) => time() < later(end, -15));
      const done = pick(atWork.filter(isDone));
      if (!done) return;
      const { id, date, clockIn } = done.sheet;
      // After more than 16 hours the clock-out counts as forgotten and is entered as 20:00 on the
      // day of the sheet, not at the present moment.
      const isForgotten = world.clock.milliseconds - clockIn! > 16 * HOUR;
      const endedAt = isForgotten ? { date, time: '20:00:00' } : undefined;
      await mutate('clockOut', { timesheetId: id, endedAt });
      return {
        did: isForgotten ? 'clocked out a day late' : 'clocked out',
        mayChangePay: payOf(done.one.id, date),
      };
    },
    // One action both starts and ends breaks, depending on whether the person picked has one
    // running.
    async break() {
      const one = pick(team().filter(openSheet));
      if (!one) return;
      const { id: timesheetId, breaks } = openSheet(one)!;
      // A break entered with a duration has no need of an end, so it is running only if both are
      // null.
      const running = breaks.find(({ end, duration }) => end === null && duration === null);
      if (!running) {
        await mutate('startBreak', { timesheetId, breakTypeId: pick([BREAK, BREAK, UNPAID_BREAK]) });
        return { did: 'on a break' };
      }
      // A break still running after two and a half hours is ended half an hour after its start:
      // one from 12:10 ends at 12:40.
      const isForgotten = world.clock.milliseconds - running.start > 2.5 * HOUR;
      const endedAt = isForgotten
        ? {
            date: dateOf(new Date(running.start).toISOString()),
            time: clockAt(running.start + HOUR / 2).time,
          }
        : undefined;
      await mutate('endBreak', { timesheetId, breakId: running.id, endedAt });
      return { did: 'back from a break' };
    },
    async 'lunch planned'() {
      const one = pick(newcomers().filter(({ id }) => !lunches.has(id)));
      if (!one) return;
      lunches.add(one.id);
      // Hours from 11 on have two digits, as the time strings below need.
      const hour = 11 + below(4);
      await mutate('createBlockedTime', {
        locationId: one.locationIds[0],
        employeeIds: [one.id],
        resourceIds: [],
        blockedTimeTypeId: BREAK,
        title: 'Lunch',
        startDate: addDays(today(), 1 + below(4)),
        startTime: `${hour}:00:00`,
        endTime: `${hour}:30:00`,
        repeat: {
          frequency: 'WEEKLY',
          interval: 1,
          weekDays: ['MONDAY', 'TUESDAY', 'WEDNESDAY', 'THURSDAY', 'FRIDAY'],
        },
      });
      return { did: 'lunch planned' };
    },
    async 'hours entered'() {
      const date = addDays(today(), -below(9));
      // Nothing is entered for days before the crew began to keep track.
      if (date < known.firstDay) return;
      const one = pick(
        team().filter(
          (person) =>
            isEmployed(person, date) && !tables.timesheetsOf(person.id).some((sheet) => sheet.date === date),
        ),
      );
      if (!one) return;
      // Without a shift on that day, nine to five at the person's first location is assumed. Of
      // several shifts only the first is entered.
      const { start, end, place } = shiftsOf(one, date)[0] ?? {
        start: '09:00:00',
        end: '17:00:00',
        place: one.locationIds[0],
      };
      // Today's shift has to be over, or the timesheet would end in the future.
      if (date === today() && time() < end) return;
      // The break runs from 90 to 120 minutes after the start, so 10:30 to 11:00 for a shift from
      // 09:00.
      const lunch = {
        breakTypeId: BREAK,
        start: { date, time: later(start, 90) },
        end: { date, time: later(start, 120) },
      };
      await mutate('createTimesheet', {
        employeeId: one.id,
        locationId: place,
        clockIn: { date, time: start },
        clockOut: { date, time: end },
        breaks: chance(0.4) ? [lunch] : [],
      });
      return { did: 'hours entered', mayChangePay: payOf(one.id, date) };
    },
    async 'hours corrected'() {
      const one = pick(team());
      // Only finished, unpaid sheets of the last days qualify: on the 20th, those from the 12th
      // on.
      const recent = tables
        .timesheetsOf(one.id)
        .filter(
          ({ clockOut, isPaid, date }) =>
            clockOut !== null && !isPaid && date >= known.firstDay && date > addDays(today(), -9),
        );
      const sheet = pick(recent);
      if (!sheet) return;
      // Moves the end forward to a full minute: 17:05:40 less 30 minutes becomes 16:35:00.
      const { date, time: end } = clockAt(sheet.clockOut! - pick([15, 30, 60]) * 60_000);
      await mutate('updateTimesheet', {
        timesheetId: sheet.id,
        clockOut: { date, time: `${end.slice(0, 5)}:00` },
      });
      return { did: 'hours corrected', mayChangePay: payOf(one.id, sheet.date) };
    },
    async 'automatic clocking'() {
      if (chance(0.5)) return;
      // Flips the present state; a business without settings counts as switched off.
      const isOn = !tables.timesheetSettings.get(SALON)?.autoClockIn;
      // Switching clock-in on also switches clock-out on, while switching it off leaves clock-out
      // to chance.
      await mutate('updateProviderSettings', {
        autoClockIn: isOn,
        autoClockOut: isOn || chance(0.5),
        autoManageBreaks: chance(0.5),
        proximityControl: false,
        proximityDistanceMeters: 50,
      });
      crew.replan('all');
      return { did: `automatic clocking ${isOn ? 'on' : 'off'}` };
    },
  };
}
