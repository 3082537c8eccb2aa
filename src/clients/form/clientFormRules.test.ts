// @vitest-environment jsdom
import { expect, test } from 'vitest';
import { clientFormValidators, parseClientSearchText } from './clientFormRules.ts';
import { type ClientFormValues, newClientValues, trackAttributes } from './clientFormValues.ts';

// The order of the patterns matters here: 00420 601 would also fit the local pattern, which would
// strip its zeros and add +44.
test.each([
  ['ann marie smith', { firstName: 'Ann', lastName: 'Marie Smith' }],
  ['0712 034', { phone: '+44 712 034' }],
  ['+420 601', { phone: '+420 601' }],
  ['00420 601', { phone: '00420 601' }],
  ['(0712) 34-5', { phone: '+44 (0712) 34-5' }],
  ['Ann@', { email: 'Ann@' }],
  ['', { firstName: '', lastName: '' }],
])('the search "%s" begins a client', (text, begun) =>
  expect(parseClientSearchText(text, '+44')).toEqual(begun),
);

const now = new Date().getUTCFullYear();

// The cases sit on both sides of each limit: an age of 0 or 200 passes, -1 or 201 fails.
test.each([
  ['', true],
  [`${now}`, true],
  [`${now - 200}`, true],
  [`${now + 1}`, false],
  [`${now - 201}`, false],
  ['19a5', false],
])('the year of birth "%s" passes: %s', (year, passes) =>
  expect(clientFormValidators.YEAR(year, 'No') === undefined).toBe(passes),
);

test('a save names only what was changed', () => {
  // The typed name is stored as "Ann", and the photo has no id, like a stored one.
  const before = {
    ...newClientValues('ann', '+44'),
    contactNumber: '+44 7700 900007',
    photo: { url: 'a.png' },
  };
  const changed = (changes: Partial<ClientFormValues>) => trackAttributes(before)({ ...before, ...changes });
  // The number differs only in its spaces, so it isn't a change.
  expect(changed({ firstName: 'Anna', contactNumber: '+447700900007' })).toEqual({ firstName: 'Anna' });
  // A calling code alone isn't a number, so it clears the stored one.
  expect(changed({ contactNumber: '+44', photo: null })).toEqual({
    contactNumber: null,
    photoId: null,
  });
});
