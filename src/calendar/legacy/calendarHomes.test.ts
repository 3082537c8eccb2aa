// @vitest-environment jsdom
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { PERMISSION_IDS } from '#src/accounts/wire.ts';
import { toPermissionMap } from '#src/accounts/access/permissionMap.ts';
import { workspacePermissionsStore } from '#src/accounts/access/workspacePermissions.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { jsonApiOrmUpdate } from '#src/core/store/ormReducer.ts';
import { resetStore, store } from '#src/core/store/store.ts';
import { hookStoreState } from '#src/calendar/state/hookStoreState.ts';
import { readCalendarDate, readUnwrappedBookableAssets } from '#src/calendar/state/readCalendar.ts';
import { resourcesStore } from '#src/catalog/shared/resourcesStore.ts';
import { centralStoreState } from './centralStoreState.ts';
import { LegacyCalendar } from './LegacyCalendar.ts';
import { legacyCalendarStore } from './legacyCalendarStore.ts';

/**
 * The id doubles as the sorting id, so it has to be numeric.
 */
const location = (id: string) => ({
  type: 'locations',
  id,
  attributes: { name: `Salon ${id}`, sortingId: Number(id), deletedAt: null },
});
/**
 * The sorting id is separate from the id, so that a test can tell sorting from the order of ids or
 * of the address.
 */
const employee = (id: string, sortingId: number) => ({
  type: 'employees',
  id,
  attributes: { name: `Person ${id}`, sortingId, providesServices: true, deletedAt: null },
  relationships: { locations: { data: [{ type: 'locations', id: '1' }] } },
});

const addressOf = () => new URLSearchParams(currentHistory().location.search);
const open = (address: string) => currentHistory().replace(address);

/**
 * Does nothing at first, so that `afterEach` can call it even if no listener has been started. It
 * may also be called twice, as after the last test, which stops its own listener.
 */
let stop = () => {};
beforeEach(() => {
  const data = [
    { type: 'providers', id: '5', attributes: { timeZone: 'Europe/London' } },
    location('1'),
    location('2'),
    employee('7', 2),
    employee('8', 1),
  ];
  // Permissions are set under `5`, the id of the provider in the data above.
  store.dispatch(jsonApiOrmUpdate({ data }));
  const permissions = toPermissionMap(Object.values(PERMISSION_IDS).flat());
  workspacePermissionsStore.setWorkspacePermissions('5', { permissions, role: 'owner' });
  resourcesStore.setLocationResources('1', [{ id: '3', name: 'Room', sortingId: 1, locationId: '1' }]);
});
afterEach(() => {
  // The listener stops first, so that it is no longer at work when the store is emptied.
  stop();
  store.dispatch(resetStore());
});

// Both homes of the state have to pass the same tests, so that either can serve the same callers.
describe.each([
  ['hook stores', hookStoreState],
  ['the central store', centralStoreState],
])('the calendar in %s', (_, state) => {
  // The address names the resource first and then 7 and 8. The columns come out as 8, 7 and the
  // resource: employees first, by sorting id.
  test('shows what the address says, and puts there what it is told', () => {
    open('/calendar?view=day&date=2026-03-19&location_id=1&calendar_selected_resources=r-3,e-7,e-8');
    stop = state.initListener();
    const heard = vi.fn();
    state.params.subscribe(heard);
    const first = state.params.getState();
    expect(first).toMatchObject({ calendarDate: '2026-03-19', calendarLocationId: '1' });
    expect(first.columns?.map(({ type, id }) => `${type} ${id}`)).toEqual([
      'employee 8',
      'employee 7',
      'resource 3',
    ]);

    // A new date must keep the very same `columns` array, hence `toBe`; code that compares by
    // identity then sees no change.
    state.redirect({ calendarDate: '2026-03-20' });
    expect(addressOf().get('date')).toBe('2026-03-20');
    const second = state.params.getState();
    expect(second.calendarDate).toBe('2026-03-20');
    expect(second.columns).toBe(first.columns);
    expect(heard).toHaveBeenLastCalledWith(second, first);

    // Opening a drawer changes the path but keeps the query, so the selection gains a booking
    // while date and columns stay.
    open(`/calendar/drawer/appointments/42?${addressOf()}`);
    expect(state.selection.getState().selectedBookingId).toBe('42');
    expect(readCalendarDate().toPlainDate().toString()).toBe('2026-03-20');
    expect(readUnwrappedBookableAssets()).toEqual(first.columns);
    expect(legacyCalendarStore.getState()).toMatchObject({
      calendarLocationId: '1',
      selectedBookableAssets: first.columns,
    });
  });

  // Runs without a new listener, as these values don't come from the address. The interval of 600
  // isn't passed to `setSizes`, which shows that sizes are merged, not replaced.
  test('lets others know what its views remember', () => {
    const scrollToToday = vi.fn();
    state.setSizes({ scrollToToday });
    state.setFocusedEvent('42');
    expect(state.sizes.getState()).toMatchObject({ scrollToToday, timelineInterval: 600 });
    expect(state.selection.getState().focusedCalendarEventId).toBe('42');

    legacyCalendarStore.getState().scrollToToday(true);
    expect(scrollToToday).toHaveBeenCalledWith(true);
    expect(legacyCalendarStore.getState().focusedCalendarEventId).toBe('42');
  });

  // No employee 99 was loaded, so the listener itself rewrites the address to `e-working`.
  test('opens the working team when the address asks for somebody who is not there', () => {
    open('/calendar?view=day&date=2026-03-19&location_id=1&calendar_selected_resources=e-99');
    stop = state.initListener();
    expect(addressOf().get('calendar_selected_resources')).toBe('e-working');
  });
});

// The row stores the resource as a `room`, unlike the `resource` that readers of the columns get.
// After the reset, params are an empty object, not undefined.
test('in the central store it is one row, which a reset empties', () => {
  open('/calendar?view=day&date=2026-03-19&location_id=1&calendar_selected_resources=r-3');
  stop = centralStoreState.initListener();
  const row = () => store.getState().orm.LegacyCalendar?.get('0') as LegacyCalendar | undefined;
  expect(row()?.params.columns).toEqual([{ type: 'room', id: '3', name: 'Room' }]);
  stop();
  store.dispatch(resetStore());
  expect(centralStoreState.params.getState()).toEqual({});
});
