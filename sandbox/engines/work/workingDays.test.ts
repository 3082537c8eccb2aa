/*
 * Checks on which days a repeating blocked time falls, and which hours of a day's shifts are left
 * after leave and closures. The first half runs isBlockedOn over a whole month with a bare object.
 * The second fills the tables of a new World for each case and compares what workedShiftsOn
 * returns.
 */
import { expect, test } from 'vitest';
import type { BlockedTime, Repeat } from '#sandbox/model/shifts.ts';
import { World } from '#sandbox/world/World.ts';
import { isBlockedOn, workedShiftsOn } from './workingDays.ts';

/**
 * Empty weekdays fall back to the weekday of the first date, and null for count and until sets no
 * end. With weekdays 1 and 5 from Wednesday the 4th, Friday the 6th is place 1, since that week's
 * Monday lies before the start.
 */
const repeat = (changes: Partial<Repeat>): Repeat => ({
  frequency: 'WEEKLY',
  interval: 1,
  weekdays: [],
  count: null,
  until: null,
  ...changes,
});

const daysInMarch = (date: string, rule: Repeat | null, skippedDates: string[] = []) => {
  // isBlockedOn reads just these three fields; once it reads another, that has to be added here.
  const time = { date, repeat: rule, skippedDates } as unknown as BlockedTime;
  return Array.from({ length: 31 }, (_, index) => index + 1).filter((day) =>
    isBlockedOn(time, `2026-03-${String(day).padStart(2, '0')}`),
  );
};

// 4 March 2026 is a Wednesday.
test.each([
  ['once', '2026-03-04', null, [4]],
  ['every 10 days', '2026-03-04', repeat({ frequency: 'DAILY', interval: 10 }), [4, 14, 24]],
  ['every week', '2026-03-04', repeat({}), [4, 11, 18, 25]],
  [
    'Monday and Friday, from a Wednesday on',
    '2026-03-04',
    repeat({ weekdays: [1, 5] }),
    [6, 9, 13, 16, 20, 23, 27, 30],
  ],
  ['the first three of these', '2026-03-04', repeat({ weekdays: [1, 5], count: 3 }), [6, 9, 13]],
  ['every second week, until a day', '2026-03-04', repeat({ interval: 2, until: '2026-03-20' }), [4, 18]],
  ['monthly, from the 31st of January on', '2026-01-31', repeat({ frequency: 'MONTHLY' }), [31]],
  [
    'every second month, when this is not its turn',
    '2026-02-10',
    repeat({ frequency: 'MONTHLY', interval: 2 }),
    [],
  ],
])('a blocked time repeats: %s', (_, date, rule, days) => expect(daysInMarch(date, rule)).toEqual(days));

test('a left-out day stays free', () => {
  expect(daysInMarch('2026-03-04', repeat({}), ['2026-03-11'])).toEqual([4, 18, 25]);
});

const DAY = '2026-03-20';
const SPLIT = ['09:00-12:00', '16:00-20:00'];

// In the third row, leave from 11:00 cuts the morning to 09:00-11:00 and the empty piece
// 12:00-12:00 is dropped, while leave until 23:59 swallows the evening.
test.each<[string, string[], string[], string[]?]>([
  ['a split shift', [], SPLIT],
  ['an hour off', ['10:30-11:30'], ['09:00-10:30', '11:30-12:00', '16:00-20:00']],
  ['an afternoon off, and the hour before it', ['11:00-12:00', '12:00-23:59'], ['09:00-11:00']],
  ['a closed period', [], [], ['here']],
  ['another location’s closed period', [], SPLIT, ['there']],
])('hours worked with %s', (_, timesOff, worked, closedAt) => {
  const { tables } = new World('test');
  const toRange = (text: string) => {
    const [start = '', end = ''] = text.split('-').map((time) => `${time}:00`);
    return { start, end };
  };
  // The leave ends on the tested day, so it counts only if its last day is included.
  const days = { startDate: '2026-03-16', endDate: DAY };
  const own = { employeeId: 'ann', id: 'own' };
  tables.locations.add({ id: 'here', businessId: 'salon' } as never);
  tables.scheduleDays.add({ ...own, locationId: 'here', date: DAY, shifts: SPLIT.map(toRange) });
  for (const time of timesOff)
    tables.timesOff.add({ ...own, id: time, typeName: '', note: '', ...days, ...toRange(time) });
  if (closedAt)
    tables.closedDates.add({
      id: 'closed',
      businessId: 'salon',
      start: DAY,
      end: DAY,
      description: '',
      locationIds: closedAt,
    });
  expect(workedShiftsOn(tables, 'ann', 'here', DAY)).toEqual(worked.map(toRange));
});
