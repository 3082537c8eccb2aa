/*
 * Covers three pure parts of calendar sync: how raw attributes become a setting, how the store
 * merges and removes settings, and how the wizard's source is read from a query.
 */
import { expect, test } from 'vitest';
import { normaliseCalendarSyncSetting } from './CalendarSyncSetting.ts';
import { calendarSyncSettingsStore as store } from './calendarSyncSettingsStore.ts';
import { getWizardSource } from './wizardSource.ts';

const BARE = {
  id: '1',
  employeeId: null,
  name: null,
  authId: null,
  externalAccountName: null,
  lastSync: null,
  syncDirection: 'export',
  type: 'google',
};

// BARE has no status, and toStrictEqual also counts keys that are undefined, so an unknown status
// must leave the key out altogether.
test.each([
  ['no attributes', undefined, {}],
  ['a number as team member', { employeeId: 42 }, { employeeId: '42' }],
  ['a boolean as team member', { employeeId: true }, {}],
  ['unknown words', { syncDirection: 'up', type: 'fax', status: 'paused' }, {}],
  ['known words', { type: 'custom', status: 'failed' }, { type: 'custom', status: 'failed' }],
])('a setting with %s', (_, attributes, differences) =>
  expect(normaliseCalendarSyncSetting({ id: '1', attributes })).toStrictEqual({ ...BARE, ...differences }),
);

test('a known setting keeps its place, and an account takes all of its own along', () => {
  // Id and account are joined, so '1c' is setting 1 of account c. The upsert moves setting 1 from
  // a to c in place and appends 3; removing c then leaves '2b'.
  const setting = (id: string, authId: string) =>
    normaliseCalendarSyncSetting({ id, attributes: { authId } });
  const held = () => store.getState().settings.map(({ id, authId }) => id + authId);
  store.setForProvider('5', [setting('1', 'a'), setting('2', 'b')]);
  store.upsertMany([setting('3', 'c'), setting('1', 'c')]);
  expect(held()).toEqual(['1c', '2b', '3c']);
  store.removeByAuthId('c');
  expect(held()).toEqual(['2b']);
});

test.each([
  ['', undefined],
  ['?wz-src=', undefined],
  ['?a=1&wz-src=calendar', 'calendar'],
])('the source in "%s"', (query, source) => expect(getWizardSource(query)).toBe(source));
