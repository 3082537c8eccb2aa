/*
 * Checks how variables are found in a text, replaced by their previews, counted by their reserved
 * length and tested for availability, against one set of two variables.
 */
import { expect, test } from 'vitest';
import {
  containsVariable,
  fillVariablePreviews,
  hasUnavailableVariable,
  reserveVariableLength,
  type TextVariable,
  TextVariableSet,
} from './textVariables.ts';

const variable = (name: string, preview: string, isAvailable = true): TextVariable => ({
  name,
  label: name,
  preview,
  isAvailable,
  reservedLength: 10,
});
const SET = new TextVariableSet([variable('client.firstName', 'Chloé'), variable('code', 'X1', false)]);

// An unknown name leaves its closing hyphen free, so "-known" is skipped and "-code-" still
// matches. A known one uses it up, so in "-code-code-" the rest, "code-", has no hyphen to start
// with.
test.each([
  ['Hi -client.firstName-!', 'Hi Chloé!'],
  ['a well-known-code-', 'a well-knownX1'],
  ['-code--code-', 'X1X1'],
  ['-code-code-', 'X1code-'],
  ['-nobody- and -client_first-', '-nobody- and -client_first-'],
  ['5-10', '5-10'],
  [null, ''],
])('%s reads %s', (text, filled) => expect(fillVariablePreviews(text, SET)).toBe(filled));

test('a variable counts for the length that it may become, and may not be there yet', () => {
  expect(reserveVariableLength('Hi -client.firstName-', SET)).toBe(`Hi ${'.'.repeat(10)}`);
  expect([containsVariable('-code-', SET), containsVariable('code', SET)]).toEqual([true, false]);
  expect([hasUnavailableVariable('-code-', SET), SET.available.length]).toEqual([true, 1]);
});
