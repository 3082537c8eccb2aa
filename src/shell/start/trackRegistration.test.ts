/*
 * Checks which events a registration leaves in the data layer, with and without consent and with
 * empty records. Each case resets the global array and the consent before the call, so none
 * depends on the one before.
 */
import { expect, test } from 'vitest';
import { allowTracking } from '#src/core/analytics/trackingStore.ts';
import { trackRegistration } from './trackRegistration.ts';

const employee = { attributes: { email: 'ada@example.com', mobileNumber: '+44 7700 900123' } };
const details = {
  providerId: '7',
  employeeEmail: 'ada@example.com',
  employeeMobileNumber: '+44 7700 900123',
};

test.each([
  [
    'with consent',
    true,
    { provider: { id: '7' }, employee },
    [{ event: 'registration_details', ...details }],
  ],
  ['without consent', false, { provider: { id: '7' }, employee }, []],
  ['without records', true, {}, [{ event: 'registration_details' }]],
])('a new business is counted, and named only with consent: %s', (_case, isAllowed, registration, more) => {
  globalThis.dataLayer = [];
  allowTracking(isAllowed);
  trackRegistration(registration);
  // toEqual ignores undefined properties, so the case without records passes although its details
  // event carries three undefined fields.
  expect(globalThis.dataLayer).toEqual([{ event: 'registration_completed' }, ...more]);
});
