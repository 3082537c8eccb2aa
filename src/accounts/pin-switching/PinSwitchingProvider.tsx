/*
 * Decides whether PIN switching applies to the current person and shares that state through a
 * context. The flag and the session say whether there is a PIN; only then are the configurations
 * requested and the lock triggers loaded. Both configurations must be enabled before the screen
 * counts as unlocked, and the checkout state follows from that.
 */
import { type ReactNode, useEffect, useMemo, useRef, useSyncExternalStore } from 'react';
import { useStore } from 'zustand';
import { useFlag } from '#src/core/flags/useFlag.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { pinSessionStore } from './pinSession.ts';
import { PIN_SWITCHING_FLAGS } from './pinSwitchingFlags.ts';
import { useAfterCheckoutState } from './useAfterCheckoutState.ts';
import { PinSwitchingContext } from './usePinSwitching.ts';
import { usePinSwitchingConfiguration } from './usePinSwitchingConfiguration.ts';

const ASK_AGAIN_AFTER = 15_000;

const LockTriggers = loadableWithRetry(() => import('./LockTriggers.tsx'));

/**
 * Defined outside the component so that its identity never changes, and effects that depend on it
 * don't restart. A failure to load the module or to send is reported and goes no further.
 */
function sendHeartbeat() {
  import('./lockRequests.ts').then((requests) => requests.sendHeartbeat()).catch(reportError);
}

function onVisibilityChange(listener: () => void) {
  document.addEventListener('visibilitychange', listener);
  return () => document.removeEventListener('visibilitychange', listener);
}

/** Read again when the session reports a change, and until it has loaded: without it, the screen wouldn't lock. */
function useCurrentConfiguration(hasPin: boolean, configuredAt: number | null | undefined) {
  const { refetch, ...configuration } = usePinSwitchingConfiguration({ pause: !hasPin });
  // Starts at the current value, so the first render causes no refetch besides the query's own
  // request. A later change from 100 to 200 refetches once, and the effect then stores 200.
  const readAt = useRef(configuredAt);
  useEffect(() => {
    if (hasPin && readAt.current !== configuredAt) refetch();
    readAt.current = configuredAt;
  }, [hasPin, configuredAt, refetch]);

  // Without a PIN nothing counts as missing, so no timer starts.
  const isMissing = hasPin && !configuration.workspaceConfiguration;
  useEffect(() => {
    // Asks every 15 seconds until a configuration arrives; then `isMissing` turns false and the
    // cleanup stops the timer.
    const timer = isMissing ? setInterval(refetch, ASK_AGAIN_AFTER) : undefined;
    return () => clearInterval(timer);
  }, [isMissing, refetch]);
  return configuration;
}

/** For somebody without a PIN, it requests and loads nothing. */
export function PinSwitchingProvider({ children }: { children: ReactNode }) {
  const { state, isLocked } = useStore(pinSessionStore);
  // The hook must stay on the left of `&&`. On the right it would be skipped whenever the session
  // has no PIN, and React needs the same hooks on each render.
  const hasPin = useFlag(PIN_SWITCHING_FLAGS.FANTROS_PIN_SWITCHING_ENABLED) && Boolean(state?.isEnabled);
  const { workspaceConfiguration, employeeConfiguration } = useCurrentConfiguration(
    hasPin,
    state?.configuredAt,
  );
  const isDocumentVisible = useSyncExternalStore(onVisibilityChange, () => !document.hidden);
  // False until both configurations have loaded, even if the session already reports a PIN.
  const isEnabled = hasPin && Boolean(workspaceConfiguration?.enabled && employeeConfiguration?.enabled);
  // Not simply the opposite of `isLocked`: with PIN switching disabled, both are false.
  const isUnlocked = isEnabled && !isLocked;
  const { isAfterCheckout, onAfterCheckout } = useAfterCheckoutState({
    isLockAfterCheckoutEnabled: Boolean(workspaceConfiguration?.lockAfterCheckout),
    isUnlocked,
  });

  // Keeps the same object between renders unless a listed value changes, so the context's readers
  // don't render for nothing.
  const value = useMemo(
    () => ({
      state,
      isEnabled,
      isLocked,
      isUnlocked,
      isDocumentVisible,
      isAfterCheckout,
      isPinSession: Boolean(state?.isPinSession),
      sendHeartbeat,
      onAfterCheckout,
    }),
    [state, isEnabled, isLocked, isUnlocked, isDocumentVisible, isAfterCheckout, onAfterCheckout],
  );
  // The triggers depend on `hasPin`, not on `isEnabled`, so they are mounted while the
  // configuration is still loading.
  return (
    <PinSwitchingContext value={value}>
      {children}
      {hasPin && (
        <AsideBoundary>
          <LockTriggers workspaceConfiguration={workspaceConfiguration} />
        </AsideBoundary>
      )}
    </PinSwitchingContext>
  );
}
