/*
 * Offers one control, which sets the world's platformCard to 'ask'.
 */
import type { Controls } from '#sandbox/control/controlPage.ts';

export default {
  controls: [
    ['world', 'the bank wants to confirm the next top-up; “decline” for none', { platformCard: 'ask' }],
  ],
} satisfies Controls;
