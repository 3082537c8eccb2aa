/*
 * Edits the price and discounts of one add-on in a dialog. `PriceFields` applies valid changes
 * while they are typed, so the confirming button has nothing to save and only closes the dialog.
 */
import { useRef } from 'react';
import type { BookingItemServiceAddOn } from '#src/appointments/booking-items/BookingItem.ts';
import { getBookingItemAddOnRef } from '#src/appointments/booking-items/serviceAddOns.ts';
import { addOnTitle } from '#src/appointments/booking-items/ServiceLine.tsx';
import { __ } from '#src/appointments/texts.ts';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { focusRefusedField, PriceFields } from './PriceFields.tsx';

interface EditServiceAddOnModalProps {
  itemKey: string;
  addOn: BookingItemServiceAddOn;
  onClose: () => void;
}

export function EditServiceAddOnModal({ itemKey, addOn, onClose }: EditServiceAddOnModalProps) {
  // Lets the confirming button look for an invalid field. If `focusRefusedField` finds one, it
  // returns true and `onClose` isn't called, so the dialog stays open with the focus there.
  const fieldsRef = useRef<HTMLDivElement>(null);
  return (
    <ConfirmationModal
      isOpen
      title={addOnTitle(addOn)}
      confirmButtonText={__('Done')}
      cancelButtonText={null}
      onConfirm={() => focusRefusedField(fieldsRef.current) || onClose()}
      onClose={onClose}
    >
      <PriceFields ref={fieldsRef} lineRef={getBookingItemAddOnRef(itemKey, addOn.id)} />
    </ConfirmationModal>
  );
}
EditServiceAddOnModal.displayName = 'Appointments.EditServiceAddOnModal';
