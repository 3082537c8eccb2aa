/*
 * Offers the announcements command with a ready example for the owner, three names in order.
 */
import type { Controls } from '#sandbox/control/controlPage.ts';

export default {
  controls: [
    [
      'POST announcements',
      'what a person hasn’t been told yet, most important first; the gallery shows two of them',
      { person: 'owner', pending: ['unknown_x', 'demo_one', 'demo_two'] },
    ],
  ],
} satisfies Controls;
