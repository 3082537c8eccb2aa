/*
 * Hands the checkout a card and three actions for an order's appointments as soon as it is
 * imported. Their modules are loaded when they are needed, so registering stays light.
 */
import { registerOrderAppointments } from '#src/checkout/shared/orderAppointments.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { importWithRetry } from '#src/core/registry/importWithRetry.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';

registerOrderAppointments({
  Card: loadableWithRetry(() => import('./OrderAppointmentCard.tsx')),
  // `reportError` receives a failed import here; a failed lookup is reported by `showAppointment`
  // itself.
  show: (id) =>
    void importWithRetry(() => import('./showAppointment.ts')).then(
      (it) => it.showAppointment(id),
      reportError,
    ),
  catchUp: (ids) =>
    void importWithRetry(() => import('#src/appointments/shared/appointmentChanges.ts')).then(
      ({ afterAppointmentChange }) => ids.forEach((id) => void afterAppointmentChange(id)),
      reportError,
    ),
  offerToReopen: (ids) =>
    void importWithRetry(() => import('#src/appointments/ending/reopening.tsx')).then(
      (reopening) => Promise.all(ids.map(reopening.offerToReopen)),
      reportError,
    ),
});
