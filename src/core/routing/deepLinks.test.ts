// @vitest-environment jsdom
import { expect, test, vi } from 'vitest';
import { classifyDeepLink, openPushDeepLink } from './deepLinks.ts';

const internal = (path: string) => ({ kind: 'internal', path });
const external = (url: string) => ({ kind: 'external', url });
const invalid = { kind: 'invalid' };

// A relative path comes back unchanged, fragment included, while an absolute link to the
// application is rebuilt from its pathname and query alone. The application's host is compared
// without scheme or port, so port 8080 still counts as internal. The root domain is compared with
// a dot in front, so a longer name that merely ends in the same letters is invalid.
test.each([
  ['/calendar?day=2#now', internal('/calendar?day=2#now')],
  [`${window.location.origin}/calendar?day=2#now`, internal('/calendar?day=2')],
  ['http://partners.quorvel.com:8080/calendar', internal('/calendar')],
  ['https://QUORVEL.com', external('https://quorvel.com/')],
  ['https://www.quorvel.com/a?b=1', external('https://www.quorvel.com/a?b=1')],
  ['https://notquorvel.com/a', invalid],
  ['https://partners.quorvel.com//evil.example', invalid],
  ['//partners.quorvel.com/calendar', invalid],
  ['/\\evil.example', invalid],
  ['mailto:ana@quorvel.com', invalid],
  ['calendar', invalid],
  ['', invalid],
  [null, invalid],
])('%s', (link, classified) => expect(classifyDeepLink(link)).toEqual(classified));

test('only a usable link is followed, and nothing thrown', () => {
  // The rejection has to be swallowed inside openPushDeepLink: it returns before the promise
  // settles, and an unhandled rejection would fail the test run.
  const handlers = {
    navigateTo: vi.fn(),
    openExternalUrl: vi.fn(() => Promise.reject(new Error('no browser'))),
    logError: vi.fn(),
  };
  const state = { notificationId: '7' };
  const open = (link: unknown) => openPushDeepLink(link, state, handlers);

  expect(['/calendar', 'https://quorvel.com/a', 'tel:1'].map(open)).toEqual([
    'internal',
    'external',
    'invalid',
  ]);
  // Comparing whole call lists also proves that the other two links never reached this handler.
  expect(handlers.navigateTo.mock.calls).toEqual([
    ['/calendar', { userState: state, keepQueryParams: true }],
  ]);
  expect(handlers.openExternalUrl.mock.calls).toEqual([['https://quorvel.com/a']]);
  expect(handlers.logError.mock.calls).toEqual([
    ['push-notification deepLink invalid', { deepLink: 'tel:1', notificationId: '7' }],
  ]);
});
