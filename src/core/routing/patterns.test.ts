/*
 * Checks the pattern functions on plain strings: matching a whole path, matching its beginning,
 * ordering patterns and filling them with values. The tables pair a pattern and an input with the
 * exact result, where null means that the path doesn't match.
 */
import { expect, test } from 'vitest';
import { comparePatterns, fillPattern, matchRoutePattern, matchPattern } from './patterns.ts';

// Parameters are decoded only after the match, so the %2F in the search text doesn't split a
// segment. "100%" can't be decoded and comes back as it is.
test.each([
  ['/calendar', '/calendar/', {}],
  ['/clients/:id/:tab?', '/clients/7', { id: '7', tab: undefined }],
  ['/clients/:id/:tab?', '/clients/7/wallet', { id: '7', tab: 'wallet' }],
  ['/referrals/invite/:merchantId(\\d+)?', '/referrals/invite/12', { merchantId: '12' }],
  ['/referrals/invite/:merchantId(\\d+)?', '/referrals/invite/new', null],
  ['/clients/loyalty/:tab(points|tiers)', '/clients/loyalty/tiers', { tab: 'tiers' }],
  ['/clients/loyalty/:tab(points|tiers)', '/clients/loyalty/tiersandmore', null],
  ['/search/:text', '/search/caf%C3%A9%2Fbar', { text: 'café/bar' }],
  ['/search/:text', '/search/100%', { text: '100%' }],
  ['/sales', '/salesforce', null],
  ['/drawer/*', '/drawer/a/b', { rest: 'a/b' }],
])('%s on %s', (pattern, path, params) => {
  expect(matchPattern(pattern, path)?.params ?? null).toEqual(params);
});

test('a page covers whole segments of the beginning', () => {
  expect(matchRoutePattern('/sales', '/sales/list')?.covered).toBe('/sales');
  // The quick check by first letters lets this pair through; it is the lookahead for a slash or
  // the end that refuses it.
  expect(matchRoutePattern('/sales', '/salesforce')).toBeNull();
});

test('the more literal pattern comes first', () => {
  const patterns = ['/clients/:id', '/clients/list', '/clients/:id/:tab'];
  // Two literal segments beat one; the other two have one each, so one parameter comes before two.
  expect(patterns.toSorted(comparePatterns)).toEqual(['/clients/list', '/clients/:id', '/clients/:id/:tab']);
});

// A merchantId of 0 is a value and gets filled in; a missing one takes its slash with it.
test.each([
  ['/clients/:id/:tab?', { id: 'a/b' }, '/clients/a%2Fb'],
  ['/invite/:merchantId(\\d+)?', {}, '/invite'],
  ['/invite/:merchantId(\\d+)?/link', { merchantId: 0 }, '/invite/0/link'],
])('fills %s', (pattern, values, path) => expect(fillPattern(pattern, values)).toBe(path));
