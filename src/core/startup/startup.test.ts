/*
 * Checks the startup helpers for update notices, key names and the workspace parameters of an
 * address. Stubbed globals are undone after each test, but registered update handlers stay in
 * appUpdates.ts.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { addClientParams, handleAppUpdateHeaders, registerAppUpdateHandlers } from './appUpdates.ts';
import { camelizeKeysDeep, transformKeysDeep } from './keys.ts';
import {
  hasWorkspaceUrlParams,
  removeWorkspaceUrlParams,
  resolveWorkspaceUrlParams,
} from './workspaceUrl.ts';

afterEach(() => vi.unstubAllGlobals());

// In the first row, ws_id_d=7 outranks ws_id=5 and is the current workspace already. In the
// second, the empty ws_id_d counts as absent, so ws_id=5 leads to the question.
test.each([
  ['ws_id=5&ws_id_d=7', '7', ['5'], { type: 'clean_same_workspace' }],
  ['ws_id=5&ws_id_d=', '7', ['5'], { type: 'show_modal', pid: '5' }],
  ['ws_id_d=5', '7', ['5'], { type: 'auto_switch', pid: '5' }],
  ['ws_id=6&ws_id_d=9', '7', ['5', '6'], { type: 'invalid_pid', pid: '9' }],
  ['tab=2', '7', ['5'], { type: 'no_action' }],
])('%s, working in %s and %j', (query, current, own, decision) => {
  expect(resolveWorkspaceUrlParams(query, current, own)).toEqual(decision);
});

test('the address loses what named the workspace', () => {
  expect(removeWorkspaceUrlParams('?ws_id=5&tab=2')).toBe('tab=2');
  expect(['ws_id_d=', 'tab=2'].map(hasWorkspaceUrlParams)).toEqual([true, false]);
});

test('the version joins an address once', () => {
  const url = addClientParams('/api/x?a=1');
  expect(url).toBe('/api/x?a=1&_client_version=unknown&_client_platform=android');
  expect(addClientParams(url)).toBe(url);
  vi.stubGlobal('BRAMTIC_VARS', { APP_VERSION: '1.2.3' });
  expect(addClientParams('/api/x')).toBe('/api/x?_client_version=1.2.3&_client_platform=android');
});

test('each header calls its handler, and a failing one keeps nobody from the answer', () => {
  const [forceUpdate, softUpdate, featureGate] = [vi.fn(), vi.fn(), vi.fn()];
  forceUpdate.mockImplementation(() => {
    throw new Error('broken');
  });
  registerAppUpdateHandlers({ forceUpdate, softUpdate, featureGate });
  // Only the presence of a header counts: '' and 'false' both call the handler with true.
  // featureGate comes after the throwing forceUpdate, so its call proves that the error was
  // caught.
  handleAppUpdateHeaders({ headers: new Headers({ 'x-force-update': '', 'x-feature-gate': 'false' }) });
  expect([forceUpdate, softUpdate, featureGate].map(({ mock }) => mock.calls)).toEqual([
    [[true]],
    [],
    [[true]],
  ]);
});

test('keys become camel case at every depth, values stay', () => {
  const sent = {
    'locale-code': 'de-DE',
    included: [{ 'is-online': null, tags: ['a-b'] }],
    '2fa-required': 1,
  };
  // '2fa-required' splits into 2, fa and required; the words after the first get a capital, hence
  // 2FaRequired.
  expect(camelizeKeysDeep(sent)).toEqual({
    localeCode: 'de-DE',
    included: [{ isOnline: null, tags: ['a-b'] }],
    '2FaRequired': 1,
  });
});

test('no key is special, whatever somebody sends', () => {
  const keep = transformKeysDeep((key) => key);
  // JSON.parse makes "__proto__" an ordinary member, while an object literal would set the
  // prototype.
  const sent: unknown = JSON.parse('{"constructor": 1, "__proto__": {"isAdmin": true}}');
  expect(JSON.stringify(keep(sent))).toBe(JSON.stringify(sent));
  expect(keep(sent)).not.toHaveProperty('isAdmin');
});
