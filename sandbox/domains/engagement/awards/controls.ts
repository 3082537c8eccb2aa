/*
 * Offers the announcements command with a body that leaves the owner only the award's
 * announcement.
 */
import type { Controls } from '#sandbox/control/controlPage.ts';

export default {
  controls: [
    [
      'POST announcements',
      'the owner is told about this year’s award',
      { person: 'owner', pending: ['award_confirm_delivery'] },
    ],
  ],
} satisfies Controls;
