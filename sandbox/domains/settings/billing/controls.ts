/*
 * Lists one sandbox command, which sets whom the platform's invoices go to, with a sample body.
 */
import type { Controls } from '#sandbox/control/controlPage.ts';

export default {
  controls: [
    [
      'POST billing-details',
      'who gets the platform’s invoices for the salon: nobody yet, its own record or its legal entity',
      { by: 'nobody' },
    ],
  ],
} satisfies Controls;
