import type { AppointmentSummary } from '#src/appointments/shared/AppointmentSummary.ts';
import {
  CancelAppointmentModal,
  NoShowModal,
  NoteModal,
  PayNowModal,
  RefundUpfrontPaymentsModal,
} from './modalRoutes.ts';
import { NoPermissionsModal } from './NoPermissionsModal.tsx';

/** Renders the dialogs of an open appointment. */
export const ActionModals = ({ appointment }: { appointment: AppointmentSummary }) => (
  <>
    <NoteModal.Route appointment={appointment} />
    <CancelAppointmentModal.Route appointment={appointment} />
    <NoShowModal.Route appointment={appointment} />
    <RefundUpfrontPaymentsModal.Route appointment={appointment} />
    <PayNowModal.Route appointment={appointment} />
    <NoPermissionsModal.Route />
  </>
);
