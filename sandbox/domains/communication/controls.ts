import type { Controls } from '#sandbox/control/controlPage.ts';

export default {
  controls: [
    ['world', 'the business has no client inbox', { clientMessages: false }],
    ['world', 'the business has no team chat', { teamChat: false }],
    ['POST message-balance', 'how many texts the salon can still pay for, without free ones', { texts: 0 }],
    [
      'world',
      'the bank takes its time over the balance’s next top-ups; null for done',
      { platformCard: 'wait' },
    ],
  ],
} satisfies Controls;
