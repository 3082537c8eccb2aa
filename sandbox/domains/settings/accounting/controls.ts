import type { Controls } from '#sandbox/control/controlPage.ts';

export default {
  controls: [
    [
      'POST accounting',
      'the salon’s accounting service wants to be authorised again: quickbooks or xero',
      { service: 'xero' },
    ],
  ],
} satisfies Controls;
