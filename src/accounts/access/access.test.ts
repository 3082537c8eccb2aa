/*
 * Checks the rules of access from single permissions up to the first page: reading ids, meeting
 * demands, naming roles, storing what a workspace allows, running guarded actions and choosing the
 * default route. The permission store and the module registry are shared by these tests and not
 * cleared here, so the order of the steps that fill them matters.
 */
import { expect, test, vi } from 'vitest';
import * as monitoring from '#src/core/monitoring/reportError.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { hasPermissions, namePermissions, toPermissionMap } from './permissionMap.ts';
import { isLimitedRole, normalizeRole } from './permissionRoles.ts';
import { permittedAction, permittedActionAsync } from './permittedAction.ts';
import { resolvePermissionRoleName } from './resolvePermissionRoleName.ts';
import { computeDefaultRoute } from './routeTable.ts';
import { populateWorkspacePermissions, workspacePermissionsStore } from './workspacePermissions.ts';

const frontDesk = toPermissionMap(['CUSTOMERS', 'can_see_customer_details', 'FLY']);

test('ids count in any letter case, unknown ones not at all', () => {
  expect(Object.entries(frontDesk).filter(([, isHeld]) => isHeld)).toEqual([
    ['customers', true],
    ['can_see_customer_details', true],
  ]);
  expect(namePermissions(frontDesk, ['can_see_customer_details', 'all_calendars'])).toEqual({
    canSeeCustomerDetails: true,
    allCalendars: false,
  });
});

// With no keys, all of them are held but not any one of them, so the empty list gives true and,
// with any, false.
test.each([
  [{ keys: 'customers' }, true],
  [{ keys: ['customers', 'all_calendars'] }, false],
  [{ keys: ['customers', 'all_calendars'], any: true }, true],
  [{ keys: [] }, true],
  [{ keys: [], any: true }, false],
] as const)('%o', (demand, isMet) => expect(hasPermissions(frontDesk, demand)).toBe(isMet));

test('a role of the business’s own counts as the middle one', () => {
  expect(['OWNER', 'none', 'Front desk'].map(normalizeRole)).toEqual(['owner', 'none', 'medium']);
  expect([undefined, '', 'none', 'owner', 'Front desk'].map(isLimitedRole)).toEqual([
    false,
    false,
    false,
    false,
    true,
  ]);
});

// Ids match across number and string: 12 finds '12'. An id that isn't in the list falls back to
// the stored name.
test.each([
  [{ roleId: 12, roleName: 'Old name' }, 'Stylist'],
  [{ roleId: '99', roleName: 'Old name' }, 'Old name'],
  [{ roleId: null, roleName: 'OWNER' }, 'Workspace owner'],
  [{ roleName: 'none' }, 'No access'],
  [{ roleName: '' }, 'No access'],
])('the role %j is called "%s"', (held, name) =>
  expect(resolvePermissionRoleName({ ...held, providerRoles: [{ id: '12', name: 'Stylist' }] })).toBe(name),
);

test('workspaces that the answer leaves out are closed, others keep what they had', () => {
  const report = vi.spyOn(monitoring, 'reportError').mockReturnValue();
  workspacePermissionsStore.setWorkspacePermissions('3', { permissions: frontDesk, role: 'Front desk' });
  // The second argument lists the workspaces asked for: 9 has no answer and ends with the role
  // none, while 3 wasn't asked for and stays. FLY is no known permission, so 5 ends up empty and
  // is reported.
  populateWorkspacePermissions([{ providerId: '5', role: 'basic', permissions: ['FLY'] }], [5, 9]);

  const { workspaces } = workspacePermissionsStore.getState();
  expect(Object.entries(workspaces).map(([id, { role }]) => [id, role])).toEqual([
    ['3', 'Front desk'],
    ['5', 'basic'],
    ['9', 'none'],
  ]);
  // A role without any permission must be a mistake.
  expect(report).toHaveBeenCalledOnce();
});

// An object with a false value refuses, while an empty one allows. undefined refuses, but null
// allows.
test.each([
  [undefined, false],
  [false, false],
  [{ customers: true, allCalendars: false }, false],
  [true, true],
  [null, true],
  [{}, true],
])('an action with %o runs: %s', (allowed, isRun) => {
  const say = vi.spyOn(toastService, 'addPermissionToast').mockReset();
  const action = vi.fn();
  permittedAction(allowed, action)();
  expect([action.mock.calls.length, say.mock.calls.length]).toEqual(isRun ? [1, 0] : [0, 1]);
});

test('a refused action can be silent', async () => {
  const say = vi.spyOn(toastService, 'addPermissionToast').mockReset();
  // null refuses here, unlike in permittedAction: had the action run, its rejection would fail the
  // test.
  await permittedActionAsync(null, () => Promise.reject(new Error('never')), { showToast: false })();
  expect(say).not.toHaveBeenCalled();
});

test('the day begins on the first page that is there and open', () => {
  const start = (...ids: string[]) => computeDefaultRoute(toPermissionMap(ids), null).defaultRoute;
  // Must come before the pages are registered: with none there, even a permission for calendars
  // leads to the fallback.
  expect(start('ALL_CALENDARS')).toBe('/user-account/workspaces');
  for (const ROOT_URL of ['/clients/:tab?', '/calendar', '/salesforce'])
    moduleRegistry.registerFeature({ ROOT_URL });
  // The order of the pages decides, not that of the permissions.
  expect(start('CUSTOMERS', 'OWN_CALENDAR')).toBe('/calendar');
  expect(start('CUSTOMERS', 'INVOICES')).toBe('/clients');
  expect(start()).toBe('/user-account/workspaces');
});
