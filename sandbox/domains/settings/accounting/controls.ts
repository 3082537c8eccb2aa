/*
 * Describes one control, whose example body asks for xero to need authorization again.
 */
import type { Controls } from '#sandbox/control/controlPage.ts';

export default {
  controls: [
    [
      'POST accounting',
      'the salon’s accounting service (quickbooks or xero) needs to be authorized again',
      { service: 'xero' },
    ],
  ],
} satisfies Controls;
