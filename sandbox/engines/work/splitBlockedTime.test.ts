/*
 * Checks that a repeating blocked time stays on its days when its later part is split off, moved
 * and given a new end. Each case runs through the three functions in that order and compares the
 * days that isBlockedOn reports.
 */
import { expect, test } from 'vitest';
import type { BlockedTime, Repeat } from '#sandbox/model/shifts.ts';
import { World } from '#sandbox/world/World.ts';
import { daysBetween } from '#sandbox/world/wallClock.ts';
import { keepDays, moveBlockedTime, splitBlockedTime } from './splitBlockedTime.ts';
import { isBlockedOn } from './workingDays.ts';

const RULE: Repeat = { frequency: 'MONTHLY', interval: 1, weekdays: [], count: null, until: null };
const FORTNIGHTLY: Repeat = { ...RULE, frequency: 'WEEKLY', interval: 2, weekdays: [1, 6] };

// The last case starts on 4, 9, 18 and 23 May. The 9th is second of four, so the part keeps a
// count of 4 - 2 + 1 = 3, and a day earlier gives 8, 17 and 22 May.
test.each<[string, string, Repeat, string, number, string[]]>([
  [
    'monthly on the 31st, changed from 30 April',
    '2026-01-31',
    RULE,
    '2026-04-30',
    0,
    ['2026-04-30', '2026-05-31', '2026-06-30'],
  ],
  [
    'the same, moved to the 28th',
    '2026-01-31',
    RULE,
    '2026-04-30',
    -2,
    ['2026-04-28', '2026-05-28', '2026-06-28'],
  ],
  [
    'every two weeks on Monday and Saturday, two days later',
    '2026-05-04',
    FORTNIGHTLY,
    '2026-05-04',
    2,
    ['05-06', '05-11', '05-20', '05-25', '06-03', '06-08', '06-17', '06-22'].map((day) => `2026-${day}`),
  ],
  [
    'the last three of these, a day earlier',
    '2026-05-04',
    { ...FORTNIGHTLY, count: 4 },
    '2026-05-09',
    -1,
    ['2026-05-08', '2026-05-17', '2026-05-22'],
  ],
])('a blocked time that repeats keeps its days: %s', (_, first, rule, from, days, expected) => {
  const { tables } = new World('test');
  const [known] = tables.blockedTimes.where(({ employeeIds }) => employeeIds.length > 0);
  // Clearing the skipped dates keeps the row's own exceptions out of the expected days.
  const whole = tables.blockedTimes.change(known!.id, { date: first, repeat: rule, skippedDates: [] });
  const part = splitBlockedTime(tables, whole, { date: from, scope: 'future' });
  const moved = { ...part, ...moveBlockedTime(part, days) };
  const until = '2026-06-30';
  const daysOf = (time: BlockedTime) =>
    daysBetween('2026-04-01', until).filter((day) => isBlockedOn(time, day));
  expect(daysOf(moved)).toEqual(expected);
  // The form sends the whole rule once its end has changed.
  const sent = { ...RULE, ...moved.repeat, weekStart: undefined, monthDay: undefined, count: null, until };
  // Without a count the series runs on to the new end, so only as many days as expected are
  // compared.
  expect(daysOf({ ...moved, repeat: keepDays(sent, moved.repeat) }).slice(0, expected.length)).toEqual(
    expected,
  );
});
