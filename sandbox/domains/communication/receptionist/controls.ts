/*
 * Gives the control page two examples: a call that asks for a service, and a balance without
 * minutes but with 20 messages.
 */
import type { Controls } from '#sandbox/control/controlPage.ts';

export default {
  controls: [
    [
      'POST receptionist-call',
      'a client calls a location and takes the first thing they’re offered; “number” says who it is',
      { location: 'Marylebone', says: ['Hello, I’d like a Cut and finish'] },
    ],
    [
      'world',
      'how much the receptionist has left this month',
      { receptionistBalance: { minutes: 0, messages: 20 } },
    ],
  ],
} satisfies Controls;
