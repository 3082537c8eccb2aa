/*
 * Shows the lock screen in a chosen theme, built from the parts that `accounts/lock-screen`
 * provides. Nothing is checked: a complete PIN, Escape and the button all just close the modal.
 * While the app is really locked, the preview renders nothing.
 */
import { useSelector } from 'react-redux';
import { Keypad } from '#src/accounts/lock-screen/Keypad.tsx';
import { LockLayer } from '#src/accounts/lock-screen/LockLayer.tsx';
import { LockScreenBackground } from '#src/accounts/lock-screen/LockScreenBackground.tsx';
import { usePinInput } from '#src/accounts/lock-screen/usePinInput.ts';
import { DEFAULT_PIN_LENGTH } from '#src/accounts/pin-switching/pinSession.ts';
import { usePinSwitching } from '#src/accounts/pin-switching/usePinSwitching.ts';
import type { LockScreenTheme } from '#src/accounts/wire.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { __ } from '#src/settings/texts.ts';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';

function LockScreenPreview({ theme, closeModal }: RoutedModalProps & { theme: LockScreenTheme }) {
  // The provider may not be loaded yet, and the keypad then gets an empty label.
  const name = useSelector(providerSelectors.getProvider)?.name ?? '';
  // The wrapper calls `closeModal` without arguments. Passed directly, it would get whatever
  // `onComplete` is called with, and `closeModal` takes options such as `redirect`.
  const input = usePinInput({ onComplete: () => closeModal() });
  // The real lock screen needs the keyboard.
  if (usePinSwitching().isLocked) return null;
  // The layer and the keypad share one `input`, so keys typed on the keyboard and digits tapped on
  // the screen add to the same PIN.
  return (
    <LockLayer label={__('Preview')} onKey={input.onKeypadKeyPress} onEscape={closeModal}>
      <LockScreenBackground theme={theme}>
        <Flex direction="vertical" alignItems="center" gap="300">
          <Keypad
            label={name}
            description={__('This is a preview. Any PIN will unlock it.')}
            pinLength={DEFAULT_PIN_LENGTH}
            input={input}
          />
          <Button variant="onLoudSecondary" shape="pill" onAction={closeModal}>
            {__('Close preview')}
          </Button>
        </Flex>
      </LockScreenBackground>
    </LockLayer>
  );
}

/**
 * The theme isn't part of the address. Whoever renders the `Route` has to pass it, as
 * `ConfigureLockScreenStep` does.
 */
export const LockScreenPreviewModal = createModalRoute(LockScreenPreview, 'preview');
