/*
 * Lists the sandbox command that sets the state of e-invoicing, with the names taken from the
 * shared constant.
 */
import type { Controls } from '#sandbox/control/controlPage.ts';
import { E_INVOICING_STATUS } from '#src/settings/wire.ts';

export default {
  controls: [
    [
      'POST e-invoicing',
      `the state of the salon’s e-invoicing, in Riyadh and Madrid: ${Object.values(E_INVOICING_STATUS).join(', ')}`,
      { status: 'DISABLED' },
    ],
  ],
} satisfies Controls;
