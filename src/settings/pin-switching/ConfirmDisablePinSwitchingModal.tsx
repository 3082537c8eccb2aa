/*
 * Asks for confirmation, then switches PIN switching off. The kind of session decides both the
 * text and what follows: somebody signed in with a PIN is signed out, everybody else only sees the
 * modal close. If the update isn't saved, the modal stays open and the session is left alone.
 */
import { pinSessionStore } from '#src/accounts/pin-switching/pinSession.ts';
import { forgetEverything } from '#src/accounts/session/session.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { __ } from '#src/settings/texts.ts';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { DISABLED_PIN_SWITCHING_INPUT, updatePinAuthorizationConfiguration } from './pinSwitchingSettings.ts';

function ConfirmDisable({ closeModal }: RoutedModalProps) {
  // Read once for each render, without a subscription. If the store has no session state, the
  // value is undefined and the session is treated as an ordinary one.
  const { isPinSession } = pinSessionStore.getState().state ?? {};
  async function disable() {
    if (!(await updatePinAuthorizationConfiguration({ input: DISABLED_PIN_SWITCHING_INPUT }))) return;
    if (isPinSession) {
      // The sign-in leads back to the address that is open now.
      closeModal({ redirect: true });
      // Must come after the modal is closed. Otherwise the address to return to would still be
      // that of this modal, and the next sign-in would open the question again.
      forgetEverything('signed-out', 'expired');
      toastService.addSuccessToast(__('PIN switching was disabled'));
      return;
    }
    toastService.addSuccessToast(__('PIN switching was disabled'));
    closeModal();
  }
  // The sentence about signing in again is false or undefined for an ordinary session. `filter`
  // removes it, so that `join` doesn't print the word or leave a space at the end.
  return (
    <ConfirmationModal
      isOpen
      title={__('Disable PIN switching?')}
      description={[
        __(
          'Screens will no longer lock, and everyone will sign in with their email. We’ll keep the PIN codes in case you enable PIN switching again.',
        ),
        isPinSession &&
          __('You’re signed in with your PIN code, so you’ll have to sign in with your email to continue.'),
      ]
        .filter(Boolean)
        .join(' ')}
      confirmButtonText={__('Disable')}
      confirmButtonVariant="destructive"
      onConfirm={disable}
      onClose={closeModal}
    />
  );
}

export const ConfirmDisablePinSwitchingModal = createModalRoute(ConfirmDisable, 'confirm-disable');
