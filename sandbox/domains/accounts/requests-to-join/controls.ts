import type { Controls } from '#sandbox/control/controlPage.ts';

export default {
  controls: [
    [
      'POST request-to-join',
      'somebody who has signed up asks the salon to take them on',
      { firstName: 'Robin', lastName: 'Vale', message: 'I cut hair for six years in Leeds.' },
    ],
  ],
} satisfies Controls;
