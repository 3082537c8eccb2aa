/*
 * Checks the functions behind the role editor, from switching areas and permissions to the grants
 * that are sent and the search. They run on the real configuration instead of made-up areas, so a
 * change to its tree or its English names can change what is expected here.
 */
import { expect, test } from 'vitest';
import { PERMISSION_IDS } from '#src/accounts/wire.ts';
import { PERMISSION_CONFIGURATION, STARTING_AREAS } from './permissionConfiguration.ts';
import {
  createEditorState,
  editorStateOf,
  keepLacked,
  permissionIdsOf,
  switchArea,
  switchPermission,
  toGrants,
} from './permissionEditorState.ts';
import { searchPermissions } from './permissionSearch.ts';

const areaOf = (id: string) => PERMISSION_CONFIGURATION.find((area) => area.id === id)!;
const nothing = createEditorState([]);

test('every permission that the server knows can be given, once', () => {
  // Both sides are sorted but keep their duplicates, so an id that is listed twice fails the test
  // just as a missing one does.
  expect(PERMISSION_CONFIGURATION.flatMap(permissionIdsOf).toSorted()).toEqual(
    Object.values(PERMISSION_IDS).flat().toSorted(),
  );
});

test('an area is given whole and taken whole', () => {
  // The starting areas hold just the calendar, so afterwards exactly two areas are on.
  const sales = switchArea(createEditorState(STARTING_AREAS), areaOf('sales'), true);
  expect(sales.enabledPermissions.toSorted()).toEqual(
    [...PERMISSION_IDS.calendar, ...PERMISSION_IDS.sales].toSorted(),
  );
  expect(switchArea(sales, areaOf('calendar'), false).activeAreas).toEqual(['sales']);
});

test('a permission brings what it hangs on, and takes what hangs on it along', () => {
  const calendar = areaOf('calendar');
  // Only the child is asked for. The path to it is `OWN_CALENDAR`, then `ALL_CALENDARS`, and both
  // are added in that order, together with the area.
  const all = switchPermission(nothing, calendar, 'ALL_CALENDARS', true);
  expect(all).toEqual({ activeAreas: ['calendar'], enabledPermissions: ['OWN_CALENDAR', 'ALL_CALENDARS'] });
  expect(switchPermission(all, calendar, 'ALL_CALENDARS', false).enabledPermissions).toEqual([
    'OWN_CALENDAR',
  ]);
  // Only the permissions are compared: switching off the last one leaves the area itself in
  // `activeAreas`.
  expect(switchPermission(all, calendar, 'OWN_CALENDAR', false).enabledPermissions).toEqual([]);
});

// When switched on, the area first gets all its permissions. Of these only `OWN_CALENDAR` is held
// and stays, and `ALL_CALENDARS` is added back from before. When switched off, it first loses
// everything; then `CLOSED_DAYS` returns because the person lacks it, and that puts the area back
// among the active ones.
test.each([
  ['on', ['ALL_CALENDARS'], true, ['OWN_CALENDAR', 'ALL_CALENDARS']],
  ['off', ['OWN_CALENDAR', 'CLOSED_DAYS'], false, ['CLOSED_DAYS']],
])('an area that is switched %s keeps what the person lacks as it was', (_, enabled, isOn, left) => {
  const calendar = areaOf('calendar');
  const before = editorStateOf(enabled, [calendar]);
  const isHeld = (id: string) => id === 'OWN_CALENDAR';
  const after = keepLacked(before, switchArea(before, calendar, isOn), calendar, isHeld);
  expect(after).toEqual({ activeAreas: ['calendar'], enabledPermissions: left });
});

test('only what the editor offers is sent, with its answer', () => {
  // The state is built from the whole configuration but sent for the sales area alone. "FLY"
  // belongs to no area, so it gets no entry, and the other sales permissions are sent as not
  // granted.
  const grants = toGrants(editorStateOf(['INVOICES', 'FLY'], PERMISSION_CONFIGURATION), [areaOf('sales')]);
  expect(grants).toHaveLength(PERMISSION_IDS.sales.length);
  expect(grants.filter(({ granted }) => granted)).toEqual([{ permission: 'INVOICES', granted: true }]);
});

test('the search finds names in any letter case, nested ones included, and nothing for blanks', () => {
  const found = searchPermissions('  SALES ');
  // Payments is found through "Manage sales settings, such as taxes and tips", so a result needn't
  // lie in the area that bears the searched word.
  expect(found.map(({ areaId }) => areaId)).toEqual(['sales', 'payments']);
  expect(found[0]!.results).toContainEqual({ permissionId: 'INVOICES', permissionName: 'See all sales' });
  expect(searchPermissions('   ')).toEqual([]);
});
