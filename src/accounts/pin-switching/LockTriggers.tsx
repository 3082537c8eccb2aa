import { useEffect } from 'react';
import { rateLimit } from '#src/core/browser/rateLimit.ts';
import { ACTIVITY_EVENTS, listenForActivity } from './activity.ts';
import { useInactivityLock, useLockShortcut, usePostCheckoutInactivityLock } from './lockHooks.ts';
import { LockScreen } from './LockScreenPlace.tsx';
import { usePinSwitching } from './usePinSwitching.ts';
import type { WorkspaceConfiguration } from './usePinSwitchingConfiguration.ts';

const HEARTBEAT_INTERVAL = 30_000;

/** The three ways to lock the screen, and the heartbeat that keeps the server from locking it. */
export default function LockTriggers({
  workspaceConfiguration,
}: {
  workspaceConfiguration: WorkspaceConfiguration;
}) {
  const pinSwitching = usePinSwitching();
  const { isUnlocked, sendHeartbeat } = pinSwitching;
  useInactivityLock(workspaceConfiguration, pinSwitching);
  usePostCheckoutInactivityLock(pinSwitching, sendHeartbeat);
  useLockShortcut(pinSwitching);

  // Loads the keypad early, because it must be available even without a connection.
  useEffect(() => void LockScreen.preload(), []);
  useEffect(() => {
    if (!isUnlocked) return undefined;
    const beat = rateLimit<[]>(sendHeartbeat, { interval: HEARTBEAT_INTERVAL, eager: true });
    beat();
    return listenForActivity(ACTIVITY_EVENTS, beat);
  }, [isUnlocked, sendHeartbeat]);
  return null;
}
