/*
 * Tests the shift rules with days written as short text, such as "09:00-12:00 13:00-15:00". The
 * tables cover errors, overlaps and the shifts an editor starts with.
 */
import { expect, test } from 'vitest';
import {
  defaultDayShifts,
  type Shift,
  totalShiftMinutes,
  validateShiftOverlap,
  validateShifts,
} from './shiftRules.ts';

/**
 * Splitting an empty text gives one empty string; without the filter, a day off would become a
 * broken shift.
 */
const shifts = (text: string) =>
  text
    .split(' ')
    .filter(Boolean)
    .map((pair) => pair.split('-') as unknown as Shift);
const ORDER = 'Shifts are in incorrect order';

// The last column lists the rows with an overlap error. Touching at 12:00 already counts, because
// both ends of a shift are included.
test.each([
  ['', undefined, []],
  ['09:00-12:00 13:00-15:00', undefined, []],
  ['09:00-09:00', 'The end time must be after the start time', []],
  ['09:00-12:00 12:00-15:00', ORDER, [1]],
  ['13:00-15:00 09:00-12:00', ORDER, []],
  ['10:00-14:00 09:00-12:00', ORDER, [0]],
])('the shifts "%s"', (text, error, overlapping) => {
  const day = shifts(text);
  expect(validateShifts(day)).toBe(error);
  expect([...day.keys()].filter((index) => validateShiftOverlap(index, day))).toEqual(overlapping);
});

test.each([
  ['its own shifts', '2026-03-16', '07:00:00-08:00:00', '07:00:00-08:00:00'],
  ['the opening hours', '2026-03-16', '', '10:00:00-18:30:00'],
  ['nine to five where it is closed', '2026-03-17', '', '09:00:00-17:00:00'],
])("a day's editor starts with %s", (_, date, fetched, expected) => {
  // 36,000 seconds are 10:00 and 66,600 are 18:30. The first date is a Monday, the other a Tuesday
  // without opening hours.
  const locationOpeningHours = [{ dayOfWeek: 'monday', startTime: 36_000, endTime: 66_600 }];
  expect(defaultDayShifts({ locationOpeningHours, date, fetchedShifts: shifts(fetched) }).shifts).toEqual(
    shifts(expected),
  );
});

test('the minutes of shifts add up', () =>
  expect(totalShiftMinutes(shifts('09:00-12:30 13:00-17:00'))).toBe(450));
