/*
 * Pins the names used in requests and answers, including the odd ones that can't be converted
 * back.
 */
import { expect, test } from 'vitest';
import { camelCase, camelCaseDeep, kebabCase, kebabCaseDeep } from './keyCase.ts';

// In "taxID" no capital stands before a small letter, so both are dropped; "ID" alone would leave
// nothing and stays whole.
test.each([
  ['firstName', 'first-name'],
  ['addressLine2', 'address-line2'],
  ['taxID', 'tax'],
  ['customerSMSOptIn', 'customer-opt-in'],
  ['ID', 'ID'],
  ['first name__x', 'first-name-x'],
])('%s is sent as %s', (name, sent) => expect(kebabCase(name)).toBe(sent));

test.each([
  ['first-name', 'firstName'],
  ['first_name-x', 'firstNameX'],
  ['-x', 'x'],
  ['ABC-def', 'ABCDef'],
  ['2fa-required', '2faRequired'],
])('%s is read as %s', (name, read) => expect(camelCase(name)).toBe(read));

test('every depth is converted, texts are not', () => {
  const values = { firstName: 'isActive', addressLine2: null, tags: [{ isActive: true }] };
  const sent = { 'first-name': 'isActive', 'address-line2': null, tags: [{ 'is-active': true }] };
  expect(kebabCaseDeep(values)).toEqual(sent);
  expect(camelCaseDeep(sent)).toEqual(values);
  // A date must still serialise as its ISO text, not as an object without members.
  const day = new Date('2026-05-03');
  expect(JSON.stringify(kebabCaseDeep({ startsAt: day }))).toBe('{"starts-at":"2026-05-03T00:00:00.000Z"}');
});
