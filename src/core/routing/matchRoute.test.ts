/*
 * Checks which route a path selects and which parameters it yields. Page addresses first lose
 * their drawer and notifications, then the pattern that covers the longest beginning wins, and
 * leftover words are ignored. Drawers skip the first step and go straight to matchRoute.
 */
import { expect, test } from 'vitest';
import { matchPage, matchRoute } from './matchRoute.ts';

const pages = [
  '/',
  '/calendar/:action(rebook)?/:bookingId?',
  '/clients',
  '/clients/list',
  '/dev/gallery/:component?',
].map((path) => ({ path }));

// "/clientsandmore" matches nothing: patterns end at a whole segment, and "/" matches only
// exactly.
test.each([
  ['/', '/'],
  ['/drawer/support/', '/'],
  ['/calendar/drawer/support/', '/calendar/:action(rebook)?/:bookingId?'],
  ['/clients/list/client-tags', '/clients/list'],
  ['/clients/segments', '/clients'],
  ['/clientsandmore', undefined],
  ['/dev/gallery/alerts', '/dev/gallery/:component?'],
])('%s shows the page %s', (path, pattern) => expect(matchPage(pages, path)?.route.path).toBe(pattern));

// Without "rebook" before it, an unknown word is not taken for a booking id.
test.each([
  ['/calendar/rebook/42', { action: 'rebook', bookingId: '42' }],
  ['/calendar/confirm-reschedule', {}],
  ['/dev/gallery/alerts', {}],
  ['/dev/gallery/button/drawer/appointments/42', { component: 'button' }],
])('the parameters of %s', (path, params) => expect(matchPage(pages, path)?.params).toEqual(params));

test('the literal drawer goes before the one with a parameter', () => {
  // Both patterns cover the whole path, so comparePatterns decides; the literal stands second to
  // show that list order does not.
  const drawers = [{ path: '/waitlist/:id' }, { path: '/waitlist/new-waitlist' }];
  expect(matchRoute(drawers, '/waitlist/new-waitlist/')?.route).toBe(drawers[1]);
  expect(matchRoute(drawers, '/waitlist/7/client-tags')?.params).toEqual({ id: '7' });
  expect(matchRoute(drawers, '/support')).toBeNull();
});
