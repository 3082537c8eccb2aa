import { toastService } from '#src/core/notices/toastService.ts';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { __ } from '#src/settings/texts.ts';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { DISABLED_PIN_SWITCHING_INPUT, updatePinAuthorizationConfiguration } from './pinSwitchingSettings.ts';

function ConfirmDisable({ closeModal }: RoutedModalProps) {
  async function disable() {
    if (!(await updatePinAuthorizationConfiguration({ input: DISABLED_PIN_SWITCHING_INPUT }))) return;
    toastService.addSuccessToast(__('PIN switching was disabled'));
    closeModal();
  }
  return (
    <ConfirmationModal
      isOpen
      title={__('Disable PIN switching?')}
      description={__(
        'Screens will no longer lock, and everyone will sign in with their email. We’ll keep the PIN codes in case you enable PIN switching again.',
      )}
      confirmButtonText={__('Disable')}
      confirmButtonVariant="destructive"
      onConfirm={disable}
      onClose={closeModal}
    />
  );
}

export const ConfirmDisablePinSwitchingModal = createModalRoute(ConfirmDisable, 'confirm-disable');
