/*
 * Locks the screen after a time without activity, shortly after a checkout, or on a keyboard
 * shortcut. Each hook works out from the `meta` flags whether it should run, then passes a lock
 * call to a timer or attaches a listener. The two countdowns exclude each other through
 * `isAfterCheckout`, and each lock carries its own reason.
 */
import { useEffect } from 'react';
import { n__ } from '#src/accounts/texts.ts';
import { deviceDetails } from '#src/core/browser/deviceDetails.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import {
  ACTIVITY_EVENTS,
  AFTER_CHECKOUT_EVENTS,
  useActivityListener,
  useInactivityTimer,
} from './activity.ts';
import { lockScreen, useLockScreen } from './lockRequests.ts';
import type { PinSwitchingMeta } from './usePinSwitching.ts';
import type { WorkspaceConfiguration } from './usePinSwitchingConfiguration.ts';
import { ACTIVITY_ELSEWHERE, useSharedActivity } from './useSharedActivity.ts';

const WARNING_SECONDS = 5;
const AFTER_CHECKOUT_DELAY = 2000;
/**
 * Work in another tab reaches this document as an event and counts as activity here too.
 */
const INACTIVITY_EVENTS = [...ACTIVITY_EVENTS, ACTIVITY_ELSEWHERE];

/**
 * Defined outside the hooks so that it stays the same function: `useSharedActivity` has it among
 * its effect's dependencies, and a new one on each render would note activity each time.
 */
const lockForInactivity = () => void lockScreen({ reason: 'inactivity' });
const lockAfterCheckout = () => void lockScreen({ reason: 'post_checkout_inactivity' });

const warn = () =>
  toastService.addSuccessToast(
    n__(
      'Screen locks in %{timeoutInSeconds} second without activity',
      'Screen locks in %{timeoutInSeconds} seconds without activity',
      WARNING_SECONDS,
      { timeoutInSeconds: WARNING_SECONDS },
    ),
  );

export function useInactivityLock(configuration: WorkspaceConfiguration, meta: PinSwitchingMeta) {
  // The setting is in seconds, so 60 becomes 60000. Without a configuration, a timeout or the lock
  // itself, this is 0 and `canLock` is false.
  const timeout = (configuration?.lockWhenInactive ? (configuration.lockWhenInactiveTimeout ?? 0) : 0) * 1000;
  const canLock = timeout > 0 && meta.isEnabled && meta.isUnlocked;
  const isCounting = canLock && meta.isDocumentVisible && !meta.isAfterCheckout;
  // With a timeout of 60 seconds, the warning is due after 55000 ms and the lock after 60000.
  useInactivityTimer(isCounting, warn, INACTIVITY_EVENTS, timeout - WARNING_SECONDS * 1000);
  useInactivityTimer(isCounting, lockForInactivity, INACTIVITY_EVENTS, timeout);
  // Takes `canLock` and not `isCounting`, so that it stays attached while the page is hidden and
  // can check the stored time when the page is visible again.
  useSharedActivity(canLock, timeout, lockForInactivity);
}

export function usePostCheckoutInactivityLock(meta: PinSwitchingMeta, onActivity: () => void) {
  const isCounting = meta.isAfterCheckout && meta.isDocumentVisible && meta.isEnabled && meta.isUnlocked;
  useActivityListener(isCounting, onActivity, AFTER_CHECKOUT_EVENTS);
  useInactivityTimer(isCounting, lockAfterCheckout, AFTER_CHECKOUT_EVENTS, AFTER_CHECKOUT_DELAY);
}

const isTyping = (target: EventTarget | null) =>
  target instanceof HTMLElement && (target.matches('input, select, textarea') || target.isContentEditable);

/** Shift+Ctrl+L; on a Mac Cmd+Ctrl+L. */
export function useLockShortcut({ isEnabled, isLocked }: PinSwitchingMeta) {
  const lock = useLockScreen();
  useEffect(() => {
    if (!isEnabled || isLocked) return undefined;
    function onKeyDown(event: KeyboardEvent) {
      const second = deviceDetails.osDetails.isMacOs() ? event.metaKey : event.shiftKey;
      // `code` names the physical key, so the shortcut doesn't depend on the keyboard layout.
      if (event.code !== 'KeyL' || !event.ctrlKey || !second || isTyping(event.target)) return;
      event.preventDefault();
      void lock({ reason: 'shortcut' });
    }
    // In the capture phase, because a menu or a table stops the keys that it handles.
    document.addEventListener('keydown', onKeyDown, true);
    // Needs the same `true` as above, or the listener would stay attached.
    return () => document.removeEventListener('keydown', onKeyDown, true);
  }, [isEnabled, isLocked, lock]);
}
