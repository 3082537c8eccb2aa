// @vitest-environment jsdom
import { expect, test } from 'vitest';
import {
  hasPermissionRoleWizardRedirectContext,
  readPermissionRoleWizardRedirectContext,
} from './roleWizardAddresses.ts';

const redirectUrl = '/team/7/edit';

// Unreadable JSON and a value that isn't an object still count as opened for one person, because
// only the entry's presence is checked. A numeric `employeeId` is dropped by itself, while
// `redirectUrl` survives.
test.each([
  ['', false, {}],
  ['{"redirectUrl":', true, {}],
  ['"/team"', true, {}],
  [JSON.stringify({ redirectUrl, employeeId: 7 }), true, { redirectUrl }],
  [JSON.stringify({ redirectUrl, employeeId: '7' }), true, { redirectUrl, employeeId: '7' }],
])('%s leaves out the step for the team: %s, and leads to %j', (stored, isForOne, context) => {
  // Repeats the module's private key, so both must change together.
  sessionStorage.setItem('quorvelPartners.permissionRole.wizard.redirectContext', stored);
  expect(hasPermissionRoleWizardRedirectContext()).toBe(isForOne);
  expect(readPermissionRoleWizardRedirectContext()).toEqual(context);
});
