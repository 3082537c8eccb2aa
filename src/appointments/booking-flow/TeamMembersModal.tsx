/*
 * Puts a team member field for each booking item into a modal, labelled with the service and its
 * price. The modal keeps no state of its own: confirming and closing both just call `onClose`,
 * with nothing to save or undo here. Items and prices are read through hooks, so the fields follow
 * the drawer while the modal is open.
 */
import { useAppointmentDrawer } from '#src/appointments/edit-drawer/AppointmentDrawerContext.ts';
import { BookingItemPriceText } from '#src/appointments/item-editor/BookingItemPriceText.tsx';
import { ItemEmployeeField } from '#src/appointments/item-editor/ItemEmployeeField.tsx';
import { useAppointmentPrices } from '#src/appointments/prices/AppointmentPrices.ts';
import { __ } from '#src/appointments/texts.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';

const fields = css({ display: 'grid', gap: '300' });

/** Shows who does which service, when it isn't the same person for all of them. */
export function TeamMembersModal({ onClose }: { onClose: () => void }) {
  const { bookingItems } = useAppointmentDrawer().appointmentDetails;
  // Looked up by item key. A line's props are spread over the default price of 0, which remains
  // when an item has no line.
  const { lines } = useAppointmentPrices();
  return (
    <ConfirmationModal
      isOpen
      title={__('Team members')}
      confirmButtonText={__('Done')}
      cancelButtonText={null}
      onConfirm={onClose}
      onClose={onClose}
    >
      <div className={fields}>
        {bookingItems.map((item) => (
          <ItemEmployeeField
            key={item.key}
            item={item}
            label={item.serviceName ?? __('Team member')}
            labelDetail={<BookingItemPriceText price={0} {...lines[item.key]} />}
            source="TeamMembersModal"
          />
        ))}
      </div>
    </ConfirmationModal>
  );
}
