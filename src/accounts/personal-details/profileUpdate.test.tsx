/*
 * Checks which attributes a profile update request carries.
 */
import { expect, test } from 'vitest';
import { buildProfileUpdateRequest } from './profileUpdate.ts';

// The prefix is left out, but an empty `about` is sent, so a text can be cleared. toStrictEqual
// also rejects a twoFactorRunToken key that is present but undefined.
test.each([
  [{ firstName: 'Leila', about: '', prefix: '+44' }, undefined, { firstName: 'Leila', about: '' }],
  [{}, 'run', { twoFactorRunToken: 'run' }],
  [{}, undefined, {}],
])('of %j only the details are sent', (values, runToken, attributes) =>
  expect(buildProfileUpdateRequest(values, runToken).data.attributes).toStrictEqual(attributes),
);
