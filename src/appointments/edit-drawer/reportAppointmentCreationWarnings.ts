/*
 * Sends the warnings of a saved appointment to error monitoring, with the last price preview input
 * and the change log as JSON. Without warnings, or if isReporting is false, nothing is sent.
 */
import { purchaseOrderStore } from '#src/appointments/prices/purchaseOrderStore.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { appointmentChangeLogStore } from './appointmentChangeLogStore.ts';

export function reportAppointmentCreationWarnings(warnings: readonly unknown[], isReporting: boolean) {
  if (!isReporting || !warnings.length) return;
  try {
    const { changeLog } = appointmentChangeLogStore.getState();
    const extra = {
      warnings: JSON.stringify(warnings),
      lastUsedPOPreviewInput: JSON.stringify(purchaseOrderStore.getState().lastUsedQueryInput),
      appointmentLog: JSON.stringify(changeLog.length ? changeLog : {}),
    };
    reportError(new Error('Appointment creation warnings'), extra, { area: 'appointments' });
  } catch {
    // The appointment is booked, so a failed report must not look like a failed booking.
  }
}
