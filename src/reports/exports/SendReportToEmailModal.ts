/*
 * Makes the email form a modal route whose code is loaded through a dynamic import.
 */
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { createModalRoute } from '#src/shared-ui/modal-routes/createModalRoute.tsx';

export const SendReportToEmailModal = createModalRoute(
  loadableWithRetry(() => import('./SendReportToEmail.tsx')),
  'send-to-email',
);
