/*
 * Fixes how repeat rules, smart increases and duration segments are rewritten for sending, above
 * all for values outside the known sets. An unknown interval falls back to weekly, while an
 * unknown value type or segment type throws.
 */
import { expect, test } from 'vitest';
import {
  mapDurationSegment,
  mapRecurrenceToBookingSequence,
  mapSmartIncreaseAdjustment,
} from './appointmentInputs.ts';

// The attributes are compared as a list, so the order of the keys in the mapper matters here.
// `YEARLY` has no entry in the table and becomes weekly; a null end condition becomes ongoing.
test.each([
  [
    'MONTHLY',
    { __typename: 'AppointmentsManager_RecurrenceEndByOccurrences', occurrences: 6 },
    ['monthly', 2, 'by_occurrences', null, 6],
  ],
  [
    'DAILY',
    { __typename: 'AppointmentsManager_RecurrenceEndByDate', endsAt: '2026-05-01' },
    ['daily', 2, 'by_date', '2026-05-01', null],
  ],
  ['YEARLY', null, ['weekly', 2, 'ongoing', null, null]],
] as const)('a series %s', (intervalBase, endCondition, attributes) => {
  const sequence = mapRecurrenceToBookingSequence({
    id: '1',
    intervalBase,
    intervalMultiplier: 2,
    endCondition,
  });
  expect(Object.values(sequence!.attributes)).toEqual(attributes);
});

const increase = {
  id: 7,
  origin: 'smart_increase',
  amount: 5,
  originValue: 10,
  originValueType: 'fixed',
} as const;

// `increase` has no `dealVersionId`, so its id 7 takes that place, and all numbers come out as
// text.
test('only a smart increase is passed on, under its own id where it names no deal', () => {
  expect(mapSmartIncreaseAdjustment(increase)).toEqual({
    value: '10',
    amount: '5',
    dealVersionId: '7',
    origin: 'SMART_INCREASE',
    type: 'FIXED',
  });
  expect(mapSmartIncreaseAdjustment({ ...increase, origin: 'manual' })).toBeUndefined();
});

// The casts to `never` let values past the type checker that only the check at run time can catch.
test('a type that nobody knows is named, not sent', () => {
  expect(() => mapSmartIncreaseAdjustment({ ...increase, originValueType: 'points' as never })).toThrow(
    'points',
  );
  const segment = { minDurationInSeconds: 600, sortingId: 1, isMainServicingTime: false };
  expect(mapDurationSegment({ ...segment, durationType: 'BLOCKED_TIME' }).type).toBe('BLOCKED');
  expect(() => mapDurationSegment({ ...segment, durationType: 'BREAK' as never })).toThrow('BREAK');
});
