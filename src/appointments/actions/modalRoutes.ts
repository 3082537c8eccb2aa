/*
 * Pairs dialogs and the activity list with route names, so that a menu entry can open one through
 * navigateTo while its Route draws it. The components sit behind dynamic imports, which keeps
 * their code out of the modules that merely open them.
 */
import { APPOINTMENT_DRAWER_PATHS } from '#src/appointments/paths.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { createModalRoute } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import type { OfAppointment } from './AppointmentModalProps.ts';

/**
 * Shares its name with the component it loads. Code that opens the dialog should import this one,
 * as importing the component directly would pull in the whole form.
 */
export const NoteModal = createModalRoute<OfAppointment>(
  loadableWithRetry(() => import('./NoteModal.tsx')),
  'add-note',
);

export const CancelAppointmentModal = createModalRoute<OfAppointment>(
  loadableWithRetry(() => import('#src/appointments/ending/CancelAppointmentModal.tsx')),
  'cancel-appointment',
);

export const NoShowModal = createModalRoute<OfAppointment>(
  loadableWithRetry(() => import('#src/appointments/ending/NoShowModal.tsx')),
  'no-show',
);

/**
 * Takes its name from the shared paths, so that addresses built from the same constant keep
 * matching this route.
 */
export const RefundUpfrontPaymentsModal = createModalRoute<OfAppointment>(
  loadableWithRetry(() => import('#src/appointments/protection/RefundUpfrontPaymentsModal.tsx')),
  APPOINTMENT_DRAWER_PATHS.REFUND_UPFRONT_PAYMENTS_MODAL,
);

export const activityListView = createModalRoute<OfAppointment>(
  loadableWithRetry(() => import('#src/appointments/activity/ActivityListSubdrawer.tsx')),
  'activity-list',
);

export const PayNowModal = createModalRoute<OfAppointment>(
  loadableWithRetry(() => import('#src/appointments/quick-pay/PayNowModal.tsx')),
  'pay-now',
);
