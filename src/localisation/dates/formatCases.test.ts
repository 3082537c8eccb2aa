/*
 * Each mismatch becomes one line of the list, so a failure shows them all.
 */
import { expect, test } from 'vitest';
import { findFormatFaults } from './formatCases.ts';

test('dates, times, numbers and money read well in five languages', () => {
  expect(findFormatFaults()).toEqual([]);
});
