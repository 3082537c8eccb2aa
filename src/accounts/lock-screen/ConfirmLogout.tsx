/*
 * Asks whether to really sign out of the lock screen, in a modal that opens and closes through its
 * own route. The route supplies closeModal, and whoever renders it passes onLogout, so the actual
 * sign-out stays with the caller.
 */
import { signOutQuestion } from '#src/accounts/pin-switching/leaveDevice.ts';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';

export const CONFIRM_LOGOUT_QA = {
  CONFIRM_LOGOUT_REMOVE_MODAL: 'confirm-logout-remove-modal',
  CONTINUE_BUTTON: 'confirm-lougout-continue-button',
  CANCEL_BUTTON: 'confirm-lougout-cancel-button',
} as const;

/**
 * The lock screen matches this same key to learn whether the question is open, and then ignores
 * the keypad.
 */
export const CONFIRM_LOGOUT_KEY = 'confirm-logout';

const Question = ({ onLogout, closeModal }: RoutedModalProps & { onLogout: () => unknown }) => (
  <ConfirmationModal
    isOpen
    // Nothing outside the lock screen is visible.
    inPortal={false}
    title={signOutQuestion().title}
    description={signOutQuestion().content}
    confirmButtonText={signOutQuestion().ctaLabel}
    qaType={CONFIRM_LOGOUT_QA.CONFIRM_LOGOUT_REMOVE_MODAL}
    confirmQaType={CONFIRM_LOGOUT_QA.CONTINUE_BUTTON}
    cancelQaType={CONFIRM_LOGOUT_QA.CANCEL_BUTTON}
    onConfirm={onLogout}
    onClose={closeModal}
  />
);

export const ConfirmLogout = createModalRoute(Question, CONFIRM_LOGOUT_KEY);
