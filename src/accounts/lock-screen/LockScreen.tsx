/*
 * Covers the app until a PIN unlocks it or the user signs out. Keys from the keyboard and from the
 * on-screen keypad meet in one handler, which feeds usePinInput; a full PIN goes to unlockScreen,
 * and a failure becomes a message and an error on the dots. Signing out first asks through the
 * ConfirmLogout route, which is rendered inside the same layer.
 */
import { useEffect, useState } from 'react';
import { useStore } from 'zustand';
import {
  followUnlock,
  lockScreen,
  signOutFromLock,
  unlockScreen,
} from '#src/accounts/pin-switching/lockRequests.ts';
import { DEFAULT_PIN_LENGTH, pinSessionStore, storedLock } from '#src/accounts/pin-switching/pinSession.ts';
import { getSessionStatus } from '#src/accounts/session/session.ts';
import { __ } from '#src/accounts/texts.ts';
import { useModalMatch } from '#src/core/routing/modalPlaces.ts';
import { STORAGE_KEYS } from '#src/core/startup/localStorage.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { LayerContext } from '#src/design-system/overlay/layers.tsx';
import { CONFIRM_LOGOUT_KEY, ConfirmLogout } from './ConfirmLogout.tsx';
import { Keypad } from './Keypad.tsx';
import { LockLayer } from './LockLayer.tsx';
import { LOCK_SCREEN_LAYER, LockScreenBackground } from './LockScreenBackground.tsx';
import { UNLOCK_ERRORS, type UnlockError, unlockErrorOf } from './unlockErrors.ts';
import { type KeypadKey, usePinInput } from './usePinInput.ts';

/** Reports the lock to the server if it doesn't know of it yet, and unlocks together with the other tabs. */
function useLockInStep() {
  useEffect(() => {
    // The stored state is read on each call, so coming back online sends nothing unless the lock
    // is still 'unsent'.
    const sendAgain = () => void (storedLock() === 'unsent' && lockScreen());
    // Browsers fire `storage` in the other tabs, not in the one that wrote. An empty or removed
    // value means that another tab has unlocked.
    const hearOthers = ({ key, newValue }: StorageEvent) =>
      void (key === STORAGE_KEYS.pinSwitchingLocked && !newValue && followUnlock());
    // With a signed-in session nothing is sent on mount; the `online` listener is added either
    // way.
    if (getSessionStatus() !== 'signed-in') sendAgain();
    window.addEventListener('online', sendAgain);
    window.addEventListener('storage', hearOthers);
    return () => {
      window.removeEventListener('online', sendAgain);
      window.removeEventListener('storage', hearOthers);
    };
  }, []);
}

export default function LockScreen() {
  const state = useStore(pinSessionStore, (session) => session.state);
  const pinLength = state?.pinLength ?? DEFAULT_PIN_LENGTH;
  const isAsking = Boolean(useModalMatch(CONFIRM_LOGOUT_KEY));
  const [error, setError] = useState<UnlockError>();
  const [isChecking, setIsChecking] = useState(false);
  useLockInStep();

  const typed = usePinInput({ maxLength: pinLength, onComplete: (pin) => void unlock(pin) });
  // Guards both ways of typing. Without it, keys pressed during a check, during the sign-out
  // question or before the error phase ends would change the PIN and could start a second unlock.
  function onKeypadKeyPress(key: KeypadKey) {
    if (isChecking || isAsking || typed.hasError) return;
    // The message outlasts the error phase of the dots and goes with the next accepted key.
    setError(undefined);
    typed.onKeypadKeyPress(key);
  }

  async function unlock(pin: string) {
    setIsChecking(true);
    try {
      await unlockScreen(pin);
    } catch (failure) {
      // Success doesn't reset isChecking, so keys stay ignored until the screen is gone. Here
      // typed.onError starts the error phase, at whose end the PIN is emptied for the next
      // attempt.
      setError(unlockErrorOf(failure));
      typed.onError();
      setIsChecking(false);
    }
  }

  async function logOut() {
    // True while the error on show is the one for a 401 answer.
    await signOutFromLock(error === 'UNLOCK_SIGNED_OUT');
    // If it had worked, this screen would be gone.
    setError('SIGN_OUT_FAILED');
  }

  return (
    <LockLayer label={__('Lock screen')} onKey={onKeypadKeyPress} onEscape={ConfirmLogout.navigateBack}>
      <div inert={isAsking}>
        <LockScreenBackground theme={state?.theme ?? 'LIGHT'}>
          <Flex direction="vertical" alignItems="center" gap="300">
            <Keypad
              label={state?.workspaceName ?? __('Lock screen')}
              description={error ? UNLOCK_ERRORS[error]() : __('Enter your PIN to unlock')}
              pinLength={pinLength}
              input={{ ...typed, onKeypadKeyPress }}
            />
            <Button variant="onLoudSecondary" shape="pill" onAction={() => ConfirmLogout.navigateTo()}>
              {__('Sign in with email')}
            </Button>
          </Flex>
        </LockScreenBackground>
      </div>
      <LayerContext value={LOCK_SCREEN_LAYER}>
        <ConfirmLogout.Route onLogout={logOut} />
      </LayerContext>
    </LockLayer>
  );
}
