/*
 * Two dialogs that change all selected services at once: one switches their times off, the other
 * gives them one common time. Both read the selection from the page's store, write the change back
 * there, clear the selection and close. Nothing is sent to the server here; the page's own save
 * does that.
 */
import { useState } from 'react';
import { __, n__ } from '#src/communication/texts.ts';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { DelayInput } from './DelayInput.tsx';
import { useServiceDelays, useServiceDelaysContext } from './ServiceDelaysContext.ts';

/**
 * Reads just the selection, so edits to times don't draw the dialogs again.
 */
const useSelected = () => useServiceDelays(({ selected }) => selected);

function DisableDelays({ closeModal }: RoutedModalProps) {
  const { removeItemsDelay, clearAll } = useServiceDelaysContext();
  const selected = useSelected();
  const count = selected.length;
  // Only switches the services off. Their values and units stay in the store, ready for when they
  // are switched on again.
  function disable() {
    removeItemsDelay(selected);
    clearAll();
    closeModal();
  }
  return (
    <ConfirmationModal
      isOpen
      title={__('Disable service delays?')}
      description={n__(
        'You will remove one configured rebooking timeframe.',
        'You will remove %{numberOfServices} configured rebooking timeframes.',
        count,
        { numberOfServices: count },
      )}
      confirmButtonText={__('Disable')}
      confirmButtonVariant="destructive"
      cancelButtonText={__('Go back')}
      onConfirm={disable}
      onClose={closeModal}
    />
  );
}
export const DisableDelaysModal = createModalRoute(DisableDelays, 'disable-confirmation-modal');

/** One time for all services that are selected. */
function SetDelays({ closeModal }: RoutedModalProps) {
  const { setItemsDelay, clearAll, getItemDefaultValue, getItemDefaultUnit } = useServiceDelaysContext();
  const selected = useSelected();
  // Kept in the dialog until it is confirmed, so closing it leaves the services as they were. It
  // starts from the default time, not from the times of the selected services.
  const [delay, setDelay] = useState<{ value: number | null; unit: 'Days' | 'Weeks' }>({
    value: getItemDefaultValue(),
    unit: getItemDefaultUnit(),
  });
  function set() {
    // The field is empty: the dialog stays open and the selection is kept.
    if (delay.value === null) return;
    // Also switches on those selected services that were off.
    setItemsDelay(selected, delay.value, delay.unit);
    clearAll();
    closeModal();
  }
  return (
    <ConfirmationModal
      isOpen
      title={__('When should clients come back?')}
      description={n__('For %{count} selected service', 'For %{count} selected services', selected.length)}
      confirmButtonText={__('Set time')}
      onConfirm={set}
      onClose={closeModal}
    >
      <DelayInput
        name={__('Selected services')}
        {...delay}
        onChange={(value, unit) => setDelay({ value, unit })}
      />
    </ConfirmationModal>
  );
}
export const SetDelaysModal = createModalRoute(SetDelays, 'set-timeframe');
