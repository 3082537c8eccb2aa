/*
 * Opens an existing appointment for editing. The outer component waits for a fresh summary and
 * then pins it, and the inner one loads the order, turns the summary into draft details and hands
 * them to the draft around the booking drawer. Two copies travel together: the pinned one decides
 * whether editing is allowed, the current one supplies the details and version.
 */
import { useMemo, useState } from 'react';
import type { BookingFlowStep } from '#src/appointments/booking-flow/useScrollToTopOnStepChange.ts';
import { useLoadMenu } from '#src/appointments/booking-items/menu.ts';
import { useOrderToEdit, withStoredPrices } from '#src/appointments/prices/storedOrder.ts';
import type { AppointmentSummary } from '#src/appointments/shared/AppointmentSummary.ts';
import { useAppointmentSummary } from '#src/appointments/shared/useAppointmentSummary.ts';
import { __ } from '#src/appointments/texts.ts';
import { isFinalBookingStatus } from '#src/appointments/wire.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { DrawerWaiting } from '#src/shared-ui/drawer/DrawerWaiting.tsx';
import { useSlotFromUrl } from './addressParams.ts';
import { AppointmentDraft } from './AppointmentDraft.tsx';
import { BookingDrawer } from './BookingDrawer.tsx';
import { buildAppointmentDetails } from './buildAppointmentDetails.ts';
import { RefusedDrawer } from './RefusedDrawer.tsx';
import { useCanEditAppointment } from './useCanEditAppointment.ts';

export default function EditAppointmentDrawer({ firstStep = 'summary' }: { firstStep?: BookingFlowStep }) {
  const { bookingId, appointmentId } = useRouteParams();
  const { appointmentSummary, isFetching, error, retry } = useAppointmentSummary({
    bookingId,
    appointmentId,
  });
  useLoadMenu();
  // Editing starts with freshly loaded data, and the drawer stays open whatever happens to the appointment afterwards.
  const [opened, setOpened] = useState<AppointmentSummary>();
  // Set during render, which React answers by rendering again at once; the check on opened makes
  // it happen a single time. Waiting for isFetching to end keeps an older summary, shown during a
  // reload, from being pinned.
  if (!opened && appointmentSummary && !isFetching) setOpened(appointmentSummary);

  // If the current summary goes missing later, the pinned one stands in, so the drawer and the
  // unsaved draft stay mounted.
  if (opened)
    return <Edit appointment={opened} stored={appointmentSummary ?? opened} firstStep={firstStep} />;
  const headers = {
    gone: __('This appointment couldn’t be found'),
    forbidden: __('You can’t see this appointment'),
  };
  return <DrawerWaiting error={error} onRetry={retry} headers={headers} />;
}

interface EditProps {
  appointment: AppointmentSummary;
  /** The appointment as it is stored now. */
  stored: AppointmentSummary;
  firstStep: BookingFlowStep;
}

function Edit({ appointment, stored, firstStep }: EditProps) {
  const { appointmentId, primaryBooking } = appointment;
  // Taken from the pinned summary, so an appointment that is finished elsewhere during editing
  // doesn't swap the drawer for a refusal.
  const bookingStatus = primaryBooking.status;
  const { canEditAppointment } = useCanEditAppointment({ bookingStatus });
  const { purchaseOrder, isLoaded, error, retry } = useOrderToEdit(appointment.purchaseOrderId);
  const slot = useSlotFromUrl();
  // Memoised so that the draft receives a new details object only when the stored appointment or
  // its order changes, not on each render.
  const details = useMemo(
    () => withStoredPrices(buildAppointmentDetails(stored), purchaseOrder),
    [stored, purchaseOrder],
  );

  // The returns come after all the hooks. A final status is tested before permission, so someone
  // without permission also reads that the appointment is closed to changes.
  if (isFinalBookingStatus(bookingStatus))
    return <RefusedDrawer header={__('This appointment can no longer be changed.')} />;
  if (!canEditAppointment) return <RefusedDrawer header={__('You can’t change appointments')} isForbidden />;
  // Without its order, the next save would drop the discounts.
  if (!isLoaded) return <DrawerWaiting error={error} onRetry={retry} />;
  return (
    <AppointmentDraft
      locationId={stored.location.id}
      version={stored.appointmentVersion}
      details={details}
      appointmentId={appointmentId}
      bookingStatus={bookingStatus}
      slot={slot}
      purchaseOrder={purchaseOrder}
    >
      <BookingDrawer firstStep={firstStep} />
    </AppointmentDraft>
  );
}
