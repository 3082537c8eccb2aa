/*
 * Calls the checkers directly with a properties object, a property's name and a component's name.
 * They return an error instead of throwing it, so the tests compare messages, and undefined means
 * accepted.
 */
import { expect, test } from 'vitest';
import { Temporal } from '#src/core/dates/temporal.ts';
import { classListPropType, momentPropType } from './propTypes.ts';

test('what is no date is refused, and a missing one only where it is required', () => {
  const properties = { now: Temporal.Now.zonedDateTimeISO('UTC'), text: '2026-05-03' };
  expect([momentPropType(properties, 'now', 'Cell'), momentPropType(properties, 'none', 'Cell')]).toEqual([
    undefined,
    undefined,
  ]);
  expect(momentPropType(properties, 'text', 'Cell')?.message).toBe(
    'Invalid prop `text` supplied to `Cell`, expected optional moment.',
  );
  // The same missing property that the optional checker accepted above is refused here.
  expect(momentPropType.isRequired(properties, 'none', 'Cell')?.message).toMatch(/expected moment\.$/);
});

test('unknown classes are named beside the valid ones', () => {
  const check = classListPropType(['wide', 'tall']);
  // The order of the classes doesn't matter, and a missing value contains no class to refuse.
  expect([check({ look: 'tall wide' }, 'look', 'Box'), check({}, 'look', 'Box')]).toEqual([
    undefined,
    undefined,
  ]);
  // Valid names keep the order of the allowed list, unknown ones the order in which they were
  // given.
  expect(check({ look: 'wide flat round' }, 'look', 'Box')?.message).toBe(
    "Invalid prop 'look' supplied to Box.\n    Valid values: wide tall\n    Unknown values: flat round",
  );
});
