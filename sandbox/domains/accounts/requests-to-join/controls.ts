/*
 * Offers the request to join as a control, with an explanation and sample values for its fields.
 */
import type { Controls } from '#sandbox/control/controlPage.ts';

export default {
  controls: [
    [
      'POST request-to-join',
      'someone who has signed up asks to join the salon’s team',
      { firstName: 'Robin', lastName: 'Vale', message: 'I cut hair for six years in Leeds.' },
    ],
  ],
} satisfies Controls;
