/*
 * Props for dialogs about one appointment: the appointment plus what a modal route hands its
 * component.
 */
import type { AppointmentSummary } from '#src/appointments/shared/AppointmentSummary.ts';
import type { RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';

export interface OfAppointment {
  appointment: AppointmentSummary;
}

export type AppointmentModalProps = OfAppointment & RoutedModalProps;
