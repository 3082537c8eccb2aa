/*
 * Offers one control, which makes preparing a loan fail.
 */
import type { Controls } from '#sandbox/control/controlPage.ts';

export default {
  controls: [['world', 'a loan can’t be prepared; “ready” again for later ones', { capital: 'fail' }]],
} satisfies Controls;
