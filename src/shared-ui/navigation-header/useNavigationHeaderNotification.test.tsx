/*
 * Checks where the hook puts its notice in the shared store: nowhere without a type, in the
 * desktop bar on a wide screen, at the top on a phone, and nowhere again after unmounting.
 */
import { act } from 'react';
import { beforeAll, expect, test, vi } from 'vitest';
import { callHook } from '#src/core/hooks/callHook.tsx';
import { placementNotificationsStore } from '#src/core/notices/placementNotifications.ts';
import { useNavigationHeaderNotification } from './useNavigationHeaderNotification.tsx';

let isPhone = false;
const listeners = new Set<() => void>();

beforeAll(() => {
  // `matches` is fixed when `matchMedia` is called, so only a query made after `isPhone` changes
  // sees the new value.
  vi.stubGlobal('matchMedia', (query: string) => ({
    matches: query.includes('max-width') ? isPhone : !isPhone,
    addEventListener: (_: string, listener: () => void) => listeners.add(listener),
    removeEventListener: (_: string, listener: () => void) => listeners.delete(listener),
  }));
});

const places = () =>
  Object.entries(placementNotificationsStore.getState())
    .filter(([, notices]) => notices?.length)
    .map(([place]) => place);

test('a notice moves when the window becomes a phone’s, and goes with its view', () => {
  // Created once outside the hook's callback, because a new object in each render would make the
  // effect remove and add the notice again.
  const variant = { title: 'Continue setup', onAction: () => {} };
  const { again, unmount } = callHook(() => useNavigationHeaderNotification({ variant, type: null }));
  expect(places()).toEqual([]);
  again(() => useNavigationHeaderNotification({ variant, type: 'unfinishedGuides' }));
  expect(places()).toEqual(['DESKTOP_NAVIGATION_HEADER']);

  isPhone = true;
  // Changing `isPhone` alone tells nobody; the listeners must be called, and `act` completes the
  // effects before the next check.
  act(() => listeners.forEach((listener) => listener()));
  expect(places()).toEqual(['MOBILE_TOP']);
  unmount();
  expect(places()).toEqual([]);
});
