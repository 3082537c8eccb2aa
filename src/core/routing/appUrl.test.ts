// @vitest-environment jsdom
import { afterEach, expect, test } from 'vitest';
import { buildAppUrl, getSafeRedirectPath } from './appUrl.ts';
import { currentHistory } from './history.ts';

// The address outlives a single case, because the history is one object shared by the module.
afterEach(() => currentHistory().replace('/'));

// In the first case the path's own x=1 overrides the current x=2, and y=3 is carried over. An
// empty string deletes a key, while null is written as text.
test.each([
  ['/a?x=1', { keepQueryParams: true }, '/a?x=1&y=3'],
  ['/a//b', {}, '/a/b'],
  ['/a?x=1#part', { queryParams: { x: '', day: 2 } }, '/a?day=2#part'],
  ['/a', { queryParams: { x: null } }, '/a?x=null'],
  ['/a', { queryParams: 'x=1&y=2' }, '/a?x=1&y=2'],
  ['//evil.example/a', {}, '/evil.example/a'],
])('%s with %o', (path, options, address) => {
  currentHistory().replace('/?x=2&y=3');
  expect(buildAppUrl(path, options)).toBe(address);
});

// "/a/..//evil.example" passes the checks on the raw text but resolves to "//evil.example", so the
// pathname is checked again after parsing.
test.each([
  ['/calendar?day=2#now', '/calendar?day=2#now'],
  ['//evil.example', '/home'],
  ['/\\evil.example', '/home'],
  ['/\t/evil.example', '/home'],
  ['https://evil.example', '/home'],
  ['javascript:alert(1)', '/home'],
  ['/a/..//evil.example', '/home'],
  [null, '/home'],
])('%s is sent to %s', (target, path) => expect(getSafeRedirectPath(target, '/home')).toBe(path));
