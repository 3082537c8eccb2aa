/*
 * Fixes the message for each way in which a percentage can fail, and which entries of a list count
 * as repeats: 10 and '10' do, while blanks and words don't.
 */
import { expect, test } from 'vitest';
import { validatePercentValue, validateUniqueValues } from './settingsValidators.ts';

test.each([
  ['  ', 'This field is required'],
  ['ten', 'Please enter a valid number'],
  [12.5, 'Please enter a whole number'],
  [0, 'Value must be between 1 and 100'],
  ['101', 'Value must be between 1 and 100'],
  ['100', undefined],
])('the percentage %j', (value, message) => expect(validatePercentValue(value)).toBe(message));

test.each([
  [
    [10, 15, '10'],
    ['0', '2'],
  ],
  [[null, null, 0, ''], undefined],
  [['a', 'a'], undefined],
])('of %j, %j are marked as repeats', (values, marked) => {
  const marks = validateUniqueValues(values);
  // Object keys are texts, hence '0' and '2' for the indexes. Without repeats, undefined passes
  // through.
  expect(marks && Object.keys(marks)).toEqual(marked);
});
