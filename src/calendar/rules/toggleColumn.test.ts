/*
 * Checks which columns stay chosen after a press, with both sides written as comma-separated
 * tokens.
 */
import { expect, test } from 'vitest';
import { parseCalendarColumnIds, serialiseCalendarColumns } from './columnTokens.ts';
import { toggleColumn } from './toggleColumn.ts';

test.each([
  ['e-working', 'e-7', 'e-7'],
  ['e-7', 'e-9', 'e-7,e-9'],
  ['e-7,e-9', 'e-7', 'e-9'],
  ['e-9', 'e-9', 'e-9'],
  ['e-7,e-9,r-3', 'e-working', 'r-3,e-working'],
  ['e-working', 'r-3', 'e-working,r-3'],
  ['r-3,r-4', 'r-all', 'r-all'],
])('%s and a press on %s give %s', (chosen, pressed, expected) => {
  // Each pressed text holds a single token, so the first parsed asset is the pressed one.
  const [asset] = parseCalendarColumnIds(pressed);
  expect(serialiseCalendarColumns(toggleColumn(parseCalendarColumnIds(chosen), asset!))).toBe(expected);
});
