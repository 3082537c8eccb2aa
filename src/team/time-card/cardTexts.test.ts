/*
 * Checks the shift label without a planned end, before it and after it.
 */
import { expect, test } from 'vitest';
import { getActiveShiftLabel } from './cardTexts.tsx';

test.each([
  [undefined, 'On shift'],
  [15 * 60_000, 'On shift • Ending in 15min'],
  [-5 * 60_000, 'On shift • 5min over'],
])('%s ms to the end', (timeToEnd, label) => expect(getActiveShiftLabel(timeToEnd)).toBe(label));
