/*
 * Lists the settings and calls that steer messaging in the sandbox, each with a sentence on its
 * effect and an example body, while `satisfies` checks the entries against Controls without
 * widening their types.
 */
import type { Controls } from '#sandbox/control/controlPage.ts';

export default {
  controls: [
    ['world', 'the business has no client inbox', { clientMessages: false }],
    ['world', 'the business has no team chat', { teamChat: false }],
    [
      'POST client-text',
      'a client answers by text message; STOP ends marketing',
      { number: '+447700900007', text: 'STOP' },
    ],
    [
      'POST message-balance',
      'how many texts the salon can still pay for, not counting free ones',
      { texts: 0 },
    ],
    [
      'world',
      'the bank takes its time with the next top-ups of the balance; null to end this',
      { platformCard: 'wait' },
    ],
  ],
} satisfies Controls;
