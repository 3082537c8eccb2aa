/*
 * Asks for confirmation and then sends a client a reminder about a consultation form. The id of
 * the request comes from the modal's route, so a row only has to navigate there. The dialog closes
 * before the request is made, which is why success and failure are both reported by toast.
 */
import { useRef } from 'react';
import { formErrorCode } from '#src/clients/form-filling/formRequests.ts';
import { __ } from '#src/clients/texts.ts';
import { FORM_ERROR_CODES } from '#src/clients/wire.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { consultationFormsApi } from './consultationFormsApi.ts';

async function remind(requestId: string) {
  try {
    // Throws on failure, which skips the success toast.
    await consultationFormsApi.sendConsultationFormRequestReminder(requestId, {});
    toastService.addSuccessToast(__('Consultation form reminder sent'));
  } catch (error) {
    const reasons: Record<string, string> = {
      [FORM_ERROR_CODES.QUOTA_EXCEEDED]: __('You can only send 5 consultation form reminders a day'),
      [FORM_ERROR_CODES.NO_EMAIL]: __(
        'This client has no email address or doesn’t get notifications by email.',
      ),
    };
    // An error without a code listed above gets the general text.
    toastService.addErrorToast(
      reasons[formErrorCode(error) ?? ''] ??
        __('Sorry, we couldn’t send a consultation form reminder. Please try again later.'),
    );
  }
}

function FormReminder({ match, closeModal }: RoutedModalProps) {
  // Closing takes a moment, in which the button could be pressed again.
  const isSent = useRef(false);
  // The flag is a ref because it changes at once, while state would wait for the next render and
  // let a quick second press through. `remind` catches its own errors, so its promise can be left
  // alone.
  function send() {
    if (isSent.current) return;
    isSent.current = true;
    closeModal();
    void remind(match.params.consultationFormRequestId!);
  }
  return (
    <ConfirmationModal
      isOpen
      title={__('Consultation form reminder')}
      description={__('Send a consultation form reminder to your client')}
      confirmButtonText={__('Send reminder')}
      onConfirm={send}
      onClose={() => closeModal()}
    />
  );
}

/** Render its `.Route` once beside the rows of requests. */
export const FormReminderModal = createModalRoute(
  FormReminder,
  'confirm-form-reminder',
  'consultationFormRequestId',
);
