// @vitest-environment jsdom
import { expect, test, vi } from 'vitest';
import { callHook } from '#src/core/hooks/callHook.tsx';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { useUserLogoutListener } from '#src/accounts/session/useUserLogoutListener.ts';
import { twoFactorBodyPadding } from '#src/accounts/two-factor/twoFactorBodyPadding.ts';
import { formatRelativeDayDateTime } from './formatRelativeDayDateTime.ts';
import { useElementResize } from './useElementResize.ts';
import { maskEmail, maskPhoneNumber } from './masks.ts';

// The expected tails fit a fifth of the whole text, rounded up: 14 characters leave 3 visible, 16
// leave 4. The blank inside the second number counts as a character and becomes a star.
test.each([
  ['+44 7700900101', '+44 *******101'],
  ['+44 7700 9001011', '+44 ********1011'],
  ['447700900101', ''],
  [null, ''],
])('the number %s is masked as %j', (number, masked) => expect(maskPhoneNumber(number)).toBe(masked));

// Of these 13 characters the last three are "1 1", so the only blank lies in the part that would
// stay visible.
test('a blank in the last fifth of a number gives no stars', () =>
  expect(maskPhoneNumber('+4477009001 1')).not.toContain('*'));

// From three letters on, the stars number the name's length less three: five letters give two,
// four give one, three give none. Shorter names stay as they are.
test.each([
  ['priya@a.example', 'p**a@a.example'],
  ['nell@a.example', 'n*l@a.example'],
  ['jun@a.example', 'jn@a.example'],
  ['jo@a.example', 'jo@a.example'],
  ['j@a.example', 'j@a.example'],
])('%s is masked as %s', (email, masked) => expect(maskEmail(email)).toBe(masked));

// Calendar days count, not hours: 23:50 is only 20 minutes before the assumed 00:10, yet it is
// "Yesterday". Tomorrow has no word of its own and gets the full date.
test.each([
  ['2026-03-30T00:05', true, 'Today at 00:05'],
  // The day before has only 23 hours.
  ['2026-03-29T23:50', false, 'Yesterday at 11:50 PM'],
  ['2026-03-28T23:50', false, 'Saturday, March 28, 2026 at 11:50 PM'],
  ['2026-03-31T09:00', false, 'Tuesday, March 31, 2026 at 9:00 AM'],
])('%s, seen from 30 March', (moment, use24Hour, text) => {
  // The zone is fixed, so the result doesn't depend on the machine's own.
  const at = (time: string) => Temporal.ZonedDateTime.from(`${time}[Europe/London]`);
  expect(formatRelativeDayDateTime(at('2026-03-30T00:10'), at(moment), use24Hour)).toBe(text);
});

test.each([
  [false, false, 1],
  [true, false, 4],
  [true, true, 4],
])('on a phone %s, wide %s: %i paddings', (isPhone, isWide, count) =>
  expect(twoFactorBodyPadding(isPhone, isWide)).toHaveLength(count),
);

test('signing out is heard while the view is there', () => {
  const onLogout = vi.fn();
  const { unmount } = callHook(() => useUserLogoutListener(onLogout));
  moduleRegistry.eventBus.emit('user-logout', { pinSwitchingSessionState: 'expired' });
  moduleRegistry.eventBus.emit('user-logout', undefined);
  unmount();
  // Sent after unmounting, so it must not add a third call. Of the two before, the one without a
  // payload arrives as null.
  moduleRegistry.eventBus.emit('user-logout', undefined);
  expect(onLogout.mock.calls).toEqual([['expired'], [null]]);
});

test('where nothing observes elements, the window tells of a new size', () => {
  vi.stubGlobal('ResizeObserver', undefined);
  const onResize = vi.fn();
  const ref = { current: document.body };
  const { unmount } = callHook(() => useElementResize({ ref, onResize }));
  window.dispatchEvent(new Event('resize'));
  unmount();
  window.dispatchEvent(new Event('resize'));
  // Exactly one call proves three things: mounting alone doesn't report a size, the window's event
  // does, and unmounting removes the listener.
  expect(onResize).toHaveBeenCalledOnce();
});
