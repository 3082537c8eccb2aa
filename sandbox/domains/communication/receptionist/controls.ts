import type { Controls } from '#sandbox/control/controlPage.ts';

export default {
  controls: [
    [
      'POST receptionist-call',
      'a client calls a location; “number” says who, and of what they are offered they take the first',
      { location: 'Marylebone', says: ['Hello, I’d like a Cut and finish'] },
    ],
    [
      'world',
      'what the receptionist has left this month',
      { receptionistBalance: { minutes: 0, messages: 20 } },
    ],
  ],
} satisfies Controls;
