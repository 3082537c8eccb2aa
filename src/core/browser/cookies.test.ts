// @vitest-environment jsdom
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { createCookieJar } from './cookieJar.ts';
import { getCookie } from './cookies.ts';
import { installCookieJar } from './installCookieJar.ts';
import { internalAdminOptions, isInternalAdminOption } from './internalAdministrator.ts';

/**
 * Cookies written without a path get "/calendar" from this address.
 */
const URL = 'https://partners.quorvel.com/calendar/day';

// A fixed clock keeps the dates in the cases below firmly in the past or the future.
beforeEach(() => vi.useFakeTimers({ now: new Date('2026-03-19T11:00:00Z') }));
afterEach(() => vi.useRealTimers());

// Each row holds the title, the cookies in the order they are written, and the text read once at
// the end.
test.each([
  ['the latest of a name counts', ['a=1', 'b=2', 'a=3'], 'a=3; b=2'],
  ['a value keeps its "="', ['token=x=y=='], 'token=x=y=='],
  ['a word without "=" is a value', ['yes'], 'yes'],
  ['a date in the past removes it', ['a=1', 'a=; expires=Thu, 01 Jan 1970 00:00:00 GMT'], ''],
  [
    'so does no time to live, whatever the date',
    ['a=1', 'a=1; Max-Age=0; Expires=Fri, 01 Jan 2100 00:00:00 GMT'],
    '',
  ],
  ['the longer path comes first', ['a=1; path=/', 'b=2; path=/calendar'], 'b=2; a=1'],
  ['other paths are other pages', ['a=1; path=/cal', 'b=2; path=/calendar/day'], 'b=2'],
  ['a parent domain may be meant', ['a=1; Domain=.quorvel.com', 'b=2; Domain=example.com'], 'a=1'],
])('%s', (_, texts, kept) => {
  const { read, write } = createCookieJar(URL);
  for (const text of texts) write(text);
  expect(read()).toBe(kept);
});

test('a cookie ends after its time', () => {
  const { read, write } = createCookieJar(URL);
  write('a=1; max-age=60');
  // The cookie expires 60,000 ms after it was written, and `read` keeps only what expires later
  // than now. One millisecond earlier it is still there; at exactly 60,000 it is gone.
  vi.advanceTimersByTime(59_999);
  expect(read()).toBe('a=1');
  vi.advanceTimersByTime(1);
  expect(read()).toBe('');
});

test("the page's cookies move into the jar, and only the exact mark makes an administrator", async () => {
  await installCookieJar({ url: URL });
  document.cookie = 'marketing_landing_url=%2Fpricing%3Fa%3D1';
  // A lone "%" can't be decoded, so the raw text is expected back. Asking for "url" makes sure
  // that a name is matched from its start, since "marketing_landing_url" ends the same way.
  document.cookie = 'broken=%';
  expect([getCookie('marketing_landing_url'), getCookie('broken'), getCookie('url')]).toEqual([
    '/pricing?a=1',
    '%',
    undefined,
  ]);

  internalAdminOptions.add('fees');
  // Each mark replaces the one before. "01" is among them because it would equal 1 if it were
  // compared as a number.
  const seen = ['true', '01', '1'].map((mark) => {
    document.cookie = `tavish_admin=${mark}`;
    return isInternalAdminOption('fees');
  });
  expect(seen).toEqual([false, false, true]);
  // The mark is still "1" here, so this shows that an option also has to have been added.
  expect(isInternalAdminOption('other')).toBe(false);
});
