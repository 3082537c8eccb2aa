import type { Controls } from '#sandbox/control/controlPage.ts';

export default {
  controls: [
    [
      'POST billing-details',
      'whom the platform bills for the salon: nobody yet, its own record or its legal entity',
      { by: 'nobody' },
    ],
  ],
} satisfies Controls;
