// @vitest-environment jsdom
import { beforeEach, expect, test, vi } from 'vitest';
import { dismissTimeBanner, isTimeBannerDismissed } from './dismissedTimeBanners.ts';

// The time is local, as the expiry is: at 11:38 on 19 March, a dismissal lasts until 23:59:59 of
// that day. The returned function runs after each test.
beforeEach(() => {
  localStorage.clear();
  vi.useFakeTimers({ now: new Date(2026, 2, 19, 11, 38) });
  return () => vi.useRealTimers();
});

test('a banner stays away until the end of the day', () => {
  dismissTimeBanner('a');
  dismissTimeBanner('b');
  expect([isTimeBannerDismissed('a'), isTimeBannerDismissed('b'), isTimeBannerDismissed('c')]).toEqual([
    true,
    true,
    false,
  ]);
  // This is two seconds past the expiry, so the next read returns nothing and also deletes the
  // entry.
  vi.setSystemTime(new Date(2026, 2, 20, 0, 0, 1));
  expect(isTimeBannerDismissed('a')).toBe(false);
  expect(localStorage).toHaveLength(0);
});

test('what can’t be read counts as none', () => {
  localStorage.setItem('dismissedTimeBanners', '{"banners":');
  expect(isTimeBannerDismissed('a')).toBe(false);
  dismissTimeBanner('a');
  expect(isTimeBannerDismissed('a')).toBe(true);
});
