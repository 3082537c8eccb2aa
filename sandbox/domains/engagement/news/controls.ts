/*
 * Offers the news command with a title and a link.
 */
import type { Controls } from '#sandbox/control/controlPage.ts';

export default {
  controls: [
    ['POST news', 'the platform publishes news', { title: 'Late opening', link: '/calendar?view=week' }],
  ],
} satisfies Controls;
